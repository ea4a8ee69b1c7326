/*
 * Measures the frames in which a full board refills after its lower part is taken away. FullBoard
 * builds a plain level, Settle removes pieces and steps frames until the round is over, and
 * SecondsOfFrame times each of them. One board serves all passes, each starting from what the last
 * one left.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/frame.h"
#include "engine/core/per_run.h"
#include "engine/core/random.h"
#include "game/match3/board/tile_path.h"
#include "game/match3/flow/match_game_scene.h"

namespace MatchGame::Scenes {
namespace {

constexpr int size = 9, fallen = 40;

std::shared_ptr<CandyLevel> FullBoard()
{
    auto level = std::make_shared<CandyLevel>();
    level->width = level->height = size;
    level->availableColors = {CandyColor::Blue, CandyColor::Green, CandyColor::Red, CandyColor::Yellow};
    for (int i = 0; i < size * size; ++i) {
        auto cell = std::make_shared<CandyTile>();
        cell->type = CandyType::Random;
        // Only the top row, cells 0 to 8, makes new pieces, so that they fall through the whole
        // board.
        cell->isGenerator = i < size;
        level->tiles.push_back(cell);
    }
    return level;
}

// Counts processor time, not time spent waiting; work on other threads of the process is included.
double SecondsOfFrame()
{
    auto begin = std::clock();
    Frame::Step(1.0 / 60);
    return static_cast<double>(std::clock() - begin) / CLOCKS_PER_SEC;
}

// The lowest pieces go, and as many fall in from above. The time is that of the slowest frame; `mean` is the average of
// all until the board rests.
void Settle(benchmark::State& state)
{
    engine::Run::BeginNew();
    Frame::SetDrawing(false);
    Random::Seed(1);
    auto board = Assets::Load<Template>("GameMain/Resources/Prefabs/Board/Board")->Instantiate<MatchGameScene>();
    board->Test_NoEndGame = true;
    board->ResetLevelData(FullBoard());
    double all = 0;
    int frames = 0;
    for (auto _ : state) {
        // Goes back from cell 80 to cell 41: the four lowest rows and four cells of the row above
        // them.
        for (int i = 0; i < fallen; ++i) board->TakeOff(board->GetTile(size * size - 1 - i));
        board->ApplyGravity();
        double longest = 0;
        do {
            double seconds = SecondsOfFrame();
            longest = std::max(longest, seconds);
            all += seconds;
            ++frames;
        } while (board->GetFlag(Flag::OnRoundPlay));
        state.SetIterationTime(longest);
    }
    // Averages over the frames of all passes, in seconds, whatever unit the benchmark prints its
    // own time in.
    state.counters["mean"] = benchmark::Counter(all / frames);
    engine::Run::BeginNew();
}
BENCHMARK(Settle)->Unit(benchmark::kMicrosecond)->UseManualTime();

} // namespace
} // namespace MatchGame::Scenes
