/*
 * Tests the web view that shows the game's pages: what a page may ask for, who gets an answer, and
 * how the view closes. A test opens a page, sends a message as if the page had, and reads the
 * script that goes back to it. Messages carry a name, parameters and, if given, the address of the
 * sender. Loading signs and toasts show up in the phone's list of calls.
 */
#include "game/services/platform/spare/web_view_controller.h"

#include <gmock/gmock.h>

#include "device/desktop/desktop_adverts.h"
#include "device/desktop/desktop_phone.h"
#include "device/desktop/desktop_web_view.h"
#include "engine/core/input.h"
#include "engine/io/preferences.h"
#include "game/services/platform/plexo_android.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using testing::HasSubstr;

struct WebViewControllerTest : GameTest
{
    WebViewControllerTest()
    {
        StartAtHome();
        // Counts the closings. A test that opens a second page shows that the callback is used up
        // by the first.
        pages.onCloseWebView = Bind(this, [this] { ++closed; });
    }
    // The last script that the page was given
    std::string Tell(device::WebMessage message)
    {
        // Emptied first, so that a message without an answer gives "" and not the script of an
        // earlier one.
        view.calls.clear();
        view.Send(std::move(message));
        Step(2);
        return view.calls.empty() ? "" : view.calls.back();
    }

    device::DesktopWebView& view = device::DesktopWebView::Current();
    device::DesktopPhone& phone = device::DesktopPhone::Current();
    WebViewController& pages = WebViewController::Instance();
    int closed = 0;
};

TEST_F(WebViewControllerTest, OurPagesLearnWhoThePlayerIs)
{
    // The page gets this version without its dots, as 120.
    Preferences::SetText("ActivateVersion", "1.2.0");
    pages.openWebView("https://web.nerio.example/news", "home");
    std::string script = Tell({"getRedeemInfo", {{"callbackId", "cb7"}}});
    EXPECT_TRUE(script.starts_with(R"(Evaluate cb7({"auth_token":"auth_token=)")) << script;
    for (auto part : {R"("server":"web.nerio.example")", R"("source":"home")", R"("init_version":"120")",
                      R"("language":"English")", R"("device_id":")"})
        EXPECT_THAT(script, HasSubstr(part));
    // The callback's name becomes part of a script that the page runs, so a name with other code
    // in it gets no answer.
    EXPECT_EQ(Tell({"getUserInfo", {{"callbackId", "alert(1);cb"}}}), "");
    // Without a callbackId the answer goes to getABTestCb, and an unknown key gives 0.
    EXPECT_EQ(Tell({"getABTest", {{"key", "any"}}}), "Evaluate getABTestCb(0);");

    auto& reports = device::DesktopAdverts::Current().calls;
    // The event's name is game_app_ and the path; `dic` holds the properties as JSON text. Without
    // it the event has none.
    Tell({"event_record", {{"path", "redeem"}, {"dic", R"({"code":"12"})"}}});
    EXPECT_EQ(reports.back(), R"(LogEvent game_app_redeem {"code":"12"})");
    Tell({"event_record", {{"path", "seen"}}});
    EXPECT_EQ(reports.back(), "LogEvent game_app_seen {}");
}

TEST_F(WebViewControllerTest, OthersLearnNothing)
{
    pages.openWebView("https://web.nerio.example/news", "home");
    // In order: the wrong scheme, our host as the beginning of a longer one, our host as the user
    // name before the @, and our host in the path. What counts is the exact scheme and host.
    for (auto page : {"http://web.nerio.example/", "https://web.nerio.example.evil.example/",
                      "https://web.nerio.example@evil.example/", "https://evil.example/web.nerio.example/"}) {
        EXPECT_EQ(Tell({"getUserInfo", {{"callbackId", "cb"}}, page}), "") << page;
    }
    phone.calls.clear();
    // Loading signs and toasts tell the page nothing about the player, so they work for a foreign
    // page too.
    Tell({"loading", {}, "https://evil.example/"});
    Tell({"loading", {{"ishide", "true"}}, "https://evil.example/"});
    Tell({"toast", {{"text", "hello"}}, "https://evil.example/"});
    EXPECT_THAT(phone.calls, testing::ElementsAre("ShowLoading", "HideLoading", "ShowToast hello"));
}

TEST_F(WebViewControllerTest, TheBackKeyAndThePageCloseIt)
{
    pages.openWebView("https://web.nerio.example/news", "home");
    // The key goes down and up again, with steps between for the view to notice.
    for (bool down : {true, false}) {
        Input::KeyChanged(Key::Back, 0, down);
        Step(2);
    }
    EXPECT_FALSE(view.IsOpen());
    EXPECT_EQ(closed, 1);
    pages.openWebView("https://web.nerio.example/news", "home");
    Tell({"close"});
    EXPECT_FALSE(view.IsOpen());
    EXPECT_EQ(closed, 1); // this callback belonged to the first page
}

TEST_F(WebViewControllerTest, WhatCannotBeShownSaysSo)
{
    pages.openWebView("https://web.nerio.example/news", "home");
    view.Fail(404, "not found");
    Step(2);
    EXPECT_FALSE(view.IsOpen());
    EXPECT_EQ(phone.calls.back(), "ShowToast not found");
    EXPECT_EQ(closed, 1); // whoever waits for the page goes on
    // A file address isn't opened, though there is a network.
    pages.openWebView("file:///etc/passwd", "home");
    EXPECT_FALSE(view.IsOpen());
    // Without a network the page isn't even opened, and a toast gives the reason.
    phone.network = device::Network::None;
    pages.openWebView("https://web.nerio.example/news", "home");
    EXPECT_FALSE(view.IsOpen());
    EXPECT_EQ(phone.calls.back(), "ShowToast Oops! There is no Internet connection.");
}

} // namespace
} // namespace NerioGame
