#pragma once

#include <cstdint>

#include "engine/core/enum_names.h"
#include "game/framework/singleton.h"

namespace NerioGame {

enum class AutoTestStep : int32_t
{
    None,
    StoryScene = 7
};
ENUM_NAMES(AutoTestStep, None, StoryScene)

// For developers and tests: plays the story without a player, and takes the first choice wherever there is one. What
// comes between two parts, at home, it leaves to others yet and waits.
class AutoTestStory : public MonoSingleton<AutoTestStory>
{
public:
    void SwitchTest(); // on or off

private:
    Routine RunLoop();
    Routine HandleMainBtn();
    Routine HandleStoryScene();
    static float PlayOn(); // does the next thing; s to wait after it

    AutoTestStep mLastStep = AutoTestStep::None, mCurStep = AutoTestStep::None;
    bool mIsRunning = false;
    RoutineHandle mRoutine;
};

} // namespace NerioGame
