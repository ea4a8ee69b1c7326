/*
 * Checks how often a day the player is led to the tracking question and that a yes is paid one
 * time only. Counters kept with the day decide the offer, and Init starts them anew when the date
 * has changed; the answer comes from a scripted phone.
 */
#include "device/desktop/desktop_tracking.h"
#include "engine/io/preferences.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/att_guide_dialog.h"
#include "game/shop/ads/att_manager.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using device::TrackingStatus;

struct TrackingTest : GameTest
{
    ATTManager& tracking = ATTManager::Instance();
};

TEST_F(TrackingTest, ItIsOfferedOnceADay)
{
    tracking.Init();
    // The first entry of a day offers nothing. The second does, and the question uses the offer
    // up.
    EXPECT_FALSE(tracking.HomeGetAttreward());
    tracking.Init();
    EXPECT_TRUE(tracking.HomeGetAttreward());
    EXPECT_FALSE(tracking.HomeGetAttreward());
    tracking.SetTaskShow();
    tracking.SetTaskShow();
    EXPECT_FALSE(tracking.GetTaskShowTimes());
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(1);
    tracking.Init();
    EXPECT_EQ(Preferences::GetInt("EnterGame"), 1);
    EXPECT_TRUE(tracking.GetTaskShowTimes());
    // With one entry on the new day, coming home from a game counts as the missing second one.
    tracking.AddCanydGameToHomeCount();
    EXPECT_TRUE(tracking.HomeGetAttreward());
}

TEST_F(TrackingTest, AYesIsPaidOnce)
{
    auto& phone = device::DesktopTracking::Current();
    phone.status = TrackingStatus::NotDetermined;
    phone.answers.Add(TrackingStatus::Authorized, 1);
    StartAtHome();
    int coins = ProxyManager::userProxy()->Model().CoinCount, closed = 0;
    UIExtension::OpenUIForm(UIFormType::ATTGuideDialog,
                            ATTGuideDialogData{.OnCloseAction = Bind(this, [&closed] { ++closed; })});
    Run(1);
    Tap("ATTGuideDialog/button");
    Run(3);
    EXPECT_FALSE(IsOpen(UIFormType::ATTGuideDialog));
    EXPECT_EQ(closed, 1);
    Tap("CommonRewardDialog/Background");
    Run(3);
    EXPECT_EQ(ProxyManager::userProxy()->Model().CoinCount, coins + 300);
    // The same yes reported again adds nothing to the 300 coins.
    tracking.HandleATTRequestAuthorization(static_cast<int>(TrackingStatus::Authorized));
    EXPECT_EQ(ProxyManager::userProxy()->Model().CoinCount, coins + 300);
}

TEST_F(TrackingTest, NothingIsPaidWhereNobodyIsAsked)
{
    tracking.AskPlayer();
    tracking.CheckAnswerAfterPause();
    EXPECT_FALSE(ATTManager::HasShownGuide());
    // The default of -1 tells a stored 0 from no entry at all.
    EXPECT_EQ(Preferences::GetInt("AttCachestate", -1), 0);
}

} // namespace
} // namespace NerioGame
