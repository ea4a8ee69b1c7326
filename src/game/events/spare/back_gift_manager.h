#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/action.h"
#include "game/events/common/offer_countdown.h"
#include "game/events/spare/come_back_gift.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Gifts for a player who has come back. Nothing shows them today: whoever will begins with `SyncBackGift`.
class BackGiftManager : public MonoSingleton<BackGiftManager>
{
public:
    void SyncBackGift(ComeBackGift gift);
    bool BackSignInDialogEnable() const { return BackGift && BackGift->enable && BackGift->sign_in_enable; }
    int CurrentDayIndex() const; // from 0
    int CurrentRound() const { return BackSignInDialogEnable() ? BackGift->sign_in.round : 0; }
    const std::vector<OldItemData>* CurrentGift() const; // nothing on a day without one
    float CurrentCD() const { return activityCDHelper.Left(); }
    std::string CurrentCDFormat() const { return activityCDHelper.Text(); }

    void ClaimBackReward(Action<> success);
    void SignDailyBackReward(Action<bool> result); // whether the server agrees

    std::optional<ComeBackGift> BackGift;
    bool HasShowDialog = false;

protected:
    void ApplicationPaused(bool isPaused) override { activityCDHelper.OnPause(isPaused); }

private:
    void Update() override { activityCDHelper.Tick(); }
    void Ask(std::string_view path, const Action<bool>& result);

    OfferCountdown activityCDHelper{"back_gift_dialg_counter", "back_gift_dialg_counter_pause_time"};
};

} // namespace NerioGame
