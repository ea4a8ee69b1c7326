#include <set>
#include <utility>

#include "engine/io/json.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/auto_run/auto_test_story.h"
#include "game/story/procedure_story.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

// From the first part's tasks to "to be continued". Talks are skipped, and small games closed: other tests play them.
struct WholeStoryTest : GameTest
{
    // What she has on is compared from one opening of the list to the next.
    void LookAtLastTask()
    {
        auto& player = ProxyManager::userProxy()->Model();
        if (!player.FinishTaskIDs.empty() && player.FinishTaskIDs.back() != last) {
            done.insert(last = player.FinishTaskIDs.back());
            isNew = true;
        } else if (IsOpen(UIFormType::TaskDialog)) {
            std::string now = WriteJson(*player.CurrentCharacter);
            if (std::exchange(isNew, false) && now == outfit) NoteWithoutEffect();
            outfit = now;
        }
    }
    void NoteWithoutEffect()
    {
        auto task = GameEntry::DataTable()->Get<DRTasks>().Find(last);
        if (task->TaskType == TaskTypeNormal || task->TaskType == TaskTypeOneTime) withoutEffect += task->Name + "\n";
    }

    std::set<int32_t> done;
    int32_t last = 0;
    bool isNew = false;
    std::string outfit, withoutEffect;
};

TEST_F(WholeStoryTest, EveryTaskIsDoneAndSeenOnTheWayToItsEnd)
{
    constexpr double hours = 3 * 3600;
    StartAtHome();
    AutoTestStory::Instance().SwitchTest();
    auto isOver = [this] {
        ProcedureStory::SkipPresent();
        LookAtLastTask();
        return IsOpen(UIFormType::ToBeContinueDialog);
    };
    RunUntil(Bind(this, isOver), hours);

    std::string missing;
    for (DRTasks* task : GameEntry::DataTable()->Get<DRTasks>().Rows()) {
        if (task->UnlockCost > 0 && !done.contains(task->Id)) missing += task->Name + "\n";
    }
    EXPECT_EQ(missing, "");
    // Perfume can't be seen, and the first haircut is what her rollers have just brought.
    EXPECT_EQ(withoutEffect, "A drop of perfume\nHair: up or down?\nPerfume, just in case\nClara's last drop\n");
}

// What a task offers is hers to wear again; all else has a price.
TEST_F(WholeStoryTest, NothingInTheWardrobeIsOutOfReach)
{
    StartAtHome();
    std::set<int32_t> offered;
    for (DRTasks* task : GameEntry::DataTable()->Get<DRTasks>().Rows())
        offered.insert(task->SkinsArr.begin(), task->SkinsArr.end());
    std::string outOfReach;
    for (DRWardrobe* item : GameEntry::DataTable()->Get<DRWardrobe>().Rows()) {
        bool isSold = item->StarLevel == 3 && item->PriceType > 0 && item->Price > 0;
        if (!isSold && !offered.contains(item->Id) && item->DefaultSkin == 0) outOfReach += item->SkinPathStory + "\n";
    }
    EXPECT_EQ(outOfReach, "");
}

} // namespace
} // namespace NerioGame
