/*
 * Keeps a list of handlers for an event id and calls them in the order in which they subscribed.
 * Fire posts the event to the main thread, where it ends in FireNow; FireNow itself calls the
 * handlers before it returns.
 */
#include "app/events.h"

#include <algorithm>
#include <mutex>
#include <typeindex>
#include <unordered_map>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/core/main_thread.h"

namespace app {

using namespace engine;

int EventIdOf(const std::type_info& type)
{
    static std::mutex lock;
    static std::unordered_map<std::type_index, int> ids;
    std::scoped_lock held(lock);
    // The size is read before the insertion, so the first class gets 1 and the next 2. Numbers
    // follow the order of first use and may differ between runs, so they mustn't be saved.
    return ids.try_emplace(type, static_cast<int>(ids.size()) + 1).first->second;
}

void Events::Subscribe(int id, const EventHandler& handler)
{
    if (IsSubscribed(id, handler)) throw Error(Format("event {0} has this handler already", id));
    auto& handlers = m_handlers[id];
    std::erase_if(handlers, [](const EventHandler& each) { return !each; }); // whose owner is gone
    handlers.push_back(handler);
}

void Events::Unsubscribe(int id, const EventHandler& handler)
{
    auto& handlers = m_handlers[id];
    auto found = std::find(handlers.begin(), handlers.end(), handler);
    if (found == handlers.end()) throw Error(Format("event {0} doesn't have this handler", id));
    handlers.erase(found);
}

bool Events::IsSubscribed(int id, const EventHandler& handler) const
{
    auto handlers = m_handlers.find(id);
    return handlers != m_handlers.end() &&
           std::find(handlers->second.begin(), handlers->second.end(), handler) != handlers->second.end();
}

void Events::Fire(std::unique_ptr<EventArgs> args)
{
    // The closure owns the event until it runs; if the component is gone by then, the event is
    // dropped.
    MainThread::Post([self = Ref<Events>(this), args = std::move(args)] {
        if (self) self->FireNow(*args);
    });
}

void Events::FireNow(const EventArgs& args)
{
    auto found = m_handlers.find(args.Id());
    if (found == m_handlers.end()) return;
    // The copy lets handlers change the list during the loop. One that is added meanwhile is first
    // called for the next event.
    for (const EventHandler& handler : std::vector(found->second)) {
        // One that an earlier handler took away isn't called any more.
        if (IsSubscribed(args.Id(), handler)) Guarded("event handler", [&] { handler(args); });
    }
}

} // namespace app
