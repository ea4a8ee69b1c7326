#pragma once

#include <vector>

#include "engine/core/routine.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// A step that comes some frames after the one before it.
struct MainPageRecord
{
    int DelayFrames = 0;
    engine::Action<> Action;
};

// Steps that end with their screen. Without a delay they run inside the call.
struct FormCoroutineUtil
{
    static void DelayFrames(UGuiForm& form, int frames, Action<> action);
    static void RunSequence(UGuiForm& form, std::vector<MainPageRecord> steps);
};

} // namespace NerioGame
