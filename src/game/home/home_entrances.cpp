/*
 * Decides which event and offer buttons stand on the home page and fills in their numbers, times
 * and tips, asking the managers afresh at each refresh. PageOpened draws nearly everything and
 * subscribes to two countdowns, PageClosed takes those subscriptions back, and PanelsShown redraws
 * what may have changed meanwhile. The theme's time runs on a timer of its own instead. The click
 * handlers mostly open a dialog, and some also tell a manager or close a guide.
 */
#include "game/home/home_entrances.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/data/rows/dr_shop.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/events/gather_item/gather_item_activity_mgr.h"
#include "game/events/lucky_spin/lucky_spin_manager.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/special_gift/special_gift_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/discount_store_dialog.h"
#include "game/shop/store/shop_dialog.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/story/gift/story_gift_manager.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(HomeEntrances);

namespace {

int CurrentLevel()
{
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel();
}

const UserModel& Player()
{
    return ProxyManager::userProxy()->Model();
}

} // namespace

// --- With the page

void HomeEntrances::PageOpened()
{
    SpecialGiftManager::Instance().HasAutoShowDialog = false;
    GatherItemActivityMgr::Instance().CheckActivityStart();
    RefreshSales();
    RefreshEvents();
    bool isUnlocked = WardrobeExperimentManager::Instance().IsWardrobeUnlocked();
    // Lock and dot exclude each other: exactly one of them is switched on.
    wardrobeLock->SetActive(!isUnlocked);
    wardrobeDot->SetActive(isUnlocked);
    RefreshSilverCoins();
    RefreshCrystals();
    moneyBoxCell->UpdateUI(true);

    auto& gift = NewPlayerGiftManager::Instance();
    // Draws the present time at once, so the entrance is right before the first countdown call
    // arrives.
    OnNewPlayerGiftCountDown(gift.CurrentCd());
    gift.OnCountDown.Add(Bind(this, &HomeEntrances::OnNewPlayerGiftCountDown));
    StreakWinManager::Instance().OnCountDown.Add(Bind(this, &HomeEntrances::OnWinStreakCountDown));
}

void HomeEntrances::PageClosed()
{
    // Both handlers must be taken off here, built from the same object and method as in
    // PageOpened. Otherwise the managers would go on calling them, and reopening the page would
    // add them a second time.
    NewPlayerGiftManager::Instance().OnCountDown.Remove(Bind(this, &HomeEntrances::OnNewPlayerGiftCountDown));
    StreakWinManager::Instance().OnCountDown.Remove(Bind(this, &HomeEntrances::OnWinStreakCountDown));
}

void HomeEntrances::PanelsShown()
{
    RefreshVip();
    // Comes after RefreshVip, which settles which of the two tips is active; the animation later
    // grows only that one.
    SwellVipTips();
    RefreshWinStreak();
    RefreshCoinRush();
    RefreshEndlessTreasure();
}

// --- Offers

void HomeEntrances::RefreshSales()
{
    constexpr int fromLevel = 19;
    auto& shop = ShopManager::Instance();
    auto& themes = VibeThemeManager::Instance();
    auto products = shop.GetAvailableLimitedProducts();
    bool showsTheme = themes.ShowIconId() != -1;
    // A theme pack takes the place of the ordinary sale, so the two cells never show together.
    // Without a theme, level 18 shows no sale and level 19 shows one if there are products.
    bool showsSales = !products.empty() && CurrentLevel() >= fromLevel && !showsTheme;
    SalesCell->SetActive(showsSales);
    if (showsSales) {
        // Only the first product shapes the button, and reading it relies on showsSales having
        // ruled out an empty list.
        const DRShop& first = *products.front();
        bool sellsCoins = first.PurchaseId.find("coin") != std::string::npos;
        salesIcon->SetSprite(salesSprites.at(sellsCoins ? 0 : 1));
        // An empty discount text hides its container too, so no blank badge is left.
        OffTextContainer->SetActive(!first.DiscountStringEntrance.empty());
        OffText->SetText(first.DiscountStringEntrance);
    }
    vibeCell->SetActive(showsTheme);
    if (!showsTheme) return;
    // The position must be a valid index here, as at() throws for one outside the list.
    vibeIcon->SetSprite(vibeSprites.at(static_cast<size_t>(themes.GetPos())));
    if (auto product = shop.GetThemeIconProduct()) vibeOffText->SetText(product->DiscountStringEntrance);
    ShowThemeTime();
    // RefreshSales runs repeatedly, and without this check each run would replace the handle of a
    // timer that is still ticking.
    if (!VibeTimer.IsRunning())
        VibeTimer = StartTimer(this, 1, Bind(this, &HomeEntrances::ShowThemeTime), {.loops = true, .realTime = true});
}

void HomeEntrances::ShowThemeTime()
{
    vibeLeftTimeTxt->SetText(VibeThemeManager::Instance().leftTime());
}

void HomeEntrances::OnNewPlayerGiftCountDown(float left)
{
    int seconds = static_cast<int>(left);
    // Tests the float and not the whole seconds: with 0.5 s left, seconds is 0 but the entrance
    // still shows.
    newPlayerGiftEntrance->SetActive(left > 0);
    // Exactly one day is still written in hours; days appear only above that.
    if (left > 0) newPlayerGiftCDText->SetText(seconds > aDay ? DaysAndHours(seconds) : HoursToSeconds(seconds));
}

// --- Events

void HomeEntrances::RefreshEvents()
{
    BtnLuckySpin->SetActive(LuckySpinManager::Instance().IsSpinEnable());
    BtnCorvelleSeason->SetActive(CorvelleSeasonManager::Instance().ShowEntrance());
    BtnStoryGift->SetActive(StoryGiftManager::Instance().HasEntry());
    RemoveAdsBtn->SetActive(BusinessManager::Instance().ShouldShowBanner()); // shown while there are adverts to remove
}

void HomeEntrances::RefreshWinStreak()
{
    auto& streak = StreakWinManager::Instance();
    if (streak.Enable()) {
        // This may hide the button when the time is up, but the last line of the method sets it
        // again, so ShowEntrance has the final word.
        OnWinStreakCountDown(streak.GetLeftTime());
        txtWinStreakCount->SetText(std::to_string(streak.GetCurWinCount()));
    } else {
        txtWinSteakCountDown->SetText(GameEntry::Localization()->Get("30616"));
    }
    btnWinStreak->SetActive(streak.ShowEntrance());
}

void HomeEntrances::OnWinStreakCountDown(float left)
{
    constexpr float noData = -999;
    int seconds = static_cast<int>(left);
    // Has to come before the next test, since -999 is also below 0 and would hide the button. A
    // float holds this whole number exactly, so comparing with == works.
    if (left == noData) return;
    if (left <= 0) return HideWinStreak();
    txtWinSteakCountDown->SetText(TimeLeft(seconds));
}

void HomeEntrances::HideWinStreak()
{
    btnWinStreak->SetActive(false);
}

// --- The VIP club

void HomeEntrances::RefreshSilverCoins()
{
    txtSliverCount->SetText(Format("{0}/<color=#000000>100</color>", Player().SliverCoinCount));
    // The coin count can decide whether the club's silver tip or its count tip shows, so the
    // club's button is redrawn too.
    RefreshVip();
}

void HomeEntrances::RefreshCrystals()
{
    txtCrystalCount->SetText(std::to_string(Player().CrystalCount));
    RefreshVip();
}

void HomeEntrances::RefreshVip()
{
    auto& vip = GlobalVipDataManager::Instance();
    bool isOpen = vip.Enable() || vip.IsMember(VipLevel::CrownVIP); // members may enter early
    benefitBtn->SetActive(isOpen);
    // Dot and tips keep their last state while the button itself is hidden.
    if (!isOpen) return;
    vipRedDot->SetActive(vip.HasVipRedDot());
    // The two tips are opposites: one invites to activate, the other shows the count, and one of
    // them is always switched on.
    vipSliverActiveTips->SetActive(vip.CanActiviteSliver());
    vipSliverCountTips->SetActive(!vip.CanActiviteSliver());
}

void HomeEntrances::SwellVipTips()
{
    constexpr float later = 1;
    for (auto& tip : {vipSliverCountTips, vipSliverActiveTips}) {
        // The breathing loop has no end, so it must be killed before the scale is set, or it would
        // pull the tip away from 0 again.
        KillTweens(*tip);
        tip->SetLocalScale(0);
    }
    // A second call within the second restarts the wait, so the tips are not animated twice.
    vipTipTimer.Cancel();
    vipTipTimer = StartTimer(this, later, Bind(this, &HomeEntrances::_ShowVipBubbleTipAnim));
}

void HomeEntrances::_ShowVipBubbleTipAnim()
{
    constexpr float grows = 0.2f, breathes = 0.6f, small = 0.93f;
    for (auto& tip : {vipSliverActiveTips, vipSliverCountTips}) {
        // The inactive tip stays at scale 0.
        if (!tip->IsActive()) continue;
        // The callback runs after this loop and its temporary list are gone, so it needs a
        // reference of its own.
        Ref<Object> bubble = tip;
        ScaleTo(*bubble, 1, grows).OnComplete(Bind(this, [bubble] {
            // Swings between 1 and 0.93 without end, 0.6 s each way. The check covers a tip that
            // has gone while it was growing.
            if (bubble) ScaleTo(*bubble, small, breathes).Loops(-1, LoopKind::Yoyo);
        }));
    }
}

// --- Buttons

void HomeEntrances::ShowNewPlayerGiftPopup()
{
    NewPlayerGiftManager::Instance().ShowPopup(1);
}

void HomeEntrances::ClickSales()
{
    UIExtension::OpenUIForm(UIFormType::DiscountStoreDialog, DiscountStoreDialog::Data{1, 0});
}

void HomeEntrances::ShowVibeThemeDialog()
{
    constexpr int fromHome = 5;
    auto& themes = VibeThemeManager::Instance();
    // The position passed on is the same one that chose the icon on the button.
    UIExtension::OpenUIForm(UIFormType::VibeThemePackDialog,
                            VibeThemePackOpenData{themes.GetId(), fromHome, themes.GetPos(), {}});
}

void HomeEntrances::ClickRemoveAds()
{
    UIExtension::OpenUIForm(UIFormType::RemoveADSOfferDialog);
}

void HomeEntrances::ClickVipBtn()
{
    GlobalVipDataManager::Instance().EnterVipPage();
    UIExtension::OpenUIForm(UIFormType::GlobalVIPClubDialog);
    // Entering the page may settle what the dot was pointing at, so the button is redrawn at once
    // and not at the next refresh.
    RefreshVip();
}

void HomeEntrances::ClickWinStreak()
{
    // Before the event is on, a tap gives only the preview and leaves the guide open.
    if (!StreakWinManager::Instance().Enable()) {
        UIExtension::OpenUIForm(UIFormType::StreakWinPreview);
        return;
    }
    UIExtension::OpenUIForm(UIFormType::StreakWinDialog);
    NewPlayerGuideUI::CloseGuide(UserModel::WinStreakStartGuide, UserModel::Dimen3, UserModel::Dimen4, false);
}

} // namespace NerioGame
