#pragma once

#include <utility>
#include <vector>

#include "app/events.h"
#include "engine/core/listeners.h"
#include "game/framework/event_manager.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What somebody hears only for a while, be it from the game's bus, from the framework or from the engine:
//
//     listening.To(Constant::Event::LanguageChangeSuccess, Bind(this, &Sign::Refresh));
//     listening.To<app::FormOpened>(Bind(this, &Sign::OnFormOpened));
//     listening.To(Scenes::OnLoaded(), Bind(this, &Sign::OnSceneLoaded));
//     ...
//     listening.End();
class Listening : public Tracked
{
public:
    template<class... Carried> void To(EventId<Carried...> event, const EventManager::Listener<Carried...>& listener)
    {
        EventManager::Instance().AddEventListener(event, listener);
        UntilEnd([event, listener] { EventManager::Instance().RemoveEventListener(event, listener); });
    }
    template<class Event> void To(const std::type_identity_t<Action<const Event&>>& listener)
    {
        Subscribe(Event::EventId(),
                  Bind(this, [listener](const app::EventArgs& args) { listener(static_cast<const Event&>(args)); }));
    }
    template<class... A> void To(Listeners<A...>& all, const std::type_identity_t<Action<A...>>& listener)
    {
        all.Add(listener);
        UntilEnd([&all, listener] { all.Remove(listener); });
    }

    void End()
    {
        for (auto& end : std::exchange(ends, {})) end();
    }

private:
    void Subscribe(int frameworkEvent, const app::EventHandler& handler);
    template<class F> void UntilEnd(F end) { ends.emplace_back(Bind(this, std::move(end))); }

    std::vector<Action<>> ends;
};

} // namespace NerioGame
