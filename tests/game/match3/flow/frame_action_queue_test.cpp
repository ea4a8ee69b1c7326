/*
 * Checks how queued actions are spread over frames by their cost.
 */
#include "game/match3/flow/frame_action_queue.h"

#include "tests/harness/engine_test.h"

namespace MatchGame::Tests {

using namespace engine;

struct FrameActionQueueTest : EngineTest
{
    std::string done;
};

TEST_F(FrameActionQueueTest, SpendsAFramesBudgetInOrder)
{
    Scenes::FrameActionQueue queue;
    for (int cost : {6, 5, 3, 0, 99, 1})
        queue.Enqueue(cost, Bind(this, [this, cost] { done += std::to_string(cost) + " "; }));
    // 6 and 5 don't fit into one frame, but 5, 3 and 0 do. 99 is more than any budget seen here,
    // yet runs alone instead of blocking the queue.
    for (std::string_view after : {"6 ", "6 5 3 0 ", "6 5 3 0 99 ", "6 5 3 0 99 1 "}) {
        queue.RunFrame();
        EXPECT_EQ(done, after);
    }
    EXPECT_EQ(queue.Count(), 0);
}

} // namespace MatchGame::Tests
