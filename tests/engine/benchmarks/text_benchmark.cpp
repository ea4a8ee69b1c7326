/*
 * Measures what a page of 100 short texts costs per frame, once with none of them changing and
 * once with all. The page is built and stepped once before the timing. Each round then sets the
 * new numbers, steps a frame and adds up the engine's own seconds.
 */
#include <benchmark/benchmark.h>

#include "engine/core/frame.h"
#include "engine/core/per_run.h"
#include "engine/core/rectangle.h"
#include "engine/render/graphics.h"
#include "engine/render/window.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"

namespace engine {

namespace {

constexpr int textCount = 100;

// A page of numbers, every second one outlined, of which `range(0)` change in each frame.
void Texts(benchmark::State& state)
{
    Window window({.width = 375, .height = 812, .scale = 2, .offscreen = true});
    Object& page = Object::Create("Page");
    page.Add<Canvas>();
    std::vector<Ref<Text>> texts;
    for (int i = 0; i < textCount; ++i) {
        Ref<Text> text = page.AddChild("number").Add<Text>();
        text->SetStyle(i % 2 ? "number" : "on-orange");
        text->SetText("10000");
        // Ten columns and ten rows around the centre, by whole-number division: text 57 is in
        // column 7 and row 5, at (90, 15).
        text->Rect()->SetPosition({i % 10 * 36 - 162, i / 10 * 30 - 135});
        texts.push_back(text);
    }
    Frame::Step(0.02);

    int number = 0;
    double ownSeconds = 0;
    for (auto _ : state) {
        // Runs from 10000 to 99999 and round again, so each text keeps five digits.
        for (int i = 0; i < state.range(0); ++i) texts[i]->SetText(std::to_string(10000 + number++ % 90000));
        Frame::Step(0.02);
        ownSeconds += Graphics::LastFrame().ownSeconds;
    }
    state.counters["own ms"] = benchmark::Counter(ownSeconds * 1000, benchmark::Counter::kAvgIterations);
    state.counters["draw calls"] = Graphics::LastFrame().drawCalls;
    // Lets go of the texts before the new run begins.
    texts.clear();
    Run::BeginNew();
}
BENCHMARK(Texts)->Arg(0)->Arg(textCount)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace engine
