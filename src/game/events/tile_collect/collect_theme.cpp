#include "game/events/tile_collect/collect_theme.h"

#include "engine/core/clock.h"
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
    sinceSecond = 0;
}

void CollectTheme::Update()
{
    sinceSecond += Clock::Delta();
    if (sinceSecond < 1) return;
    sinceSecond = 0;
    time->SetText(TileCollectManager::Instance().GetLeftTime());
}

} // namespace NerioGame
