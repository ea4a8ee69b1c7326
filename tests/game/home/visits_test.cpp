/*
 * Simulates a player who returns on many days and counts the dialogs that open by themselves.
 * BeginAtLevel() comes first, as it opens the folder from which Visit() restarts the game at a
 * given day and hour. Both Visit() and PlayLevel() end in ArriveAtHome(), which counts and closes
 * what appears. The counts in opened outlive the restarts and add up until a test clears them.
 */
#include <map>

#include "app/forms.h"
#include "engine/core/frame.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/player/puzzle_match_manager.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using MatchGame::Common::PuzzleMatchManager;
using Form = UIFormType;

// A player who comes home again and again for a month, and closes whatever opens there by itself.
struct VisitsTest : GameTest
{
    void Visit(int day, int hour)
    {
        // The order matters: the game is paused, then its data is written out, then it restarts
        // from the folder. What isn't on disk by then is lost.
        Frame::Pause(true);
        Preferences::FlushAndWait();
        Restart(folder / "player");
        Screen::SetSize(375, 812);
        // Set before Start(), so that the game already finds the new day when it decides what is
        // due.
        wallClock.utc = DateTime::Of(2024, 5, 14, hour) + TimeSpan::FromDays(day);
        Start();
        ArriveAtHome();
    }
    void BeginAtLevel(int level)
    {
        Preferences::Open(folder / "player");
        Preferences::SetText("UserProxy", WriteJson(PlayerInChapter(8)));
        Preferences::SetBool(Constant::Setting::EULA, true);
        Preferences::SetInt("next_level", level);
    }

    // Enters the level scene and leaves it again without a move. The result is booked by hand: a
    // win raises the level and the streak, a loss ends the streak and keeps the level.
    void PlayLevel(bool isWon)
    {
        auto go = [](std::string_view to, std::string_view from) {
            ProcedureBase::Current()->SwitchScene(to, false, false, false, from, -1);
        };
        go(Constant::Config::CandyScene, Constant::Config::DressUpScene);
        RunUntil([] { return GameEntry::Procedure()->Is<ProcedureCandyScene>(); });
        auto& streak = StreakWinManager::Instance();
        auto& collection = TileCollectManager::Instance();
        if (isWon) {
            PuzzleMatchManager::SetCurrentLevel(PuzzleMatchManager::CurrentLevel() + 1);
            streak.AddStreakWinCount(1);
            if (collection.IsCollectEnable()) collection.CanUpLevel(4);
        } else {
            streak.ResetStreakWinCount();
        }
        go(Constant::Config::DressUpScene, Constant::Config::CandyScene);
        ArriveAtHome();
    }

    void ArriveAtHome()
    {
        constexpr double quiet = 2; // s
        RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
        // Ends after 2 s without a dialog. Closing one starts the wait anew, so a dialog that
        // follows 1.5 s later is still caught.
        for (double since = Clock::RealNow(); Clock::RealNow() < since + quiet;) {
            Step();
            auto dialogs = GameEntry::UI()->Group("Dialog-0");
            // The group may not exist before its first dialog has opened.
            if (!dialogs || dialogs->Count() == 0) continue;
            // Two dialogs at once would mean that one covers the other, and the message names
            // both.
            EXPECT_EQ(dialogs->Count(), 1)
                << dialogs->All().back()->AssetPath() << " lies under " << dialogs->All().front()->AssetPath();
            ++opened[static_cast<Form>(dialogs->Current()->UIType())];
            Run(1);
            GameEntry::UI()->Close(dialogs->Current());
            since = Clock::RealNow();
        }
    }

    int Count(std::initializer_list<Form> forms)
    {
        int count = 0;
        // A form that never opened gets an entry of 0 here, which changes no sum. This is why the
        // method can't be const.
        for (Form form : forms) count += opened[form];
        return count;
    }

    TestFolder folder;
    std::map<Form, int> opened; // how often
};

TEST_F(VisitsTest, EachDayBringsWhatIsDueAndNothingOverAnythingElse)
{
    BeginAtLevel(10);
    int all = 0;
    for (int day = 0; day < 30; ++day) {
        // The limits below hold for one day, so the counts start again while all keeps the sum.
        opened.clear();
        Visit(day, 8);
        // Three wins a day take her from level 10 to 10 + 30 * 3 = 100 in the whole test, past
        // many levels at which something new begins.
        for (bool isWon : {true, true, false, true}) PlayLevel(isWon);
        Visit(day, 20);
        // The two share one limit: on a day that brings one of them, the other has to wait.
        EXPECT_LE(Count({Form::VibeThemePackDialog, Form::DiscountStoreDialog}), 1) << day;
        EXPECT_LE(Count({Form::EndlessTreasureDialog}), 2) << day; // once for the new day, once for its first level
        EXPECT_LE(Count({Form::CoinRushStartDialog}), 3) << day;   // once at each start, once after three levels
        EXPECT_LE(Count({Form::GoldVIPGuideDialog}), 2) << day;    // once at each start
        EXPECT_LE(Count({Form::StreakWinDialog}), 1) << day;       // only after a loss, or for a box
        for (auto& [form, count] : opened) all += count;
    }
    // Somewhat less than seven a day on average, which catches a flood that keeps within the daily
    // limits.
    EXPECT_LE(all, 203) << "in thirty days";
}

TEST_F(VisitsTest, WhoOnlyLooksInHearsOfNoEnd)
{
    BeginAtLevel(60);
    // She plays no level at all, and the counts of the thirty visits are added up.
    for (int day = 0; day < 30; ++day) Visit(day, 8);
    // What she took no part in must not announce its end to her.
    EXPECT_EQ(Count({Form::StreakWinOverDialog, Form::LuckyGatheringOverDialog}), 0);
    EXPECT_EQ(Count({Form::CorvelleSeasonOpenOverDialog}), 2); // two seasons begin in this time
}

// Once there are drawers, the welcome gift is no longer offered.
TEST_F(VisitsTest, AWithdrawnGiftIsNotOffered)
{
    BeginAtLevel(10);
    Visit(0, 20);
    EXPECT_EQ(Count({Form::NewPlayerGiftDialog}), 1);
    PuzzleMatchManager::SetCurrentLevel(32);
    Visit(1, 8);
    // Set before the visit, which saves it and reads it back at the restart.
    PuzzleMatchManager::SetCurrentLevel(33);
    // Drops the gift counted on the first evening, which would spoil the check for none.
    opened.clear();
    Visit(2, 8);
    EXPECT_EQ(Count({Form::EndlessTreasureDialog}), 1);
    EXPECT_EQ(Count({Form::NewPlayerGiftDialog}), 0);
}

// The game ended while she paid.
TEST_F(VisitsTest, WhatWasBoughtBeforeTheStartIsUnwrappedBeforeAnythingElse)
{
    BeginAtLevel(60);
    // Two unfinished orders lie in the preferences before the game starts, and each has to get a
    // dialog of its own.
    Preferences::SetText("Desktop.UnfinishedPurchases",
                         R"({"order-1":"velmora.diamonds.1","order-2":"velmora.diamonds.2"})");
    Visit(0, 8);
    EXPECT_EQ(Count({Form::PurchaseSuccessDialogExp}), 2);
    EXPECT_EQ(Count({Form::GoldBenefitsGuideDialog}), 1); // shown to players who have bought something
    EXPECT_EQ(Count({Form::WardrobeTrailer}), 1);         // the invitation to the wardrobe, which was due
}

TEST_F(VisitsTest, TheSorryForABrokenOffFilmComesAlone)
{
    BeginAtLevel(60);
    Preferences::SetText("Show_Ad_Tag", "tu_level_get_double_r");
    // The film began 60 s before the visit, which starts at the same hour.
    Preferences::SetText("Show_Ad_Time", std::to_string(DateTime::Of(2024, 5, 14, 8).UnixSeconds() - 60));
    Preferences::SetInt("Show_Ad_Reward", 50);
    Visit(0, 8);
    EXPECT_EQ(Count({Form::OppsRewardDialog}), 1);
    // The invitation isn't lost: it comes as well, and ArriveAtHome() checks that the two don't
    // overlap.
    EXPECT_EQ(Count({Form::WardrobeTrailer}), 1);
}

} // namespace
} // namespace NerioGame
