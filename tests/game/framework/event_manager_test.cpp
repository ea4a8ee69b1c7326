/*
 * Checks in what order EventManager calls listeners, what happens when they change the list during
 * a notification, and how entries owned by forms differ from plain ones. A Listener notes its name
 * and then runs onHear, through which a test interferes in the middle of the walk. Notified
 * returns the names in the order of the calls, which is the reverse of the order of registration.
 */
#include "game/framework/event_manager.h"

#include "game/ui/ugui_form.h"
#include "tests/harness/allocations.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

// The number also stands in the expected error texts below, so they have to change together.
constexpr EventId<> id{900};

// Notes its name, then does what the test wants.
struct Listener : Tracked
{
    explicit Listener(std::string name) : name(std::move(name)) {}
    void Hear()
    {
        Note(name);
        // Most listeners leave this unset, and calling it then does nothing.
        onHear();
    }
    auto Delegate() { return Bind(this, &Listener::Hear); }

    std::string name;
    Action<> onHear;
};

struct EventManagerTest : EngineTest
{
    EventManager& events = EventManager::Instance();
    Listener a{"A"}, b{"B"}, c{"C"}, d{"D"};

    void Register(std::initializer_list<Listener*> listeners)
    {
        for (Listener* listener : listeners) events.AddEventListener(id, listener->Delegate());
    }
    std::string Notified()
    {
        events.NotifyEvent(id);
        return TakeNotes();
    }
    void ExpectRemovalError() { ExpectError("－－－－－－－》要删除的事件监听不存在eventId= 900 "); }
};

TEST_F(EventManagerTest, TheListIsWalkedLiveFromTheLastToTheFirst)
{
    Register({&a, &b, &c, &d});
    c.onHear = Bind(this, [this] { events.RemoveEventListener(id, a.Delegate()); });
    // D is at index 3 and C at 2. C removes A, everything moves down by one, and index 1 holds C
    // again. Its second removal finds no A, which is the error expected here; index 0 is B.
    ExpectRemovalError();
    EXPECT_EQ(Notified(), "D C C B");
}

TEST_F(EventManagerTest, WhoRemovesItselfDisturbsNobodyAndWhoIsAddedWaitsForTheNextTime)
{
    Register({&a, &b, &c});
    // B is at index 1. Without it and with D at the end the list is A, C, D, so the walk goes on
    // to A at index 0 and doesn't meet D until the next time.
    b.onHear = Bind(this, [this] {
        events.RemoveEventListener(id, b.Delegate());
        events.AddEventListener(id, d.Delegate());
    });
    EXPECT_EQ(Notified(), "C B A");
    EXPECT_EQ(Notified(), "D C A");
}

TEST_F(EventManagerTest, MayBeEmptiedWhileItIsWalked)
{
    Register({&a, &b, &c});
    // The list is empty when the walk comes back from index 2, so it has to check its position
    // against the present size before it goes on.
    c.onHear = Bind(this, [this] {
        for (Listener* each : {&a, &b, &c}) events.RemoveEventListener(id, each->Delegate());
    });
    EXPECT_EQ(Notified(), "C");
}

TEST_F(EventManagerTest, AnErrorReachesWhoRaisedTheEvent)
{
    Register({&a, &b, &c});
    b.onHear = Bind(this, [] { throw Error("no"); });
    EXPECT_THROW(events.NotifyEvent(id), Error);
    // A comes after B in the walk and isn't called any more.
    EXPECT_EQ(TakeNotes(), "C B");
}

TEST_F(EventManagerTest, FormsAddAndRemoveTheirOwnEntries)
{
    Ref<UGuiForm> shop = Object::Create("Shop").Add<UGuiForm>(), home = Object::Create("Home").Add<UGuiForm>();
    events.AddEventListener(id, a.Delegate());
    // An expected error has to be announced before the call that logs it. The duplicate isn't
    // added.
    ExpectError("Event 900 has this listener already");
    events.AddEventListener(id, a.Delegate());
    // The form's entry counts apart from the plain one with the same delegate, so A is heard
    // twice.
    events.AddUIEventListener(shop, id, a.Delegate());
    ExpectError("form: Shop");
    events.AddUIEventListener(shop, id, a.Delegate());
    EXPECT_EQ(Notified(), "A A");

    ExpectRemovalError();
    // Home has no such entry, so this is an error and Shop's entry stays until the next line
    // removes it.
    events.RemoveUIEventListener(home, id, a.Delegate());
    events.RemoveUIEventListener(shop, id, a.Delegate());
    EXPECT_EQ(Notified(), "A");

    events.AddUIEventListener(home, id, b.Delegate());
    events.RemoveEventListener(id, b.Delegate()); // this works whoever owns the listener
    EXPECT_EQ(Notified(), "A");
    events.RemoveEventListener(EventId<>{901}, a.Delegate()); // an event without any listeners: this is no error
}

TEST_F(EventManagerTest, ToTellAListenerMakesNothing)
{
    int heard = 0;
    // Each bound lambda is a listener of its own here, even with the same owner. It counts instead
    // of leaving notes, since building their text could allocate.
    for (int i = 0; i < 3; ++i) events.AddEventListener(id, Bind(this, [&heard] { ++heard; }));
    // Taken after the listeners are added, as just the notification has to do without allocations.
    int64_t before = Allocations();
    events.NotifyEvent(id);
    EXPECT_EQ(Allocations(), before);
    EXPECT_EQ(heard, 3);
}

TEST_F(EventManagerTest, ListenersTakeWhatTheEventCarriesOrNothing)
{
    constexpr EventId<bool, std::string> told{902};
    events.AddEventListener(told, Bind(this, [](bool isNew, const std::string& path) { Note(isNew ? path : "old"); }));
    // A listener may leave out what the event carries. This one was added last and so is heard
    // first.
    events.AddEventListener(told, Bind(this, [] { Note("something"); }));
    events.NotifyEvent(told, true, "path");
    EXPECT_EQ(TakeNotes(), "something path");
}

} // namespace
} // namespace NerioGame
