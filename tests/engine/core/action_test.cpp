/*
 * Checks the small building blocks that outlive or outlast their owners: bound actions, untyped
 * values, the lives of tracked things and values kept per run. Called methods leave notes, and
 * TakeNotes hands them over, so an empty string proves that nothing was called. The tests mostly
 * end an owner, a reference or a run and then use what is left of it.
 */
#include "engine/core/action.h"

#include <thread>

#include "engine/core/any.h"
#include "engine/core/error.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

struct Shop : Record
{
    void Open() { Note("open"); }
    void Sell(int price) { Note("sell" + std::to_string(price)); }
};

struct Boutique : Shop
{
};

using ActionTest = EngineTest;

TEST_F(ActionTest, NothingIsCalledOnceTheOwnerIsGone)
{
    auto shop = std::make_shared<Shop>();
    Action<int> sell = Bind(shop.get(), &Shop::Sell), open = Bind(shop.get(), &Shop::Open), none;
    Func<int> price = Bind(shop.get(), [] { return 7; });
    sell(3);
    open(3); // `Open` takes no arguments, so the 3 is dropped
    none(3);
    EXPECT_EQ(TakeNotes(), "sell3 open");
    EXPECT_EQ(price(), 7);
    shop.reset();
    sell(3);
    EXPECT_EQ(TakeNotes(), "");
    // With its owner gone, a function that returns something gives the empty value of its type.
    EXPECT_EQ(price(), 0);
    EXPECT_FALSE(sell);
}

TEST_F(ActionTest, TheSameOwnerAndMethodMakeEqualActions)
{
    Shop first, second;
    Action<> open = Bind(&first, &Shop::Open);
    EXPECT_EQ(open, Action<>(Bind(&first, &Shop::Open)));
    EXPECT_NE(open, Action<>(Bind(&second, &Shop::Open)));
    // Closures can't be compared by what they do. A copy equals its original, but a second lambda
    // with the same body does not.
    Action<> closure = Bind(&first, [] {});
    EXPECT_EQ(closure, Action<>(closure));
    EXPECT_NE(closure, Action<>(Bind(&first, [] {})));
}

TEST_F(ActionTest, ItMayBeReplacedWhileItRuns)
{
    Shop shop;
    Action<> action;
    std::string text = "a text that is too long for the small buffer";
    action = Bind(&shop, [&action, text] {
        // This replaces the closure that is still running. Its captured text is read afterwards,
        // so the call has to keep the closure alive until it returns. The text is long enough to
        // be on the heap, where freeing it early would show.
        action = nullptr;
        Note(text);
    });
    action();
    EXPECT_EQ(TakeNotes(), text);
    EXPECT_FALSE(action);
}

enum class Suit
{
    Hearts = 2
};

TEST_F(ActionTest, AnUntypedValueTurnsIntoWhatItIs)
{
    EXPECT_EQ(Any(2).As<Suit>(), Suit::Hearts);
    EXPECT_EQ(Any(Suit::Hearts).As<int64_t>(), 2);
    EXPECT_EQ(Any(3).As<float>(), 3);
    EXPECT_EQ(Any("coin").As<std::string>(), "coin");
    EXPECT_EQ(Any().Or(5), 5);

    std::shared_ptr<Shop> boutique = std::make_shared<Boutique>();
    // The value was put in as a pointer to Shop, but it is cast by what it really points to. The
    // plain Shop below is therefore no Boutique.
    EXPECT_EQ(Any(boutique).As<std::shared_ptr<Boutique>>(), boutique);
    Any shop = std::make_shared<Shop>();
    EXPECT_FALSE(shop.Is<std::shared_ptr<Boutique>>());

    Object& object = Object::Create("object");
    Any reference = Ref<Object>(object);
    EXPECT_EQ(reference.As<Ref<Object>>(), &object);
    object.Destroy();
    // The reference inside the value notices that its object has been destroyed.
    EXPECT_FALSE(reference.As<Ref<Object>>());
}

TEST_F(ActionTest, AWrongTypeRaisesNamingBoth)
{
    try {
        Any("coin").As<int>();
        FAIL();
    } catch (const Error& error) {
        EXPECT_NE(std::string(error.what()).find("string"), std::string::npos) << error.what();
        EXPECT_NE(std::string(error.what()).find("not int"), std::string::npos) << error.what();
    }
}

TEST_F(ActionTest, LivesStayApartWhenOtherThreadsMakeThingsToo)
{
    auto work = [] {
        // Many rounds, so that both threads hand out lives at the same time. The lasting one must
        // not be ended by that.
        for (int i = 0; i < 20000; ++i) {
            Tracked first, second;
            EXPECT_NE(first.CurrentLife(), second.CurrentLife());
        }
    };
    Tracked lasting;
    std::thread other(work);
    work();
    other.join();
    EXPECT_TRUE(lasting.CurrentLife().Lasts());
}

PerRun<std::vector<int>> youngest;

TEST_F(ActionTest, ANewRunBeginsWithFreshValues)
{
    youngest->push_back(1);
    // The job belongs to the old run. The Step below would carry it out if it had survived the
    // change.
    MainThread::Post([] { Note("too late"); });
    // Within a test the bare name Run would find a method of the testing library's base class,
    // hence the namespace.
    uint32_t run = engine::Run::Number();
    engine::Run::BeginNew();
    EXPECT_TRUE(youngest->empty());
    EXPECT_EQ(engine::Run::Number(), run + 1);
    Step();
    EXPECT_EQ(TakeNotes(), "");
}

} // namespace
} // namespace engine
