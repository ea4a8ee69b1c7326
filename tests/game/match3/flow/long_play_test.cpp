#include <cstdlib>

#include "engine/assets/assets.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/ui/canvas.h"
#include "engine/ui/input.h"
#include "engine/ui/screen_points.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/player/booster_inventory.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "tests/game/match3/level_text.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace MatchGame::Tests {

using namespace NerioGame;
using namespace MatchGame::Common;
using namespace MatchGame::Scenes;

// Plays level after level of the whole game by touches, wins and loses in turn, buys moves, leaves, looks away and is
// cut off. `LEVELS=200` in the environment plays for longer.
class LongPlayTest : public GameTest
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

    void Play()
    {
        double lastEnd = Clock::RealNow();
        for (int ended = 0, turn = 1; ended < levels; ++turn) {
            if (turn % 53 == 0) LookAway();
            if (turn % 137 == 0) CutOff(), lastEnd = 0;
            int before = Ended();
            DoSomething();
            Run(0.2);
            if (Ended() == before) {
                ASSERT_LT(Clock::RealNow(), lastEnd + 120)
                    << "nothing goes on after " << ended << " levels: " << Seen();
                continue;
            }
            EXPECT_EQ(BoosterInventory::GetBoosterCount(ticked), boostersLeft);
            ++ended;
            wantsToWin = ended % 2 == 0;
            wantsToLeave = ended % 9 == 0;
            wantsToBuy = ended % 6 == 1;
            lastEnd = Clock::RealNow();
        }
    }
    int Ended() const { return PuzzleMatchManager::CurrentLevel() + PuzzleMatchManager::FailTime() + timesLeft; }

    static std::string Seen()
    {
        std::string seen;
        for (auto& form : GameEntry::UI()->Open()) seen += ", " + form->Logic()->Name();
        auto board = MatchGameScene::Instance();
        if (!board) return seen;
        seen += Format(", level {0} with {1} moves", static_cast<int>(board->gameProcedure), board->currentLimit);
        for (int flag = 0; flag < Flags::count; ++flag) {
            if (board->GetFlag(static_cast<Flag>(flag))) seen += ", " + NameOf(static_cast<Flag>(flag));
        }
        for (auto& tile : board->tiles) seen += " " + TextOf(tile);
        return seen;
    }

    Ref<MatchGameScene> AskWhetherToLeave()
    {
        auto isPlaying = [] {
            auto board = MatchGameScene::Instance();
            return board && board->CheckProcedure(GameProcedure::Playing) && !board->GetFlags(BlockUserInputFlags);
        };
        while (!isPlaying()) DoSomething(), Run(0.2);
        while (!IsOpen(UIFormType::QuitGameDialog)) Leave(), Run(0.2);
        Run(0.5);
        return MatchGameScene::Instance();
    }
    static const UserModel& Player() { return ProxyManager::userProxy()->Model(); }

    // --- What disturbs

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

    // --- The player

    void DoSomething()
    {
        static constexpr std::string_view waysOn[] = {
            "QuitGameDialog/leave",
            "LevelGoalDialog/Panel/Button",
            "LevelGoalDialog/Panel/playAgain",
            "LuckyChestBoxDialog/Panel/goOn",
            "LevelSuccessDialogExp/spinNormalBtn",
            "LevelSuccessDialogExp/NextButton",
            "LevelSuccessDialogExp/TapToReturnArea",
            "LevelSuccessDialogExp/TapToGetArea",
        };
        for (std::string_view way : waysOn) {
            if (!Element(way)) continue;
            isLeaving |= way == waysOn[0];
            if (way.starts_with("LevelGoalDialog")) TakeBooster();
            return Touch(way);
        }
        if (Element("MatchGameAddStepDialog"))
            return Touch(wantsToBuy ? "MatchGameAddStepDialog/price" : "MatchGameAddStepDialog/closeButton");
        if (GameEntry::Procedure()->Is<ProcedureDressUpScene>()) {
            if (std::exchange(isLeaving, false)) ++timesLeft;
            return Touch("MainPageUI/3MatchBtn");
        }
        auto board = MatchGameScene::Instance();
        if (board && board->CheckProcedure(GameProcedure::Playing)) wantsToLeave ? Leave() : Move(*board);
    }

    void TakeBooster()
    {
        BoosterInventory::SetBoardBoosterUsing(ticked, true);
        boostersLeft = BoosterInventory::GetBoosterCount(ticked) - 1;
    }

    void Leave() { Touch(Element("GameUI/SettingPage") ? "GameUI/SettingPage/leave" : "GameUI/settingBtnRect"); }

    // Red is what the levels ask for.
    void Move(MatchGameScene& board)
    {
        int chosen = -1;
        for (int index = 0; index < static_cast<int>(board.tiles.size()); ++index) {
            Cell cell = board.CellAt(index);
            const Ref<Tile>& tile = board.tiles[index];
            bool isGroup = IsNormalCandy(tile) && TextOf(tile) == TextOf(board.GetTile(cell.x + 1, cell.y));
            bool isWanted = isGroup && (TextOf(tile) == "R") == wantsToWin;
            if (isWanted || (chosen < 0 && (isGroup || IsSpecialCandy(tile)))) chosen = index;
        }
        if (chosen >= 0) Touch(board.mainCamera->ToScreen(board.PositionOf(chosen)));
    }

    // What still comes in takes no touch.
    void Touch(std::string_view path)
    {
        auto element = Element(path);
        if (!element) return;
        Vec3 middle = element->ToWorld(Vec3(element->Rect()->Local().Centre(), 0));
        Touch(WorldToScreen(middle, element->GetAbove<Canvas>()->GetCamera()));
    }
    void Touch(Vec2 point)
    {
        Input::PointerMoved(point);
        Input::PointerChanged(0, true);
        Step();
        Input::PointerChanged(0, false);
        Step();
    }

    const int levels = std::getenv("LEVELS") ? std::atoi(std::getenv("LEVELS")) : 8;
    TestFolder content;
    std::string stored = content / "preferences.json";
    bool wantsToWin = true, wantsToLeave = false, wantsToBuy = false, isLeaving = false;
    int timesLeft = 0, livesForfeited = 0;
    int boostersLeft = 0; // after this level: one came along
};

TEST_F(LongPlayTest, NothingHangsAndNothingIsLostOrGivenTwice)
{
    const UserModel before = ProxyManager::userProxy()->Model();
    Play();
    const UserModel& now = ProxyManager::userProxy()->Model();
    int won = PuzzleMatchManager::CurrentLevel() - firstLevel, lost = PuzzleMatchManager::FailTime();
    EXPECT_EQ(now.LiveCount, before.LiveCount - lost - timesLeft - livesForfeited);
    EXPECT_EQ(now.CoinCount + Preferences::GetInt("won_coins"), before.CoinCount + 200 * won);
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
    Touch("QuitGameDialog/leave");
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

} // namespace MatchGame::Tests
