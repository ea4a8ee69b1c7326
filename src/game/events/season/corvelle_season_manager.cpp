#include "game/events/season/corvelle_season_manager.h"

#include "engine/core/format.h"
#include "game/data/asset_utility.h"

namespace NerioGame {

Ptr<Sprite> CorvelleSeasonManager::GetBoxSprite(std::string_view name)
{
    auto& sprite = boxSpriteDics[std::string(name)];
    if (!sprite) sprite = AssetUtility::LoadSpriteSync(Format("FantasyPass/{0}", name));
    return sprite;
}

} // namespace NerioGame
