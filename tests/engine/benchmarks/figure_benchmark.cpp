/*
 * Times the two costs of a dressed character: merging all its skins into one, and moving a looping
 * animation on by 0.02 s and asking for its pieces. The second dresses the figure once, before the
 * timing starts.
 */
#include <benchmark/benchmark.h>

#include "engine/animation/skeleton_pose.h"
#include "engine/assets/assets.h"

namespace engine {

namespace {

// Merges into a new skin, so every call pays for the whole mixture. For the same slot the order of
// the skins may matter, so it is kept.
std::shared_ptr<Skin> Dress(const SkeletonData& woman)
{
    auto worn = std::make_shared<Skin>();
    for (auto& skin : woman.Skins()) worn->Merge(*skin);
    return worn;
}

// One redraw of the character mixes some forty skins anew.
void MixSkins(benchmark::State& state)
{
    auto woman = Assets::Load<SkeletonData>("People/Mila");
    for (auto _ : state) benchmark::DoNotOptimize(Dress(*woman));
}
BENCHMARK(MixSkins)->Unit(benchmark::kMicrosecond);

void MoveDressedFigure(benchmark::State& state)
{
    auto woman = Assets::Load<SkeletonData>("People/Mila");
    SkeletonPose pose;
    pose.SetData(woman);
    pose.SetSkin(Dress(*woman));
    pose.Play(0, *woman->content->FindAnimation("talk"), true);
    for (auto _ : state) {
        pose.Advance(0.02);
        benchmark::DoNotOptimize(pose.Pieces());
    }
}
BENCHMARK(MoveDressedFigure)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace engine
