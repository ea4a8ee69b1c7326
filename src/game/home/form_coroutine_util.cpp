/*
 * Plays a list of delayed actions in order, as one routine started on the form.
 */
#include "game/home/form_coroutine_util.h"

namespace NerioGame {

static Routine Run(std::vector<MainPageRecord> steps)
{
    for (size_t i = 0; i < steps.size(); ++i) {
        // A count of 0 or less skips the wait, so the step runs right after the previous one.
        for (int frame = 0; frame < steps[i].DelayFrames; ++frame) co_await NextFrame();
        steps[i].Action();
    }
}

void FormCoroutineUtil::DelayFrames(UGuiForm& form, int frames, Action<> action)
{
    RunSequence(form, {{frames, std::move(action)}});
}

void FormCoroutineUtil::RunSequence(UGuiForm& form, std::vector<MainPageRecord> steps)
{
    form.StartRoutine(Run(std::move(steps)));
}

} // namespace NerioGame
