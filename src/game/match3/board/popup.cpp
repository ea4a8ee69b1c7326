/*
 * Takes a dialog from its opening callback to the destruction of its object. Close informs the
 * listeners and the scene first, then destroys the object at once or plays an animation and leaves
 * the rest to a routine.
 */
#include "game/match3/board/popup.h"

#include "game/framework/event_center.h"

namespace MatchGame::UI {

REGISTER_TYPE(Popup);

void Popup::Created()
{
    animator = Get<Animator>();
}

void Popup::Started()
{
    onOpen();
    if (closesAfter > 0) CallLater(closesAfter, Bind(this, [this] { Close(); }));
    EventCenter::Instance().AddListener(EventNames::CloseNativeAd, Bind(this, &Popup::CloseNativeAd));
}

void Popup::Destroyed()
{
    EventCenter::Instance().RemoveListener(EventNames::CloseNativeAd, Bind(this, &Popup::CloseNativeAd));
}

void Popup::Close(bool immediately, std::string_view animName)
{
    CloseNativeAd();
    onClose();
    if (parentScene) parentScene->ClosePopup(immediately);
    if (immediately || !IsRunning() || !animator) {
        Owner().Destroy();
        return;
    }
    animator->Play(animName);
    StartRoutine(DestroyPopup());
}

Routine Popup::DestroyPopup()
{
    co_await Seconds(0.5);
    // Close has already called this once, so an override must cope with a second call.
    CloseNativeAd();
    Owner().Destroy();
}

} // namespace MatchGame::UI
