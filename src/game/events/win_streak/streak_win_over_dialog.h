#pragma once

#include "engine/ui/text.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct StreakWinOverOpenData
{
    int MaxCount = 0; // the longest streak of the cycle that has ended
    Action<> OnClosed;
};

// The end of a cycle
class StreakWinOverDialog : public BaseDialog
{
    FIELDS(StreakWinOverDialog, BaseDialog, txtMaxLevel)
protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Text> txtMaxLevel;
};

} // namespace NerioGame
