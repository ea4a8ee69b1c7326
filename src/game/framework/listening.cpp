/*
 * Subscribes to a framework event and queues the matching removal for End.
 */
#include "game/framework/listening.h"

#include "game/framework/game_entry.h"

namespace NerioGame {

void Listening::Subscribe(int frameworkEvent, const app::EventHandler& handler)
{
    auto events = GameEntry::Event();
    events->Subscribe(frameworkEvent, handler);
    UntilEnd([=] {
        // The event part may be gone by then, which leaves nothing to undo.
        if (events) events->Unsubscribe(frameworkEvent, handler);
    });
}

} // namespace NerioGame
