/*
 * Compares a frame of a busy scene, without drawing, with a plain loop over an array. Both use the
 * same Drift for 2000 positions, so the difference is what the object tree, routines and tweens
 * cost. The scene is built once, and only Frame::Step is timed.
 */
#include <benchmark/benchmark.h>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/object.h"
#include "engine/core/per_run.h"
#include "engine/tween/tweens.h"

namespace engine {
namespace {

constexpr int objects = 10000, updates = 2000, routines = 500, tweens = 500;
constexpr double frame = 1.0 / 45;

// The pull towards zero keeps positions bounded however long the benchmark runs. With a velocity
// of (1, 2, 0) they settle near (10, 20, 0), where the pull equals the velocity.
Vec3 Drift(Vec3 position, Vec3 velocity, float seconds)
{
    return position + (velocity - position * 0.1f) * seconds;
}

struct Drifter : Component
{
    Vec3 velocity{1, 2, 0};
    bool isDone = false;

    void Update() override
    {
        Owner().SetPosition(Drift(Owner().Position(), velocity, static_cast<float>(Clock::Delta())));
    }
    Routine WaitForTime() { co_await Seconds(1e9); }
    // Nothing sets isDone, so the routine is still waiting in every timed frame.
    Routine WaitForEnd()
    {
        co_await Until([this] { return isDone; });
    }
};

// A scene as busy as the game's worst: 100 groups of 100 objects.
void BusyFrame(benchmark::State& state)
{
    Run::BeginNew();
    Frame::SetDrawing(false);
    int made = 0;
    for (int group = 0; group < objects / 100; ++group) {
        Object& parent = Object::Create("group");
        // Starts at 1 because the parent is the hundredth object of its group.
        for (int i = 1; i < 100; ++i, ++made) {
            Object& object = parent.AddChild("object");
            // The first 2000 children get a Drifter, and the first 500 of these also a routine,
            // half of each kind. The next 500 get a tween too long to end, and the rest stand
            // still.
            if (made >= updates) {
                if (made < updates + tweens) LocalMoveTo(object, {100, 50, 0}, 1e6f);
                continue;
            }
            Drifter& drifter = *object.Add<Drifter>();
            if (made < routines) drifter.StartRoutine(made % 2 ? drifter.WaitForTime() : drifter.WaitForEnd());
        }
    }
    for (auto _ : state) Frame::Step(frame);
    Run::BeginNew();
}
BENCHMARK(BusyFrame)->Unit(benchmark::kMicrosecond);

// To compare: the same arithmetic without an engine.
void PlainArray(benchmark::State& state)
{
    struct Item
    {
        Vec3 position{0}, velocity{1, 2, 0};
    };
    std::vector<Item> items(updates);
    for (auto _ : state) {
        for (Item& item : items) item.position = Drift(item.position, item.velocity, static_cast<float>(frame));
        // Together with the line below this makes the compiler assume that the array is read, so
        // it can't drop the loop.
        benchmark::DoNotOptimize(items.data());
        benchmark::ClobberMemory();
    }
}
BENCHMARK(PlainArray)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace engine
