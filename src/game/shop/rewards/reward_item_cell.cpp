/*
 * Fills a plain reward cell: switches it on, then sets its picture and amount from the item.
 */
#include "game/shop/rewards/reward_item_cell.h"

#include "engine/assets/assets.h"

namespace NerioGame {

REGISTER_TYPE(RewardItemCell);

void RewardItemCell::RefreshUI(const RewardItem& item)
{
    Owner().SetActive(true);
    image->SetSprite(Assets::Load<Sprite>(item.RewardImg()));
    text1->SetText(item.RewardString());
}

} // namespace NerioGame
