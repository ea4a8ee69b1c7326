/*
 * Keeps the offer's end in the preferences and runs a countdown towards it. `SetModel` sets a new
 * end, while `Created` reads the stored one, and both then start the countdown through
 * `InitCounter`.
 */
#include "game/events/special_gift/special_gift_manager.h"

#include <algorithm>

#include "engine/io/preferences.h"
#include "game/events/special_gift/special_gift_proxy.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/time_util.h"

namespace NerioGame {

static constexpr std::string_view deadlineKey = "SpecialGiftDeadLine";

static int32_t Now()
{
    return static_cast<int32_t>(TimeUtil::GetUnixNow(true));
}

void SpecialGiftManager::Created()
{
    deadline = Preferences::GetInt(deadlineKey);
    InitCounter();
}

void SpecialGiftManager::SetModel(const SpecialGiftData& model)
{
    // The model has to be in place before `InitCounter`, which reads its countdown.
    ProxyManager::SpecialGiftProxy()->UpdateConfig(model);
    deadline = Now() + model.countdown;
    Preferences::SetInt(deadlineKey, deadline);
    InitCounter();
}

// After another start the offer doesn't begin anew: it ends when it was to end.
void SpecialGiftManager::InitCounter()
{
    // With a countdown of 3600 and a deadline 600 s away, 600 are left. If the clock was put back,
    // the countdown is the upper limit.
    int32_t left = std::min(GiftData().countdown, deadline - Now());
    if (left > 0)
        activityCDHelper.Begin(left);
    else
        activityCDHelper.End();
}

const SpecialGiftData& SpecialGiftManager::GiftData() const
{
    return ProxyManager::SpecialGiftProxy()->Model();
}

bool SpecialGiftManager::CanShowEntrance() const
{
    return GiftData().enable && CurrentCD() > 0 && Now() < deadline;
}

bool SpecialGiftManager::CanShowGiftDialog() const
{
    // A `pop_num` of 2 allows it at counts 0 and 1; the count rises only through `AddShowCounter`.
    return DayCount() < GiftData().pop_num && CanShowEntrance();
}

} // namespace NerioGame
