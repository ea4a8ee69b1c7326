/*
 * Keeps a timed offer going across restarts by means of a countdown that is stored under two
 * preference keys. ShowPopupAndStartCountDown begins the offer and leaves the dialog to a routine,
 * while Update ticks the timer and tells the listeners when the whole second changes. A purchase
 * and a withdrawal both go through End, which overwrites the time left with 0 or -1. The timer is
 * made by Init, or by the first Store if Init hasn't run yet; until then the time left reads as 0.
 */
#include "game/events/new_player_gift/new_player_gift_manager.h"

#include <cmath>

#include "engine/io/preferences.h"
#include "game/events/new_player_gift/new_player_gift_dialog.h"
#include "game/scenes/scene_transition.h"
#include "game/shop/store/purchase_effect.h"
#include "game/shop/store/shop_manager.h"
#include "game/ui/home_page.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

static constexpr std::string_view kHasShownNewPlayerGiftEntrance = "kHasShownNewPlayerGiftEntrance",
                                  kNewPlayerGiftCD = "kNewPlayerGiftCD",
                                  kNewPlayerGiftPauseTime = "kNewPlayerGiftPauseTime";

// 172,800 s, a whole number that a float still holds exactly.
static constexpr float lasts = 48 * 60 * 60; // s

static const PurchaseEffect ended(ShopType::NewPlayerGift,
                                  [](const DRShop&) { NewPlayerGiftManager::Instance().OnPurchaseNewPlayerGift(); });

void NewPlayerGiftManager::Init()
{
    constexpr float savedEvery = 10;
    giftCountdown.emplace(kNewPlayerGiftCD, kNewPlayerGiftPauseTime, savedEvery);
    giftCountdown->Resume();
    // Taken over without telling the listeners, so the first Update reports only once the whole
    // second has changed.
    lastReportedSeconds = CurrentCd();
    // With nothing left there is nothing to tick, so Update stays off until StartCountDown turns
    // it on.
    SetEnabled(CurrentCd() > 0);
}

void NewPlayerGiftManager::ShowPopupAndStartCountDown()
{
    SetHasShownNewPlayerGiftEntrance(true);
    Store(lasts); // stored first, so that the offer's button is there after a restart, too
    StartRoutine(OfferAtHome());
}

// Waits until the home page has opened and the curtain over it is gone.
Routine NewPlayerGiftManager::OfferAtHome()
{
    constexpr int byItself = 2;
    co_await Seconds(0.5f);
    // Sets the full time again, so the half second's wait doesn't count, and does what the first
    // Store did not: it turns Update on and tells the listeners.
    StartCountDown();
    co_await Until([] { return !SceneTransition::Instance().IsUnderWay(); });
    HomePage::OpenWhenFree(UIFormType::NewPlayerGiftDialog, NewPlayerGiftDialog::Data{byItself});
}

void NewPlayerGiftManager::StartCountDown()
{
    Store(lasts);
    SetEnabled(true);
    Report();
}

void NewPlayerGiftManager::ShowPopup(int source) const
{
    UIExtension::OpenUIForm(UIFormType::NewPlayerGiftDialog, NewPlayerGiftDialog::Data{source});
}

void NewPlayerGiftManager::End(float seconds)
{
    Store(seconds);
    Report();
}

void NewPlayerGiftManager::Store(float seconds)
{
    // Init has to come before SetRemaining: it makes the timer that takes the new value.
    if (!giftCountdown) Init();
    giftCountdown->SetRemaining(seconds);
}

void NewPlayerGiftManager::Update()
{
    if (!giftCountdown) return SetEnabled(false);
    giftCountdown->Tick();
    if (CurrentCd() <= 0) {
        SetEnabled(false);
        // Stores the end and reports it a last time. A purchase or a withdrawal leaves the
        // component on, so the next Update comes through here as well and turns it off.
        End(CurrentCd());
    } else if (std::trunc(CurrentCd()) != std::trunc(lastReportedSeconds)) {
        // From 59.02 to 58.98 the whole second changes and is reported; from 58.98 to 58.50 it
        // isn't.
        Report();
    }
}

void NewPlayerGiftManager::Report()
{
    lastReportedSeconds = CurrentCd();
    OnCountDown.Tell(lastReportedSeconds);
}

// Never rounded up: the nearest float to 86,399.999 s is the whole day again.
float NewPlayerGiftManager::CurrentCd() const
{
    if (!giftCountdown) return 0;
    double exact = giftCountdown->leftSeconds;
    auto seconds = static_cast<float>(exact);
    // Near 86,400 floats are 1/128 s apart, so 86,399.999 becomes 86,400 in the cast and is then
    // taken down to 86,399.992. Its whole second is 86,399, as it should be for Update's
    // comparison.
    return seconds > exact ? std::nextafter(seconds, -1.0f) : seconds;
}

void NewPlayerGiftManager::ApplicationPaused(bool isPaused)
{
    if (giftCountdown) giftCountdown->OnPause(isPaused);
}

bool NewPlayerGiftManager::HasShownNewPlayerGiftEntrance()
{
    return Preferences::GetInt(kHasShownNewPlayerGiftEntrance) > 0;
}

void NewPlayerGiftManager::SetHasShownNewPlayerGiftEntrance(bool hasShown)
{
    Preferences::SetInt(kHasShownNewPlayerGiftEntrance, hasShown);
}

} // namespace NerioGame
