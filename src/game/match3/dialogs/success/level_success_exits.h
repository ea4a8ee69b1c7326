#pragma once

#include <deque>

#include "engine/core/action.h"
#include "engine/core/per_run.h"
#include "game/framework/prelude.h"
#include "game/match3/dialogs/success/level_success_dialog_data.h"

namespace NerioGame {

// Where the player goes from a won level. The next level is the current one already.
struct LevelSuccessExits
{
    // What other features put before the next level. Each calls `MoveQueueNext` when it is done.
    static inline PerRun<std::deque<Action<>>> CheckActivityQueue;

    static void DoNextAction(int levelId, bool isBonusLevel);
    static void
    DoBackAction(const LevelSuccessDialogData& won); // home; after a hard level by way of a chest to the next

    static void MoveQueueNext(bool ClickPlayBtn); // false: home in the end
    static void ToNextLevel();
    static void StartNextLevel(); // at once, in the scene that is there already

private:
    static void GoHome(int levelId, bool isBonusLevel);
};

} // namespace NerioGame
