#pragma once

#include <deque>

#include "game/framework/prelude.h"

namespace MatchGame::Scenes {

// Work that can wait, spread over frames: in order, and no more of it in a frame than the budget allows.
class FrameActionQueue : public Tracked
{
public:
    static constexpr int budget = 10;

    void Enqueue(int cost, Action<> action); // costs from 0 to the budget
    void RunFrame();
    int Count() const { return static_cast<int>(waiting.size()); }

private:
    struct Entry
    {
        int cost;
        Action<> action;
    };
    std::deque<Entry> waiting;
};

} // namespace MatchGame::Scenes
