#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/match3/hud/boosters/buy_booster_dialog_data.h"
#include "game/ui/base_dialog.h"

namespace MatchGame::UI {

// Sells one kind of booster: one or three for diamonds or, before a level, for an advert. Who is short of diamonds is
// shown the shop, and then what is still missing.
class BuyBoosterDialog : public BaseDialog
{
    FIELDS(BuyBoosterDialog, BaseDialog, boosterImages, boosterSprites, boosterDescriptionText, boosterAmountText,
           AdBuyArea, DiamondCell, diamondIcon, diamondIcon3, DiamondText3, noDiamondText, needDiamondText)
    ACTIONS(OnAdButtonPressed, OnBuyButtonPressed, OnBuyButtonPressedExp3, OnGiveupBtnClick)
public:
    void OnAdButtonPressed();
    void OnBuyButtonPressed();
    void OnBuyButtonPressedExp3(); // three of them
    void OnGiveupBtnClick() { Close(); }

protected:
    void OnOpen(const Any& userData) override;

private:
    struct Purchase
    {
        int count, price; // diamonds
        int shopSource;   // where the shop is told that the player comes from
        Ref<Object> goal; // to which the diamonds fly
    };
    void SetCandyBooster(BoosterType type);
    void Buy(const Purchase& purchase);
    void HaveEnoughDiamondToBuy(const Purchase& purchase);
    Routine CheckDiamondEnough(int price);
    void ShowMissing(int price);

    std::vector<Ref<Image>> boosterImages;
    std::vector<Ptr<Sprite>> boosterSprites; // by `BoosterType`
    Ref<Text> boosterDescriptionText, boosterAmountText, DiamondText3, needDiamondText;
    Ref<Object> AdBuyArea, noDiamondText;
    Ref<Object> DiamondCell, diamondIcon, diamondIcon3;
    BuyBoosterDialogData boosterDialogData;
};

} // namespace MatchGame::UI
