#include "engine/core/clock.h"
#include "engine/core/whole_part.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_shop.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/season_open_data.h"
#include "game/framework/corrected_time.h"
#include "game/framework/countdown_text.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/time_util.h"
#include "game/scenes/way.h"
#include "game/shop/rewards/claim.h"
#include "game/shop/store/purchase_effect.h"
#include "game/shop/store/shop_manager.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"

// How one season follows the other, and what the pass changes
namespace NerioGame {

using Event = Constant::Event;
using Form = UIFormType;

constexpr std::string_view cycleKey = "Pass_CurrentCycleCount";

// --- What the store asks for when the pass is bought

static const PurchaseGoods passGoods(ShopType::SeasonPass, [](const DRShop&) {
    return CorvelleSeasonManager::Instance().GetVipRewardsWhichCouldClaim();
});
static const PurchaseEffect passEffect(ShopType::SeasonPass, [](const DRShop&) {
    CorvelleSeasonManager::Instance().OnPurchasePassSuccess();
    EventManager::Instance().NotifyEvent(Event::FantasyPassInfoUpdate);
    EventManager::Instance().NotifyEvent(Event::FantasyPassPurchasedStatusChanged);
});

// --- Time. It is that of the clock on the wall: seasons end at midnight.

static int64_t LocalNow()
{
    return WallClock::Local().UnixSeconds();
}

// A season ends a second before midnight. It is found from midnight, because in some places clocks go back then and
// that last second comes twice.
double CorvelleSeasonManager::GetRemainTime() const
{
    int64_t midnight = TimeUtil::LocalDateTimeToUnix(DateTime::FromUnixSeconds(stateData.end_time + 1));
    return static_cast<double>(std::max<int64_t>(midnight - 1 - TimeUtil::GetUnixNow(true), 0));
}

std::string CorvelleSeasonManager::CurrentCDFormat() const
{
    return AboutTimeLeft(WholePart<int>(CurrentCD()));
}

int32_t CorvelleSeasonManager::CurrentCycleCount()
{
    return Preferences::GetInt(cycleKey, 1);
}

void CorvelleSeasonManager::SetCurrentCycleCount(int32_t count)
{
    Preferences::SetInt(cycleKey, count);
}

bool CorvelleSeasonManager::IsLastVersionEnd() const
{
    return stateData.end_time > 0 && CurrentCD() <= 0;
}

// --- A new record

static int64_t FirstEnd()
{
    constexpr int64_t lastSecond = aDay - 1;
    return WallClock::Local().Date().UnixSeconds() + (CorvelleSeasonManager::PERIOD_DAY - 1) * aDay + lastSecond;
}

// Players who were away for several seasons come back into the one that runs now.
static int64_t NextEnd(int64_t end)
{
    constexpr int64_t period = CorvelleSeasonManager::PERIOD_DAY * aDay;
    return end + period * (std::max<int64_t>(LocalNow() - end, 0) / period + 1);
}

void CorvelleSeasonManager::CorrectEnd()
{
    CorrectTime(stateData.end_time, stateData.end_time_set_aside, FirstEnd());
}

void CorvelleSeasonManager::ResetPassStateData()
{
    int64_t end = stateData.end_time;
    stateData = PassStateData();
    stateData.end_time = end > 0 ? NextEnd(end) : FirstEnd();
    store.Save();
}

void CorvelleSeasonManager::BeginNextCycle()
{
    ResetPassStateData();
    ResetPassReward();
    activityCDHelper.SetRemaining(GetRemainTime());
    SetCurrentCycleCount(CurrentCycleCount() + 1);
}

// --- At home: the end, what was forgotten, the next start. A panel that doesn't come leads on, too.

static void OpenPanel(bool isOpen, const Action<int>& closeAction)
{
    Way way; // it waits until nothing else is open
    if (!UIExtension::OpenUIForm(Form::CorvelleSeasonOpenOverDialog, SeasonOpenOverData{isOpen, closeAction}))
        closeAction(SeasonOpenOverData::closed);
}

// At home the season's end is shown at once, otherwise when the player next comes home.
void CorvelleSeasonManager::OnCountdownEnded()
{
    EventManager::Instance().NotifyEvent(Event::FantasyPassInfoUpdate);
}

// The countdown itself only tells of an end that comes while the game runs.
void CorvelleSeasonManager::ApplicationPaused(bool paused)
{
    activityCDHelper.OnPause(paused);
    if (paused) return;
    CorrectEnd();
    activityCDHelper.SetRemaining(GetRemainTime()); // also where the clock was put forward and back
    if (IsLastVersionEnd()) OnCountdownEnded();
}

void CorvelleSeasonManager::CheckActivityEndAndStart()
{
    if (isCheckingVersion) return;
    bool isSeen = MeetActivityStartCondition();
    if (IsLastVersionEnd() && !isSeen) return BeginNextCycle();
    if (!isSeen || UITesting::IsOn()) return;
    if (IsLastVersionEnd()) {
        isCheckingVersion = true;
        // Nobody takes gifts of the old ladder in the new season.
        for (auto form : {Form::PassFreeBonusRewardDialog, Form::CorvelleSeasonUI}) UIExtension::CloseUIForm(form);
        bool tookPart = stateData.crown_num > 0 || stateData.has_buy_pass; // others aren't told of its end
        tookPart ? OpenPanel(false, Bind(this, [this](int) { PayForgotten(); })) : PayForgotten();
    } else if (!stateData.has_show_start_popup) {
        ShowStart();
    }
}

void CorvelleSeasonManager::PayForgotten()
{
    auto rewards = GetUnclaimedRewards();
    BeginNextCycle();
    if (rewards.empty()) return ShowStart();
    auto texts = GameEntry::Localization();
    Claim("pass_v2_unclaimed", std::move(rewards))
        .Title(texts->Get("30192"))
        .Subtitle(texts->Get("30193"))
        .Then(Bind(this, &CorvelleSeasonManager::ShowStart))
        .Take();
}

void CorvelleSeasonManager::ShowStart()
{
    isCheckingVersion = true;
    OpenPanel(true, Bind(this, &CorvelleSeasonManager::OnStartSeen));
    EventManager::Instance().NotifyEvent(Event::UIMainButtonRefresh);
}

// Called when the player has seen that a season has started. It is only noted now, because the dialog may have waited
// for long, and the game may have been closed before it was seen.
void CorvelleSeasonManager::OnStartSeen(int button)
{
    isCheckingVersion = false;
    stateData.has_show_start_popup = true;
    store.Save();
    if (button == SeasonOpenOverData::play)
        UIExtension::OpenUIForm(Form::CorvelleSeasonUI, SeasonOpenData{.source = SeasonOpenData::FromStart});
}

bool CorvelleSeasonManager::IsAboutToEnd() const
{
    constexpr double lastMinutes = 180; // s
    return CurrentCD() > 0 && CurrentCD() <= lastMinutes;
}

void CorvelleSeasonManager::CheckShowAlertDialog()
{
    auto pass = PassShopItem();
    if (!IsAboutToEnd() || !MeetActivityStartCondition() || IsPassPurchased() || stateData.has_show_remind_popup ||
        !pass)
        return;
    IAPSubscriptVipDialogData data{.VipReward = pass, .source_type = 999};
    if (!UIExtension::OpenUIForm(Form::CorvelleSeasonAlertDialog, data)) return;
    stateData.has_show_remind_popup = true;
    store.Save();
}

} // namespace NerioGame
