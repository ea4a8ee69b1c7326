/*
 * Takes the collecting event through its life: whether it may begin, what each cycle asks for, how
 * a level's items fill the tasks, what a preview and the level show of it, and how it ends. The
 * fixture puts a player at level 8 at home, with the event allowed. The tests then drive the
 * manager directly and read the result from the manager or from the saved model. Items are first
 * counted for the level and reach the saved numbers only when they are taken from that count.
 */
#include "engine/assets/template_reader.h"
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"
#include "game/events/gather_item/gather_item_cd_mgr.h"
#include "game/events/gather_item/spare/gather_item_preview_cell.h"
#include "game/events/gather_item/spare/in_level_collect_state.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using MatchGame::Common::CandyColor;
using MatchGame::Common::PuzzleMatchManager;

// A player at home, for whom the event may begin
struct GatherItemTest : GameTest
{
    GatherItemTest()
    {
        // The level must be set before the start at home, while the variant is set after it, so
        // that it overrides whatever the start decided.
        Preferences::SetInt("next_level", 8);
        StartAtHome();
        AbExperimentManager::Instance().decided.gatherActivity = 0;
    }
    static GatherItemActivityMgr& Event() { return GatherItemActivityMgr::Instance(); }
    static const GatherItemActivityModel& Saved() { return ProxyManager::GatherItemActivityProxy()->Model(); }
};

TEST_F(GatherItemTest, StaysOffWhereTheVariantSaysSo)
{
    AbExperimentManager::Instance().decided.gatherActivity = 1;
    EXPECT_FALSE(Event().CheckActivityStart());
    // Starting is tried directly as well, so the variant has to stop StartActivity itself and not
    // just the check before it. The five items added next must then be dropped.
    Event().StartActivity();
    auto& seen = GatherItemActivityMgrDelegate::Instance();
    seen.AddCollectNumInGame(5);
    EXPECT_FALSE(seen.IsActivityOngoing());
    EXPECT_FALSE(seen.CurrentTask());
    EXPECT_EQ(Event().CollectItemNumInGame(), 0);
}

TEST_F(GatherItemTest, BeginsWithLevel8AndRedHearts)
{
    PuzzleMatchManager::SetCurrentLevel(7);
    EXPECT_FALSE(Event().CheckActivityStart());
    PuzzleMatchManager::SetCurrentLevel(8);
    EXPECT_TRUE(Event().CheckActivityStart());
    // The check answers true only in the call that begins the event. The second call finds it
    // running and answers false, and the cycle stays at 1.
    EXPECT_FALSE(Event().CheckActivityStart());
    EXPECT_EQ(Saved().cycleIndex, 1);
    EXPECT_EQ(Event().CurrentTaskInfo().Color, CandyColor::Red);
    EXPECT_EQ(Event().CurrentTask()->Id, 1);
}

TEST_F(GatherItemTest, EachCycleAsksForAnotherThingOfTheGroupItBeganWith)
{
    constexpr std::string_view experiment = "div_collect_activity_goods_0326_v233";
    // Group and cycle go in, the other fields are what the event must ask for. Blue in cycle 2 and
    // red again in cycle 5 show the things of group 0 coming round. The unknown group 9 gets the
    // tasks that group 0 has.
    struct
    {
        int group, cycle;
        GatherItemType type;
        CandyColor color;
        std::string_view tasks;
    } cases[] = {
        {0, 2, GatherItemType::Item, CandyColor::Blue, "CollectItemV3_1"},
        {0, 4, GatherItemType::Booster, {}, "CollectItemV3_2"},
        {0, 5, GatherItemType::Item, CandyColor::Red, "CollectItemV3_1"},
        {1, 4, GatherItemType::Booster, {}, "CollectItemV3.1_Ex1_1"},
        {2, 3, GatherItemType::Item, CandyColor::Yellow, "CollectItemV3.1_Ex2_1"},
        {3, 4, GatherItemType::Booster, {}, "CollectItemV3.1_Ex3_2"},
        {9, 1, GatherItemType::Item, CandyColor::Red, "CollectItemV3_1"},
    };
    for (auto& each : cases) {
        Preferences::SetInt(AbExperimentManager::ForcedGroupKey(experiment), each.group);
        // A start moves the index on by one, so it is set one lower here. For cycle 4 it is set to
        // 3, and the start makes it 4.
        ProxyManager::GatherItemActivityProxy()->SetCycleIndex(each.cycle - 1);
        Event().EndActivity();
        Event().StartActivity();
        // The group changes while the event runs. The tasks must still be those of the group in
        // force at the start.
        Preferences::SetInt(AbExperimentManager::ForcedGroupKey(experiment), 1);
        auto now = Event().CurrentTaskInfo();
        EXPECT_EQ(now.ItemType, each.type) << each.tasks;
        // A booster has no colour, so the empty one in its case is not compared.
        if (now.ItemType == GatherItemType::Item) {
            EXPECT_EQ(now.Color, each.color) << each.tasks;
        }
        EXPECT_EQ(now.taskGroupName, each.tasks);
    }
}

TEST_F(GatherItemTest, ALevelFillsOneTaskAfterTheOther)
{
    Event().StartActivity();
    auto tasks = GameEntry::DataTable()->Get<DRCollectItemTask>().Rows(); // five in the first group
    // The tasks now need 10, 20, 30, 40 and 50 items, which the sums below rely on.
    for (int i = 0; i < 5; ++i) tasks[i]->RequireItemNum = 10 * (i + 1);
    // Five items don't complete the first task, but taking them still moves them to the saved
    // progress, where the next level adds to them.
    Event().AddCollectNumInGame(5);
    EXPECT_TRUE(Event().TakeCollectItemInCountTotal().empty());

    // With the 5 from before there are 45 items. The first task takes 10 and the second 20, which
    // leaves 15 of the 30 for the third.
    Event().AddCollectNumInGame(40);
    auto completed = Event().TakeCollectItemInCountTotal();
    ASSERT_EQ(completed.size(), 2u);
    EXPECT_EQ(completed.back()->Id, 2);
    EXPECT_EQ(Event().CollectItemNumInGame(), 0);
    EXPECT_EQ(Saved().currentCollectNum, 15);
    EXPECT_EQ(Saved().totalCollectNum, 45);

    Event().AddCollectNumInGame(15 + 40 + 50); // exactly what the last tasks need: now the first one comes again
    EXPECT_EQ(Event().TakeCollectItemInCountTotal().size(), 3u);
    EXPECT_EQ(Saved().taskIndex, 5);
    EXPECT_EQ(Event().CurrentTask()->Id, 1);
}

TEST_F(GatherItemTest, APreviewTellsOfTheCurrentTask)
{
    Event().StartActivity();
    constexpr std::string_view text = R"(<object name="preview" size="100"><GatherItemPreviewCell/>
        <object name="item" size="9"><Image/></object><object name="gift" size="9"><Image/></object>
        <object name="processText" size="9"><Text/></object><object name="desc" size="9"><Text/></object>
        <object name="slider" size="9"><Slider/></object></object>)";
    // The cell finds its parts by the names in the text above, so a part that is renamed in one
    // place must be renamed in the other.
    auto preview = Object::Wake(std::move(TemplateReader().Read("preview", std::string(text)).front()))
                       .Get<GatherItemPreviewCell>();
    preview->UpdateUI();
    EXPECT_EQ(preview->Find("processText")->Get<Text>()->GetText(), "60/60");
    EXPECT_EQ(preview->Find("desc")->Get<Text>()->GetText(), "Collect red hearts!");
}

TEST_F(GatherItemTest, CountsIndicatorsInALevel)
{
    EXPECT_EQ(InLevelCollectState::CountCollectIndicators(), 2);
    Event().StartActivity();
    // A running event with nothing collected counts one indicator fewer than no event at all. The
    // first item brings the second indicator back.
    EXPECT_EQ(InLevelCollectState::CountCollectIndicators(), 1);
    Event().AddCollectNumInGame(1);
    EXPECT_EQ(InLevelCollectState::CountCollectIndicators(), 2);
    EXPECT_FALSE(InLevelCollectState::IsIdleOrCollectedSeveral());
}

TEST_F(GatherItemTest, EndsAfterFourDaysAlsoWhileTheGameIsClosed)
{
    Event().StartActivity();
    EXPECT_EQ(GatherItemCDMgr::Instance().CurrentCDFormat(), "4d 0h");
    Run(1);
    EXPECT_NEAR(GatherItemCDMgr::Instance().CurrentRoundPassDuration(), 1, 0.1);
    for (bool isOver : {false, true}) {
        // Without the instance, the next call has to build the manager anew and find the running
        // round in what was saved, as after a closed game.
        GatherItemCDMgr::DestoryInstance();
        // The two steps of 2.9 and 1.1 days add up to the four days of the event, so it still runs
        // after the first and is over after the second.
        wallClock.utc = wallClock.utc + TimeSpan::FromDays(isOver ? 1.1 : 2.9);
        EXPECT_FALSE(Event().CheckActivityStart());
        // The check above doesn't start a new cycle in either pass. The end is noticed while the
        // game runs on, and only then may the check begin cycle 2.
        Run(1);
        EXPECT_EQ(Event().IsActivityOngoing(), !isOver);
    }
    EXPECT_TRUE(Event().CheckActivityStart());
    EXPECT_EQ(Saved().cycleIndex, 2);
}

} // namespace
} // namespace NerioGame
