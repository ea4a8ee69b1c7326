#pragma once

#include <utility>
#include <vector>

#include "app/events.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What one owner subscribed to among the framework's events, so that it can drop everything at once.
class EventSubscriber
{
public:
    explicit EventSubscriber(Any owner = {}) : Owner(std::move(owner)) {}

    void Subscribe(int id, const app::EventHandler& handler);
    void UnSubscribe(int id, const app::EventHandler& handler); // one that isn't there raises
    void UnSubscribeAll();
    void Clear(); // forgets everything, the owner too, and leaves the subscriptions as they are

    Any Owner;

private:
    std::vector<std::pair<int, app::EventHandler>> dicEventHandler;
};

} // namespace NerioGame
