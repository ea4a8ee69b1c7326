/*
 * Plays through the dialogs for missing lives and coins, a locked look and a new membership, and
 * checks that nothing is paid or granted twice. Begin sets exact numbers of lives and diamonds,
 * and scripted adverts end after a given time. Several tests press twice or close a dialog midway,
 * because payment and reward can come some time after the press.
 */
#include "device/desktop/desktop_adverts.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/tasks/not_enough_coin_dialog.h"
#include "game/levels/level_entrance.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/lock_task_diamond_proxy.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/shortage/get_life_dialog.h"
#include "game/shop/shortage/iap_task_unlock_dialog.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using Form = UIFormType;

class LivesAndLocksTest : public GameTest
{
protected:
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    void Begin(int lives, int diamonds)
    {
        StartAtHome();
        // AddLive takes a change, so the wanted number is turned into a difference.
        ProxyManager::userProxy()->AddLive(lives - Player().LiveCount);
        Player().DiamondCount = diamonds;
    }
    void OpenLives(bool wantsToPlay)
    {
        GetLifeDialog::Data data;
        data.playAfterWatchAd = wantsToPlay;
        data.PlayAction = Bind(this, [this] { ++played; });
        UIExtension::OpenUIForm(Form::RefillLiveDialog, data);
        Run(0.5);
    }

    int played = 0;
};

TEST_F(LivesAndLocksTest, DiamondsBringAllLivesAndTenMinutesWithoutEnd)
{
    Begin(2, 600);
    OpenLives(false);
    EXPECT_FALSE(Element("RefillLiveDialog/playButton"));
    // The refill costs 500. Two presses take it once, and not at once but between 0.6 and 0.75
    // seconds later.
    for (int i = 0; i < 2; ++i) Tap("RefillLiveDialog/refillButton");
    Run(0.6);
    EXPECT_EQ(Player().DiamondCount, 600);
    Run(0.15);
    EXPECT_EQ(Player().DiamondCount, 100);
    EXPECT_EQ(Player().LiveCount, 5);
    // Ten minutes are 600 seconds, of which a little may have run off when this is read.
    EXPECT_NEAR(EnergyCDManager::Instance().GetNoConsumeTime(), 600, 2);
    EXPECT_FALSE(Element("RefillLiveDialog/refillButton"));
    Tap("RefillLiveDialog/playButton");
    EXPECT_EQ(played, 1);
    Run(3);
    EXPECT_EQ(Player().DiamondCount, 100);
}

TEST_F(LivesAndLocksTest, TooFewDiamondsLeadToTheShop)
{
    Begin(2, 499);
    OpenLives(false);
    Tap("RefillLiveDialog/refillButton");
    Run(0.5);
    EXPECT_TRUE(IsOpen(Form::ShopDialog));
    EXPECT_TRUE(IsOpen(Form::RefillLiveDialog));
    EXPECT_EQ(Player().DiamondCount, 499);
}

TEST_F(LivesAndLocksTest, AnAdvertFillsLivesAndLeadsOnWhoWantsToPlay)
{
    for (bool wantsToPlay : {false, true}) {
        SCOPED_TRACE(wantsToPlay);
        // The second round goes on in the same game: the lives are emptied again, and the first
        // round has to close its dialog at the end, as it stays open for a player who didn't come
        // to play.
        if (!wantsToPlay) Begin(0, 0);
        ProxyManager::userProxy()->AddLive(-Player().LiveCount);
        device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 1);
        OpenLives(wantsToPlay);
        Tap("RefillLiveDialog/adButton");
        Run(4);
        EXPECT_EQ(Player().LiveCount, 5);
        EXPECT_EQ(IsOpen(Form::RefillLiveDialog), !wantsToPlay);
        EXPECT_EQ(played, wantsToPlay ? 1 : 0);
        if (!wantsToPlay) Tap("RefillLiveDialog/closeButton");
        Run(0.5);
    }
}

TEST_F(LivesAndLocksTest, AnAdvertIsPaidThoughTheDialogIsGone)
{
    Begin(0, 0);
    device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 1);
    OpenLives(true);
    Tap("RefillLiveDialog/adButton");
    // The dialog goes before the advert has ended. The lives come all the same, but nobody is led
    // into a level any more.
    UIExtension::CloseUIForm(Form::RefillLiveDialog);
    Run(4);
    EXPECT_EQ(Player().LiveCount, 5);
    EXPECT_EQ(played, 0);
}

// Members of a club can have more lives, and the membership may end while the advert runs.
TEST_F(LivesAndLocksTest, AnAdvertNeverTakesALife)
{
    Begin(2, 0);
    device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 1);
    OpenLives(false);
    Tap("RefillLiveDialog/adButton");
    // Brings the lives to 7 while the advert runs. Filling up to 5 afterwards must leave them
    // there.
    ProxyManager::userProxy()->AddLive(5);
    Run(4);
    EXPECT_EQ(Player().LiveCount, 7);
}

TEST_F(LivesAndLocksTest, TheCounterAboveTheDialogOpensNoSecondOne)
{
    Begin(2, 0);
    for (int i = 0; i < 2; ++i) {
        Tap("MainPageUI/LiveCurrentCell");
        Run(0.5);
        EXPECT_TRUE(IsOpen(Form::RefillLiveDialog));
    }
    // One press closes it; a second dialog below would still be open.
    Tap("RefillLiveDialog/closeButton");
    Run(0.5);
    EXPECT_FALSE(IsOpen(Form::RefillLiveDialog));
}

TEST_F(LivesAndLocksTest, WhoHasWaitedForALifeCanPlay)
{
    Begin(0, 0);
    OpenLives(true);
    EXPECT_FALSE(Element("RefillLiveDialog/playButton"));
    // No time passes before the press, so the button has to appear as soon as the life is there.
    ProxyManager::userProxy()->AddLive(1);
    Tap("RefillLiveDialog/playButton");
    EXPECT_EQ(played, 1);
}

TEST_F(LivesAndLocksTest, TheWayIntoALevelLetsNoWaitingDialogIn)
{
    Begin(0, 0);
    LevelEntrance::PlayLevel();
    Run(0.5);
    // The wheel has to wait, because the lives dialog is open. That dialog's closing on the way
    // into the level mustn't let it in, which is checked every half second for five seconds.
    UIExtension::OpenUIForm(Form::LuckySpinDialog);
    ProxyManager::userProxy()->AddLive(1);
    Tap("RefillLiveDialog/playButton");
    for (int i = 0; i < 10; ++i) {
        Run(0.5);
        EXPECT_FALSE(IsOpen(Form::LuckySpinDialog));
    }
    EXPECT_TRUE(GameEntry::Procedure()->Is<ProcedureCandyScene>());
}

TEST_F(LivesAndLocksTest, WhoLacksCoinsFindsTheWheelOnceItTurns)
{
    Begin(5, 0);
    for (int level : {11, 12}) {
        MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(level);
        UIExtension::OpenUIForm(Form::NotEnoughCoinDialog, NotEnoughCoinDlgData());
        Run(0.5);
        if (level == 11) {
            EXPECT_FALSE(Element("NotEnoughCoinDialog/objSpinBtn"));
            Tap("NotEnoughCoinDialog/closeButton");
            Run(0.5);
        }
    }
    Tap("NotEnoughCoinDialog/objSpinBtn");
    Run(0.5);
    EXPECT_FALSE(IsOpen(Form::NotEnoughCoinDialog));
    EXPECT_TRUE(IsOpen(Form::LuckySpinDialog));
}

TEST_F(LivesAndLocksTest, ALockedLookIsPaidForAtTheTap)
{
    constexpr int32_t skin = 7;
    // One diamond short of the price of 30 set below.
    Begin(5, 29);
    ProxyManager::LockTaskDiamondProxy()->Model().prices = {{skin, 30}};
    std::string unlocked;
    IAPTaskUnlockDlgData data;
    data.SkinId = skin;
    data.CloseAction = Bind(this, [&unlocked](bool forDiamonds) { unlocked += forDiamonds ? "diamonds" : "advert"; });
    UIExtension::OpenUIForm(Form::IAPTaskUnlockDialogExp3, data);
    Run(0.5);
    auto dialog = UIExtension::Get<IAPTaskUnlockDialog>(Form::IAPTaskUnlockDialogExp3);
    dialog->ClickDiamondBtn();
    Run(0.5);
    EXPECT_TRUE(IsOpen(Form::ShopDialog));
    EXPECT_EQ(Player().DiamondCount, 29);
    UIExtension::CloseUIForm(Form::ShopDialog);

    Player().DiamondCount = 30;
    // The advert ends after she has paid with diamonds.
    device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 2);
    dialog->ClickAdBtn();
    // The advert is still running. The first press pays 30 at once and notes them as a debt until
    // the look is unlocked; the second pays nothing.
    for (int i = 0; i < 2; ++i) dialog->ClickDiamondBtn();
    EXPECT_EQ(Player().DiamondCount, 0);
    EXPECT_EQ(ProxyManager::owedProxy()->Model().debts.size(), 1u) << "they come back if the game ends now";
    // Closing has no effect while the unlocking is under way.
    dialog->ClickClose();
    EXPECT_TRUE(IsOpen(Form::IAPTaskUnlockDialogExp3));
    Run(3);
    // The advert has ended by now too, yet the callback ran only once, for the diamonds.
    EXPECT_EQ(unlocked, "diamonds");
    EXPECT_FALSE(IsOpen(Form::IAPTaskUnlockDialogExp3));
    EXPECT_TRUE(ProxyManager::owedProxy()->Model().debts.empty());
    EXPECT_EQ(Player().DiamondCount, 0);
}

TEST_F(LivesAndLocksTest, ANewMemberTapsTwiceAndGetsWhatComesWithTheClub)
{
    Begin(5, 0);
    // A copy, so changing the diamonds leaves the manager's own data alone.
    VipLevelData silver = *GlobalVipDataManager::Instance().GetVipLevelData(VipLevel::Sliver);
    for (int32_t diamonds : {0, 40}) {
        SCOPED_TRACE(diamonds);
        silver.purchaseDiamond = diamonds;
        UIExtension::OpenUIForm(Form::VipSubscribeSuccessDialog, silver);
        Run(0.5);
        // The first press moves on to the rewards and pays nothing; the second collects them. The
        // form is still open right after it and closes within three seconds.
        Tap("VipSubscribeSuccessDialog/vipView");
        Run(0.6);
        EXPECT_EQ(Player().DiamondCount, 0);
        Tap("VipSubscribeSuccessDialog/vipRewardView");
        EXPECT_TRUE(IsOpen(Form::VipSubscribeSuccessDialog));
        Run(3);
        EXPECT_FALSE(IsOpen(Form::VipSubscribeSuccessDialog));
        EXPECT_EQ(Player().DiamondCount, diamonds);
    }
}

} // namespace
} // namespace NerioGame
