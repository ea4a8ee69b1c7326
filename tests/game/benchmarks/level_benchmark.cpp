/*
 * Times LoadLevel on one level, loading the same path in every pass, and begins a new run once the
 * loop is done.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/assets.h"
#include "engine/core/per_run.h"
#include "game/levels/records/level_file.h"

namespace MatchGame::Common {
namespace {

void LoadOneLevel(benchmark::State& state)
{
    for (auto _ : state) benchmark::DoNotOptimize(LoadLevel("CandyLevels/Normal/60"));
    Run::BeginNew();
}
BENCHMARK(LoadOneLevel)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace MatchGame::Common
