/*
 * Shows one gift of the ladder by its box if the table names one, otherwise by the first of its
 * rewards.
 */
#include "game/events/tile_collect/collect_gift.h"

#include "engine/assets/assets.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"

namespace NerioGame {

REGISTER_TYPE(CollectGift);

void CollectGift::Show(int level)
{
    std::string box = TileCollectManager::Instance().RewardIcon(level);
    auto rewards = TileCollectManager::Instance().GetRewardList(level);
    // Kept for IsBox, which CollectRewardCell asks after Show to size its track and show its mark.
    isBox = !box.empty();
    picture->Rect()->SetSize(Vec2(isBox ? boxSize : thingSize));
    if (isBox) {
        picture->SetSprite(CorvelleSeasonManager::Instance().GetBoxSprite(box));
        numTxt->SetText("x1");
    } else if (!rewards.empty()) {
        picture->SetSprite(Assets::Load<Sprite>(rewards.front().RewardImg()));
        numTxt->SetText(rewards.front().RewardString());
    }
}

} // namespace NerioGame
