/*
 * Sets both buttons to 145 x 50 and moves the advert button ahead of its siblings.
 */
#include "game/shop/rewards/spare/diamond_and_buy_btn_contain.h"

#include "engine/core/rectangle.h"

namespace NerioGame {

REGISTER_TYPE(DiamondAndBuyBtnContain);

void DiamondAndBuyBtnContain::UpdateBtnState()
{
    for (auto& button : {ADButton, BuyButton}) button->Rect()->SetSize({145, 50});
    ADButton->SetSiblingIndex(0);
}

} // namespace NerioGame
