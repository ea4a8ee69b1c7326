#include "game/match3/flow/frame_action_queue.h"

#include <algorithm>

namespace MatchGame::Scenes {

void FrameActionQueue::Enqueue(int cost, Action<> action)
{
    // An action that costs more than the budget would block the queue for ever.
    waiting.push_back({std::min(cost, budget), std::move(action)});
}

void FrameActionQueue::RunFrame()
{
    for (int spent = 0; !waiting.empty() && spent + waiting.front().cost <= budget;) {
        Entry next = std::move(waiting.front());
        waiting.pop_front();
        spent += next.cost;
        next.action();
    }
}

} // namespace MatchGame::Scenes
