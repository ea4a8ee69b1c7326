#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>

#include "app/framework.h"
#include "app/settings.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/frame.h"
#include "engine/core/input.h"
#include "engine/core/per_run.h"
#include "engine/core/random.h"
#include "engine/render/graphics.h"
#include "engine/render/window.h"
#include "game/match3/blast/groups.h"
#include "game/match3/flow/match_game_scene.h"
#include "tests/game/match3/level_text.h"

namespace MatchGame::Tests {
namespace {

using namespace Scenes;

// The time that this thread has worked. Others don't count: without a graphics card, they do the drawing.
double ThreadSeconds()
{
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

double FrameSeconds()
{
    double begin = ThreadSeconds();
    Frame::Step(1.0 / 45);
    return ThreadSeconds() - begin;
}

void Tap(MatchGameScene& board, Cell cell)
{
    Input::PointerMoved(board.mainCamera->ToScreen(board.PositionOf(cell.x, cell.y)));
    Input::PointerChanged(0, true);
    FrameSeconds();
    Input::PointerChanged(0, false);
}

bool IsBusy(const MatchGameScene& board)
{
    using enum Flag;
    return board.GetFlags({OnRoundPlay, SwapTile, StripedBombExplode, FlyCandyFlying, ExplodeColorBombWithBomb,
                           TwoColorBombExplode, MatchTileCreatingBooster});
}

Ref<MatchGameScene> NewBoard()
{
    app::Framework::Add<app::Settings>();
    auto board = Assets::Load<Template>("GameMain/Resources/Prefabs/Board/Board")->Instantiate<MatchGameScene>();
    board->Test_NoEndGame = true;
    return board;
}

// Thirty moves. Each bursts the largest group that there is, and waits until the board rests again.
void LevelOfThirtyMoves(benchmark::State& state)
{
    engine::Run::BeginNew();
    Frame::SetDrawing(false);
    auto board = NewBoard();
    for (auto _ : state) {
        Random::Seed(1);
        board->ResetLevelData(LevelOf(Rows(9, "? ? ? ? ? ? ? ? ?"), {.limit = 31, .colors = "RYGB", .refills = true}));
        for (int move = 0; move < 30; ++move) {
            auto groups = Groups(*board).LargestMatches();
            if (groups.empty()) break;
            Tap(*board, groups.front().tiles.front()->pos());
            do {
                FrameSeconds();
            } while (IsBusy(*board));
        }
        state.counters["moves"] = board->usePerform;
    }
    engine::Run::BeginNew();
}
BENCHMARK(LevelOfThirtyMoves)->Unit(benchmark::kMillisecond);

// The busiest second that there is: the whole board bursts. The time is that of the slowest frame, without drawing.
// `mean` is the average of all frames, `draw calls` the most that one of them needed.
void TwoColourBombs(benchmark::State& state)
{
    engine::Run::BeginNew();
    Window window({.width = 375, .height = 812, .scale = 1, .offscreen = true});
    auto board = NewBoard();
    Rows rows;
    for (int y = 0; y < 9; ++y) {
        rows.push_back(y % 2 ? "R+Ice Y+Lawn G+Ice2 B+Cotton P+Floor O+Monster R+Ice3 Y+Lawn2 G+Ice"
                             : "P+Lawn2 O+Ice3 R+Monster Y+Floor G+Ice B+Ice2 P+Cotton O+Ice R+Lawn");
    }
    rows[4] = "H+Ice W+Lawn F+Ice C+Ice C+Ice B+Ice2 F+Cotton W+Ice V+Lawn";
    double all = 0;
    int frames = 0, drawCalls = 0;
    for (auto _ : state) {
        Random::Seed(1);
        board->ResetLevelData(LevelOf(rows, {.goals = "Ice 50, Red 50", .refills = true}));
        Tap(*board, {3, 4});
        double longest = 0;
        do {
            Frame::SetDrawing(frames % 8 == 0);
            double seconds = FrameSeconds();
            if (frames++ % 8 == 0) {
                drawCalls = std::max(drawCalls, Graphics::LastFrame().drawCalls);
                window.Show();
                continue;
            }
            longest = std::max(longest, seconds);
            all += seconds;
        } while (IsBusy(*board));
        state.SetIterationTime(longest);
    }
    state.counters["mean"] = benchmark::Counter(all / frames);
    state.counters["draw calls"] = drawCalls;
    engine::Run::BeginNew();
}
BENCHMARK(TwoColourBombs)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(20); // each takes seconds

} // namespace
} // namespace MatchGame::Tests
