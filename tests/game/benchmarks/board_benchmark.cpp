/*
 * Times how long a board takes to switch to a level with many kinds of layers. NewBoard prepares
 * one board, which all iterations then share, and only its ResetLevelData is timed.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/frame.h"
#include "engine/core/per_run.h"
#include "game/match3/flow/match_game_scene.h"
#include "tests/game/match3/level_text.h"

namespace MatchGame::Tests {
namespace {

using Scenes::MatchGameScene;

// Starts a new run without drawing. The level of one piece and the single frame get first-time
// work done before anything is measured.
Ref<MatchGameScene> NewBoard()
{
    engine::Run::BeginNew();
    Frame::SetDrawing(false);
    auto board = Assets::Load<Template>("GameMain/Resources/Prefabs/Board/Board")->Instantiate<MatchGameScene>();
    board->Test_NoEndGame = true;
    board->ResetLevelData(LevelOf({"R"}));
    Frame::Step(1.0 / 45); // the pools make their first pieces
    return board;
}

// The next level on a board that has been played on, with every kind of layer
void BuildLevel(benchmark::State& state)
{
    auto board = NewBoard();
    for (auto _ : state) {
        // Reading the level from text isn't part of the measurement, and each pass hands the board
        // a fresh one.
        state.PauseTiming();
        auto level = LevelOf({
            "R+Lotion Y+Lotion G+Lotion B P R+Floor Y+Floor O R",
            "B+Lotion G P+Lotion O R B+Floor G+Floor Y+Floor P",
            "R+Lotion Y+Lotion O+Lotion P Y+Adobe G B+Floor R B",
            "Y+Lawn G+Lawn2 B+Cotton R O+Adobe P Y+Curtain G+Curtain R+Curtain",
            "P+Lawn2 B+Lawn R+Cotton G Y+Adobe O R+Curtain B+Curtain Y+Curtain",
            "Snow Snow2 Snow3 # # # Vase Pearl Juice1",
            "R+Ice Y+Ice2 G+Ice3 B+Vine P+Vine2 O+Monster R+Top Y+Left G+Right",
            "R+To62 Y G B P O R Y G+Collector",
            "R Y G B P O R Y G+Collector",
        });
        Common::CurtainData& curtain = level->curtainDatas.emplace_back();
        // Cells count row by row, 9 to a row: row 3, column 6 is 3 * 9 + 6 = 33. They have to
        // match the cells marked Curtain above.
        curtain.curtainIndex = {33, 34, 35, 42, 43, 44};
        state.ResumeTiming();
        board->ResetLevelData(level);
    }
}
BENCHMARK(BuildLevel)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace MatchGame::Tests
