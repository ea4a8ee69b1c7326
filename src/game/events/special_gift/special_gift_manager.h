#pragma once

#include <cstdint>
#include <string>

#include "game/events/common/offer_countdown.h"
#include "game/events/special_gift/special_gift_data.h"
#include "game/framework/singleton.h"
#include "game/services/daily_counter.h"

namespace NerioGame {

// Whether the special gift is on offer, and until when. Nothing offers one today: it begins with `SetModel`.
class SpecialGiftManager : public MonoSingleton<SpecialGiftManager>
{
public:
    void SetModel(const SpecialGiftData& model);
    const SpecialGiftData& GiftData() const;
    bool CanShowEntrance() const;
    float CurrentCD() const { return activityCDHelper.Left(); }
    std::string CurrentCDFormat() const { return activityCDHelper.Text(); }

    // How often its dialog opened by itself
    bool CanShowGiftDialog() const;
    int DayCount() const { return ShowCounter.GetTodayTimes(); }
    void AddShowCounter() const { ShowCounter.AddToday(); }
    bool HasAutoShowDialog = false; // since home has opened

protected:
    void Created() override;
    void ApplicationPaused(bool isPaused) override { activityCDHelper.OnPause(isPaused); }

private:
    void Update() override { activityCDHelper.Tick(); }
    void InitCounter();

    DailyCounter ShowCounter{"kSpecialGiftDialogDailyOpenCounter", false, false};
    OfferCountdown activityCDHelper{"special_gift_dialg_counter", "special_gift_dialg_counter_pause_time"};
    int32_t deadline = 0; // Unix seconds
};

} // namespace NerioGame
