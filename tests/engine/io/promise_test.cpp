#include "engine/io/promise.h"

#include "tests/harness/engine_test.h"

namespace engine {
namespace {

struct PromiseTest : EngineTest
{
    // The callbacks keep `held` alive, which answers them, as those of a request keep its sender.
    void Listen(const Promise<int>& promise)
    {
        promise.Then(Bind(this, [this, held = held](int value) { Note(std::to_string(value)); }))
            .Catch(Bind(this, [this, held = held](const std::string& error) { Note(error); }));
    }

    std::shared_ptr<int> held = std::make_shared<int>();
};

TEST_F(PromiseTest, SettlesOnceAndLetsGoOfItsCallbacks)
{
    Promise<int> kept, broken;
    Listen(kept);
    Listen(broken);
    kept.Resolve(1);
    kept.Reject("late");
    broken.Reject("lost");
    broken.Resolve(2);
    EXPECT_EQ(TakeNotes(), "1 lost");
    EXPECT_EQ(held.use_count(), 1);

    Listen(kept);
    Listen(broken);
    EXPECT_EQ(TakeNotes(), "");
    Step();
    EXPECT_EQ(TakeNotes(), "1 lost");
    EXPECT_EQ(held.use_count(), 1);
}

} // namespace
} // namespace engine
