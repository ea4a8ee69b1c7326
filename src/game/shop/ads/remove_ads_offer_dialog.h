#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/data/rows/dr_shop.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Sells the game without adverts between levels, and the moves that come with it.
class RemoveADSOfferDialog : public BaseDialog
{
    FIELDS(RemoveADSOfferDialog, BaseDialog, txtPrice, oldPrice, txtOriginPrice, tipsTxt, txtCoinCount, txtMove)
    ACTIONS(OnBuyClick, OnClickBecomeVip)
public:
    struct Data
    {
        Action<> closeCallback;
    };

    void OnBuyClick();
    void OnClickBecomeVip();

protected:
    void OnOpen(const Any& userData) override;

private:
    void ShowPrice();
    void OnBought();

    Ref<Text> txtPrice, txtOriginPrice, tipsTxt, txtCoinCount, txtMove;
    Ref<Object> oldPrice; // struck out, where there is one
    Ptr<DRShop> shopData;
};

} // namespace NerioGame
