/*
 * Asks the server for a story gift, runs the offer's countdown, and remembers figures of the
 * previous offer for analytics. CheckOpenStoryGift tests chapter, coins and story progress before
 * ReqNewStoryGift posts. A reply without a fault goes to TakeOffer, which saves the old price and
 * level in Preferences and then lets SyncServerData replace the model, store the order and start
 * the countdown. Update ends the countdown and notifies the home screen. In a new run, Init
 * resumes the countdown and registers the pack again.
 */
#include "game/story/gift/story_gift_manager.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/time_util.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/net/net_manager.h"
#include "game/services/net/vip_server_time_manager.h"
#include "game/story/gift/custom_gift_data.h"
#include "game/story/gift/story_gift_orders.h"
#include "game/story/gift/story_gift_proxy.h"
#include "game/ui/home_page.h"
#include "game/ui/ui_testing.h"

namespace NerioGame {

namespace {

constexpr std::string_view timestampKey = "kStoryGiftTimestamp", recommendKey = "kStoryGiftRecommend",
                           lastPriceKey = "kStoryGiftLastPrice", lastLevelKey = "kStoryGiftLastLevel";

struct ReqStoryGift : NetRequest
{
    // The defaults are read when the request is built, before its reply is taken, so they tell of
    // the answer before this one.
    FIELDS(ReqStoryGift, NetRequest, last_gift_show_ts, last_gift_show)

    int64_t last_gift_show_ts = StoryGiftManager::LastRemmondTimeStamp();
    bool last_gift_show = StoryGiftManager::LastRemmondSuccess();
};

int32_t Cents(double dollars)
{
    // Rounded, not cut off: 19.99 * 100 is slightly below 1999 as a double, and a plain cast would
    // give 1998.
    return static_cast<int32_t>(std::nearbyint(dollars * 100));
}

int64_t ServerSeconds()
{
    int64_t seconds = VipServerTimeManager::Instance().GetServerTimeStamp();
    return seconds < 0 ? TimeUtil::GetUnixNow(true) : seconds;
}

void TellHome()
{
    EventManager::Instance().NotifyEvent(Constant::Event::UIMainButtonRefresh);
}

void OfferIsThere()
{
    StoryGiftManager::RecordAction("show");
    TellHome();
}

} // namespace

Ref<StoryGiftProxy> StoryGiftManager::Proxy()
{
    return ProxyManager::StoryGift();
}

void StoryGiftManager::Init()
{
    if (std::exchange(hasInit, true)) return;
    activityCDHelper.GoOn();
    auto& model = Proxy()->Model();
    model.countdown = static_cast<int32_t>(CurrentCD());
    // The phone's store must be told of it in every run.
    if (Proxy()->HasStoryGift()) StoryGiftOrders::Offer(*model.gift);
}

void StoryGiftManager::Update()
{
    // Without this check, each frame after the end would notify the home screen again.
    if (!activityCDHelper.IsThere()) return;
    activityCDHelper.Tick();
    if (CurrentCD() > 0) return;
    activityCDHelper.End();
    TellHome();
}

bool StoryGiftManager::HasEntry() const
{
    return activityCDHelper.IsThere() && Proxy()->HasStoryGift();
}

// --- Asking for an offer

void StoryGiftManager::CheckOpenStoryGift()
{
    auto& chapter = DressUpManager::Instance().LastConfigModel;
    auto& model = Proxy()->Model();
    if (!chapter || !chapter->hasChapterFinishScene || !model.enable) return;
    if (ProxyManager::userProxy()->Model().CoinCount >= model.coin_num || !IsStoryFarEnough()) return;
    ReqNewStoryGift();
}

bool StoryGiftManager::IsStoryFarEnough()
{
    auto part = StoryLineManager::Instance().CurrentStoryPart;
    auto& from = Proxy()->Model();
    if (!part || part->LineID < from.line_id) return false;
    return part->LineID > from.line_id || part->LineSequence >= from.line_sequence;
}

void StoryGiftManager::ReqNewStoryGift()
{
    constexpr int retries = 2;
    constexpr float secondsBetween = 2;
    auto take = [this](const NetResponse<StoryGiftConfigModel>& reply) {
        if (!reply.IsSuccessWithData()) return;
        auto& gift = reply.data->gift;
        // An empty purchase_id means no pack, which is a valid answer and skips the check. A
        // faulty pack drops the whole reply, so the offer before it stays as it was.
        std::string fault = gift && !gift->purchase_id.empty() ? StoryGiftOrders::Fault(*gift) : "";
        if (fault.empty())
            TakeOffer(*reply.data);
        else
            Log::Error("a story gift is refused: {0}", fault);
    };
    NetManager::Post<StoryGiftConfigModel>("/a/gb/open/story-gift/get", ReqStoryGift(), retries, secondsBetween)
        .Then(Bind(this, take));
}

void StoryGiftManager::TakeOffer(StoryGiftConfigModel offer)
{
    auto& before = Proxy()->Model();
    // The new config replaces the model's below, so the conditions for asking are carried over
    // from the old one.
    offer.coin_num = before.coin_num;
    offer.line_id = before.line_id;
    offer.line_sequence = before.line_sequence;
    bool isRecommended = offer.need_recommend;
    Preferences::SetBool(recommendKey, isRecommended);
    Preferences::SetLong(timestampKey, ServerSeconds());
    if (offer.gift) {
        // The reference before points into the live model, so price and level must be saved before
        // SyncServerData overwrites them. Without an earlier gift the price is 0, and a new pack
        // then counts as "up".
        Preferences::SetInt(lastPriceKey, before.gift ? Cents(before.gift->real_price) : 0);
        Preferences::SetInt(lastLevelKey, before.level);
        SyncServerData(std::move(offer));
    }
    // The offer may have been moved from by now, hence the copy in isRecommended. If the dialog
    // opens by itself, the notice waits for its close callback.
    if (!isRecommended || !Proxy()->HasStoryGift() || UITesting::IsOn()) return OfferIsThere();
    CustomGiftData data;
    data.OnCloseCallBack = [] { OfferIsThere(); };
    HomePage::OpenWhenFree(UIFormType::CustomGiftDialog, data); // by now the next story may have begun
}

// --- The offer

void StoryGiftManager::SyncServerData(StoryGiftConfigModel config)
{
    // Random items are drawn now, so that the player gets what the dialog shows.
    if (config.gift) {
        for (auto& prize : config.gift->prizes) prize = {prize.RealId(), prize.num};
    }
    Proxy()->UpdateConfig(config);
    if (Proxy()->HasStoryGift()) StoryGiftOrders::Offer(*config.gift);
    // An offer that is switched off, out of time or without a pack ends through Update, which also
    // tells the home screen.
    if (config.enable && config.countdown > 0 && config.gift)
        activityCDHelper.Begin(config.countdown);
    else if (activityCDHelper.IsThere())
        activityCDHelper.Begin(0); // the next frame ends it
}

// --- For analytics

int64_t StoryGiftManager::LastRemmondTimeStamp()
{
    return Preferences::GetLong(timestampKey);
}

bool StoryGiftManager::LastRemmondSuccess()
{
    return Preferences::GetBool(recommendKey);
}

int32_t StoryGiftManager::LastRemmondPrice()
{
    return Preferences::GetInt(lastPriceKey);
}

int32_t StoryGiftManager::LastRemmondLevel()
{
    return Preferences::GetInt(lastLevelKey);
}

std::string StoryGiftManager::RecordUpDown()
{
    auto& gift = Proxy()->Model().gift;
    if (!gift) return "";
    // Whole cents compare exactly: 499 before and 999 now give "up".
    int32_t now = Cents(gift->real_price), before = LastRemmondPrice();
    return now == before ? "normal" : now > before ? "up" : "down";
}

void StoryGiftManager::RecordAction(std::string_view action)
{
    auto& offer = Proxy()->Model();
    AnalyticsRecorder::RecordStoryGiftAction(action, offer.level, offer.live_num, RecordUpDown(), LastRemmondLevel());
}

} // namespace NerioGame
