#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "game/match3/dialogs/wins_in_a_row/level_goal_record.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// What each win in a row brings.
class ConsecutiveSucsDetailDialog : public BaseDialog
{
    FIELDS(ConsecutiveSucsDetailDialog, BaseDialog, rewardImgs)
    ACTIONS(OnPlayBtnClick, OnCloseButtonClick)
public:
    void OnPlayBtnClick() { Leave(record.onPlay); }
    void OnCloseButtonClick() { Leave(record.onClose); }

protected:
    void OnOpen(const Any& userData) override;

private:
    void Leave(const Action<>& action);

    std::vector<Ref<Image>> rewardImgs; // of one win and more
    LevelGoalRecord record;
};

} // namespace NerioGame
