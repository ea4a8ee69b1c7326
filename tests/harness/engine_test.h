#pragma once

#include <string>
#include <string_view>
#include <vector>

#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/object.h"
#include "tests/harness/recorder.h"

namespace engine {

// A clock with the date and the time zone that a test wants. Its time passes with the frames.
struct TestWallClock final : WallClock::Source
{
    int64_t UtcTicks() override { return utc.ticks; }
    int64_t LocalOffset(int64_t utcTicks) override
    {
        int64_t at = offset;
        for (const Change& change : changes) at = utcTicks < change.utc.ticks ? at : change.offset;
        return at;
    }

    struct Change
    {
        DateTime utc;
        int64_t offset;
    };

    DateTime utc = DateTime::Of(2024, 5, 14, 9, 30);
    int64_t offset = 2 * 3600;   // s
    std::vector<Change> changes; // of the offset, the earliest one first
};

// Each test has a run of the engine for itself, without drawing. Frames come only when the test asks for them, random
// numbers are always the same, and nothing of the machine is touched. The test can own callbacks: `Bind(this, ...)`.
class EngineTest : public testing::Test, public Tracked
{
protected:
    EngineTest();
    ~EngineTest() override;

    // As if the process was killed between two frames. The game begins anew, with what it had stored in this file.
    void Restart(const std::string& preferences);

    void Step(int frames = 1); // 45 a second
    void Run(double seconds);

    // An error in the log makes the test fail, unless a part of its text was announced here before.
    void ExpectError(std::string_view part) { m_expectedErrors.emplace_back(part); }
    // This error may come any number of times, or never.
    void TolerateError(std::string_view part) { m_toleratedErrors.emplace_back(part); }

    TestWallClock wallClock;
    bool loadsTakeNoTime = false; // what other threads load is there with the next frame

private:
    void BeginRun();
    void CheckLine(const LogLine& line);

    std::vector<std::string> m_expectedErrors, m_toleratedErrors;
};

} // namespace engine
