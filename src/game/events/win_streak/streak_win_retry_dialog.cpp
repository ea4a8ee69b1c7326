/*
 * Offers a lost streak for diamonds and goes on playing once it is paid. Opening checks that the
 * offer still stands and shows the price and the box count; the start button sends the price on
 * its way, and its arrival calls GoOn. InMatchScene splits the ways out: within a level the
 * callbacks resume or leave it, elsewhere a purchase starts a level, by way of the life dialog if
 * need be.
 */
#include "game/events/win_streak/streak_win_retry_dialog.h"

#include "game/events/win_streak/streak_win_manager.h"
#include "game/levels/level_entrance.h"
#include "game/player/energy_cd_manager.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_dialog.h"
#include "game/ui/trails/pay_with_flight.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(StreakWinRetryDialog);

void StreakWinRetryDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(StreakWinRetryOpenData());
    if (!StreakWinManager::Instance().IsWorthBuyingBack()) { // it waited too long
        if (data.InMatchScene) data.RetryCallBack();         // the level is waiting for an answer
        return UIExtension::CloseUIForm(*this);
    }
    *HasShownRetry = true;
    TextDiamond->SetText(std::to_string(data.DiamondCost));
    TextBox->SetText(std::to_string(data.NextBoxCount));
}

void StreakWinRetryDialog::OnStartClick()
{
    if (!StreakWinManager::Instance().IsWorthBuyingBack()) return OnCloseClick(); // its days ended meanwhile
    Price price{data.DiamondCost};
    // Too few diamonds open the shop and leave this dialog standing, so start can be pressed again
    // after a purchase there.
    if (!price.IsCovered()) {
        constexpr int fromLostStreak = 120;
        UIExtension::OpenUIForm(
            UIFormType::ShopDialog,
            ShopDialog::Data{.SourceType = fromLostStreak, .PurchaseSuccessDialogEnterMutexQueue = false});
        return;
    }
    auto opening = Form().get(); // no sale if the dialog has closed when the price arrives
    PayOnTheWay(price, diamondIcon, priceIcon, Bind(opening, [this] { GoOn(); }));
}

void StreakWinRetryDialog::GoOn()
{
    // The manager comes first, so that the level goes on or starts with the purchase already
    // booked.
    StreakWinManager::Instance().DORety();
    if (data.InMatchScene)
        data.RetryCallBack();
    else
        JumpTosThreeMatch();
    UIExtension::CloseUIForm(*this);
}

void StreakWinRetryDialog::JumpTosThreeMatch()
{
    if (EnergyCDManager::Instance().HasLives())
        LevelEntrance::PlayLevel();
    else
        LevelEntrance::OpenGetLifeDialog(0, false, &LevelEntrance::PlayLevel);
}

void StreakWinRetryDialog::OnCloseClick()
{
    UIExtension::CloseUIForm(*this);
    // Runs after every refusal, in a level or not; what follows concerns just a level that is
    // still there.
    data.CheckDone();
    if (!data.InMatchScene) return;
    data.LeaveLevel();
    BusinessManager::Instance().HideBanner();
}

} // namespace NerioGame
