#pragma once

#include <cstdint>

#include "engine/core/enum_names.h"
#include "game/framework/singleton.h"

namespace NerioGame {

enum class AutoTestStep : int32_t
{
    None,
    MainBtn, // nobody goes there
    TaskDlg,
    SelectSkin,
    EnSureSkin,
    TaskFeedback,
    ChapterFinish,
    StoryScene
};
ENUM_NAMES(AutoTestStep, None, MainBtn, TaskDlg, SelectSkin, EnSureSkin, TaskFeedback, ChapterFinish, StoryScene)

// For developers and tests: plays chapter after chapter without a player. It buys the first task, takes the first thing
// that it offers and, in the story, the first choice. The end of all that can be played stops it. Pop-ups
// stay away meanwhile.
class AutoTestStory : public MonoSingleton<AutoTestStory>
{
public:
    void SwitchTest(); // on or off
    bool IsFinished() const { return mFinished; }

private:
    Routine RunLoop();
    Routine Handle(AutoTestStep lastStep);
    // Each does what comes after a step, and says which one that was.
    Routine HandleMainBtn();
    Routine HandleTaskDlg();
    Routine DecideAfterTask();
    Routine HandleSelectSkin();
    Routine HandleEnSureSkin();
    Routine HandleTaskFeedback();
    Routine HandleChapterFinish();
    Routine HandleStoryScene();

    AutoTestStep mLastStep = AutoTestStep::None, mCurStep = AutoTestStep::None;
    bool mIsRunning = false;
    bool mWasTesting = false; // before it began
    bool mFinished = false;
    RoutineHandle mRoutine;
};

} // namespace NerioGame
