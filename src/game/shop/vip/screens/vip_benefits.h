#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/shop/vip/vip_level_data.h"

namespace NerioGame {

// What a club gives, at a glance: for how long, what changes, and the gifts of each day. `Events/Club/SilverBenefits`,
// `CrownBenefits` and `GoldBenefits` are the three.
class VipBenefits : public Component
{
    FIELDS(VipBenefits, Component, level, txtDay, txtMaxLive, txtLevelMoves, txtCoinBonus, txtDiamondBonus, rewardTrans)
protected:
    void Activated() override;

private:
    VipLevel level = VipLevel::Sliver;
    Ref<Text> txtDay;
    Ref<Text> txtMaxLive, txtLevelMoves, txtCoinBonus, txtDiamondBonus; // each where the club has it
    Ref<Object> rewardTrans;                                            // a cell for each gift
};

} // namespace NerioGame
