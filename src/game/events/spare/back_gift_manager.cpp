/*
 * Keeps the gift that was synced last, runs the countdown of its sign-in and asks the server for
 * claims and sign-ins. Both requests go through `Ask`, which reduces the outcome to a yes or no.
 */
#include "game/events/spare/back_gift_manager.h"

#include <iterator>
#include <utility>

#include "game/services/net/net_manager.h"

namespace NerioGame {

void BackGiftManager::SyncBackGift(ComeBackGift gift)
{
    // Stored first, because `BackSignInDialogEnable` below reads it.
    BackGift = std::move(gift);
    int32_t seconds = BackGift->sign_in.countdown;
    if (BackSignInDialogEnable() && seconds > 0)
        activityCDHelper.Begin(seconds);
    else
        activityCDHelper.End();
}

int BackGiftManager::CurrentDayIndex() const
{
    return BackSignInDialogEnable() ? BackGift->sign_in.sign_day - 1 : 0;
}

const std::vector<OldItemData>* BackGiftManager::CurrentGift() const
{
    if (!BackGift) return nullptr;
    // `sign_day` 3 gives index 2. A `sign_day` of 0 gives -1, which the range check below turns
    // into null, as it does a day past the list.
    int day = CurrentDayIndex();
    auto& days = BackGift->sign_in.gift;
    // The pointer leads into `BackGift`, so it must not be kept beyond the next `SyncBackGift`.
    return day >= 0 && day < std::ssize(days) ? &days[static_cast<size_t>(day)].prizes : nullptr;
}

void BackGiftManager::ClaimBackReward(Action<> success)
{
    // A refusal or a failed request ends here without a word to the caller.
    Ask("/a/gb/open/back-gift/claim", Bind(this, [success](bool isGiven) {
            if (isGiven) success();
        }));
}

void BackGiftManager::SignDailyBackReward(Action<bool> result)
{
    Ask("/a/gb/open/back-gift/sign-in", result);
}

void BackGiftManager::Ask(std::string_view path, const Action<bool>& result)
{
    constexpr int retries = 2;
    constexpr float secondsBetween = 2;
    NetManager::Post<ResponseBase>(path, ResponseBase(), retries, secondsBetween)
        .Then(Bind(this, [result](const NetResponse<ResponseBase>& reply) { result(reply.IsSuccess()); }))
        .Catch(Bind(this, [result] { result(false); }));
}

} // namespace NerioGame
