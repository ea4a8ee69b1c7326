/*
 * Tests how log lines reach their listeners and how work moves between threads. A line logged on
 * the main thread is heard at once, while lines and posted work from elsewhere wait for the next
 * frame, so those tests need a Step before they look. The fixture gathers what it hears in one
 * string.
 */
#include "engine/core/log.h"

#include "engine/core/error.h"
#include "engine/core/main_thread.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

class LogTest : public EngineTest
{
public:
    LogTest() { Log::Listen(Bind(this, &LogTest::Hear)); }

    void Hear(const LogLine& line)
    {
        heard += line.text + ";";
        // Logs from within the listener, which would never end if the listener were called for its
        // own line.
        if (line.text == "loop") Log::Info("loop");
    }

    std::string heard;
};

TEST_F(LogTest, ListenersHearEachLineOnceWithItsPlace)
{
    // The constructor has already bound the same method, and listening twice must not make it hear
    // twice.
    Log::Listen(Bind(this, &LogTest::Hear));
    Log::Listen(Bind(this, [](const LogLine& line) {
        EXPECT_TRUE(std::string_view(line.place.file_name()).ends_with("log_test.cpp"));
    }));
    Log::Info("{0}执行了", 5);
    // Without arguments the text isn't treated as a format, so {0} stays.
    Log::Info("{0} 100%");
    EXPECT_EQ(heard, "5执行了;{0} 100%;");
}

TEST_F(LogTest, AListenerThatLogsIsNotCalledForItsOwnLine)
{
    Log::Info("loop");
    EXPECT_EQ(heard, "loop;");
}

TEST_F(LogTest, LinesOfOtherThreadsArriveWithTheNextFrame)
{
    Background::Run([] { Log::Info("from afar"); });
    // Finish makes sure that the line has been logged, so the empty string shows that it is
    // waiting and not merely late.
    Background::Finish();
    EXPECT_EQ(heard, "");
    Step();
    EXPECT_EQ(heard, "from afar;");
}

using MainThreadTest = EngineTest;

TEST_F(MainThreadTest, PostedWorkRunsInOrderInTheNextFrame)
{
    std::string done;
    MainThread::Post([&] {
        done += "a";
        // Work posted while posted work runs waits for the following frame. It was posted before
        // the throw, so it still runs, and the error doesn't keep "b" from its turn.
        MainThread::Post([&] { done += "c"; });
        throw Error("broken");
    });
    MainThread::Post([&] { done += "b"; });
    EXPECT_EQ(done, "");
    ExpectError("broken");
    Step();
    EXPECT_EQ(done, "ab");
    Step();
    EXPECT_EQ(done, "abc");
}

TEST_F(MainThreadTest, FinishWaitsForAllBackgroundWork)
{
    std::atomic<int> done = 0;
    for (int i = 0; i < 200; ++i) {
        Background::Run([&] {
            EXPECT_FALSE(MainThread::IsCurrent());
            Background::Run([&] { ++done; }, 1);
            ++done;
        });
    }
    // 200 jobs each start another, which makes 400. Finish has to wait for those as well, since
    // they write to a local variable of this test.
    Background::Finish();
    EXPECT_EQ(done, 400);
}

TEST_F(MainThreadTest, WhatBackgroundWorkHoldsEndsOnTheMainThread)
{
    std::atomic<bool> endsHere = false;
    std::shared_ptr<int> held(new int, [&](int* value) {
        endsHere = MainThread::IsCurrent();
        delete value;
    });
    // The pointer is moved, so the job is its sole owner and the deleter tells on which thread the
    // job itself was destroyed.
    Background::Run([held = std::move(held)] {});
    Background::Finish();
    Step();
    EXPECT_TRUE(endsHere);
}

} // namespace
} // namespace engine
