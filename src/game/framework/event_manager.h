#pragma once

#include <unordered_map>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/any.h"
#include "game/framework/constant.h"
#include "game/framework/singleton.h"

namespace NerioGame {

class UGuiForm;

// What an event carries: some values, none, or not even a list.
class EventArgs
{
public:
    static EventArgs Absent() { return EventArgs(true, {}); }
    template<class... A> static EventArgs Of(const A&... values) { return EventArgs(false, {engine::Any(values)...}); }

    bool IsAbsent() const { return m_absent; }
    size_t Count() const { return m_values.size(); }
    template<class T> T Get(size_t index = 0) const { return m_values.at(index).template As<T>(); }

private:
    EventArgs(bool absent, std::vector<engine::Any> values) : m_absent(absent), m_values(std::move(values)) {}

    bool m_absent;
    std::vector<engine::Any> m_values;
};

// The game's event bus: synchronous, by number, over the live list from the last registered to the first. What a
// listener raises reaches whoever raised the event.
class EventManager : public Singleton<EventManager>
{
public:
    using EventDelegate = engine::Action<const EventArgs&>;

    void AddEventListener(int eventId, const EventDelegate& eventFunc);
    void RemoveEventListener(int eventId, const EventDelegate& eventFunc);
    void AddUIEventListener(engine::Ref<UGuiForm> uiGui, int eventId, const EventDelegate& eventFunc);
    void RemoveUIEventListener(engine::Ref<UGuiForm> uiGui, int eventId, const EventDelegate& eventFunc);

    template<class... A> void NotifyEvent(int eventId, const A&... args) { Notify(eventId, EventArgs::Of(args...)); }
    void Notify(int eventId, const EventArgs& args);

private:
    struct EventEntity
    {
        EventDelegate func;
        engine::Ref<UGuiForm> uiGui;
    };
    static bool Matches(const EventEntity& entity, const EventDelegate& eventFunc, const engine::Ref<UGuiForm>& owner);
    void AddEventListenerImpl(int eventId, const EventDelegate& eventFunc, engine::Ref<UGuiForm> owner);
    void RemoveEventListenerImpl(int eventId, const EventDelegate& eventFunc, engine::Ref<UGuiForm> owner);

    std::unordered_map<int, std::vector<EventEntity>> eventHash;
};

} // namespace NerioGame
