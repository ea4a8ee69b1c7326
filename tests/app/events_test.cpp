/*
 * Checks the two ways of sending an event: Fire takes over the arguments and keeps them for the
 * next frame, FireNow calls the handlers before it returns. The listener leaves notes that show
 * who was called and when.
 */
#include "app/events.h"
#include "app/framework.h"
#include "engine/core/error.h"
#include "tests/harness/engine_test.h"

namespace app {

using namespace engine;

struct Rang : EventArgsOf<Rang>
{
};

struct Listener : Tracked
{
    explicit Listener(Events& events) : events(events) {}
    void Hear(const EventArgs& args) { Note("heard-" + std::to_string(args.userData.Or(0))); }
    void DropOther(const EventArgs&)
    {
        Note("drops");
        // An equal Bind of the same object and method is enough to find the subscription. This
        // runs while the event is still being handed round.
        events.Unsubscribe(Rang::EventId(), Bind(this, &Listener::Hear));
    }

    Events& events;
};

struct EventsTest : EngineTest
{
    Ref<Events> events = Framework::Add<Events>();
    Listener listener{*events};
};

TEST_F(EventsTest, QueuedEventsComeWithTheNextFrame)
{
    events->Subscribe(Rang::EventId(), Bind(&listener, &Listener::Hear));
    auto args = std::make_unique<Rang>();
    args->userData = 5;
    events->Fire(std::move(args));
    EXPECT_EQ(TakeNotes(), "");
    Step();
    EXPECT_EQ(TakeNotes(), "heard-5");
}

TEST_F(EventsTest, AHandlerThatWasTakenAwayIsNotCalledAnyMore)
{
    events->Subscribe(Rang::EventId(), Bind(&listener, &Listener::DropOther));
    events->Subscribe(Rang::EventId(), Bind(&listener, &Listener::Hear));
    events->FireNow(Rang());
    EXPECT_EQ(TakeNotes(), "drops");
    // The handler already removed it, and removing an absent one throws.
    EXPECT_THROW(events->Unsubscribe(Rang::EventId(), Bind(&listener, &Listener::Hear)), Error);
}

} // namespace app
