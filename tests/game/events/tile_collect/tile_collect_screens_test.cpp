/*
 * Opens the tile collection's dialogs in the running game and checks what they show and where they
 * lead. Start stores a collection of a chosen age before the game begins, so a test decides by one
 * number whether the phase is running, about to end or already over. The ends are then reached by
 * moving the wall clock or by building the manager again, and the dialogs are read and tapped
 * through their paths.
 */
#include "engine/core/clock.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/events/tile_collect/collect_reward_cell.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/game_entry.h"
#include "game/home/popups/home_popups.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

// At home, at level 40, on the fourth gift of the hearts; the fifth is a box.
struct TileCollectScreensTest : GameTest
{
    // An age of 432,000 seconds is a whole phase, so the start with it already brings the next
    // one.
    void Start(int64_t secondsAgo = 60)
    {
        // The 25 hearts are the 6 + 7 + 7 of the first three gifts and 5 towards the fourth, which
        // needs 8. The numbers have to fit together like this, because the list shows them as
        // "5/8".
        TileCollectData data{
            .phase = 1, .collectNum = 25, .openTime = WallClock::UnixSeconds() - secondsAgo, .stepNum = 5, .step = 4};
        Preferences::SetText("TileCollectKEY", WriteJson(data));
        Preferences::SetInt("next_level", 40);
        StartAtHome();
    }
    static std::string TextOf(std::string_view path) { return Element(path)->GetBelow<Text>()->GetText(); }
};

TEST_F(TileCollectScreensTest, TheListShowsWhatIsTakenAndWhatIsToCome)
{
    Start();
    Tap("HomeBgCanvas/CollectBtn");
    Run(1);
    ASSERT_TRUE(IsOpen(UIFormType::LuckyGatheringRewardDialog));
    auto cells =
        UIExtension::GetUIForm(UIFormType::LuckyGatheringRewardDialog)->Owner().GetAllBelow<CollectRewardCell>();
    ASSERT_EQ(cells.size(), 25u);
    // Levels count from 1 and cells from 0, so level 4 is cells[3].
    auto shows = [&](int level, std::string_view part) { return cells[level - 1]->Find(part)->IsActive(); };
    EXPECT_TRUE(shows(3, "finishState"));
    EXPECT_FALSE(shows(4, "finishState"));
    EXPECT_TRUE(shows(4, "current"));
    EXPECT_EQ(cells[3]->Find("gift/words/track/text")->Get<Text>()->GetText(), "5/8");
    // The last cell has no progress part, as no gift follows it.
    EXPECT_TRUE(shows(24, "progressObj"));
    EXPECT_FALSE(shows(25, "progressObj"));

    EXPECT_FALSE(shows(4, "sou"));
    // Level 5 is the box. A click on it brings up the tips, and a tap on the mask beside them
    // takes them away again.
    cells[4]->Find("sou")->Get<Button>()->Click();
    EXPECT_TRUE(Element("LuckyGatheringRewardDialog/tips"));
    Tap("LuckyGatheringRewardDialog/buttonMask");
    EXPECT_FALSE(Element("LuckyGatheringRewardDialog/tips"));
}

TEST_F(TileCollectScreensTest, TheListLeadsIntoTheNextLevel)
{
    Start();
    UIExtension::OpenUIForm(UIFormType::LuckyGatheringRewardDialog);
    // Gives the dialog time to open before it is tapped; the waits below do the same for the
    // dialogs that follow.
    Run(0.6);
    Tap("LuckyGatheringRewardDialog/play");
    Run(0.6);
    Tap("LuckyGatheringDialog/playButton");
    Run(0.6);
    EXPECT_FALSE(IsOpen(UIFormType::LuckyGatheringDialog));
    EXPECT_TRUE(IsOpen(UIFormType::LevelGoalDialog));
}

TEST_F(TileCollectScreensTest, AnEndAtHomeClosesTheWayInAlsoAfterASleep)
{
    // Leaves 60 seconds of the phase, so the button is there at first.
    Start(432'000 - 60);
    EXPECT_TRUE(Element("HomeBgCanvas/CollectBtn"));
    // The clock jumps without frames in between, as after a sleep. A tenth of a second must then
    // be enough for the button to go.
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(60);
    Run(0.1);
    EXPECT_FALSE(Element("HomeBgCanvas/CollectBtn"));
    UIExtension::OpenUIForm(UIFormType::LuckyGatheringOverDialog);
    Run(0.6);
    EXPECT_EQ(TextOf("LuckyGatheringOverDialog/next"), "Soon something else will be wanted!");
}

TEST_F(TileCollectScreensTest, AnEndThatWasntToldBeforeARestartIsStillThatOfThePhaseBefore)
{
    Start(432'000);
    // The end of the first phase hasn't been told when the manager is built again. It has to
    // survive that, and the popups at home then tell it.
    TileCollectManager::DestroyInstance();
    TileCollectManager::Instance().Init();
    UITesting::Set(false);
    HomePopups().Open(GameEntry::Config()->GetInt(Constant::Config::DressUpScene));
    EXPECT_FALSE(TileCollectManager::Instance().TileCollectOver());
    // One tile is enough for the second phase to have an end worth telling; a phase that brought
    // nothing has none.
    TileCollectManager::Instance().CanUpLevel(1);
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(5);
    TileCollectManager::DestroyInstance();
    TileCollectManager::Instance().Init();
    EXPECT_TRUE(TileCollectManager::Instance().TileCollectOver()); // the next end is told, too
}

TEST_F(TileCollectScreensTest, TheEndIsToldBeforeWhatComesNext)
{
    Start(432'000);
    EXPECT_TRUE(TileCollectManager::Instance().NewPhase);
    bool isNext = false;
    // The callback is what comes next at home. It must wait until the dialog is closed, not merely
    // until it is open.
    UIExtension::OpenUIForm(UIFormType::LuckyGatheringOverDialog,
                            LuckyGatheringOverDialogData{Bind(this, [&] { isNext = true; })});
    Run(0.6);
    // The step at which the phase before ended, not that of the new phase.
    EXPECT_EQ(TextOf("LuckyGatheringOverDialog/maxLevel"), "4");
    EXPECT_FALSE(isNext);
    Tap("LuckyGatheringOverDialog/closeButton");
    Run(0.6);
    EXPECT_TRUE(isNext);
}

} // namespace
} // namespace NerioGame
