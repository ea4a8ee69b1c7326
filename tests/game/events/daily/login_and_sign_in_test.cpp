/*
 * Covers the login reward, which pays 300 diamonds, and the sign-in calendar with its client,
 * stored proxy and gate. The reward is tested through its dialog, at home and away from it. For
 * the calendar, Request puts a prepared answer in the place of the server, the client keeps the
 * configuration it has read, and SignInProxy saves it with the player's progress.
 */
#include "engine/io/http.h"
#include "engine/io/preferences.h"
#include "game/events/daily/login_reward_dialog.h"
#include "game/events/daily/spare/sign_in_config_client.h"
#include "game/events/daily/spare/sign_in_popup_gate.h"
#include "game/events/daily/spare/sign_in_proxy.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct LoginRewardTest : GameTest
{
    static int Diamonds() { return ProxyManager::userProxy()->Model().DiamondCount; }
};

TEST_F(LoginRewardTest, ComesOnceWhicheverButtonsAreTapped)
{
    StartAtHome();
    int before = Diamonds();
    UIExtension::OpenUIForm(UIFormType::LoginRewardDialog);
    Run(1);
    auto dialog = UIExtension::Get<LoginRewardDialog>(UIFormType::LoginRewardDialog);
    Tap("LoginRewardDialog/get");
    Run(0.1);
    // Both handlers are called directly after the first tap, while the dialog is still closing,
    // and must not pay again. At home the diamonds arrive only after the dialog has gone.
    dialog->OnGetClick();
    dialog->OnCloseClick();
    Run(0.2);
    EXPECT_FALSE(IsOpen(UIFormType::LoginRewardDialog));
    EXPECT_EQ(Diamonds(), before);
    Run(3);
    EXPECT_EQ(Diamonds(), before + 300);
}

TEST_F(LoginRewardTest, ComesAtOnceAwayFromHome)
{
    StartAtHome();
    int before = Diamonds();
    // Without the home page there is nowhere for the diamonds to fly to, so the tap itself has to
    // pay them.
    UIExtension::CloseUIForm(UIFormType::MainPageUI);
    UIExtension::OpenUIForm(UIFormType::LoginRewardDialog);
    Run(1);
    Tap("LoginRewardDialog/closeButton");
    EXPECT_EQ(Diamonds(), before + 300);
}

struct SignInTest : engine::EngineTest
{
    std::optional<bool> Request(std::string_view answer)
    {
        Http::SetStandIn(Bind(this, [answer](const HttpRequest& request) {
            EXPECT_TRUE(request.url.ends_with("/a/gb/open/sign-in/config"));
            HttpAnswer reply;
            reply.status = answer.empty() ? 0 : 200;
            reply.body = answer;
            return reply;
        }));
        // Stays empty if the client never calls back. A test that expects false therefore also
        // proves that the callback came, within the 10 seconds given to it.
        std::optional<bool> came;
        SignInConfigClient::Instance().RequestSignInConfig(Bind(this, [&came](bool isThere) { came = isThere; }));
        Run(10);
        return came;
    }
};

TEST_F(SignInTest, TheCalendarIsKeptAsTheServerSendsIt)
{
    EXPECT_EQ(Request(R"({"error_code":0,"data":{"enable":true,"first_round_seq":[2,1],"config":[{"round":1,"info":[
        {"type":"day","day_num":3,"multiple":2,"is_gift":true,"rewards":[{"type":"coin","val":50}]}]}]}})"),
              true);
    SignInProxy fresh("sign_in");
    EXPECT_EQ(fresh.Model().currentRound, 0);
    EXPECT_TRUE(Preferences::Has("sign_in"));
    fresh.SetConfigData(*SignInConfigClient::Instance().config);
    fresh.SetCurrentRound(2);
    fresh.SetLastSignInDay(DateTime::Of(2024, 5, 14));

    // A second proxy under the same key sees only what was stored, so the setters must save by
    // themselves. The order of the rounds, 2 before 1, has to survive too.
    const SignInProxy later("sign_in");
    auto& day = later.Model().configData.config.at(0).info.at(0);
    EXPECT_EQ(day.rewards.at(0).val, 50);
    EXPECT_TRUE(day.is_gift);
    EXPECT_EQ(later.Model().configData.first_round_seq, std::vector({2, 1}));
    EXPECT_EQ(later.Model().currentRound, 2);
    EXPECT_EQ(later.Model().lastSignInDay, DateTime::Of(2024, 5, 14));
}

TEST_F(SignInTest, WhoAsksHearsThatNoCalendarCame)
{
    // A failed connection (status 0), an answer that isn't JSON and an error code from the server
    // all have to end in the same callback.
    for (auto answer : {"", "no JSON", R"({"error_code":7})"}) EXPECT_EQ(Request(answer), false) << answer;
}

TEST_F(SignInTest, TheGateKnowsWhenTheCalendarWasShown)
{
    auto& gate = SignInPopupGate::Instance();
    // The stamp holds Unix seconds as text. It tells only how long ago the dialog was shown; the
    // number of times today is counted apart from it and still 0.
    Preferences::SetText("kSignInDialogShowTimeStamp", std::to_string(wallClock.utc.UnixSeconds() - 90));
    EXPECT_EQ(gate.SecondsSinceLastShow(), 90);
    EXPECT_EQ(gate.showCounter.GetTodayTimes(), 0);
    gate.showCounter.AddToday();
    EXPECT_EQ(gate.showCounter.GetTodayTimes(), 1);
}

} // namespace
} // namespace NerioGame
