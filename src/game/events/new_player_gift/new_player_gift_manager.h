#pragma once

#include <optional>

#include "engine/core/listeners.h"
#include "engine/core/routine.h"
#include "game/events/common/countdown_timer.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// A pack that new players can buy once, for two days. Its end is stored at once: what was bought or withdrawn stays
// away after the next start, too.
class NewPlayerGiftManager : public MonoSingleton<NewPlayerGiftManager>
{
public:
    void Init(); // goes on where the last run ended
    void ShowPopupAndStartCountDown();
    void StartCountDown();
    void ShowPopup(int source) const; // 1: the player has tapped its button, 2: it comes by itself
    void OnPurchaseNewPlayerGift() { End(bought); }
    void Kill() { End(withdrawn); }

    float CurrentCd() const; // s; 0 and less: it isn't on offer

    static bool HasShownNewPlayerGiftEntrance();
    static void SetHasShownNewPlayerGiftEntrance(bool hasShown);

    Listeners<float> OnCountDown; // each second, with what is left

protected:
    void ApplicationPaused(bool isPaused) override;

private:
    static constexpr float bought = 0, withdrawn = -1;

    void Update() override;
    Routine OfferAtHome();
    void End(float seconds);
    void Store(float seconds);
    void Report();

    std::optional<CountdownTimer> giftCountdown;
    float lastReportedSeconds = 0;
};

} // namespace NerioGame
