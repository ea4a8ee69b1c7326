#pragma once

#include "game/framework/prelude.h"

namespace NerioGame {

struct DRTasks;

// What she says about a task that is done: a bubble for each text of the task, one after the other. `after` comes
// with the last one. False when she says nothing: then it never comes.
bool OpenTaskBubbles(const DRTasks& task, const Action<>& after = {});
bool HasTaskBubbles(const DRTasks& task);

} // namespace NerioGame
