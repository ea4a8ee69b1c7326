#pragma once

#include "device/desktop/screens.h"

namespace device {

// Takes the place of an advert's video: one of the game's own pictures and a countdown. The player may leave at any
// time.
class AdvertScreen : public engine::Component
{
    FIELDS(AdvertScreen, Component, countdown, promise)
    ACTIONS(Click, Close)
public:
    struct Events
    {
        engine::Action<> onWatched, onClicked, onClosed;
    };
    void Play(bool hasReward, Events events);

private:
    void Click() { m_events.onClicked(); }
    void Close();
    void Show(float elapsed);

    engine::Ref<engine::Text> countdown, promise;
    bool m_hasReward = false;
    Events m_events;
};

} // namespace device
