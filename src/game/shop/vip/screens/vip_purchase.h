#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Sells the Crown Club: its price, what one agrees to, and the button. `Events/Club/Purchase` is its place.
class VipPurchase : public Component
{
    FIELDS(VipPurchase, Component, txtPrice, txtOriginPrice, btnBuyGreen, btnBuyBlue)
    ACTIONS(Buy, OnTermOfUseClick, OnSubcriptionTermClick, OnPrivayPolicyClick)
public:
    void Buy();
    void ShowLook(bool blue);
    void OnTermOfUseClick();
    void OnSubcriptionTermClick();
    void OnPrivayPolicyClick();

    Action<> onBought;

protected:
    void Activated() override;

private:
    Ref<Text> txtPrice, txtOriginPrice;
    Ref<Object> btnBuyGreen, btnBuyBlue;
};

} // namespace NerioGame
