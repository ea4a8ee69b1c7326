/*
 * Holds the countdown of the running cycle, which `GatherItemActivityMgr::StartActivity` sets and
 * `Update` lets run. The object has to exist for a cycle to end, so `CheckActivityStart` creates
 * it when one is under way.
 */
#pragma once

#include <string>

#include "game/events/common/countdown_timer.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// How long the cycle still lasts; it ends it.
class GatherItemCDMgr : public MonoSingleton<GatherItemCDMgr>
{
public:
    double CurrentCD() const { return countdown.leftSeconds; } // s
    void SetCurrentCD(double seconds) { countdown.SetRemaining(seconds); }
    // From whole seconds; the fraction is cut off.
    std::string CurrentCDFormat() const;
    double CurrentRoundPassDuration() const; // s

protected:
    void Created() override { countdown.Resume(); }
    void Update() override;
    void ApplicationPaused(bool isPaused) override { countdown.OnPause(isPaused); }

private:
    CountdownTimer countdown{"collect_item_v3", "collect_item_v3_pause_time", 0.5f};
};

} // namespace NerioGame
