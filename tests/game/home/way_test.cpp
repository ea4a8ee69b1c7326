/*
 * Drives the game through taps, dialogs and scene changes and checks where the player ends up. The
 * tests start a known player at home, open dialogs or tap points, let time run, and then compare
 * Place(), a string made of the scene key and the numbers of the open dialogs. A Way stands for
 * something that is leading on; while one is under way, waiting dialogs and further taps must not
 * get in between. Timing is part of what is checked, so the lengths given to Run matter as much as
 * the taps.
 */
#include "game/scenes/way.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

#include "app/forms.h"
#include "engine/core/frame.h"
#include "engine/core/input.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "game/dressup/wardrobe_ui/entrance/wardrobe_money_tips_dialog_data.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/framework/game_entry.h"
#include "game/home/chapter_reward/chapter_complete_reward_dialog.h"
#include "game/home/main_page_ui.h"
#include "game/levels/level_goal_dialog_data.h"
#include "game/match3/dialogs/success/level_success_exits.h"
#include "game/player/user_model.h"
#include "game/scenes/procedure_base.h"
#include "game/shop/ads/interstitial_ad_controller.h"
#include "game/ui/home_page.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/buttons.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {
namespace {

using Form = UIFormType;

// A tap that leads somewhere gets there, whatever else is tapped or wants to open meanwhile.
struct WayTest : GameTest
{
    void BeginAtHome()
    {
        // The player and the next level go into the preferences before StartAtHome, so that the
        // start finds them. Every call starts afresh, which lets one test compare several runs
        // from the same state.
        Restart("");
        Preferences::OpenInMemory();
        Screen::SetSize(375, 812);
        UserModel player = PlayerInChapter(9);
        player.CoinCount = player.DiamondCount = 20'000;
        Preferences::SetText("UserProxy", WriteJson(player));
        Preferences::SetInt("next_level", 61);
        StartAtHome();
        UITesting::Set(false);
        Run(1);
    }
    static void Ask(Form form, Any data = {}) { UIExtension::OpenUIForm(form, std::move(data)); }

    // The scene and the dialogs over it
    static std::string Place()
    {
        // Only forms whose group name starts with "Dialog" count. Their numbers are sorted, so the
        // order of opening doesn't matter: 10142 opened before 10011 still gives
        // "Scene.DressUpScene 10011 10142". With no current procedure the scene part stays empty.
        std::vector<int> dialogs;
        for (auto& form : GameEntry::UI()->Open()) {
            if (form->Group()->Name().starts_with("Dialog")) dialogs.push_back(form->UIType());
        }
        std::ranges::sort(dialogs);
        auto procedure = ProcedureBase::Current();
        std::string place(procedure ? procedure->SceneKey() : "");
        for (int dialog : dialogs) place += Format(" {0}", dialog);
        return place;
    }
};

TEST_F(WayTest, EndsWithWhoeverLeadsOnAndNeverStays)
{
    // The Way lives only in the lambda's capture. Destroying the action destroys the capture and
    // with it the last copy, and that alone must end the way.
    auto lead = std::make_unique<Action<>>(Bind(this, [way = Way()] {}));
    EXPECT_TRUE(Way::IsUnderWay());
    lead.reset(); // the callback goes without having been called
    EXPECT_FALSE(Way::IsUnderWay());
    // Copies share one state: ending one ends the way, although both are still in scope.
    Way way, same = way;
    same.End();
    EXPECT_FALSE(Way::IsUnderWay());
    // This one is neither ended nor destroyed before the check, so only the passing of time can
    // end it. Without such a limit, a lost callback would block the player for good.
    Way lost;
    EXPECT_TRUE(Way::IsUnderWay());
    Run(31);
    EXPECT_FALSE(Way::IsUnderWay());
}

TEST_F(WayTest, TheFirstAdvertIsExplainedBeforeTheNextGoals)
{
    BeginAtHome();
    ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false,
                                          Constant::Config::DressUpScene, -1);
    RunUntil([] { return ProcedureBase::Current()->SceneKey() == Constant::Config::CandyScene; });
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(1);
    InterstitialAdController::Instance().CheckInterAdConfig(61, 9); // loads an advert
    Run(1);
    // The explaining dialog, 10170, must stand alone first. Only when it is closed may the goals
    // of the next level, 10002, follow.
    LevelSuccessExits::DoNextAction(61, false);
    Run(2);
    EXPECT_EQ(Place(), "Scene.CandyGameScene 10170");
    UIExtension::CloseUIForm(Form::FirstInterAdGuideDialog);
    Run(2);
    EXPECT_EQ(Place(), "Scene.CandyGameScene 10002");
}

TEST_F(WayTest, WhatADialogLeadsToComesBeforeWhatWaits)
{
    struct Case
    {
        // A plain function pointer is enough because the lambdas capture nothing, and it lets the
        // table be constexpr.
        void (*open)();
        std::string_view button, leadsTo;
    };
    constexpr Case cases[] = {
        {[] { Ask(Form::PiggyBankDialog); }, "PiggyBankDialog/playButton", "Scene.DressUpScene 10002"},
        {[] { Ask(Form::LuckyGatheringDialog); }, "LuckyGatheringDialog/playButton", "Scene.DressUpScene 10002"},
        {[] { Ask(Form::StreakWinPreview); }, "StreakWinPreview/playButton", "Scene.DressUpScene 10002"},
        {[] { Ask(Form::CoinRushStartDialog); }, "CoinRushStartDialog/StartButton", "Scene.DressUpScene 10189"},
        {[] { Ask(Form::WardrobeTrailer); }, "WardrobeTrailer/WardrobeBtn", "Scene.DressUpScene 10011 10142"},
        {[] { Ask(Form::WardrobeMoneyTipsDialog, WardrobeMoneyTipsDialogData()); },
         "WardrobeMoneyTipsDialog/playButton", "Scene.CandyGameScene"},
        {[] { Season().CheckActivityEndAndStart(); }, "CorvelleSeasonOpenOverDialog/PlayButton",
         "Scene.DressUpScene 10106"},
    };
    for (auto& [open, button, leadsTo] : cases) {
        // Both runs must end at the same place. SettingUI is still waiting in the second one, so
        // its number would show up in Place() if it slipped in before the button's own goal.
        for (bool hasWaiting : {false, true}) {
            SCOPED_TRACE(Format("{0}, {1}", button, hasWaiting));
            BeginAtHome();
            open();
            // The dialog gets a moment to open first, so that SettingUI is put in the queue behind
            // it and not ahead of it.
            Run(0.1);
            if (hasWaiting) HomePage::OpenWhenFree(Form::SettingUI, {});
            Run(1);
            Tap(button);
            Run(6);
            EXPECT_EQ(Place(), leadsTo);
        }
    }
}

TEST_F(WayTest, TheSeasonsEndWaitsUntilNothingElseIsOpen)
{
    BeginAtHome();
    Ask(Form::LevelGoalDialog, LevelGoalDialogData{61});
    Run(1);
    // The 35 days pass between pausing and resuming, so the game meets the new date when it comes
    // back, with the goals dialog still open.
    Frame::Pause(true);
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(35);
    Frame::Pause(false);
    Run(1);
    // The season's end is due by now but must not lie over the goals, 10002. Its dialog, 10107,
    // comes once they are closed.
    EXPECT_EQ(Place(), "Scene.DressUpScene 10002");
    UIExtension::CloseUIForm(Form::LevelGoalDialog);
    Run(1);
    EXPECT_EQ(Place(), "Scene.DressUpScene 10107");
}

TEST_F(WayTest, NothingElseIsTappedWhileAPriceFliesOrARewardIsTaken)
{
    BeginAtHome();
    // The points are measured while home is uncovered. TapAt then works on bare coordinates and
    // hits whatever lies there at that time.
    Vec2 coins = MiddleOf(*Element("MainPageUI/CoinCurrentCell"));
    Vec2 diamonds = MiddleOf(*Element("MainPageUI/DiamondCurrentCell"));
    // Taps the point again and again, about every 0.1 s, and expects the shop never to open. The
    // assertion leaves only the lambda when it fails; the rest of the test still runs.
    auto tapInVain = [this](Vec2 point, double seconds) {
        for (double end = Clock::RealNow() + seconds; Clock::RealNow() < end; Run(0.1)) {
            TapAt(point);
            ASSERT_FALSE(IsOpen(Form::ShopDialog));
        }
    };
    Tap("MainPageUI/BottomMainArea/TaskBtn");
    Run(1.5);
    Tap("TaskDialog/CellContain/TaskCell/Button");
    tapInVain(coins, 2);
    EXPECT_TRUE(IsOpen(Form::PumpkinDialogDialog)); // the small game of the task that was bought

    // The second half starts from home again. The diamonds' point measured above still holds,
    // since the screen gets the same size each time.
    BeginAtHome();
    ChapterCompleteRewardDialog::Open({100, 300, 0});
    Run(2);
    Tap("ChapterFinishRewardDialog/Background"); // the box opens
    Run(1.1);
    // The second tap takes the reward. From here on the taps on the diamonds must do nothing until
    // the dialog has closed by itself, which the last check confirms.
    Tap("ChapterFinishRewardDialog/Background");
    tapInVain(diamonds, 4);
    EXPECT_FALSE(IsOpen(Form::ChapterFinishRewardDialog));
}

TEST_F(WayTest, AFingerThatHasSetOutPressesNothingThatHasComeMeanwhile)
{
    BeginAtHome();
    auto placeAfter = [this](Vec2 tap) {
        TapAt(tap);
        Run(1);
        return Place();
    };
    // Taken before the shop covers home, because the button is tapped later by its coordinates
    // alone.
    Vec2 tasks = MiddleOf(*Element("MainPageUI/BottomMainArea/TaskBtn"));
    Ask(Form::ShopDialog);
    // The shop has been there for only 0.3 s when the tap lands on its cross. That is too soon for
    // a player to have meant it, so the shop, 10154, must stay.
    Run(0.3);
    Vec2 cross = MiddleOf(*Element("ShopDialog/closeButton")); // the button for home's settings lies under it
    EXPECT_EQ(placeAfter(cross), "Scene.DressUpScene 10154") << "it has come by itself";
    // By now the shop has been open for over a second, so this tap closes it. The next one hits
    // the same point 0.3 s later and must not press the settings button that has come to light
    // there.
    TapAt(cross);
    Run(0.3);
    EXPECT_EQ(placeAfter(cross), "Scene.DressUpScene") << "a double tap";

    Ask(Form::ShopDialog);
    Run(1);
    // No time runs between the two taps. The second still counts, because it goes to another
    // place: a finger that moves there means the task button, and the task dialog, 10102, opens.
    TapAt(cross);
    EXPECT_EQ(placeAfter(tasks), "Scene.DressUpScene 10102") << "two quick taps at two places";

    UIExtension::CloseUIForm(Form::TaskDialog);
    // A tap 0.3 s after the dialog went is ignored. placeAfter then runs another second, so the
    // same tap works the next time.
    Run(0.3);
    EXPECT_EQ(placeAfter(tasks), "Scene.DressUpScene") << "it has gone by itself";
    EXPECT_EQ(placeAfter(tasks), "Scene.DressUpScene 10102");

    UIExtension::CloseUIForm(Form::TaskDialog);
    Run(1);
    Ask(Form::ShopDialog);
    RunUntil([] { return IsOpen(Form::ShopDialog); });
    // Pressing and releasing enclose one step of 0.5 s. Time that passes in a single long frame
    // mustn't count as time in which the player could see the shop, so the tap must not close it.
    Input::PointerMoved(cross);
    Input::PointerChanged(0, true);
    Frame::Step(0.5);
    Input::PointerChanged(0, false);
    Run(1);
    EXPECT_EQ(Place(), "Scene.DressUpScene 10154") << "the frame in which it opened took long";
}

// Two quick taps must lead where the first one alone would lead, or where both would lead a patient player. PAIRS=all
// tries all pairs of buttons.
TEST_F(WayTest, OfTwoQuickTapsAtHomeOneLeadsOn)
{
    BeginAtHome();
    // Any value of the variable switches this on, not just "all".
    bool all = std::getenv("PAIRS");
    auto icons = ButtonsInReach();
    constexpr std::string_view few[] = {"3MatchBtn", "CoinCurrentCell", "SettingBtn", "TaskBtn", "wardrobeBtn"};
    if (!all) std::erase_if(icons, [&](auto& icon) { return std::ranges::count(few, icon.name) == 0; });
    // Restarts, taps the points with the pause after each, waits 4 s more and tells the place. If
    // something is due it is queued once, right after the first tap, which is why the flag is
    // exchanged for false; without taps it is queued after the loop.
    auto placeAfter = [this](std::initializer_list<Vec2> taps, double pause, bool isSomethingDue) {
        BeginAtHome();
        for (Vec2 tap : taps) {
            TapAt(tap);
            if (std::exchange(isSomethingDue, false)) HomePage::OpenWhenFree(Form::GoldVIPGuideDialog, {});
            Run(pause);
        }
        if (isSomethingDue) HomePage::OpenWhenFree(Form::GoldVIPGuideDialog, {});
        Run(4);
        return Place();
    };
    for (bool isSomethingDue : {false, true}) {
        std::string idle = placeAfter({}, 0, isSomethingDue); // the player has closed again what the tap opened
        for (auto& [first, at] : icons) {
            std::string alone = placeAfter({at}, 0, isSomethingDue);
            for (auto& [second, then] : icons) {
                std::string patient = placeAfter({at, then}, 4, isSomethingDue);
                for (double pause : all ? std::vector{0.0, 0.1, 0.3, 0.6, 1.0} : std::vector{0.1}) {
                    std::string place = placeAfter({at, then}, pause, isSomethingDue);
                    // With five icons, each of the two passes calls placeAfter 1 + 5 x (1 + 5 x 2)
                    // = 56 times. More icons or pauses raise this quickly, hence the short list by
                    // default.
                    if (place == alone || place == patient || place == idle) continue;
                    ADD_FAILURE() << first << ", " << pause << " s, " << second << (isSomethingDue ? ", due" : "")
                                  << ": " << place << " in place of " << alone << " or " << patient;
                }
            }
        }
    }
}

} // namespace
} // namespace NerioGame
