#include <set>

#include "game/data/rows/dr_tasks.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/auto_run/auto_test_story.h"
#include "game/story/procedure_story.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

// From the first part's tasks to "to be continued". Talks are skipped: other tests play them.
TEST_F(GameTest, EveryTaskIsDoneOnTheWayToTheEndOfTheStory)
{
    constexpr double hours = 3 * 3600;
    StartAtHome();
    std::set<int32_t> done;
    auto isOver = [&] {
        ProcedureStory::SkipPresent();
        auto& finished = ProxyManager::userProxy()->Model().FinishTaskIDs;
        done.insert(finished.begin(), finished.end());
        return IsOpen(UIFormType::ToBeContinueDialog);
    };
    AutoTestStory::Instance().SwitchTest();
    RunUntil(Bind(this, isOver), hours);

    std::string missing;
    for (DRTasks* task : GameEntry::DataTable()->Get<DRTasks>().Rows()) {
        if (task->UnlockCost > 0 && !done.contains(task->Id)) missing += task->Name + "\n";
    }
    EXPECT_EQ(missing, "");
}

} // namespace
} // namespace NerioGame
