/*
 * Gives a test its own run of the engine, with a clock, random numbers and network answers that do
 * not vary. The constructor begins the run, `Step` moves it on frame by frame, and the destructor
 * checks that announced errors came and shows the log of a failed test.
 */
#include "tests/harness/engine_test.h"

#include <algorithm>
#include <cstdio>

#include "engine/core/frame.h"
#include "engine/core/locale.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"
#include "engine/core/random.h"
#include "engine/io/http.h"
#include "engine/io/preferences.h"

namespace engine {

namespace {

// The log of a test is kept back, and shown if the test fails. With a single test it is shown at once, because that may
// crash or hang.
char* heldText;
size_t heldSize;
std::FILE* const held = open_memstream(&heldText, &heldSize);

} // namespace

EngineTest::EngineTest()
{
    // The next log overwrites the last one from the beginning.
    std::rewind(held);
    if (testing::UnitTest::GetInstance()->test_to_run_count() > 1) Log::PrintTo(held);
    BeginRun();
    Preferences::OpenInMemory();
}

void EngineTest::Restart(const std::string& preferences)
{
    // Work of the old run has to end before the new one begins.
    Background::Finish();
    BeginRun();
    Preferences::Open(preferences);
}

void EngineTest::BeginRun()
{
    engine::Run::BeginNew();
    Random::Seed(1);
    WallClock::SetSource(&wallClock);
    SetSystemLocale("en_US");
    Frame::SetDrawing(false);
    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer(); });
    Log::Listen(Bind(this, &EngineTest::CheckLine));
}

EngineTest::~EngineTest()
{
    for (auto& error : m_expectedErrors) ADD_FAILURE() << "this error never came: " << error;
    Background::Finish();
    // The clock is a member of this test, so the engine must let go of it before the test is gone.
    engine::Run::BeginNew();
    WallClock::SetSource(nullptr);
    Log::PrintTo(nullptr);
    // `heldText` and `heldSize` are up to date only after a flush.
    std::fflush(held);
    if (HasFailure()) std::fwrite(heldText, 1, heldSize, stderr);
}

void EngineTest::Step(int frames)
{
    for (; frames > 0; --frames) {
        constexpr double frame = 1.0 / 45;
        if (loadsTakeNoTime) Background::Finish();
        // Moved on before the frame, which so sees the new time.
        wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(frame);
        Frame::Step(frame);
    }
}

void EngineTest::Run(double seconds)
{
    double end = Clock::RealNow() + seconds - dueEarly;
    while (Clock::RealNow() < end) Step();
}

void EngineTest::CheckLine(const LogLine& line)
{
    if (line.level < LogLevel::Error) return;
    auto isIn = [&](auto& part) { return line.text.find(part) != part.npos; };
    // Tolerated errors come first and use up no announcement. An expected one is struck off by a
    // single line, so an error that comes twice must be announced twice.
    if (std::ranges::any_of(m_toleratedErrors, isIn)) return;
    auto expected = std::ranges::find_if(m_expectedErrors, isIn);
    if (expected == m_expectedErrors.end())
        ADD_FAILURE() << "unexpected error in the log: " << line.text;
    else
        m_expectedErrors.erase(expected);
}

} // namespace engine
