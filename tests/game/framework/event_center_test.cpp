/*
 * Checks EventCenter, which calls the handlers of a named event, and EventSubscriber, which
 * remembers its framework subscriptions to drop them together. Handlers leave notes, and TakeNotes
 * hands over those since the last call, so the text shows who was called and in what order.
 */
#include "game/framework/event_center.h"

#include "app/framework.h"
#include "engine/core/error.h"
#include "game/framework/spare/event_subscriber.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct Hearer : Tracked
{
    explicit Hearer(std::string name) : name(std::move(name)) {}
    // A dispatcher that holds no text adds nothing to the name, and the parameter is noted just
    // when one came along.
    void Hear(const Any& dispatcher, const Any& param)
    {
        Note(name + dispatcher.Or(std::string()));
        if (param) Note(std::to_string(param.As<BusEventArgs1>().value.TotalSeconds()));
    }
    // Makes a new handler each time. Handlers of the same object and method have to compare equal,
    // or RemoveListener wouldn't find the one that was added.
    EventCenter::Handler Handler() { return Bind(this, &Hearer::Hear); }

    std::string name;
};

struct EventCenterTest : EngineTest
{
    std::string Dispatched()
    {
        events.Dispatch(EventNames::GameSceneActive);
        return TakeNotes();
    }

    EventCenter& events = EventCenter::Instance();
    Hearer a{"a"}, b{"b"};
};

TEST_F(EventCenterTest, HandlersAreCalledInOrderAndAsOftenAsTheyWereAdded)
{
    EXPECT_EQ(Dispatched(), "");
    for (Hearer* ear : {&a, &b, &a}) events.AddListener(EventNames::GameSceneActive, ear->Handler());
    EXPECT_EQ(Dispatched(), "a b a");
    events.RemoveListener(EventNames::GameSceneActive, a.Handler());
    EXPECT_EQ(Dispatched(), "a b") << "the last one went";
    // Nobody listens to this event, and removing from it is no error.
    events.RemoveListener(EventNames::CurtainShowEvent, a.Handler());
    events.Dispose();
    EXPECT_EQ(Dispatched(), "");
}

TEST_F(EventCenterTest, WhoComesMeanwhileWaitsForTheNextTime)
{
    auto invite = [this] { events.AddListener(EventNames::GameSceneActive, b.Handler()); };
    // The list may grow during a dispatch, but the newcomer isn't called in that round. Each
    // dispatch adds b once more, so a third one would note it twice.
    events.AddListener(EventNames::GameSceneActive, Bind(this, invite));
    EXPECT_EQ(Dispatched(), "");
    EXPECT_EQ(Dispatched(), "b");
}

TEST_F(EventCenterTest, TheSenderAndAValueComeAlong)
{
    events.AddListener(EventNames::OfflineTimesNoticeEvent, a.Handler());
    // The text "!" goes in as the dispatcher and ends up behind the name; the two seconds are
    // written by to_string with six decimals.
    events.Dispatch(EventNames::OfflineTimesNoticeEvent, "!", BusEventArgs1{TimeSpan::FromSeconds(2)});
    EXPECT_EQ(TakeNotes(), "a! 2.000000");
}

struct Rang : app::EventArgsOf<Rang>
{
};

TEST_F(EventCenterTest, ASubscriberDropsAllItsFrameworkEventsAtOnce)
{
    auto framework = app::Framework::Add<app::Events>();
    EventSubscriber subscriber;
    app::EventHandler first = Bind(&a, [](const app::EventArgs&) { Note("first"); });
    app::EventHandler second = Bind(&a, [](const app::EventArgs&) { Note("second"); });
    subscriber.Subscribe(Rang::EventId(), first);
    subscriber.Subscribe(Rang::EventId(), second);
    EXPECT_THROW(subscriber.Subscribe(Rang::EventId(), nullptr), Error);
    framework->FireNow(Rang());
    EXPECT_EQ(TakeNotes(), "first second");

    subscriber.UnSubscribe(Rang::EventId(), first);
    // Unlike EventCenter, the subscriber takes the removal of an unknown handler as an error.
    EXPECT_THROW(subscriber.UnSubscribe(Rang::EventId(), first), Error);
    auto late = std::make_unique<Hearer>("late");
    subscriber.Subscribe(Rang::EventId(), Bind(late.get(), [](const app::EventArgs&) { Note("late"); }));
    // The handler's owner is gone while the subscription still stands; UnSubscribeAll has to cope
    // with that.
    late.reset();
    // The same handler, but subscribed past the subscriber, which therefore must leave it alone.
    framework->Subscribe(Rang::EventId(), first);
    subscriber.UnSubscribeAll();
    framework->FireNow(Rang());
    EXPECT_EQ(TakeNotes(), "first") << "somebody else's";
}

} // namespace
} // namespace NerioGame
