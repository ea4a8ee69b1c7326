/*
 * Stores, removes and calls listeners whose types are already hidden, in one list for each event
 * number. Adding and removing share one comparison, by function and owner, so what counts as a
 * duplicate is also what a removal finds.
 */
#include "game/framework/event_manager.h"

#include "engine/core/log.h"

namespace NerioGame {

// A request without an owner fits entries of any owner.
bool EventManager::Matches(const EventEntity& entity, const EventDelegate& eventFunc, const Ref<Component>& owner)
{
    return entity.func == eventFunc && (!owner || entity.uiGui == owner);
}

void EventManager::AddEventListenerImpl(int eventId, const EventDelegate& eventFunc, Ref<Component> owner)
{
    auto& entities = eventHash[eventId];
    // An add without an owner is refused if anyone has the function already, but an owner may add
    // one that stands there without an owner.
    for (const EventEntity& entity : entities) {
        if (!Matches(entity, eventFunc, owner)) continue;
        Log::Error("Event {0} has this listener already: {1}, form: {2}", eventId, eventFunc.Describe(),
                   owner ? owner->Name() : "none");
        return;
    }
    entities.push_back({eventFunc, owner});
}

void EventManager::RemoveEventListenerImpl(int eventId, const EventDelegate& eventFunc, Ref<Component> owner)
{
    auto found = eventHash.find(eventId);
    if (found == eventHash.end()) return;
    auto& entities = found->second;
    // Takes out one entry at most, the newest that fits.
    for (size_t i = entities.size(); i-- > 0;) {
        if (!Matches(entities[i], eventFunc, owner)) continue;
        entities.erase(entities.begin() + static_cast<std::ptrdiff_t>(i));
        return;
    }
    // Also reached when the list has become empty, since emptied lists stay in the map. An event
    // without a list returned silently above.
    Log::Error("－－－－－－－》要删除的事件监听不存在eventId= {0} ", eventId);
}

// Goes through the list itself, not a copy, because listeners may add and remove others while they are called.
void EventManager::Notify(int eventId, const EventArgs& args)
{
    auto found = eventHash.find(eventId);
    if (found == eventHash.end()) return;
    auto& entities = found->second;
    for (size_t i = entities.size(); i-- > 0;) {
        // A listener may have removed several entries. If the one at 5 of 6 removes three, 4 and 3
        // are skipped and 2 is called next.
        if (i >= entities.size()) continue;
        // A copy, because the listener may erase its own entry or make the vector reallocate while
        // it runs.
        EventDelegate listener = entities[i].func;
        listener(args);
    }
}

} // namespace NerioGame
