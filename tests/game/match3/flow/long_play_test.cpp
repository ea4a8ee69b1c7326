/*
 * Plays levels through the touch player of TouchTest and keeps books on what the player owns.
 * Moment is a snapshot of the belongings and of the counters that can explain a change. Before
 * each touch Compare takes a new one, adds the Reasons for the difference to the items of the last
 * one and expects exactly the present items. Changes that the test makes itself are followed by a
 * fresh snapshot, so they need no reason. The smaller tests steer to the moment when the player is
 * asked whether to leave, or when a booster is on sale, and let the level end just then.
 */
#include <map>
#include <random>

#include "app/forms.h"
#include "engine/assets/assets.h"
#include "engine/core/frame.h"
#include "engine/core/random.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_streak_win_reward.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/booster_inventory.h"
#include "game/player/item_manager.h"
#include "game/player/joined_rewards.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/ui/ui_testing.h"
#include "tests/game/match3/flow/touch_test.h"
#include "tests/game/match3/level_text.h"
#include "tests/harness/game/belongings.h"
#include "tests/harness/game/buttons.h"
#include "tests/harness/game/players.h"
#include "tests/harness/setting.h"
#include "tests/harness/test_folder.h"

namespace MatchGame::Tests {

using namespace NerioGame;
using namespace MatchGame::Common;
using namespace MatchGame::Scenes;
using Item = Constant::Item;

template<class Record> static Record Stored(std::string_view key)
{
    // A key that was never stored reads as an empty object, which leaves the record as it was
    // constructed.
    Record record;
    ReadJson(Preferences::GetText(key, "{}"), record);
    return record;
}

// What the player has at one moment, and everything that can be a reason for a change
struct Moment
{
    static Moment Now()
    {
        const UserModel& player = ProxyManager::userProxy()->Model();
        // The values are matched to the fields below by position alone, so a new field has to be
        // put at the same place in both lists.
        return {Belongings(),
                PuzzleMatchManager::CurrentLevel(),
                PuzzleMatchManager::FailTime(),
                player.AddStepCount,
                TileCollectManager::Instance().GetCurrentStep(),
                CorvelleSeasonManager::CurrentCycleCount(),
                Season().GetUnclaimedRewards(),
                Stored<StreakWinRecord>("StreakWinData"),
                Stored<CoinRushRecord>("CoinRushData"),
                player.ReadyToMinusLive,
                *BoosterInventory::SelectedBoardBoosters};
    }

    std::map<int32_t, int32_t> items;
    int32_t level = 0, losses = 0, movesBought = 0;
    int32_t gift = 0; // the gift that she collects for
    int32_t season = 0;
    // Kept from before the change, because after it the manager speaks of the new season.
    std::vector<RewardItem> giftsOfSeason; // which come by themselves when it is over
    StreakWinRecord streak;
    CoinRushRecord race;
    bool isLifeAtStake = false;
    std::vector<BoosterType> ticked;
};

// Levels are won and lost in turn. The player buys moves, leaves levels and the app, and the game is killed at random.
// After each step, every change of what the player has needs a reason. LEVELS makes the test long, LEVEL sets the first
// one, SEED kills the game at other moments.
class LongPlayTest : public TouchTest
{
protected:
    static constexpr int plenty = 100000; // so much that the game doesn't refill it
    // Ticked for each level, so that the books also cover boosters that a board takes.
    static constexpr BoosterType ticked = BoosterType::BoardHorizontalBomb;

    LongPlayTest()
    {
        // Levels, preferences and the player have to be written before Enter, which starts the
        // game that reads them.
        Files::CreateFolder(content / "CandyLevels/Normal");
        // One tap on the red pair wins, and three taps elsewhere lose, so levels end quickly
        // either way.
        auto level = LevelOf({"R R B B", "G G Y Y", "P P O O"}, {.goals = "Red 2", .limit = 3, .refills = true});
        // Two more levels than are played, so that there is still one to go on to after the last
        // win. With 60 and 8 these are 60 to 69.
        for (int number = firstLevel; number < firstLevel + levels + 2; ++number) {
            level->position = PositionOf(number);
            Files::Write(content / Format("CandyLevels/Normal/{0}.json", number), WriteJson(*level));
        }
        Preferences::Open(stored);
        constexpr int32_t chapter = 8; // the clubs and the wardrobe are open
        Preferences::SetText("UserProxy", WriteJson(PlayerInChapter(chapter)));
        PuzzleMatchManager::SetCurrentLevel(firstLevel);
        // The club that brings a quarter more coins
        Preferences::SetLong("new_vip_end_time", DateTime::Of(2100, 1, 1).UnixSeconds());
        Enter();
        ProxyManager::userProxy()->AddLive(plenty);
        ProxyManager::userProxy()->AddDiamond(plenty, false);
        BoosterInventory::GrantNewUserBoardBoosters(); // otherwise they come with the first dialog
        BoosterInventory::AddBooster(ticked, plenty, "", false, 0);
        // The race is joined before the first snapshot, so that its start isn't taken for a
        // change.
        JoinRace();
        last = Moment::Now();
    }

    static void JoinRace()
    {
        if (!CoinRushManager::Instance().HasStart()) CoinRushManager::Instance().StartCoinRush();
    }

    // Gives 0, 1 or 2, which Reasons uses as an index into its tables. Levels 60 to 62 give 0, 63
    // gives 1 and 64 gives 2.
    static int PositionOf(int level) { return std::max(level % 5 - 2, 0); } // how hard it is

    void Enter()
    {
        // The folder is added with each start, since CutOff comes here again after a restart.
        Assets::AddFolder(content.path);
        StartAtHome();
        // Read only here, so a change of showsAll reaches this setting with the next start.
        UITesting::Set(!showsAll);
    }

    void BeforeTouch(int turn) override
    {
        // Turns 52, 105 and so on.
        if (turn % 53 == 52) LookAway();
        if (showsAll) CloseWhatOpens();
        if (chance() % 100 == 0) CutOff();
        // Whatever the last touch and the interruptions above changed is settled first. What
        // follows is done by the test itself and goes into the new snapshot at the end.
        Compare();
        if (Element("LevelGoalDialog")) BoosterInventory::SetBoardBoosterUsing(ticked, true);
        // Bought moves are then used to win.
        wantsToWin |= wantsToBuy && Element("MatchGameAddStepDialog");
        JoinRace();
        last = Moment::Now();
    }
    // Plans the next level by the number of those that have ended. After the 1st the player loses
    // and buys moves, after the 2nd he wins, after the 9th he leaves. Numbers 21 to 39 are
    // followed by wins only, so a run needs a larger LEVELS to get there.
    void OnLevelEnd(int ended) override
    {
        bool isLucky = ended % 40 > 20; // wins in a row, which bring boxes and end races
        wantsToWin = isLucky || ended % 2 == 0;
        wantsToLeave = !isLucky && ended % 9 == 0;
        wantsToBuy = ended % 6 == 1;
    }
    // The level asks for red.
    bool Prefers(const Ref<Tile>& tile) override { return (TextOf(tile) == "R") == wantsToWin; }

    void CloseWhatOpens()
    {
        // The dialog with the goals is left alone, because it is the way into the next level and
        // TouchWayOn handles it.
        auto isOpen = [] {
            auto dialogs = GameEntry::UI()->Group("Dialog-0");
            return GameEntry::Procedure()->Is<ProcedureDressUpScene>() && dialogs && dialogs->Count() > 0 &&
                   !Element("LevelGoalDialog");
        };
        // The bound keeps a dialog that can't be closed from holding up the test forever.
        for (int taps = 0; taps < 100 && isOpen(); ++taps) {
            auto buttons = ButtonsInReach();
            // Where there is no button to close, any button in reach is tried; with none in reach
            // it just waits.
            auto close = std::ranges::find(buttons, "closeButton", &ButtonOnScreen::name);
            if (!buttons.empty())
                TapAt(close == buttons.end() ? buttons[chance() % buttons.size()].middle : close->middle);
            Run(0.4);
        }
    }

    void LookAway()
    {
        Frame::Pause(true);
        // The clock jumps an hour between pausing and resuming, as it would while the app is in
        // the background.
        wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(3600);
        Frame::Pause(false);
    }

    void CutOff()
    {
        // Up to ten steps, so that the cut falls into animations and half-finished rewards too.
        Step(static_cast<int>(chance() % 11)); // in the middle of anything
        // Settled before the cut and written out in full, so whatever differs after the restart
        // was lost or given twice by the restart itself.
        Compare();
        Preferences::FlushAndWait();
        Restart(stored);
        // Drawn from the seeded generator, so the same SEED repeats the whole run.
        Random::Seed(chance());
        Enter();
        last.ticked.clear(); // the game was killed before any board got them
    }

    // --- The books

    void Compare()
    {
        Moment now = Moment::Now();
        auto expected = last.items;
        for (auto& change : Reasons(now)) {
            // Items that Belongings doesn't list are passed over. Adding them would put a key into
            // the map that the present items lack.
            if (expected.contains(change.rewardID)) expected[change.rewardID] += change.rewardNum;
        }
        EXPECT_EQ(now.items, expected) << "in level " << now.level;
        CompareStreak(now);
        // Each change is settled once; the next comparison starts from here.
        last = now;
    }

    // Lists gains as positive and costs as negative counts. A reason that is noticed twice or not
    // at all shows up in Compare as a wrong number of items.
    std::vector<RewardItem> Reasons(const Moment& now) const
    {
        std::vector<RewardItem> reasons;
        auto add = [&reasons](int32_t item, int32_t count) { reasons.push_back({item, "", count}); };

        for (int level = last.level; level < now.level; ++level) {
            static constexpr int chest = 50, coins[] = {200, 300, 350}, money[] = {50, 100, 200};
            int hardness = PositionOf(level);
            // Multiplied before it is divided, so only the last step rounds down: 200 gives 250,
            // 300 gives 375 + 50 = 425, and 350 gives 437 + 50 = 487.
            add(Item::Coin, coins[hardness] * 5 / 4 + (hardness > 0 ? chest : 0));
            add(Item::Money, money[hardness]);
        }
        auto& collection = TileCollectManager::Instance();
        // More than one gift may have been completed since the last snapshot, and the one at
        // now.gift is still being collected for.
        for (int gift = last.gift; gift < now.gift; ++gift) Join(reasons, collection.GetRewardList(gift));
        if (now.season != last.season) Join(reasons, last.giftsOfSeason);
        for (auto* box : StreakWinManager::Instance().Boxes()) {
            // A box opens when the best streak of the cycle passes its count: with a box at 5,
            // going from 4 to 5 opens it, and staying at 5 doesn't again.
            bool isNew = last.streak.CycleMaxCount < box->WinCount && box->WinCount <= now.streak.CycleMaxCount;
            if (isNew) Join(reasons, ItemManager::Instance().RewardsIn(box->Rewards));
        }
        // Paid once, on reaching the last stage, and shared equally among the players with the
        // remainder dropped.
        if (last.race.Stage < CoinRushManager::Max_Level && now.race.Stage == CoinRushManager::Max_Level)
            add(Item::Coin, CoinRushManager::Reward_Total_Count / now.race.PlayerCount);

        // This is 0 when no moves were bought.
        add(Item::Diamond, -900 * (now.movesBought - last.movesBought));
        // The stake is lifted by a win as well, but then the level has gone up and no life is
        // lost.
        bool isLost = last.isLifeAtStake && !now.isLifeAtStake && now.level == last.level;
        if (isLost) add(Item::Live, -1);
        // An emptied selection means that a board took the boosters, one of each unless that type
        // is free for a time. That is why CutOff clears the old list.
        if (now.ticked.empty()) {
            for (BoosterType type : last.ticked) {
                if (BoosterInventory::GetUnlimitedTimeLeft(type) == 0)
                    add(Item::BottomBarHorizontalBomb + int(type), -1);
            }
        }
        return reasons;
    }

    void CompareStreak(const Moment& now)
    {
        auto& streak = StreakWinManager::Instance();
        // A new cycle starts the count afresh, and in the last two seconds it might do so between
        // the two readings.
        if (now.streak.CycleEndTime != last.streak.CycleEndTime || streak.SecondsLeft() < 2) return;
        int before = last.streak.CurWinCount, count = now.streak.CurWinCount;
        bool isWon = now.level > last.level, isLost = now.losses > last.losses;
        // A win adds one up to the maximum. Anything else may drop the streak, but no lower than
        // its safe level.
        int next = isWon ? std::min(before + 1, streak.GetStreakWinMaxCount()) : streak.GetCurrentSafeZoneLevel(before);
        // After a win or a loss only the computed count is right. With neither, the streak may
        // stand as it was or have dropped already.
        EXPECT_TRUE(count == next || (count == before && !isWon && !isLost))
            << before << " wins in a row became " << count;
    }

    Ref<MatchGameScene> AwaitTurn()
    {
        auto isPlaying = [] {
            auto board = MatchGameScene::Instance();
            return board && board->CheckProcedure(GameProcedure::Playing) && !board->GetFlags(BlockUserInputFlags);
        };
        // Plays on through dialogs, the way home and other levels until a tap on the board would
        // count. If that is so already, nothing is touched.
        while (!isPlaying()) {
            DoSomething();
            Run(0.2);
        }
        return MatchGameScene::Instance();
    }
    Ref<MatchGameScene> AskWhetherToLeave()
    {
        auto board = AwaitTurn();
        while (!IsOpen(UIFormType::QuitGameDialog)) {
            // The first call opens the settings and a later one presses leave there, so it is
            // repeated until the question appears.
            Leave();
            Run(0.2);
        }
        Run(0.5);
        return board;
    }
    static const UserModel& Player() { return ProxyManager::userProxy()->Model(); }

    const int firstLevel = Setting("LEVEL", 60); // everything is open, and no guide is left
    const int levels = Setting("LEVELS", 8);
    TestFolder content;
    // Built from content, so it has to be declared after it.
    std::string stored = content / "preferences.json";
    bool wantsToWin = true;
    bool showsAll = false; // whether dialogs may open by themselves at home
    Moment last;

private:
    std::mt19937 chance{static_cast<unsigned>(Setting("SEED", 1))};
};

TEST_F(LongPlayTest, NothingHangsAndNothingIsLostOrGivenTwice)
{
    showsAll = true;
    ProxyManager::WardrobeOneProxy()->SetIsFirstShowWardrobeTrail(false); // it brings money
    PlayLevels(levels);
    // Covers the last touch, after which BeforeTouch isn't called again.
    Compare();
}

// --- The level may end while the player is asked whether to leave.

TEST_F(LongPlayTest, WhoeverLeavesIsOfferedNothingOnTheWay)
{
    auto board = AskWhetherToLeave();
    int lives = Player().LiveCount;
    // The level is lost behind the open question.
    board->currentLimit = 0;
    board->CheckEndGame();
    Run(3);
    EXPECT_FALSE(IsOpen(UIFormType::MatchGameAddStepDialog)); // the offer of more moves waits
    // The dialog has several pages about what would be lost.
    while (IsOpen(UIFormType::QuitGameDialog)) {
        Touch("QuitGameDialog/leave");
        Run(0.5);
    }
    // Looks every tenth of a second for 3 s, so an offer that only flashes up is caught too.
    for (int i = 0; i < 30; ++i) {
        Run(0.1);
        EXPECT_FALSE(IsOpen(UIFormType::MatchGameAddStepDialog));
    }
    EXPECT_TRUE(GameEntry::Procedure()->Is<ProcedureDressUpScene>());
    // The level was both lost and left, but it costs a single life.
    EXPECT_EQ(Player().LiveCount, lives - 1);
}

TEST_F(LongPlayTest, ALevelThatIsWonMeanwhileIsntLeft)
{
    auto board = AskWhetherToLeave();
    int lives = Player().LiveCount;
    // Two red candies reach the goal of these levels.
    for (int i = 0; i < 2; ++i) board->gameState.AddCandy(CandyColor::Red);
    board->CheckEndGame();
    Run(2);
    board->level->goals[0]->AddAmount(1); // by a blast of the bonus phase
    // The answer comes after the win, so it must lead to the success dialog and cost no life.
    Touch("QuitGameDialog/leave");
    RunUntil([] { return IsOpen(UIFormType::LevelSuccessDialogExp); });
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), firstLevel + 1);
    EXPECT_EQ(Player().LiveCount, lives);
}

TEST_F(LongPlayTest, BoostersAreSoldOnlyUntilTheLevelIsDecided)
{
    // The loss comes first, and AwaitTurn then finds the way to another turn for the win.
    for (bool isWon : {false, true}) {
        auto board = AwaitTurn();
        // Takes away whatever is owned, because the button offers the booster for sale only when
        // there is none.
        BoosterInventory::AddBooster(BoosterType::Bomb, -BoosterInventory::GetBoosterCount(BoosterType::Bomb), "", true,
                                     0);
        board->gameUi->BottomBtn(BoosterType::Bomb)->Press();
        Run(0.5);
        EXPECT_TRUE(IsOpen(UIFormType::BuyBoosterDialog));
        if (isWon) {
            for (int i = 0; i < 2; ++i) board->gameState.AddCandy(CandyColor::Red);
        } else {
            board->currentLimit = 0;
        }
        board->CheckEndGame();
        Run(0.5);
        EXPECT_FALSE(IsOpen(UIFormType::BuyBoosterDialog));
    }
}

// --- The game's own levels

TEST_F(TouchTest, NewPlayersAreLedThroughTheFirstLevels)
{
    StartAtHome();
    ProxyManager::userProxy()->AddDiamond(1000000, false);
    // With this many diamonds a lost level is continued with bought moves instead of being given
    // up.
    wantsToBuy = true;
    PlayLevels(Setting("LEVELS", 12));
}

} // namespace MatchGame::Tests
