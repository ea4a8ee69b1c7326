/*
 * Carries typed values through a list of listeners that knows no types. NotifyEvent wraps its
 * values in a Values and passes them on as plain EventArgs; each stored delegate holds an Unpack,
 * which casts back and calls the typed listener. Both ends take their types from the EventId, so
 * one number must go with one set of types. The UI variants take the same path and add an owner,
 * which narrows what counts as the same entry.
 */
#pragma once

#include <tuple>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/component.h"
#include "game/framework/constant.h"
#include "game/framework/event_id.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What an event carries, seen by those who don't know which one it is.
struct EventArgs
{
    // Makes the type polymorphic, which the dynamic_cast in Unpack requires.
    virtual ~EventArgs() = default;
};

// The game's event bus: synchronous, by number, over the live list from the last registered to the first. What a
// listener raises reaches whoever raised the event.
//
//     events.AddEventListener(Constant::Event::LoadingProcess, Bind(this, &LaunchPage::OnProgress)); // (float), or ()
//     events.NotifyEvent(Constant::Event::LoadingProcess, 0.5f);
class EventManager : public Singleton<EventManager>
{
public:
    static constexpr bool outlivesPlayer = true;

    using EventDelegate = Action<const EventArgs&>;
    // The type_identity_t keeps the compiler from deducing the types from the listener. The event
    // alone decides them, and whatever converts to the Action is accepted.
    template<class... Carried> using Listener = std::type_identity_t<Action<const Carried&...>>;

    template<class... Carried> void AddEventListener(EventId<Carried...> event, const Listener<Carried...>& eventFunc)
    {
        AddEventListenerImpl(event.number, Untyped<Carried...>(eventFunc), nullptr);
    }
    template<class... Carried>
    void RemoveEventListener(EventId<Carried...> event, const Listener<Carried...>& eventFunc)
    {
        // Without an owner, this removes the newest entry with this function, even one that was
        // added for a form.
        RemoveEventListenerImpl(event.number, Untyped<Carried...>(eventFunc), nullptr);
    }
    template<class... Carried>
    void AddUIEventListener(Ref<Component> uiGui, EventId<Carried...> event, const Listener<Carried...>& eventFunc)
    {
        AddEventListenerImpl(event.number, Untyped<Carried...>(eventFunc), uiGui);
    }
    template<class... Carried>
    void RemoveUIEventListener(Ref<Component> uiGui, EventId<Carried...> event, const Listener<Carried...>& eventFunc)
    {
        RemoveEventListenerImpl(event.number, Untyped<Carried...>(eventFunc), uiGui);
    }
    template<class... Carried>
    void NotifyEvent(EventId<Carried...> event, const std::type_identity_t<Carried>&... values)
    {
        // The wrapper is a temporary that lives until Notify returns, which is long enough because
        // the listeners are called before that.
        Notify(event.number, Values<Carried...>(values...));
    }

private:
    friend class UGuiForm;

    template<class... Carried> struct Values : EventArgs
    {
        explicit Values(const Carried&... values) : values(values...) {}
        // References, so nothing is copied here. A listener that needs a value after its call must
        // copy it.
        std::tuple<const Carried&...> values;
    };
    template<class... Carried> struct Unpack
    {
        void operator()(const EventArgs& args) const
        {
            // Throws std::bad_cast if the types differ, for example when a number is raised with
            // an int but was listened to with a float.
            std::apply(listener, dynamic_cast<const Values<Carried...>&>(args).values);
        }
        // Each add or remove builds a new wrapper, so wrappers have to be equal when their
        // listeners are, or a removal would find nothing.
        bool operator==(const Unpack&) const = default;

        Action<const Carried&...> listener;
    };
    template<class... Carried> EventDelegate Untyped(const Listener<Carried...>& listener)
    {
        return Bind(this, Unpack<Carried...>{listener});
    }

    // Entries stand in the order of registration, and Notify relies on that. The owner is null for
    // listeners added without one.
    struct EventEntity
    {
        EventDelegate func;
        Ref<Component> uiGui;
    };
    static bool Matches(const EventEntity& entity, const EventDelegate& eventFunc, const Ref<Component>& owner);
    void AddEventListenerImpl(int eventId, const EventDelegate& eventFunc, Ref<Component> owner);
    void RemoveEventListenerImpl(int eventId, const EventDelegate& eventFunc, Ref<Component> owner);
    void Notify(int eventId, const EventArgs& args);

    // A list is created by the first add and its key is never erased. Notify can therefore hold a
    // reference to it while listeners add other events, since a rehash doesn't move the elements.
    std::unordered_map<int, std::vector<EventEntity>> eventHash;
};

} // namespace NerioGame
