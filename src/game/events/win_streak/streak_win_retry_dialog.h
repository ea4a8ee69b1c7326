#pragma once

#include "engine/core/per_run.h"
#include "engine/ui/text.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct StreakWinRetryOpenData
{
    Action<> CheckDone; // after a refusal
    int DiamondCost = 0;
    bool InMatchScene = false;
    int NextBoxCount = 0;
    Action<> RetryCallBack; // plays on in the level that is there already
    Action<> LeaveLevel;    // for home, after a refusal there
};

// A long streak was lost: it can be bought back and goes on with the next level, at once.
class StreakWinRetryDialog : public BaseDialog
{
    FIELDS(StreakWinRetryDialog, BaseDialog, TextBox, TextDiamond, diamondIcon, priceIcon)
    ACTIONS(OnStartClick, OnCloseClick)
public:
    static inline PerRun<bool> HasShownRetry; // once for each level that is played

    void OnStartClick();
    void OnCloseClick();

protected:
    void OnOpen(const Any& userData) override;

private:
    void GoOn();
    static void JumpTosThreeMatch();

    Ref<Text> TextBox, TextDiamond;
    Ref<Object> diamondIcon, priceIcon; // the price flies from one to the other
    StreakWinRetryOpenData data;
};

} // namespace NerioGame
