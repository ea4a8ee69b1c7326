/*
 * Passes subscriptions on to the event component and notes each of them, so that UnSubscribeAll
 * can later end them together.
 */
#include "game/framework/spare/event_subscriber.h"

#include <algorithm>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

void EventSubscriber::Subscribe(int id, const app::EventHandler& handler)
{
    if (!handler) throw Error("Event handler is invalid.");
    GameEntry::Event()->Subscribe(id, handler);
    // Noted only after the component has returned, so an exception from it leaves no entry behind.
    dicEventHandler.emplace_back(id, handler);
}

void EventSubscriber::UnSubscribe(int id, const app::EventHandler& handler)
{
    auto found = std::ranges::find(dicEventHandler, std::pair(id, handler));
    if (found == dicEventHandler.end()) throw Error(Format("Event '{0}' not exists specified handler.", id));
    // Removes a single entry: a pair that was noted twice stays once.
    dicEventHandler.erase(found);
    GameEntry::Event()->Unsubscribe(id, handler);
}

void EventSubscriber::UnSubscribeAll()
{
    // The member is emptied before the loop starts, so changes to it while handlers are being
    // unsubscribed don't disturb the iteration.
    for (auto& [id, handler] : std::exchange(dicEventHandler, {})) {
        if (handler) GameEntry::Event()->Unsubscribe(id, handler); // the others went with their owners
    }
}

void EventSubscriber::Clear()
{
    dicEventHandler.clear();
    Owner = {};
}

} // namespace NerioGame
