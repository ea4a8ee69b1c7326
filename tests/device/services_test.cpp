#include <gmock/gmock.h>

#include "device/desktop/desktop_consent.h"
#include "device/desktop/desktop_notifications.h"
#include "device/desktop/desktop_phone.h"
#include "device/desktop/desktop_remote_config.h"
#include "device/desktop/desktop_sign_in.h"
#include "device/desktop/desktop_tracking.h"
#include "device/desktop/desktop_web_view.h"
#include "engine/core/frame.h"
#include "tests/harness/engine_test.h"

namespace device {
namespace {

using namespace engine;
using testing::ElementsAre;

using ServicesTest = EngineTest;

TEST_F(ServicesTest, NotificationsComeAtTheirTime)
{
    auto& notifications = DesktopNotifications::Current();
    notifications.SetReceivedListener(Bind(this, [](const Notification& each) { Note(each.title + "-" + each.data); }));
    auto at = [](double seconds) { return WallClock::Utc() + TimeSpan::FromSeconds(seconds); };
    notifications.Send({.id = 1, .title = "Lives", .fireTime = at(5), .data = "old"});
    notifications.Send({.id = 2, .title = "Gift", .fireTime = at(5)});
    // The same id replaces the first one: nothing comes after 5 seconds, and after 8 the new data
    // does.
    notifications.Send({.id = 1, .title = "Lives", .fireTime = at(8), .data = "new"});
    notifications.Cancel(2);
    Run(7);
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_EQ(notifications.StatusOf(1), NotificationStatus::Scheduled);
    // A cancelled notification is forgotten, so its status is Unknown and not Delivered later on.
    EXPECT_EQ(notifications.StatusOf(2), NotificationStatus::Unknown);
    Run(3);
    EXPECT_EQ(TakeNotes(), "Lives-new");
    EXPECT_EQ(notifications.StatusOf(1), NotificationStatus::Delivered);
}

TEST_F(ServicesTest, RemoteValuesHoldOnceTheyAreActivatedAndOnLaterStarts)
{
    // Both values in one text: ",1" means that there is no text for "shown" and that the limit is
    // 1.
    auto read = [] {
        auto& config = RemoteConfig::Current();
        return config.GetText("shown") + "," + std::to_string(config.GetLong("limit"));
    };
    auto fetch = [] {
        RemoteConfig::Current().Fetch(
            [](const FetchAnswer& answer) { Note(answer.status == FetchStatus::Success ? "fetched" : "failed"); });
    };
    RemoteConfig::Current().SetDefaults({{"limit", "1"}});
    EXPECT_EQ(read(), ",1");
    DesktopRemoteConfig::Current().served = {{"limit", "7"}, {"shown", "yes"}};
    // Used up by the first fetch. The second finds the queue empty and gets the served values.
    DesktopRemoteConfig::Current().answers.Add({.status = FetchStatus::Failure});
    fetch();
    Step();
    // After a failed fetch there is nothing to activate, and the default stays.
    RemoteConfig::Current().Activate();
    EXPECT_EQ(TakeNotes() + read(), "failed,1");
    fetch();
    Step();
    // Fetched values wait: until Activate is called, the old ones are read.
    EXPECT_EQ(TakeNotes() + read(), "fetched,1");
    RemoteConfig::Current().Activate();
    EXPECT_EQ(read(), "yes,7");

    RemoteConfig::Use(nullptr);
    // The defaults weren't set again, so both values come from what the last run activated.
    EXPECT_EQ(read(), "yes,7");
}

TEST_F(ServicesTest, ConsentIsAskedForWhereTheRegionWantsIt)
{
    auto start = [this] {
        Consent::Use(nullptr);
        // An empty text stands for an answer without an error.
        DesktopConsent::Current().answers.Add("");
        Consent::Current().Start(Bind(this, [] { Note("accepted"); }));
        Step();
    };
    start();
    EXPECT_FALSE(Consent::Current().AreOptionsRequired());
    // Where no consent is needed, the listener isn't called at all, and the queued answer stays
    // unused.
    EXPECT_EQ(TakeNotes(), "");
    DesktopPhone::Current().region = "DE";
    start();
    EXPECT_TRUE(Consent::Current().AreOptionsRequired());
    EXPECT_EQ(TakeNotes(), "accepted");
    start();
    EXPECT_EQ(TakeNotes(), "") << "he has answered";
    // The last start asked nothing and left its answer in the queue. It has to go, or ShowOptions
    // would take it in place of the error.
    DesktopConsent::Current().answers = {};
    DesktopConsent::Current().answers.Add("no connection");
    Consent::Current().ShowOptions(Bind(this, [](const std::string& error) { Note(error); }));
    Step();
    EXPECT_EQ(TakeNotes(), "no connection");
}

TEST_F(ServicesTest, TheTrackingStatusIsThereWhenTheGameResumes)
{
    struct Resumed : Component
    {
        void ApplicationPaused(bool paused) override
        {
            // Reads the status from within the resuming, so the note proves that it is set before
            // the game hears of it.
            if (!paused) Note("resumed-" + std::to_string(static_cast<int>(Tracking::Current().Status())));
        }
    };
    Object::Create("Guide").Add<Resumed>();
    Tracking::Current().Request();
    Step();
    EXPECT_EQ(TakeNotes(), "") << "this platform has no such question";
    // The question is put while the status is NotDetermined; then the queued answer becomes the
    // status.
    DesktopTracking::Current().status = TrackingStatus::NotDetermined;
    DesktopTracking::Current().answers.Add(TrackingStatus::Authorized);
    Tracking::Current().Request();
    Step();
    EXPECT_EQ(TakeNotes(), "resumed-3");
}

TEST_F(ServicesTest, AnAccountIsKnownUntilItIsRevoked)
{
    auto heard = [](const SignInAnswer& answer) {
        Note(answer.status == SignInStatus::SignedIn    ? "in"
             : answer.status == SignInStatus::Cancelled ? "cancelled"
                                                        : "failed");
    };
    auto& signIn = DesktopSignIn::Current();
    signIn.SetRevokedListener(Bind(this, [](const std::string& text) { Note(text); }));
    signIn.answers.Add({.status = SignInStatus::SignedIn, .user = "me"});
    signIn.Ask(heard);
    signIn.answers.Add({.status = SignInStatus::Cancelled});
    signIn.Ask(heard);
    // No answer is queued for this one. It succeeds since an account is known, and the cancelled
    // attempt before didn't change that.
    signIn.AskQuietly(heard);
    Step();
    EXPECT_EQ(TakeNotes(), "in cancelled in");
    signIn.Revoke();
    signIn.AskQuietly(heard);
    Step();
    // The first word comes from the listener for revoking, the second from the quiet request,
    // which no longer finds an account.
    EXPECT_EQ(TakeNotes(), "revoked failed");
    signIn.isSupported = false;
    signIn.Ask(heard);
    Step();
    // Where signing in isn't supported, the request gets no answer, not even a failure.
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(ServicesTest, AWebPageTalksToTheGameUntilItCloses)
{
    auto& page = DesktopWebView::Current();
    auto heard = [](const WebMessage& message) { Note(message.path + "-" + message.arguments.Get("text")); };
    page.Open(
        {.onMessage = Bind(this, heard), .onError = Bind(this, [](int, const std::string& text) { Note(text); })});
    page.Send({"toast", {{"text", "hello"}}});
    page.Fail(404, "nowhere");
    page.results.Add({"1", "broken"});
    page.Evaluate("go()", [](const ScriptResult& result) { Note(result.data); });
    // Messages, errors and script results wait for the next frame and then come in the order in
    // which they were caused.
    EXPECT_EQ(TakeNotes(), "");
    Step();
    EXPECT_EQ(TakeNotes(), "toast-hello nowhere broken");
    page.Close(0.4f);
    // Sent after Close, so it must not reach the game.
    page.Send({"toast", {{"text", "late"}}});
    Step();
    EXPECT_EQ(TakeNotes(), "");
}

} // namespace
} // namespace device
