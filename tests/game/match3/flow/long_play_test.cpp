#include "engine/assets/assets.h"
#include "engine/core/frame.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/booster_inventory.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "tests/game/match3/flow/touch_test.h"
#include "tests/game/match3/level_text.h"
#include "tests/harness/test_folder.h"

namespace MatchGame::Tests {

using namespace NerioGame;
using namespace MatchGame::Common;
using namespace MatchGame::Scenes;

// Level after level is won and lost in turn; the player buys moves, leaves, looks away and is cut off.
class LongPlayTest : public TouchTest
{
protected:
    static constexpr int plenty = 100000; // nothing comes back by itself
    static constexpr int firstLevel = 60; // everything is open, and no guide is left
    static constexpr BoosterType ticked = BoosterType::BoardHorizontalBomb;

    LongPlayTest()
    {
        Files::CreateFolder(content / "CandyLevels/Normal");
        auto level = LevelOf({"R R B B", "G G Y Y", "P P O O"}, {.goals = "Red 2", .limit = 3, .refills = true});
        for (int number = firstLevel; number < firstLevel + levels + 2; ++number)
            Files::Write(content / Format("CandyLevels/Normal/{0}.json", number), WriteJson(*level));
        Preferences::Open(stored);
        PuzzleMatchManager::SetCurrentLevel(firstLevel);
        Enter();
        ProxyManager::userProxy()->AddLive(plenty);
        ProxyManager::userProxy()->AddDiamond(plenty, false);
        BoosterInventory::GrantNewUserBoardBoosters(); // otherwise they come with the first dialog
        BoosterInventory::AddBooster(ticked, plenty, "", false, 0);
    }

    void Enter()
    {
        Assets::AddFolder(content.path);
        StartAtHome();
    }

    void BeforeTouch(int turn) override
    {
        if (turn % 53 == 52) LookAway();
        if (turn % 137 == 136) CutOff();
        if (Element("LevelGoalDialog")) TakeBooster();
        wantsToWin |= wantsToBuy && Element("MatchGameAddStepDialog");
    }
    void OnLevelEnd(int ended) override
    {
        EXPECT_EQ(BoosterInventory::GetBoosterCount(ticked), boostersLeft);
        wantsToWin = ended % 2 == 0;
        wantsToLeave = ended % 9 == 0;
        wantsToBuy = ended % 6 == 1;
    }
    bool Prefers(const Ref<Tile>& tile) override { return (TextOf(tile) == "R") == wantsToWin; } // what is asked for

    void TakeBooster()
    {
        BoosterInventory::SetBoardBoosterUsing(ticked, true);
        boostersLeft = BoosterInventory::GetBoosterCount(ticked) - 1;
    }

    void LookAway()
    {
        Frame::Pause(true);
        wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(3600);
        Frame::Pause(false);
    }

    // A level that runs costs its life.
    void CutOff()
    {
        Restart(stored);
        livesForfeited += Preferences::GetText("UserProxy").find("\"ReadyToMinusLive\":true") != std::string::npos;
        Enter();
    }

    Ref<MatchGameScene> AwaitTurn()
    {
        auto isPlaying = [] {
            auto board = MatchGameScene::Instance();
            return board && board->CheckProcedure(GameProcedure::Playing) && !board->GetFlags(BlockUserInputFlags);
        };
        while (!isPlaying()) DoSomething(), Run(0.2);
        return MatchGameScene::Instance();
    }
    Ref<MatchGameScene> AskWhetherToLeave()
    {
        auto board = AwaitTurn();
        while (!IsOpen(UIFormType::QuitGameDialog)) Leave(), Run(0.2);
        Run(0.5);
        return board;
    }
    static const UserModel& Player() { return ProxyManager::userProxy()->Model(); }

    const int levels = LevelsToPlay(8);
    TestFolder content;
    std::string stored = content / "preferences.json";
    bool wantsToWin = true;
    int livesForfeited = 0;
    int boostersLeft = 0; // after this level: one came along
};

TEST_F(LongPlayTest, NothingHangsAndNothingIsLostOrGivenTwice)
{
    const UserModel before = Player();
    PlayLevels(levels);
    ProxyManager::owedProxy()->PayAll(); // the last level may still be paying
    const UserModel& now = Player();
    int won = PuzzleMatchManager::CurrentLevel() - firstLevel, lost = PuzzleMatchManager::FailTime();
    EXPECT_EQ(now.LiveCount, before.LiveCount - lost - timesLeft - livesForfeited);
    EXPECT_EQ(now.CoinCount, before.CoinCount + 200 * won);
    EXPECT_EQ(now.DiamondCount, before.DiamondCount - 900 * now.AddStepCount); // who doesn't turn the wheel wins none
}

// --- While the player is asked whether to leave, the level may end.

TEST_F(LongPlayTest, WhoeverLeavesIsOfferedNothingOnTheWay)
{
    auto board = AskWhetherToLeave();
    int lives = Player().LiveCount;
    board->currentLimit = 0;
    board->CheckEndGame();
    Run(3);
    EXPECT_FALSE(IsOpen(UIFormType::MatchGameAddStepDialog)); // it waits
    while (IsOpen(UIFormType::QuitGameDialog)) Touch("QuitGameDialog/leave"), Run(0.5); // it tells what is lost
    for (int i = 0; i < 30; ++i) {
        Run(0.1);
        EXPECT_FALSE(IsOpen(UIFormType::MatchGameAddStepDialog));
    }
    EXPECT_TRUE(GameEntry::Procedure()->Is<ProcedureDressUpScene>());
    EXPECT_EQ(Player().LiveCount, lives - 1);
}

TEST_F(LongPlayTest, ALevelThatIsWonMeanwhileIsntLeft)
{
    auto board = AskWhetherToLeave();
    int lives = Player().LiveCount;
    for (int i = 0; i < 2; ++i) board->gameState.AddCandy(CandyColor::Red);
    board->CheckEndGame();
    Run(2);
    board->level->goals[0]->AddAmount(1); // by a blast of the bonus phase
    Touch("QuitGameDialog/leave");
    RunUntil([] { return IsOpen(UIFormType::LevelSuccessDialogExp); });
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), firstLevel + 1);
    EXPECT_EQ(Player().LiveCount, lives);
}

TEST_F(LongPlayTest, BoostersAreSoldOnlyUntilTheLevelIsDecided)
{
    for (bool isWon : {false, true}) {
        auto board = AwaitTurn();
        BoosterInventory::AddBooster(BoosterType::Bomb, -BoosterInventory::GetBoosterCount(BoosterType::Bomb), "", true,
                                     0);
        board->gameUi->BottomBtn(BoosterType::Bomb)->Press();
        Run(0.5);
        EXPECT_TRUE(IsOpen(UIFormType::BuyBoosterDialog));
        if (isWon) board->gameState.AddCandy(CandyColor::Red), board->gameState.AddCandy(CandyColor::Red);
        if (!isWon) board->currentLimit = 0;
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
    wantsToBuy = true;
    PlayLevels(LevelsToPlay(12));
}

} // namespace MatchGame::Tests
