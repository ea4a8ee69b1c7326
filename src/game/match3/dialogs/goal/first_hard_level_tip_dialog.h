#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/match3/dialogs/goal/first_hard_level_tip_data.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Tells that a level is harder than others and pays more, when the player meets the first one of its kind.
class FirstHardLevelTipDialog : public BaseDialog
{
    FIELDS(FirstHardLevelTipDialog, BaseDialog, imgTipBg, imgBannerTipBg, txtTitle, txtDesc, hardCoin, superHardCoin,
           moreRewardObj, tipBanner, tapToContinue)
    ACTIONS(TapToContinue)
public:
    void TapToContinue();

protected:
    void OnOpen(const Any& userData) override;

private:
    void ShowDifficulty();
    void ComeIn();

    Ref<Image> imgTipBg, imgBannerTipBg;
    Ref<Text> txtTitle, txtDesc;
    Ref<Object> hardCoin, superHardCoin; // what the level pays besides
    Ref<Object> moreRewardObj, tipBanner, tapToContinue;
    FirstHardLevelTipData data;
};

} // namespace NerioGame
