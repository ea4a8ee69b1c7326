#include "test_player.h"

#include <algorithm>

#include "app/framework.h"
#include "app/settings.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/core/input.h"
#include "engine/core/main_thread.h"
#include "engine/core/random.h"
#include "engine/io/preferences.h"
#include "game/levels/level_strategy_manager.h"
#include "game/levels/records/level_file.h"
#include "game/match3/board/tile_path.h"
#include "game/player/puzzle_match_manager.h"

namespace levels {

using namespace engine;

namespace {

constexpr double frame = 1.0 / 15;   // s; nobody looks
constexpr double longestTurn = 60;   // s
constexpr double thinkingTime = 1.8; // s a move, where time counts
constexpr int mostWaits = 4;         // for a move; then there is none
constexpr double untilShuffle = 2.5; // s without a move

} // namespace

TestPlayer::TestPlayer()
{
    Frame::SetDrawing(false);
    Preferences::OpenInMemory();
    app::Framework::Add<app::Settings>(); // without any, sounds are muted
    board = Assets::Load<Template>("GameMain/Resources/Prefabs/Board/Board")->Instantiate<MatchGameScene>();
    board->Test_NoEndGame = true; // it is asked here
}

void TestPlayer::Step()
{
    Frame::Step(frame);
    bool isShuffling = board->GetFlag(Flag::RegeneratingBoard);
    reshuffles += isShuffling && !wasShuffling;
    wasShuffling = isShuffling;
}

void TestPlayer::Wait(double seconds)
{
    for (double end = Clock::RealNow() + seconds; Clock::RealNow() < end;) Step();
}

void TestPlayer::Tap(Cell cell)
{
    Input::PointerMoved(board->mainCamera->ToScreen(board->PositionOf(cell.x, cell.y)));
    Input::PointerChanged(0, true);
    Step();
    Input::PointerChanged(0, false);
    Step();
}

bool TestPlayer::IsBusy() const
{
    using enum Flag;
    static constexpr FlagList busy{MatchCandy,         DropTile,          PendingDropTile,
                                   StartFlyTile,       RegeneratingBoard, MatchTileCreatingBooster,
                                   TwoColorBombExplode};
    for (auto& [tile, path] : board->tilePathDic) {
        if (path && !path->isFinish) return true;
    }
    return board->GetFlags(busy) || board->GetFlags(BlockUserInputFlags);
}

// What asks for the next step often does so in the frame after.
bool TestPlayer::Settle()
{
    constexpr int quietFrames = 2;
    double end = Clock::RealNow() + longestTurn;
    for (int quiet = 0; quiet < quietFrames; quiet = IsBusy() ? 0 : quiet + 1) {
        if (Clock::RealNow() > end) return false;
        Step();
    }
    return true;
}

// In a region where players get fewer, after a streak: a level keeps the moves of its first play, so whoever comes to a
// hard one winning has to make do with them.
int TestPlayer::MovesOf(int limit, int position, int number)
{
    constexpr int streak = 3;
    Preferences::DeleteAll();
    MatchGame::Common::PuzzleMatchManager::SetWinStreakCount(streak);
    return NerioGame::LevelStrategyManager::Instance().GetRealSteps(limit, position, number, number, 0);
}

// The goal bar notes when the last cloud has gone, and here there is none.
bool TestPlayer::HasWon()
{
    for (auto& goal : board->level->goals) {
        if (auto* clouds = dynamic_cast<DestroyAllCloudGoal*>(goal.get()))
            clouds->completed |= board->gameState.destroyedAllClouds;
    }
    return board->AreGoalsComplete();
}

PlayResult TestPlayer::Play(const std::string& levelJson, int number, uint64_t seed)
{
    auto level = ReadLevel(levelJson);
    bool isTimed = level->limitType == LimitType::Time;
    if (level->levelType == LevelType::Normal) level->limit = MovesOf(level->limit, level->position, number);
    Random::Seed(seed);
    reshuffles = 0;
    board->ResetLevelData(level);
    double start = Clock::Now();

    MoveChoice choice(*board);
    bool rests = true;
    int waits = 0;
    while ((rests = Settle()) && !HasWon() && board->currentLimit > 0 && waits < mostWaits) {
        auto cell = choice.Next(skill);
        if (cell)
            Tap(*cell);
        else
            Wait(untilShuffle);
        waits = cell ? 0 : waits + 1;
        if (isTimed) Wait(thinkingTime);
    }
    if (board->currentLimit == 0) board->gameState.consumeAllMoves = true;
    bool isStuck = !rests || waits == mostWaits;
    return {.isWon = HasWon(),
            .isStuck = isStuck,
            .limit = level->limit,
            .movesLeft = board->currentLimit,
            .coins = board->gameState.collectedDroppableBlocks.Get(DroppableBlockType::Coin),
            .reshuffles = reshuffles,
            .seconds = Clock::Now() - start};
}

} // namespace levels
