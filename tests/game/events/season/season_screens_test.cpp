/*
 * Plays the season through the real screens of the started game, by tapping elements and reading
 * texts and the player's purse. Most tests begin with OpenLadder(), which sets level, coins and
 * crowns before the ladder opens; some then change the season through its manager and open the
 * ladder again, so that it is built from the new state. Purchases and adverts get their outcome
 * queued before the tap that asks for it. Dialogs and animations take game time, hence the runs
 * between a tap and the next look.
 */
#include "device/desktop/desktop_adverts.h"
#include "device/desktop/desktop_store.h"
#include "engine/core/frame.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/season_open_data.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/dialogs/success/level_success_dialog.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using namespace engine;

// The ladder as it ships, for a player on level 42 without any coins or diamonds. Its lowest grade has 100 diamonds for
// everybody; grade 5, for 16 crowns, lives for 15 minutes and 100 coins for an advert.
struct SeasonScreensTest : GameTest
{
    // The level is saved before the start, so that the game begins with it. The coins of a new
    // player are taken away, which lets the tests expect exact sums. The crowns must be set before
    // the tap, as the ladder opens on them.
    void OpenLadder(int32_t crowns)
    {
        Preferences::SetInt("next_level", 42);
        StartAtHome();
        ProxyManager::userProxy()->AddCoin(-Player().CoinCount, false);
        Season().DirectSetCrownNum(crowns);
        Tap("MainPageUI/BtnCorvelleSeason");
        Run(1);
    }
    // Waits for the form itself, then a second more before the tap, and returns when the form has
    // closed. A test that goes on can therefore tap the ladder behind it.
    void TakeGifts(UIFormType form, std::string_view button)
    {
        RunUntil(Bind(this, [form] { return IsOpen(form); }));
        Run(1);
        Tap(button);
        RunUntil(Bind(this, [form] { return !IsOpen(form); }));
    }
    void TakeGifts() { TakeGifts(UIFormType::CommonRewardsDialog, "CommonRewardsDialog/button"); }
    // As with a sleeping phone, the clock jumps while the game is paused. No frame runs here, so
    // the test has to run the game before it looks for an effect.
    void PutAside(double seconds)
    {
        Frame::Pause(true);
        wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(seconds);
        Frame::Pause(false);
    }
    static const UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static std::string TextAt(std::string_view path) { return Element(path)->GetBelow<Text>()->GetText(); }
};

TEST_F(SeasonScreensTest, AGiftOfTheLadderIsGivenOnce)
{
    OpenLadder(0);
    Tap("CorvelleSeasonUI/FreeCell/claimButton");
    TakeGifts();
    EXPECT_EQ(Player().DiamondCount, 100);
    EXPECT_FALSE(Element("CorvelleSeasonUI/FreeCell/claimButton"));
    EXPECT_TRUE(Element("CorvelleSeasonUI/FreeCell/claimedMark"));
    // Without the pass this cell gives nothing and explains itself in a tip.
    Tap("CorvelleSeasonUI/VipCell");
    EXPECT_EQ(TextAt("CorvelleSeasonUI/rewardTips/Content"), "This one comes with the pass.");
}

TEST_F(SeasonScreensTest, TheTownIsAsWideAsTheWindow)
{
    OpenLadder(0);
    // Measured before the window changes, to compare with the narrow window below. There the town
    // has to return to this width and not shrink to 375.
    float usual = Element("CorvelleSeasonUI/town")->Rect()->Width();
    Screen::SetSize(1624, 812);
    Run(0.1);
    EXPECT_EQ(Element("CorvelleSeasonUI/town")->Rect()->Width(), 1624);
    Screen::SetSize(375, 812);
    Run(0.1);
    EXPECT_EQ(Element("CorvelleSeasonUI/town")->Rect()->Width(), usual);
}

TEST_F(SeasonScreensTest, ThePassBringsItsGiftsAndOpensTheOthers)
{
    OpenLadder(3); // grade 1
    // The store's answer has to be waiting when the button is tapped.
    device::DesktopStore::Current().answers.Add(device::PurchaseStatus::Bought, 0);
    Tap("CorvelleSeasonUI/fixedFooter/purchase");
    TakeGifts(UIFormType::PurchaseSuccessDialogExp, "PurchaseSuccessDialogExp/button");
    EXPECT_TRUE(Season().IsPassPurchased());
    EXPECT_EQ(Player().DiamondCount, 300);
    EXPECT_EQ(Player().CoinCount, 300 + 200);
    Run(1.5); // the list is back at its top
    EXPECT_TRUE(Element("CorvelleSeasonUI/VipCell/claimedMark"));
    EXPECT_FALSE(Element("CorvelleSeasonUI/fixedFooter/purchase"));

    // A material makes the button grey.
    EXPECT_TRUE(Element("CorvelleSeasonUI/fixedFooter/claim")->Get<Image>()->GetMaterial());
    Tap("CorvelleSeasonUI/fixedFooter/claim"); // the coin bank can't be opened before the top grade
    // The ladder stays open while the crowns change, so its grey button has to notice by itself
    // that the bank can be opened now.
    Season().DirectSetCrownNum(Season().MaxCrown());
    Tap("CorvelleSeasonUI/fixedFooter/claim");
    TakeGifts();
    // The 500 coins of the pass are still there, and the bank adds its 3,000.
    EXPECT_EQ(Player().CoinCount, 500 + 3000);
}

TEST_F(SeasonScreensTest, ThePassAlsoGivesWhatLaterGradesBring)
{
    OpenLadder(3); // grade 1
    // This marks the pass as bought without paying its gifts, as the store's way does: neither the
    // 300 diamonds nor the 500 coins show up in the sums below.
    Season().OnPurchasePassSuccess();
    Season().DirectSetCrownNum(9); // grade 3
    // Marks the free gifts as taken, so that the claim button leads to those of the pass. The 100
    // diamonds of grade 0 aren't paid by this either.
    for (int32_t grade = 0; grade <= 3; ++grade) Season().ClaimFreeReward(grade);
    UIExtension::CloseUIForm(UIFormType::CorvelleSeasonUI);
    Tap("MainPageUI/BtnCorvelleSeason");
    // Two claims are left. The first leaves the diamonds at 0, the second brings 200, and after it
    // the button is gone.
    for (int diamonds : {0, 200}) {
        Run(1);
        Tap("CorvelleSeasonUI/claimButton");
        TakeGifts();
        EXPECT_EQ(Player().DiamondCount, diamonds);
    }
    EXPECT_EQ(Player().CoinCount, 100);
    Run(1);
    EXPECT_FALSE(Element("CorvelleSeasonUI/claimButton"));
}

TEST_F(SeasonScreensTest, ASeasonThatEndsWhileThePhoneSleepsIsOverWhenItWakes)
{
    Preferences::SetInt("next_level", 42);
    StartAtHome();
    Season();
    // Switched off in both tests that wait for a dialog which no line here asks for.
    UITesting::Set(false);
    // One second past the end. The test doesn't call the check, so the game must make it on
    // waking.
    PutAside(Season().CurrentCD() + 1);
    RunUntil([] { return IsOpen(UIFormType::CorvelleSeasonOpenOverDialog); });
}

TEST_F(SeasonScreensTest, ASeasonThatEndsWhileSheIsDressedIsOverBackAtHome)
{
    Preferences::SetInt("next_level", 42);
    StartAtHome();
    Season();
    Tap("MainPageUI/dressIconBtn");
    Run(2);
    UITesting::Set(false);
    PutAside(Season().CurrentCD() + 1);
    // Time enough for the dialog to come too early. It has to wait while she is dressed and appear
    // on the way back.
    Run(2);
    EXPECT_FALSE(IsOpen(UIFormType::CorvelleSeasonOpenOverDialog));
    Tap("MainPageUI/BackToMainBtn");
    RunUntil([] { return IsOpen(UIFormType::CorvelleSeasonOpenOverDialog); });
}

TEST_F(SeasonScreensTest, TheReminderSellsThePassInTheSeasonsLastMinutes)
{
    OpenLadder(3);
    // Leaves 100 seconds, 1:40. Opening the dialog and the second after it bring the countdown to
    // 1:38.
    PutAside(Season().CurrentCD() - 100);
    Season().CheckShowAlertDialog();
    RunUntil([] { return IsOpen(UIFormType::CorvelleSeasonAlertDialog); });
    Run(1);
    EXPECT_EQ(TextAt("CorvelleSeasonAlertDialog/countdown"), "00:01:38");
    device::DesktopStore::Current().answers.Add(device::PurchaseStatus::Bought, 0);
    Tap("CorvelleSeasonAlertDialog/purchase");
    TakeGifts(UIFormType::PurchaseSuccessDialogExp, "PurchaseSuccessDialogExp/button");
    EXPECT_EQ(Player().DiamondCount, 300);
    EXPECT_TRUE(Season().IsPassPurchased());
}

TEST_F(SeasonScreensTest, TheReminderGoesWithItsSeason)
{
    OpenLadder(3);
    PutAside(Season().CurrentCD() - 100);
    Season().CheckShowAlertDialog();
    RunUntil([] { return IsOpen(UIFormType::CorvelleSeasonAlertDialog); });
    // Of the 100 seconds 97 pass here and the reminder still stands. With 5 more the season is
    // over, and the dialog must close without a tap.
    Run(97);
    EXPECT_TRUE(IsOpen(UIFormType::CorvelleSeasonAlertDialog));
    Run(5);
    EXPECT_FALSE(IsOpen(UIFormType::CorvelleSeasonAlertDialog));
}

TEST_F(SeasonScreensTest, AnAdvertBurstsTheBubbleAroundTheSecondGift)
{
    OpenLadder(16);
    // Leaves grade 5 as the first with a gift to take, so the claim button opens the dialog with
    // its two gifts.
    for (int32_t grade = 0; grade < 5; ++grade) Season().ClaimFreeReward(grade);
    UIExtension::CloseUIForm(UIFormType::CorvelleSeasonUI);
    Tap("MainPageUI/BtnCorvelleSeason");
    Run(1);
    Tap("CorvelleSeasonUI/claimButton");
    Run(1);
    device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 1);
    Tap("PassFreeBonusRewardDialog/both");
    RunUntil([] { return !IsOpen(UIFormType::PassFreeBonusRewardDialog); });
    EXPECT_EQ(Player().CoinCount, 100);
    auto& step = *Season().PassRewards().at(5);
    // One advert settles both halves of the grade, the free gift and the one in the bubble.
    EXPECT_TRUE(step.free_claim && step.bonus_claim);
}

TEST_F(SeasonScreensTest, AWinThatReachesAGradeShowsItOnTheLadderFirst)
{
    Preferences::SetInt("next_level", 42);
    StartAtHome();
    Season().DirectSetCrownNum(11); // 2 of the 3 crowns that grade 4 needs
    for (int32_t grade = 0; grade < 4; ++grade) Season().ClaimFreeReward(grade);
    LevelSuccessDialogData won;
    won.levelNum = 41;
    won.RewardCoinCount = 200;
    won.RewardDiamondCount = 0;
    // The crown is taken in before the dialog opens, 11 + 1 = 12, so grade 4 is already reached
    // when the ladder appears. The ladder still has to begin with the old 2/3 and then move on.
    won.events = LevelEventGains::TakeIn(won.levelNum, false);
    LevelSuccessDialog::OpenLevelSuccessPopup(won);
    RunUntil([] { return IsOpen(UIFormType::CorvelleSeasonUI); });
    EXPECT_EQ(TextAt("CorvelleSeasonUI/progressText"), "2/3");
    // The badge names the grade being worked for, one above the grade reached.
    EXPECT_EQ(TextAt("CorvelleSeasonUI/gradeBadge"), "4");
    Run(8);
    EXPECT_EQ(TextAt("CorvelleSeasonUI/progressText"), "0/4");
    EXPECT_EQ(TextAt("CorvelleSeasonUI/gradeBadge"), "5");
    auto dialog = UIExtension::Get<LevelSuccessDialog>(UIFormType::LevelSuccessDialogExp);
    // The success dialog holds back its exits while the ladder is open, and offers them once it
    // has closed.
    EXPECT_FALSE(dialog->HasExits());
    Tap("CorvelleSeasonUI/claimButton"); // what was reached can be taken at once
    TakeGifts();
    Tap("CorvelleSeasonUI/closeButton");
    RunUntil(Bind(this, [dialog] { return dialog->HasExits(); }));
}

// A purchase may arrive while the curtain opens.
TEST_F(SeasonScreensTest, NewsWhileTheCurtainOpensDontLockTheLadder)
{
    Preferences::SetInt("next_level", 42);
    StartAtHome();
    Season().DirectSetCrownNum(12); // grade 4
    UIExtension::OpenUIForm(UIFormType::CorvelleSeasonUI, SeasonOpenData{true, 2, 3, 3});
    Run(1.5);
    // Sent 1.5 seconds after opening, in the middle of the animation. If the news broke off the
    // curtain and left the screen locked, the close button below would do nothing.
    EventManager::Instance().NotifyEvent(Constant::Event::FantasyPassInfoUpdate);
    Run(4);
    Tap("CorvelleSeasonUI/closeButton");
    EXPECT_FALSE(IsOpen(UIFormType::CorvelleSeasonUI));
}

TEST_F(SeasonScreensTest, NewcomersAreLedFromTheTopToTheirFirstGift)
{
    Preferences::SetInt("next_level", 42);
    StartAtHome();
    auto player = ProxyManager::userProxy();
    // Set before the ladder opens, since the guide goes on from the saved status.
    player->SetNewUserGuideStatus(UserModel::CorvelleSeasonFirstReward);
    Tap("MainPageUI/BtnCorvelleSeason");
    Run(0.3);
    EXPECT_TRUE(Element("CorvelleSeasonUI/bigReward"));
    RunUntil([] { return IsOpen(UIFormType::NewUserGuideUI); });
    Run(1);
    Tap("CorvelleSeasonUI/FreeCell/claimButton");
    TakeGifts();
    EXPECT_EQ(Player().DiamondCount, 100);
    // The status names the step on show and moves on with the tap, so it is read before tapping.
    // Any spot will do for these two, here a corner.
    for (int32_t step : {UserModel::CorvelleSeasonBeatLevel, UserModel::CorvelleSeasonClickVip}) {
        RunUntil([] { return IsOpen(UIFormType::NewUserGuideUI); });
        EXPECT_EQ(Player().newUserGuideStatus, step);
        Run(0.5);
        TapAt({20, 20});
        Run(0.5);
    }
    EXPECT_EQ(Player().newUserGuideStatus, UserModel::CorvelleSeasonCompleted);
    EXPECT_FALSE(IsOpen(UIFormType::NewUserGuideUI));
}

} // namespace
} // namespace NerioGame
