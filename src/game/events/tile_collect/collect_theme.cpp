/*
 * Gives a screen the picture, title and task of the present round when it is activated, and after
 * that rewrites only the time left, once a second.
 */
#include "game/events/tile_collect/collect_theme.h"

#include "game/events/tile_collect/tile_collect_manager.h"

namespace NerioGame {

REGISTER_TYPE(CollectTheme);

void CollectTheme::Activated()
{
    auto& collection = TileCollectManager::Instance();
    for (auto& picture : pictures) picture->SetSprite(collection.GetCollectProcessIcon());
    title->SetText(collection.Title());
    task->SetText(collection.Task());
    time->SetText(collection.GetLeftTime());
    second.Restart();
}

void CollectTheme::Update()
{
    if (second.HasPassed()) time->SetText(TileCollectManager::Instance().GetLeftTime());
}

} // namespace NerioGame
