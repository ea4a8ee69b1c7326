/*
 * Tests how the game learns the time from a server and how it counts on from there. The fixture
 * answers HTTP requests itself, counts them, and collects what the callbacks hear. A test sets the
 * answer, asks, lets frames or seconds pass with Step and Run, and then compares the clock with a
 * value worked out by hand. The last test moves the wall clock during a pause to measure the time
 * away.
 */
#include <gmock/gmock.h>

#include "engine/core/frame.h"
#include "engine/io/http.h"
#include "engine/io/preferences.h"
#include "game/framework/event_center.h"
#include "game/services/game_offline_manager.h"
#include "game/services/net/real_time_manager.h"
#include "game/services/net/vip_server_time_manager.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;
using testing::ElementsAre;

class ServerTimeTest : public EngineTest
{
protected:
    ServerTimeTest()
    {
        // The comma counts the request first and then returns `answer` as it is at that moment, so
        // a test can change the answer between two requests.
        Http::SetStandIn(Bind(this, [this](const HttpRequest&) { return ++requests, answer; }));
    }
    int64_t Ask()
    {
        return RealTimeManager::Instance().GetRealTime(Bind(this, [this](int64_t ticks) { heard.push_back(ticks); }));
    }

    HttpAnswer answer{.status = 200, .body = R"({"data":{"timestamp":1000000}})"};
    int requests = 0;
    std::vector<int64_t> heard;
};

constexpr int64_t second = TimeSpan::ticksPerSecond;

TEST_F(ServerTimeTest, OneRequestAnswersAllAndTheGameCountsOn)
{
    int64_t base = DateTime::FromUnixSeconds(1000000 + 2 * 3600).ticks; // the test lives two hours ahead of UTC
    // Zero means that no time is known yet. The real one reaches the callback in a later step, and
    // the second question shares the request of the first.
    EXPECT_EQ(Ask(), 0);
    EXPECT_EQ(Ask(), 0);
    Step();
    EXPECT_EQ(requests, 1);
    EXPECT_THAT(heard, ElementsAre(base, base));
    Run(3);
    EXPECT_NEAR(static_cast<double>(Ask() - base), 3.0 * second, 0.05 * second);
    // With the time known, the callback is called within Ask itself, without a step. The count of
    // 2 requests below shows that this question sent none.
    EXPECT_EQ(heard.size(), 3u);

    RealTimeManager::Instance().CleanCurrentTime();
    EXPECT_EQ(Ask(), 0);
    EXPECT_EQ(requests, 2);
}

TEST_F(ServerTimeTest, AFailureIsHeardOnceAndTheNextQuestionAsksAgain)
{
    // This answer has status 200 but no data, the next has no status at all. The callback hears 0
    // for each, and since a failure isn't kept, the second question sends its own request.
    answer.body = R"({"error_code":1})";
    Ask();
    Step(2);
    answer.status = 0;
    Ask();
    Step(2);
    EXPECT_THAT(heard, ElementsAre(0, 0));
    EXPECT_EQ(requests, 2);
}

TEST_F(ServerTimeTest, WhatIsNoTimeCountsAsNoAnswer)
{
    for (auto data : {R"({})", R"({"timestamp":"soon"})", R"({"timestamp":null})", R"({"timestamp":-5})",
                      R"({"timestamp":1700000000000})", R"({"timestamp":1e30})"}) {
        // Doubled braces stand for single ones, so {"timestamp":-5} becomes
        // {"data":{"timestamp":-5}}.
        answer.body = Format(R"({{"data":{0}}})", data);
        Ask();
        Step(2);
        // A wrong value that had been stored would come back here as a time. Both questions must
        // hear 0, and the exchange below empties the list for the next value.
        EXPECT_EQ(Ask(), 0) << data;
        Step(2);
        EXPECT_THAT(std::exchange(heard, {}), ElementsAre(0, 0)) << data;
    }
}

TEST_F(ServerTimeTest, LocalTimeNeedsNoServer)
{
    EXPECT_EQ(RealTimeManager::Instance().GetRealTime({}, true), DateTime::Of(2024, 5, 14, 11, 30).ticks);
    EXPECT_EQ(requests, 0);
}

TEST_F(ServerTimeTest, ThePagesDateCountsOnInWholeSeconds)
{
    auto& manager = VipServerTimeManager::Instance();
    // Before the first answer the device's clock is used: 9:30 in UTC, which is 11:30 local time.
    EXPECT_EQ(DateTime::FromUnixSeconds(manager.CurTimeStamp()), DateTime::Of(2024, 5, 14, 9, 30));
    struct Case
    {
        const char* date;
        int64_t stamp;
    };
    // The readable dates lie one second apart, so a stamp left over from the case before is
    // noticed. 16:12:32 at +08:00 is 08:12:32 UTC. "yesterday" can't be read and leaves the last
    // stamp in place.
    for (const Case& c : std::initializer_list<Case>{
             {"Tue, 15 Nov 1994 08:12:31 GMT", 784887151},
             {"Tue, 15 Nov 1994 16:12:32 GMT+08:00", 784887152},
             {"1994-11-15T08:12:33Z", 784887153},
             {"yesterday", 784887153},
         }) {
        answer.headers["DATE"] = c.date;
        manager.RequestServerTime();
        Step();
        EXPECT_EQ(manager.CurTimeStamp(), c.stamp) << c.date;
    }
    Run(10);
    EXPECT_EQ(manager.CurTimeStamp(), 784887163);
    // 08:12:33 plus ten seconds, plus the two hours of local time.
    EXPECT_EQ(manager.curDate(), DateTime::Of(1994, 11, 15, 10, 12, 43));
}

TEST_F(ServerTimeTest, TheTimeAwayIsToldAfterAReturn)
{
    std::vector<double> away;
    EventCenter::Instance().AddListener(EventNames::OfflineTimesNoticeEvent,
                                        Bind(this, [&away](const Any&, const Any& param) {
                                            away.push_back(param.As<BusEventArgs1>().value.TotalSeconds());
                                        }));
    Preferences::SetInt("TOTAL_ONLINE_TIMES", 100); // by earlier runs
    Object::Create("offline").Add<GameOfflineManager>();
    Run(30.5);
    EXPECT_TRUE(Preferences::Has("FIRST_ENTER_TIME"));
    EXPECT_TRUE(away.empty());

    Frame::Pause(true);
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(600);
    Frame::Pause(false);
    Run(2);
    ASSERT_EQ(away.size(), 1u);
    // 600 seconds come from the moved clock and about one more from the time run after the return.
    EXPECT_NEAR(away[0], 601, 0.05);
    // 30.5 seconds before the pause plus 600 away; the two seconds run since then aren't in it.
    EXPECT_NEAR(GameOfflineManager::Instance()->allTimeSinceFirstTime.TotalSeconds(), 630.5, 0.1);
    // The stored 100 plus 30 whole seconds of play. The time away doesn't count as online, and two
    // more seconds make 132 at the next pause.
    EXPECT_EQ(Preferences::GetInt("TOTAL_ONLINE_TIMES"), 130);
    Frame::Pause(true);
    EXPECT_EQ(Preferences::GetInt("TOTAL_ONLINE_TIMES"), 132);
}

} // namespace
} // namespace NerioGame
