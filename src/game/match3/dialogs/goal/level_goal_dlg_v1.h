/*
 * Joins the opener's data with the level's configuration in one dialog, and leaves opening,
 * playing and height open to subclasses. `m_Position` and `bg` are protected because a subclass
 * sizes the background by difficulty; the rest of the level's state stays private.
 */
#pragma once

#include <memory>

#include "engine/assets/template.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/match3/dialogs/goal/base_level_goal_dialog.h"
#include "game/match3/dialogs/wins_in_a_row/success_progress.h"

namespace MatchGame::Common {
// The shared pointer below needs no more than this declaration; the code that reads the goals
// includes the full type.
class CandyLevel;
}

namespace NerioGame {

// What a level asks for, how hard it is and what it pays.
class LevelGoalDlgV1 : public BaseLevelGoalDialog
{
    FIELDS(LevelGoalDlgV1, BaseLevelGoalDialog, bg, goalText, levelText, boosterSelectText, goalCell, goalGroup,
           titleBg, warningArea, warningText, warningImg, hardLevelLabelText, crownLableText, hardLevelLabel,
           coinDiamondBar, coinReward, crownReward, objSpace, panelRectTran, SuccesProgress, TargetContain, expLevelObj,
           leveliconText)
    ACTIONS(ClickConsecutiveSuccessDetailArea)
public:
    // An override has to end in this version, which closes the guide and leaves through the base
    // class.
    void OnPlayButtonPressed() override;
    void ClickConsecutiveSuccessDetailArea();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    // Subclasses with other contents return their own heights.
    virtual float GetDialogHeight(bool isHard) const;

    // Means something only after the base's `OnOpen` has stored `data`.
    bool IsReplay() const { return data.source == "restart"; } // after a lost level

    Ref<Image> bg;
    // Set while the level loads in `OnOpen`; 0 = normal.
    int m_Position = 0; // 1 = hard, 2 = super hard

private:
    // Sets the level's state first, then calls the four Show methods after it; `ShowSuccesses` is
    // called separately.
    void LoadLevelData(int levelNum);
    void ShowGoals();
    void ShowTitle();
    void ShowDifficulty();
    void ShowHardLevelRewardLabel();
    void ShowSuccesses();
    Routine ShowGuide();

    Ref<Text> goalText, levelText, boosterSelectText, warningText, hardLevelLabelText, crownLableText, leveliconText;
    Ptr<Template> goalCell;
    Ref<Object> goalGroup, coinDiamondBar, coinReward, crownReward, objSpace;
    Ref<Image> titleBg, warningImg, hardLevelLabel;
    Ref<Rectangle> panelRectTran, warningArea;
    Ref<SuccessProgress> SuccesProgress;
    Ref<Object> TargetContain; // in its place
    Ref<Object> expLevelObj;   // the level's number when the title says something else

    int currentLevel = 0;
    // Null until `LoadLevelData` has run; `ShowGoals` relies on it.
    std::shared_ptr<MatchGame::Common::CandyLevel> CurrentLevelData;
    Vec2 waringPos{0}; // where `warningArea` rests
};

} // namespace NerioGame
