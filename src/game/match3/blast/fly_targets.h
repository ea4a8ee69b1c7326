#pragma once

#include <vector>

#include "engine/core/ordered_map.h"
#include "game/match3/board/board.h"
#include "game/match3/refill/gravity.h"

namespace MatchGame::Scenes {

class Flights;

// Where a fly candy lands: on what serves the open goals best, and not where others already do the work.
class FlyTargets : public Tracked
{
public:
    FlyTargets(Board& board, Flights& flights, Gravity& gravity) : board(board), flights(flights), gravity(gravity) {}

    // Each gives a cell, or (-1, -1) when none is worth it, and books it.
    Cell FindBestFlyingDst(bool floorEffect);
    Cell FindBestFlyingDstForWrapped(bool floorEffect);
    Cell FindBestFlyingDstForStriped(StripeDirection direction, bool floorEffect);

    static constexpr Cell nowhere{-1, -1};

private:
    using Priorities = std::vector<int>; // one a cell
    using Indices = std::vector<int>;

    Priorities GetBoardPriorityList(bool isPlain, bool floorEffect);
    int BasePriority(int index) const;
    void RaiseForGoal(const CandyGoal& goal, Priorities& list, bool isPlain, bool floorEffect);
    void RaiseForFloor(Priorities& list, bool isPlain, bool floorEffect);
    void RaiseWayOfCollectables(Priorities& list);
    void LowerTaken(Priorities& list);
    int Booked(int index, const Ref<MultiTile>& whole) const;

    int CountTargets(const Priorities& list, const std::vector<Cell>& cells) const;
    Cell FilterBestPriorityPos(const Priorities& list, const Indices& candidates);
    Cell ChooseRandomResult(const Indices& candidates);
    void CheckFlyDstIndex();

    Board& board;
    Flights& flights;
    Gravity& gravity;
    OrderedMap<int, int> flyingDstIndexDict; // cells that fly candies are on their way to
};

} // namespace MatchGame::Scenes
