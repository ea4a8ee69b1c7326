/*
 * Decides at the end of a level whether an advert may come, and steers the notice before the first
 * one and the offer after several. The rules and the times of past events live in the saved
 * InterAdModel; a notice that was put off is held here in memory. CheckInterAdConfig has an advert
 * loaded ahead and CheckShowInterAd shows it or leads to the notice. OnInterAdClosed then starts
 * the next pause and moves the count that CheckShowAdSaleDialog reads.
 */
#include "game/shop/ads/interstitial_ad_controller.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/framework/command_log.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/time_util.h"
#include "game/services/analytics/user_lt_manager.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/ads/first_inter_ad_guide_dialog.h"
#include "game/shop/ads/inter_ad_proxy.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

namespace {

const InterAdModel& Remembered()
{
    return ProxyManager::InterAdProxy()->Model();
}

std::string_view Verdict(bool isPassed)
{
    return isPassed ? "通过检验" : "未通过检验";
}

// Whether the last event of a kind, at `since`, is at most `pause` seconds ago. `words` name it in the log.
bool CoolsDown(std::string_view words, DateTime since, int pause)
{
    constexpr std::string_view format = "yyyy/MM/dd HH:mm:ss";
    DateTime now = WallClock::Utc();
    double passed = (now - since).TotalSeconds();
    // With a pause of 120, exactly 120 s still cools down and 120.5 s is over. An event that seems
    // to lie 300 s ahead gives -300 and is over as well, while -60 still cools down.
    bool isOver = std::abs(passed) > pause; // also where the clock was set back
    CommandLog::Append(Format("当前时间：{0}，{1}：{2}，时间间隔：{3}s，cd：{4}，{5}", now.Write(format), words,
                              since.Write(format), passed, pause, Verdict(isOver)));
    return !isOver;
}

} // namespace

// --- May there be one?

bool InterstitialAdController::IsAdsEnabled() const
{
    int ads = Remembered().adData.ads;
    CommandLog::Append(Format("ads为{0}，{1}", ads, Verdict(ads > 0)));
    return ads > 0;
}

bool InterstitialAdController::InAppStartCoolDown() const
{
    return CoolsDown("启动时间", BusinessManager::Instance().StartTime(), Remembered().adData.appStartCD);
}

bool InterstitialAdController::InInterAdCoolDown() const
{
    return CoolsDown("上次插屏展示时间", Remembered().lastInterAdTime, Remembered().adData.cd);
}

bool InterstitialAdController::InRewardAdCoolDown() const
{
    return CoolsDown("上次激励展示时间", Remembered().lastRewardAdTime, Remembered().adData.afterRewardAdCD);
}

bool InterstitialAdController::InIapCoolDown() const
{
    return CoolsDown("上次内购时间", Remembered().lastIapTime, Remembered().adData.iapCD);
}

bool InterstitialAdController::CanShowInterAd() const
{
    CommandLog::Append("检查插屏广告展示条件");
    return IsAdsEnabled() && !ShopManager::Instance().HasPurchasedNoAds() && !InAppStartCoolDown() &&
           !InInterAdCoolDown() && !InRewardAdCoolDown() && !InIapCoolDown() &&
           !GlobalVipDataManager::Instance().NoAdEnable();
}

bool InterstitialAdController::CanRequestInterAd() const
{
    CommandLog::Append("检查插屏广告请求条件");
    // No pause is checked here, so an advert can load while one still runs and be ready when it
    // ends.
    return IsAdsEnabled() && !ShopManager::Instance().HasPurchasedNoAds() &&
           !GlobalVipDataManager::Instance().NoAdEnable();
}

// --- The way out of a level

void InterstitialAdController::CheckShowInterAd(int level, int chapter, std::string_view scene)
{
    const InterAdStrategy& from = Remembered().strategy;
    // All three bounds have to be met and each is inclusive: with the defaults of 50, -1 and -1,
    // level 49 returns here and level 50 goes on.
    if (level < from.level || chapter < from.chapter || UserLTManager::LT() < from.active_day) return;
    if (!CanShowInterAd()) return;

    auto& adverts = BusinessManager::Instance();
    // The notice is only for a first advert that is ready. Without one, ShowInterstitialAD just
    // asks for a load, and the notice is kept for another time.
    if (Remembered().hasShownInterAdGuide || !adverts.HasCacheAds(scene)) {
        adverts.ShowInterstitialAD(scene);
    } else if (scene == "tu_inter_giveup_i" || scene == "tu_inter_victory_return_i") {
        // Here the notice is put off: ShowInterAdGuide, called later without a scene, picks up the
        // one stored here.
        pendingInterAdGuide = true;
        pendingInterAdScene = scene;
    } else {
        ShowInterAdGuide(scene);
    }
}

void InterstitialAdController::CheckInterAdConfig(int level, int chapter)
{
    const InterAdStrategy& from = Remembered().strategy;
    CommandLog::Append(
        Format("触发inter-ad/config请求时机，当前关卡：{0}，所需关卡：{1}，当前章节：{2}, 所需章节：{3}, "
               "当前激活天数：{4}, 所需激活天数：{5}",
               level, from.level - 1, chapter, from.chapter, UserLTManager::LT(), from.active_day));
    // Loading begins one level before the showing: with from.level at 50, at level 49.
    if (level < from.level - 1 || chapter < from.chapter) return;
    Log::Info("CheckInterAdConfig 4");
    if (CanRequestInterAd()) BusinessManager::Instance().LoadInterstitialAD("tu_preload_i");
}

// --- Before the first one, and after several

void InterstitialAdController::ShowInterAdGuide(std::string_view scene)
{
    pendingInterAdGuide = false;
    if (ShopManager::Instance().HasPurchasedNoAds()) return; // bought while it waited
    // The name is copied, as the callback runs when the dialog closes and the view may no longer
    // point at anything by then.
    std::string unit(scene.empty() ? pendingInterAdScene : scene);
    auto& adverts = BusinessManager::Instance();
    FirstInterAdGuideDialog::Data data{
        Bind(&adverts, [unit] { BusinessManager::Instance().ShowInterstitialAD(unit); })};
    UIExtension::OpenUIForm(UIFormType::FirstInterAdGuideDialog, data);
    ProxyManager::InterAdProxy()->SetInterAdGuideShown(true);
}

// The first one of a day brings the offer at once.
int InterstitialAdController::TimesSinceOffer() const
{
    const InterAdModel& model = Remembered();
    bool isNewDay = TimeUtil::IsNewDay(TimeUtil::UnixToLocalDateTime(model.lastInterAdTime.UnixSeconds()));
    // With an interval of 5 this gives 4 on a new day, so the advert closed next is stored as the
    // fifth and CheckShowAdSaleDialog makes its offer.
    return isNewDay ? model.adData.intervalCountShowADSale - 1 : model.interAdTimes;
}

void InterstitialAdController::OnInterAdClosed()
{
    auto proxy = ProxyManager::InterAdProxy();
    // Has to be read before SetLastInterAdTime, which makes the last advert one of today and would
    // hide that a new day began.
    int times = TimesSinceOffer();
    proxy->SetLastInterAdTime(WallClock::Utc());
    proxy->SetInterAdTimes(times + 1);
    proxy->ResetFailCount();
}

void InterstitialAdController::CheckShowAdSaleDialog()
{
    int times = TimesSinceOffer();
    Log::Info("time: {0}", times);
    if (times < Remembered().adData.intervalCountShowADSale || ShopManager::Instance().HasPurchasedNoAds()) return;
    UIExtension::OpenUIForm(UIFormType::RemoveADSOfferDialog);
    ProxyManager::InterAdProxy()->SetInterAdTimes(0);
}

} // namespace NerioGame
