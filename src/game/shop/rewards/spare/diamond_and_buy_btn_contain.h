#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Two buttons side by side in a layout group: one pays with an advert, one buys. No screen has them.
class DiamondAndBuyBtnContain : public Component
{
    FIELDS(DiamondAndBuyBtnContain, Component, ADButton, BuyButton)
    ACTIONS(UpdateBtnState)
public:
    void UpdateBtnState(); // both of one size, the advert first

private:
    Ref<Object> ADButton, BuyButton;
};

} // namespace NerioGame
