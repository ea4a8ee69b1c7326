#include "game/services/net/net_manager.h"

#include <gmock/gmock.h>

#include "engine/io/json_document.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;
using testing::ElementsAre;

struct Greeting : NetRequest
{
    FIELDS(Greeting, NetRequest, word)

    std::string word = "hello";
};

class NetManagerTest : public EngineTest
{
protected:
    NetManagerTest()
    {
        Http::SetStandIn(Bind(this, [this](const HttpRequest& request) {
            requests.push_back(request);
            times.push_back(Clock::Now());
            // The code is the number of requests so far, so a test can tell from it which reply
            // was taken. The status is read at each request, so a test may change it beforehand.
            return HttpAnswer{.status = status, .body = Format("{{\"error_code\":{0}}}", requests.size())};
        }));
    }
    // The settings are, in order, the number of further tries, the seconds between them, the check
    // of the reply and the cookies. Those left out take their defaults.
    template<class... A> void Post(const A&... settings)
    {
        NetManager::Post<ResponseBase>("/greet", Greeting(), settings...)
            .Then(Bind(this, [this](const NetResponse<ResponseBase>& reply) { codes.push_back(reply.error_code); }))
            .Catch(Bind(this, [this](const std::string& error) { errors.push_back(error); }));
    }
    static bool Refuse(const NetResponse<ResponseBase>&) { return false; }

    int status = 200;
    std::vector<HttpRequest> requests;
    std::vector<double> times;
    std::vector<int> codes;
    std::vector<std::string> errors;
};

TEST_F(NetManagerTest, SendsTheBodyWithItsZoneTheCookiesAndTheTime)
{
    // Five and a half hours behind, in seconds, which must come out as GMT-05:30 with both digits
    // of the hour.
    wallClock.offset = -(5 * 3600 + 1800);
    // This is 86400.6 seconds after the start of 1970, and the header says 86401, so the fraction
    // isn't just cut off.
    wallClock.utc = DateTime::Of(1970, 1, 2) + TimeSpan::FromSeconds(0.6);
    Post(0, 2.0f, nullptr, CookieDic{{"a", "1"}, {"b", "2"}});
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].url, "https://api.nerio.example/greet");
    EXPECT_EQ(ParseJson(requests[0].body), ParseJson(R"({"time_zone":"GMT-05:30","word":"hello"})"));
    EXPECT_EQ(requests[0].headers.Get("cookie"), "null; a=1; b=2");
    EXPECT_EQ(requests[0].headers.Get("X-TS-Sec"), "86401");
    EXPECT_EQ(requests[0].timeout, 5);
}

TEST_F(NetManagerTest, AReplyThatIsRefusedIsAskedForAgainUntilTheTriesAreUsedUp)
{
    // Two further tries make three requests. The check refuses every reply, yet the third is
    // handed on, since no try is left.
    Post(2, 2.0f, &Refuse, CookieDic{{"a", "1"}});
    Run(10);
    EXPECT_THAT(codes, ElementsAre(3));
    ASSERT_EQ(times.size(), 3u);
    // The margin leaves room for the length of a frame.
    EXPECT_NEAR(times[1] - times[0], 2, 0.05);
    EXPECT_NEAR(times[2] - times[1], 2, 0.05);
    EXPECT_EQ(requests[1].headers.Get("cookie"), "null");
}

TEST_F(NetManagerTest, TheOnlyReplyIsTakenUnchecked)
{
    // With no further tries the first reply is also the last, so the check can't turn it down.
    Post(0, 2.0f, &Refuse);
    Run(5);
    EXPECT_THAT(codes, ElementsAre(1));
}

TEST_F(NetManagerTest, NoConnectionAndAnUnreadableReplyRejectThePromise)
{
    // Status 0 stands for no connection. The second case has a good status, but its body isn't
    // JSON, and that must reject the promise as well.
    status = 0;
    Post();
    Step();
    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer{.status = 200, .body = "<html>"}; });
    Post();
    Step();
    EXPECT_EQ(errors.size(), 2u);
    EXPECT_TRUE(codes.empty());
}

TEST(NetResponseTest, SuccessWithDataNeedsBoth)
{
    NetResponse<Greeting> reply;
    ReadJson(R"({"error_code":0,"msg":"fine"})", reply);
    EXPECT_TRUE(reply.IsSuccess());
    EXPECT_FALSE(reply.IsSuccessWithData());
    // All three texts are read into the same reply, and what a text doesn't mention stays. Here
    // the error code is still 0 from the first one, and below the data is still there, so only the
    // code 3 spoils the success.
    ReadJson(R"({"data":{"word":"hi"}})", reply);
    EXPECT_TRUE(reply.IsSuccessWithData());
    ReadJson(R"({"error_code":3})", reply);
    EXPECT_FALSE(reply.IsSuccessWithData());
}

TEST_F(NetManagerTest, TheDefaultCookieCarriesTheToken)
{
    AuthTokenStore::SetDefaultCookieHeader();
    // This goes past NetManager, straight to Http, and still carries the cookie.
    Http::Send({.url = "https://other.example"});
    EXPECT_EQ(requests[0].headers.Get("Cookie"), "auth_token=null");
}

} // namespace
} // namespace NerioGame
