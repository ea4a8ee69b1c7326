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

// The day and the zone as a test wants them. Time passes with the frames.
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

// A run of its own for each test, without drawing: frames come only when the test asks for them, chance always falls
// the same way, and nothing of the machine is touched. It can own callbacks: `Bind(this, ...)`.
class EngineTest : public testing::Test, public Tracked
{
protected:
    EngineTest();
    ~EngineTest() override;

    // The process is gone from one frame to the next, and the game begins anew with what it had stored in this file.
    void Restart(const std::string& preferences);

    void Step(int frames = 1); // 45 a second
    void Run(double seconds);

    // An error in the log fails the test, unless it holds a text that was announced here before.
    void ExpectError(std::string_view part) { m_expectedErrors.emplace_back(part); }
    void TolerateError(std::string_view part)
    {
        m_toleratedErrors.emplace_back(part);
    } // it may come, also several times

    TestWallClock wallClock;
    bool loadsTakeNoTime = false; // what is read beside the main thread is there with the next frame

private:
    void BeginRun();
    void CheckLine(const LogLine& line);

    std::vector<std::string> m_expectedErrors, m_toleratedErrors;
};

} // namespace engine
