/*
 * Places one prize on the wheel and draws its picture and amount; a won prize goes through `Show`
 * alone, without slot, name or angle.
 */
#include "game/events/lucky_spin/lucky_spin_cell.h"

#include "engine/core/format.h"
#include "game/events/lucky_spin/wheel_turn.h"
#include "game/framework/constant.h"

namespace NerioGame {

REGISTER_TYPE(LuckySpinCell);

void LuckySpinCell::Refresh(int index, const RewardItem& reward)
{
    Index = index;
    Owner().SetName(Format("Cell_{0}", index));
    Owner().SetLocalPosition(Vec3(0)); // the centre of the wheel
    // Slot 3 hangs at -135 degrees and stands upright once the wheel has turned to 135.
    Owner().SetLocalAngles({0, 0, -WheelTurn::slotAngle * static_cast<float>(index)});
    if (auto slot = static_cast<size_t>(index); slot < outlineColors.size())
        count->SetOutlineColor(outlineColors[slot]);
    Show(reward);
}

void LuckySpinCell::Show(const RewardItem& reward)
{
    Reward = reward;
    count->SetText(reward.RewardString());
    // 200 coins show the first heap, 500 the second, 1000 the third.
    if (reward.rewardID == Constant::Item::Coin)
        icon->SetSprite(heaps.at(reward.rewardNum < 500 ? 0 : reward.rewardNum < 1000 ? 1 : 2));
    else
        icon->SetSprite(Assets::Load<Sprite>(reward.RewardImg()));
}

} // namespace NerioGame
