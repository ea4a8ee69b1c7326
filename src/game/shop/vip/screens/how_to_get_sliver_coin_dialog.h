/*
 * Shows how silver coins are earned: OnInit fills the texts, and tipMask is a further sheet that
 * one action shows and the other hides again.
 */
#pragma once

#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Where silver coins come from
class HowToGetSliverCoinDialog : public BaseDialog
{
    FIELDS(HowToGetSliverCoinDialog, BaseDialog, txtPlotTask, txtChapter, txtWatchAd, txtLuckySpin, tipMask)
    ACTIONS(OnClickQuestion, HidePurchaseRewardTips)
public:
    void OnClickQuestion() { tipMask->SetActive(true); }
    void HidePurchaseRewardTips() { tipMask->SetActive(false); }

protected:
    void OnInit(const Any& userData) override;

private:
    Ref<Text> txtPlotTask, txtChapter, txtWatchAd, txtLuckySpin;
    Ref<Object> tipMask; // with what purchases bring
};

} // namespace NerioGame
