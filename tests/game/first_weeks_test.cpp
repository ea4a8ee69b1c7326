/*
 * Simulates a new player for seven days on two screen sizes, and fails if progress stalls or level
 * 60 isn't reached. PlayDay starts the game and alternates between Look, which decides on one
 * action, and Run, which lets the game respond. Place sums up the player's progress as text, and
 * each change of it restarts the patience. From one day to the next, progress is carried by the
 * store in the test folder, on which the game is restarted.
 */
#include <algorithm>

#include "engine/core/random.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/tasks/task_price.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/story_context.h"
#include "game/ui/ui_extension.h"
#include "game/ui/widgets/masks/multi_rect.h"
#include "tests/harness/game/buttons.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using MatchGame::Common::PuzzleMatchManager;
using MatchGame::Scenes::GameProcedure;
using MatchGame::Scenes::MatchGameScene;

struct Device
{
    int width, height;
};

// A new player, who does on each screen what it is there for, and closes offers. Three taps in ten are careless and go
// anywhere. Levels are won or lost without being played.
class FirstWeeksTest : public GameTest, public testing::WithParamInterface<Device>
{
protected:
    // The store has to be open before the first day, as day 0 starts without a Restart.
    FirstWeeksTest() { Preferences::Open(folder / "player"); }

    void PlayDay(int day, int lastLevel)
    {
        if (day > 0) {
            wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(86'400);
            Restart(folder / "player");
            // Each later day has a seed of its own, so day 1 takes 2 and day 6 takes 7.
            Random::Seed(static_cast<uint64_t>(day + 1));
        }
        Screen::SetSize(GetParam().width, GetParam().height);
        Start();
        std::string reached;
        for (double since = Clock::Now(); PuzzleMatchManager::CurrentLevel() <= lastLevel;) {
            Look();
            Run(0.5);
            // exchange hands back the old text, while the right side refers to the string that
            // already holds the new one, so this compares old with new.
            if (std::exchange(reached, Place()) != reached) since = Clock::Now();
            // A failure here leaves just PlayDay. The test's loop has to ask for HasFatalFailure
            // to stop the days that would follow.
            ASSERT_LT(Clock::Now() - since, patience) << reached << ", with " << Shown();
        }
    }

private:
    static constexpr double patience = 400; // s without any progress; careless taps may lead far away
    using Targets = std::vector<ButtonOnScreen>;

    static bool Chance(int percent) { return Random::Range(0, 100) < percent; }
    static std::string Place() // how far the player has come; a change is progress
    {
        auto& talk = StoryContext::Instance();
        auto player = ProxyManager::userProxy();
        size_t tasks = player ? player->Model().FinishTaskIDs.size() : 0;
        return Format("level {0}, part {1}, talk {2}, task {3}", PuzzleMatchManager::CurrentLevel(), talk.ChapterNumber,
                      talk.Order, tasks);
    }
    static std::string Shown()
    {
        std::string shown;
        for (auto& form : GameEntry::UI()->Open()) shown += form->AssetPath() + " ";
        for (auto& button : ButtonsInReach()) shown += button.name + " ";
        return shown;
    }

    // Takes the first case that fits. A careless tap comes before everything else, and a guide
    // comes before the level, which isn't ended while the guide shows a place to tap or a pop-up
    // is open.
    void Look()
    {
        // Waiting moves just the wall clock. The dialog is still there afterwards and gets its tap
        // below like other screens.
        if (IsOpen(UIFormType::RefillLiveDialog)) WaitForLife();
        auto level = MatchGameScene::Instance();
        auto guide = UIExtension::GetUIForm(UIFormType::NewUserGuideUI);
        Targets targets = ButtonsInReach();
        // The guide's rectangles are in fractions of the screen, hence the product with its size:
        // a centre of {0.5, 0.25} on 320 x 568 is tapped at {160, 142}.
        if (Chance(30) && !targets.empty())
            TapAt(Random::Pick(targets).middle);
        else if (guide && !guide->GetBelow<MultiRect>()->Rects().empty())
            TapAt(guide->GetBelow<MultiRect>()->Rects().front().Centre() * Screen::Size());
        else if (level && level->CheckProcedure(GameProcedure::Playing) && level->CurrentPopUpCount() == 0)
            EndLevel(*level);
        else
            GoOn(targets);
    }
    void WaitForLife()
    {
        constexpr double halfAnHour = 1800; // s
        wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(halfAnHour);
    }
    // Uses up the limit in either case. Four levels in five are then completed directly; for the
    // others hasHandleMatches has to be set before CheckEndGame looks at the level.
    static void EndLevel(MatchGameScene& level)
    {
        level.currentLimit = 0;
        if (Chance(80)) return level.GoalsCompleteDone();
        level.hasHandleMatches = true;
        level.CheckEndGame();
    }
    // Entries without a task are passed over before a price is asked for.
    static bool CanBuyTask()
    {
        return std::ranges::any_of(DressUpManager::Instance().CurrentTaskList,
                                   [](auto& each) { return each.Task && PriceOf(*each.Task).IsCovered(); });
    }
    // The names are in order of preference, and the first that is in reach gets the tap. In a task
    // dialog where nothing can be paid for, "closeButton" takes the place of "Button" at the
    // front, or the player would keep tapping what he can't afford.
    void GoOn(const Targets& targets)
    {
        bool isPoor = !CanBuyTask(), leavesTasks = IsOpen(UIFormType::TaskDialog) && isPoor;
        for (std::string_view name :
             {leavesTasks ? "closeButton" : "Button", "playAgain", "NextButton", "playButton",
              Chance(50) ? "confirmBtn" : "TaskSkinCell(Clone)", "closeButton", isPoor ? "3MatchBtn" : "TaskBtn"}) {
            auto found = std::ranges::find(targets, name, &ButtonOnScreen::name);
            if (found != targets.end()) return TapAt(found->middle);
        }
        // No known name is in reach: the middle of the screen gets the tap if there are no
        // buttons, and otherwise in three cases of ten; else it is a random button.
        TapAt(targets.empty() || Chance(30) ? Screen::Size() / 2.0f : Random::Pick(targets).middle);
    }

    TestFolder folder;
};

TEST_P(FirstWeeksTest, LeadToLevelSixtyWithoutAStandstill)
{
    constexpr int levelsADay = 9;
    // PlayDay ends once the current level is above the one given. The days' limits are 9, 18, 27,
    // 36, 45, 54 and, cut down from 63, 59, so the last day ends at level 60 or later.
    for (int day = 0; day < 7 && !HasFatalFailure(); ++day) PlayDay(day, std::min(levelsADay * (day + 1), 59));
    EXPECT_GE(PuzzleMatchManager::CurrentLevel(), 60);
}

// A narrow screen of about 9:16 and a wide one of 3:4, each a test of its own with a fresh folder.
INSTANTIATE_TEST_SUITE_P(Screens, FirstWeeksTest, testing::Values(Device{320, 568}, Device{768, 1024}));

} // namespace
} // namespace NerioGame
