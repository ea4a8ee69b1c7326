#pragma once

#include <deque>

#include "engine/core/action.h"
#include "engine/core/per_run.h"
#include "game/framework/prelude.h"
#include "game/match3/dialogs/success/level_success_dialog_data.h"

namespace NerioGame {

// Where the player goes from a won level. "Current level" already means the next one.
struct LevelSuccessExits
{
    // What other features show before the next level. Each of them calls `MoveQueueNext` at its end.
    static inline PerRun<std::deque<Action<>>> CheckActivityQueue;

    static void DoNextAction(int levelId, bool isBonusLevel);
    // Goes home, or after a hard level to its chest and then to the next level.
    static void DoBackAction(const LevelSuccessDialogData& won);

    static void MoveQueueNext(bool ClickPlayBtn); // false: home follows after the queue
    static void ToNextLevel();
    static void StartNextLevel(); // at once, without a change of scene

private:
    static void GoHome(int levelId, bool isBonusLevel);
};

} // namespace NerioGame
