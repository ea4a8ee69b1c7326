#pragma once

#include <string>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

struct DRCharmReward;

struct CharmRewardDialogData
{
    Ptr<DRCharmReward> Reward;
    Action<int> OnClaimed; // with its level, when the dialog closes
    std::string SourceType;
};

// The reward of one level of charm. A tap takes it and sends each thing to where it belongs.
class CharmRewardDialog : public UGuiForm
{
    FIELDS(CharmRewardDialog, UGuiForm, TitleLab, TxtTapToContinue, TxtDiamondCount, TxtCoinCount, clothes, SkinImage,
           DiamondImage, CoinImage, coinCell, diamondCell, coinCellIcon, diamondCellIcon)
    ACTIONS(OnTapToContinue)
public:
    void OnTapToContinue();
    void OnCloseClick();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) override;

private:
    void ShowReward();
    Routine RaiseCountersSoon();
    void RaiseCounters();
    Routine PayAndEnd();

    void FlyCoins();
    void FlyDiamonds();
    void FlyClothes();
    Ref<Object> TabFor(int32_t part) const;

    Ref<Object> TxtTapToContinue, DiamondImage, CoinImage;
    Ref<Text> TxtDiamondCount, TxtCoinCount, TitleLab;
    Ref<Object> clothes; // with their picture
    Ref<Image> SkinImage;
    Ref<Object> coinCell, diamondCell, coinCellIcon, diamondCellIcon; // where home's counters can't be seen
    CharmRewardDialogData rewardData;
    Ptr<DRCharmReward> reward;
    bool isTapped = false;
    int32_t debt = 0;
};

} // namespace NerioGame
