/*
 * Checks HTTP requests against a small server on the same machine. Send starts a call and attaches
 * both outcomes to it, which append to `heard`, so one string shows what came, in which order and
 * how often. An outcome is delivered by a frame and not by the network: Http::Finish lets the
 * transfer end, and the following Step calls back. Delays between tries pass with the engine's
 * frames, so the tests run the clock forward.
 */
#include "engine/io/http.h"

#include "tests/engine/io/loopback_server.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace engine {
namespace {

class HttpTest : public EngineTest
{
protected:
    // With an empty function in place requests go over the network; the last test sets one that
    // answers instead.
    HttpTest() { Http::SetStandIn({}); }

    std::shared_ptr<HttpCall> Send(HttpRequest request)
    {
        auto call = Http::Send(std::move(request));
        call->Answer()
            .Then(Bind(this, [this](const HttpAnswer& a) { heard += Format("{} {};", a.status, a.body), last = a; }))
            .Catch(Bind(this, [this](const std::string& error) { heard += "failed: " + error + ";"; }));
        return call;
    }
    void Answer()
    {
        // The order matters: a Step before the transfer has ended would find nothing to deliver.
        Http::Finish();
        Step();
    }
    static std::string Hello(const std::string&) { return LoopbackServer::Reply(200, "hello"); }

    std::string heard;
    HttpAnswer last;
};

TEST_F(HttpTest, AnswersInALaterFrame)
{
    LoopbackServer server(
        [](auto&) { return LoopbackServer::Reply(200, "hello", "Date: today\r\nx-a: 1\r\nX-A: 2\r\n"); });
    auto call = Send({.url = server.Url()});
    Http::Finish();
    // The transfer is over, but no callback runs outside a frame.
    EXPECT_EQ(heard, "");
    Step();
    EXPECT_EQ(heard, "200 hello;");
    EXPECT_EQ(last.headers.Get("DATE"), "today");
    // Names are compared without regard to case, and a header that comes twice is joined with a
    // comma.
    EXPECT_EQ(last.headers.Get("X-A"), "1, 2");
    EXPECT_EQ(call->Progress(), 1);
    EXPECT_EQ(call->Received(), 5);
}

TEST_F(HttpTest, PostsJsonWithItsOwnHeadersOverTheDefaultOnes)
{
    LoopbackServer server(Hello);
    Http::SetDefaultHeader("Cookie", "old");
    Http::SetDefaultHeader("X-Always", "yes");
    HttpRequest request = Http::JsonPost(server.Url("/login"), R"({"a":1})");
    // The line break would start a header of its own. It is taken out, so the rest stays part of
    // the cookie's value, as "a=1X-Forged" below shows.
    request.headers["cookie"] = "a=1\r\nX-Forged: 1";
    Send(request);
    Answer();
    // Stops the test here if nothing arrived, since the next line reads the first request.
    ASSERT_EQ(server.Requests().size(), 1u);
    std::string sent = server.Requests()[0];
    EXPECT_TRUE(sent.starts_with("POST /login HTTP/1.1\r\n"));
    EXPECT_TRUE(sent.ends_with("\r\n\r\n{\"a\":1}"));
    for (const char* part :
         {"\r\nContent-Type: application/json\r\n", "\r\nX-Always: yes\r\n", "\r\ncookie: a=1X-Forged"}) {
        EXPECT_NE(sent.find(part), std::string::npos) << part;
    }
    // "cookie" replaces the default "Cookie" despite the different case, so the old value is not
    // sent beside it.
    EXPECT_EQ(sent.find("old"), std::string::npos);
}

TEST_F(HttpTest, TriesAgainAfterTheDelay)
{
    int tries = 0;
    // The first two tries get 503 and the third 200, which uses up both retries.
    LoopbackServer server([&](auto&) { return LoopbackServer::Reply(++tries < 3 ? 503 : 200, "at last"); });
    Send({.url = server.Url(), .retries = 2, .retryDelay = 2});
    Answer();
    // 1.9 s is short of the delay of 2 s, so the server still has one request; 0.2 s more brings
    // the second.
    Run(1.9);
    Http::Finish();
    EXPECT_EQ(server.Requests().size(), 1u);
    Run(0.2);
    Answer();
    EXPECT_EQ(server.Requests().size(), 2u);
    Run(2.1);
    Answer();
    // The failed tries in between are not reported, only the final outcome.
    EXPECT_EQ(heard, "200 at last;");
}

TEST_F(HttpTest, AStatusOf400AndMoreIsAFailureUnlessItIsWanted)
{
    LoopbackServer server([](auto&) { return LoopbackServer::Reply(404, "nothing"); });
    Send({.url = server.Url()});
    Answer();
    EXPECT_EQ(heard, "failed: HTTP status 404;");
    Send({.url = server.Url(), .takesAnyStatus = true});
    Answer();
    EXPECT_EQ(heard, "failed: HTTP status 404;404 nothing;");
}

TEST_F(HttpTest, FollowsRedirectionsButOnlyToTheWeb)
{
    TestFolder folder;
    Files::Write(folder / "secret", "secret");
    // The server reads this by reference, so changing it later redirects the next request
    // elsewhere.
    std::string target = "/there";
    LoopbackServer server([&](const std::string& request) {
        if (request.starts_with("GET /there")) return LoopbackServer::Reply(200, "here");
        return LoopbackServer::Reply(302, "moved", "Location: " + target + "\r\n");
    });
    Send({.url = server.Url()});
    Answer();
    EXPECT_EQ(heard, "200 here;");
    heard.clear();
    // The file exists and can be read, so a failure can only come from refusing the kind of
    // address.
    target = "file://" + folder / "secret";
    Send({.url = server.Url()});
    Answer();
    EXPECT_TRUE(heard.starts_with("failed: ")) << heard;
}

TEST_F(HttpTest, AnAnswerHasAGreatestSize)
{
    LoopbackServer server(Hello);
    // "hello" has 5 bytes: a limit of 5 still lets it pass, and 4 does not.
    for (size_t most : {5, 4}) {
        Send({.url = server.Url(), .mostBytes = most});
        Answer();
    }
    EXPECT_EQ(heard, "200 hello;failed: the answer has more than 4 bytes;");
}

TEST_F(HttpTest, GivesUpWhenNoAnswerComes)
{
    LoopbackServer server([](auto&) { return ""; });
    Send({.url = server.Url(), .timeout = 0.01});
    Answer();
    EXPECT_TRUE(heard.starts_with("failed: ")) << heard;
}

TEST_F(HttpTest, RefusesACertificateThatNobodyVouchesFor)
{
    LoopbackServer server(Hello, LoopbackServer::Security::SelfSigned);
    Send({.url = server.Url()});
    Answer();
    EXPECT_NE(heard.find("certificate"), std::string::npos) << heard;
    // The connection is given up during the handshake, before any of the request is sent.
    EXPECT_TRUE(server.Requests().empty());
}

TEST_F(HttpTest, ACancelledRequestIsNeverAnswered)
{
    LoopbackServer server([](auto&) { return ""; });
    auto call = Send({.url = server.Url()});
    call->Cancel();
    EXPECT_TRUE(call->IsDone());
    Answer();
    // Neither callback runs after Cancel: it is not reported as a failure either.
    EXPECT_EQ(heard, "");

    LoopbackServer failing([](auto&) { return LoopbackServer::Reply(500, ""); });
    call = Send({.url = failing.Url(), .retries = 1});
    Answer();
    // The first try has failed and the second is only planned, so there is no transfer to stop;
    // the plan itself has to be dropped.
    call->Cancel(); // between two tries
    Run(3);
    Answer();
    EXPECT_EQ(heard, "");
    EXPECT_EQ(failing.Requests().size(), 1u);
}

TEST_F(HttpTest, DownloadsWholeFilesOnly)
{
    TestFolder folder;
    LoopbackServer server([](const std::string& request) {
        std::string whole = LoopbackServer::Reply(200, std::string(100000, 'x'));
        // For "/cut" the connection ends after 50000 bytes, although the body alone has 100000.
        return request.starts_with("GET /cut") ? whole.substr(0, 50000) : whole;
    });
    Send({.url = server.Url("/cut"), .file = folder / "cut"});
    Answer();
    // Neither the half file nor a temporary one may be left, or it could be taken for a whole one.
    EXPECT_TRUE(Files::List(folder.path).empty());
    EXPECT_TRUE(heard.starts_with("failed: "));
    Send({.url = server.Url("/whole"), .file = folder / "whole"});
    Answer();
    EXPECT_EQ(Files::Read(folder / "whole"), std::string(100000, 'x'));
    EXPECT_EQ(Files::List(folder.path).size(), 1u);
}

TEST_F(HttpTest, AStandInAnswersLikeTheNetwork)
{
    TestFolder folder;
    Http::SetStandIn([](const HttpRequest& request) {
        // A status of 0 stands for a request that got no answer, and is reported as "no
        // connection".
        return HttpAnswer{.status = request.url == "there" ? 200 : 0, .body = "hello"};
    });
    Send({.url = "there"});
    Send({.url = "there", .file = folder / "file"});
    Send({.url = "elsewhere"});
    EXPECT_EQ(heard, "");
    Step();
    // The second body went into the file, so its answer carries the status alone. Nothing arrived
    // before Step, just as with a real server.
    EXPECT_EQ(heard, "200 hello;200 ;failed: no connection;");
    EXPECT_EQ(Files::Read(folder / "file"), "hello");
}

} // namespace
} // namespace engine
