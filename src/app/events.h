#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

#include "engine/core/any.h"
#include "engine/core/component.h"

namespace app {

// What happened. Each kind is a class of its own with a fixed `id`.
struct EventArgs
{
    virtual ~EventArgs() = default;
    virtual int Id() const = 0;

    engine::Any userData; // from the call that led to it
};

using EventHandler = engine::Action<const EventArgs&>;

// The framework's own events: loads that ended, forms that opened, scenes that came. They are queued and go out with
// the next frame's first step. A handler may unsubscribe anybody while it runs.
class Events : public engine::Component
{
public:
    void Subscribe(int id, const EventHandler& handler);   // the same one twice raises
    void Unsubscribe(int id, const EventHandler& handler); // one that isn't there raises
    bool IsSubscribed(int id, const EventHandler& handler) const;
    void Fire(std::unique_ptr<EventArgs> args); // from any thread
    void FireNow(const EventArgs& args);

private:
    std::map<int, std::vector<EventHandler>> m_handlers;
};

// Ids are made from the class, so there is no list to keep.
int EventIdOf(const std::type_info& type);

template<class Self> struct EventArgsOf : EventArgs
{
    static int EventId() { return EventIdOf(typeid(Self)); }
    int Id() const override { return EventId(); }
};

} // namespace app
