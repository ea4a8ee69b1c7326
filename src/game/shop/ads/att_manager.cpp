/*
 * Decides when to offer coins for the tracking permission, asks for it and pays once. The day's
 * counters live in the preferences; Init resets them on a new day, and the offers are judged by
 * them. AskPlayer leaves a mark that CheckAnswerAfterPause takes up when the game resumes.
 */
#include "game/shop/ads/att_manager.h"

#include <algorithm>

#include "device/tracking.h"
#include "engine/core/clock.h"
#include "engine/core/text.h"
#include "game/framework/time_util.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/platform/native_bridge.h"
#include "game/shop/rewards/common_reward_dialog.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

namespace {

// `paidKey` must stay equal to the text in HasShownGuide, which reads what is written here.
constexpr std::string_view dayKey = "ATTShowTime", isAskingKey = "AttCachestate", paidKey = "HasShowATTDialogKey";
// What is counted today.
constexpr std::string_view startsKey = "EnterGame", returnsKey = "CanydGameToHome", hasOfferedKey = "EnterGameState",
                           taskOffersKey = "TaskShowTime";

void CountOne(std::string_view key)
{
    Preferences::SetInt(key, Preferences::GetInt(key) + 1);
}

int64_t StoredTime(std::string_view key) // Unix seconds; 0: none
{
    int64_t seconds = 0;
    ReadNumber(Preferences::GetText(key), seconds);
    return seconds;
}

} // namespace

void ATTManager::Init()
{
    if (TimeUtil::IsNewDay(TimeUtil::UnixToLocalDateTime(StoredTime(dayKey)))) {
        for (auto key : {startsKey, returnsKey, hasOfferedKey, taskOffersKey}) Preferences::SetInt(key, 0);
        Preferences::SetText(dayKey, std::to_string(WallClock::UnixSeconds()));
    }
    // Counted after the reset, so the day's first start gives 1 and the second 2.
    AddEnterGameTimeCount();
}

void ATTManager::AddEnterGameTimeCount()
{
    CountOne(startsKey);
}

void ATTManager::AddCanydGameToHomeCount()
{
    CountOne(returnsKey);
}

void ATTManager::SetTaskShow()
{
    CountOne(taskOffersKey);
}

bool ATTManager::GetTaskShowTimes() const
{
    // True at counts 0 and 1, so two offers a day.
    return Preferences::GetInt(taskOffersKey) < 2;
}

bool ATTManager::HomeGetAttreward()
{
    if (HasShownGuide() || Preferences::GetInt(hasOfferedKey) != 0) return false;
    // Exact matches: a second start or a first return home will do, but a third start without a
    // return won't.
    if (Preferences::GetInt(startsKey) != 2 && Preferences::GetInt(returnsKey) != 1) return false;
    // Asking uses up the day's offer, so call this only when the offer will follow.
    Preferences::SetInt(hasOfferedKey, 1);
    return true;
}

bool ATTManager::CanGetATTReward(bool needTime) const
{
    constexpr int firstDays = 2;
    int64_t registered = StoredTime("registTime");
    // A difference of 2 days is still early, 3 is late. Without a stored registration the player
    // is never late.
    bool isLate = registered != 0 && TimeUtil::CalendarDaysBetween(registered, WallClock::UnixSeconds()) > firstDays;
    return !(needTime && isLate) && !HasShownGuide();
}

void ATTManager::AskPlayer()
{
    // Marked before the request, which pauses the game; the check on resuming relies on it.
    Preferences::SetInt(isAskingKey, 1);
    NativeBridge::Instance().RequestAttAuthorization();
}

void ATTManager::CheckAnswerAfterPause()
{
    if (Preferences::GetInt(isAskingKey) == 0) return;
    Preferences::SetInt(isAskingKey, 0);
    HandleATTRequestAuthorization(NativeBridge::Instance().GetAttAuthorizationStatus());
}

void ATTManager::HandleATTRequestAuthorization(int status)
{
    using device::TrackingStatus;
    auto answer = static_cast<TrackingStatus>(status);
    // No question was possible here, so nothing is recorded and the dialog stays open.
    if (answer == TrackingStatus::NotOnThisPlatform) return;
    bool isAllowed = answer == TrackingStatus::Authorized;
    AnalyticsRecorder::RecordAttAction(isAllowed ? "allow" : "not allow");
    UIExtension::CloseUIForm(UIFormType::ATTGuideDialog);
    if (!isAllowed || HasShownGuide()) return;
    // Set before the reward opens, so that a further "yes" finds it and pays nothing.
    Preferences::SetInt(paidKey, 1);
    CommonRewardDialog::ShowDialog(0, CoinCount, "att");
}

} // namespace NerioGame
