/*
 * Chooses the cell where a fly candy lands by giving the board's cells a priority and drawing at
 * random among the best. The three searches share one course: drop stale bookings, build the list
 * from base values, raise it for open goals, lower cells that are taken, then filter candidates
 * and draw. One search weighs single cells, while the other two first look for the area or line
 * that hits the most targets. The draw books its cell in flyingDstIndexDict, which the next search
 * reads, so candies in flight together don't crowd a cell that is already dealt with.
 */
#include "game/match3/blast/fly_targets.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>

#include "engine/core/random.h"
#include "game/levels/records/type_utils.h"
#include "game/match3/blast/flights.h"
#include "game/match3/pieces/block.h"
#include "game/match3/pieces/candy.h"
#include "game/match3/pieces/surface.h"

namespace MatchGame::Scenes {

namespace {

// The order of these values matters, since priorities are compared and raised by maximum. The
// searches rely on cut-offs between them: nothing up to 1 is chosen, a striped candy lands on 3 or
// more, a wrapped one on 10 or more.
constexpr int noSelect = 0, hasBeenSelected = 1, notTargetEmpty = 3, notTargetGood = 5, feedsGoal = 10, goalTarget = 15;

// Gives the obstacle that a part belongs to, or null for a piece that isn't a part. An empty cell
// comes out null as well, because dynamic_cast on a null pointer gives null.
Ref<MultiTile> WholeOf(const Ref<Tile>& tile)
{
    auto* part = dynamic_cast<MultiTilePart*>(tile.Get());
    return part ? part->GetOwner() : nullptr;
}

// Raises a cell's priority, unless it can't be chosen at all.
void Raise(int& priority, int to)
{
    if (priority > noSelect) priority = std::max(priority, to);
}

// The predicate runs only on pieces that are a Piece, so it may use that type's members freely.
// Raising takes the maximum, so a cell wanted by two goals keeps the higher value and not a sum.
template<class Piece> void RaisePieces(const Board& board, std::vector<int>& list, int to, auto counts)
{
    for (size_t i = 0; i < list.size(); ++i) {
        auto piece = As<Piece>(board.tiles[i]);
        if (piece && counts(*piece)) Raise(list[i], to);
    }
}

} // namespace

// --- What each cell is worth

int FlyTargets::BasePriority(int index) const
{
    const Ref<Tile>& tile = board.tiles[index];
    if (board.IsTileCoverCurtain(index) || (tile && !tile->IsFlyTarget())) return noSelect;
    auto& cell = board.level->tiles[index];
    bool hasLayer = cell && (cell->elementType != ElementType::None || cell->coverType != CoverType::None);
    // Only a cell without a piece, element or cover counts as empty. An empty cell with a layer
    // still ranks above it, as there is something to hit.
    if (!hasLayer && !tile) return notTargetEmpty;
    return flights.GetTargetCurtain(tile) ? feedsGoal : notTargetGood;
}

// LowerTaken has to come last. Raise only spares cells at 0, so a taken cell at 1 would be lifted
// back to 15 by a goal that ran after it.
FlyTargets::Priorities FlyTargets::GetBoardPriorityList(bool isPlain, bool floorEffect)
{
    Priorities list(board.tiles.size());
    for (size_t i = 0; i < list.size(); ++i) list[i] = BasePriority(static_cast<int>(i));
    for (auto& goal : board.level->goals) {
        if (!goal->IsComplete(board.gameState)) RaiseForGoal(*goal, list, isPlain, floorEffect);
    }
    LowerTaken(list);
    return list;
}

void FlyTargets::RaiseForGoal(const CandyGoal& goal, Priorities& list, bool isPlain, bool floorEffect)
{
    // The default suits goals that want the block itself. Blocks that merely help a goal along
    // pass feedsGoal and so lose to a direct target.
    auto raiseSpecial = [&](SpecialBlockType type, int to = goalTarget) {
        auto counts = [type](auto& block) { return SpecialBlockTypeUtils::IsSame(block.type, type); };
        RaisePieces<SpecialBlock>(board, list, to, counts);
    };
    auto raiseMovable = [&](MovableBlockType type) {
        auto counts = [type](auto& block) { return MovableBlockTypeUtils::IsSame(block.GoalType(), type); };
        RaisePieces<MovableBlock>(board, list, goalTarget, counts);
    };
    // Works on the level's cells instead of the pieces, so a layer counts even where no piece lies
    // on it. The piece is handed along for predicates that need it.
    auto raiseCells = [&](auto counts) {
        for (size_t i = 0; i < list.size(); ++i) {
            auto& cell = board.level->tiles[i];
            if (cell && counts(*cell, board.tiles[i])) Raise(list[i], goalTarget);
        }
    };

    if (auto* blocks = dynamic_cast<const CollectSpecialBlockGoal*>(&goal)) {
        raiseSpecial(blocks->specialBlockType);
    } else if (auto* movable = dynamic_cast<const CollectMovableBlockGoal*>(&goal)) {
        raiseMovable(movable->blockType);
        // Phonographs get 10 against 15 for the notes, so they attract a candy only while no
        // better cell is left.
        if (movable->blockType == MovableBlockType::MusicalNote) raiseSpecial(SpecialBlockType::Phonograph, feedsGoal);
    } else if (dynamic_cast<const CollectCollectableGoal*>(&goal)) {
        RaiseWayOfCollectables(list);
    } else if (auto* candies = dynamic_cast<const CollectCandyGoal*>(&goal)) {
        // Candies that explode on a click are left out, as are those that can't match at present.
        // The rest get 10, not 15, so a candy goal yields to goals with direct targets.
        auto counts = [candies](Candy& candy) {
            return candy.color == candies->candyType && !candy.CanClickExplode() &&
                   candy.CanHorizontalOrVerticalMatch();
        };
        RaisePieces<Candy>(board, list, feedsGoal, counts);
        if (candies->candyType == CandyColor::Purple) raiseSpecial(SpecialBlockType::ShoesBox1, feedsGoal);
    } else if (auto* items = dynamic_cast<const CollectObstacleGoal*>(&goal)) {
        // Both are out-parameters without a starting value. They may be read only in the branch
        // where their own conversion returned true.
        SpecialBlockType block;
        MovableBlockType movableBlock;
        if (CollectItemTypeUtils::ToSpecialBlockType(items->obstacleType, block))
            raiseSpecial(block);
        else if (CollectItemTypeUtils::ToMovableBlockType(items->obstacleType, movableBlock))
            raiseMovable(movableBlock);
    } else if (auto* elements = dynamic_cast<const CollectElementGoal*>(&goal)) {
        // Floor leaves the common path because its targets depend on the kind of fly candy, not
        // just on what the cell holds.
        if (elements->elementType == ElementType::Floor) return RaiseForFloor(list, isPlain, floorEffect);
        raiseCells([elements](auto& cell, auto&) {
            return cell.elementType != ElementType::None &&
                   ElementTypeUtils::IsSame(cell.elementType, elements->elementType);
        });
    } else if (dynamic_cast<const DestroyAllCloudGoal*>(&goal)) {
        raiseSpecial(SpecialBlockType::Cloud);
    } else if (auto* covers = dynamic_cast<const CollectCoverGoal*>(&goal)) {
        raiseCells([covers](auto& cell, auto& tile) {
            // A monster cover counts only while a piece is in the cell. Other covers count on
            // empty cells too.
            bool needsPiece = covers->coverType == CoverType::Monster;
            return CoverTypeUtils::NotNone(cell.coverType) &&
                   CoverTypeUtils::IsSame(cell.coverType, covers->coverType) && (tile || !needsPiece);
        });
    } else if (dynamic_cast<const CollectCoinGoal*>(&goal)) {
        auto isCoin = [](auto& block) { return block.type == DroppableBlockType::Coin; };
        RaisePieces<DroppableBlock>(board, list, goalTarget, isCoin);
    }
}

// A fly candy that spreads floor prefers cells without floor. One that carries a load but doesn't spread any prefers
// cells with floor.
void FlyTargets::RaiseForFloor(Priorities& list, bool isPlain, bool floorEffect)
{
    for (int i = 0; i < static_cast<int>(list.size()); ++i) {
        bool hasFloor = board.HasFloor(i);
        if (!isPlain && !floorEffect) {
            if (hasFloor) Raise(list[i], goalTarget);
        } else if (!hasFloor) {
            // This lifts an empty cell from 3 to 5, level with an ordinary piece. Cells that
            // already have 5 or more keep their value.
            if (!floorEffect)
                Raise(list[i], notTargetGood);
            else if (CouldExtendFloor(board, board.tiles[i]))
                Raise(list[i], goalTarget);
        }
    }
}

// Raises the cells below a collectable, as far down as it will fall.
void FlyTargets::RaiseWayOfCollectables(Priorities& list)
{
    for (auto& tile : board.tiles) {
        if (!Is<Collectable>(tile)) continue;
        Cell at = tile->pos();
        // The step limit ends the walk after at most one board height, whatever path gravity
        // gives. A negative index means that there is no further cell.
        for (int step = 0; step < board.Height(); ++step) {
            int next = gravity.GetMoveDownIndex(at.x, at.y, false);
            if (next < 0) break;
            // Empty cells on the way aren't raised, but the walk goes on through them to the
            // pieces below.
            if (board.tiles[next]) Raise(list[next], goalTarget);
            at = board.CellAt(next);
        }
    }
}

// --- Cells to which others are on their way

int FlyTargets::Booked(int index, const Ref<MultiTile>& whole) const
{
    int count = flyingDstIndexDict.Get(index);
    if (!whole) return count;
    for (auto& part : whole->Tiles) count += flyingDstIndexDict.Get(board.GetTileIndex(part->x, part->y));
    return count;
}

// A cell is taken once as many candies are on their way as it needs hits. With 2 hits left and one
// booking, 1 >= 2 fails and the cell stays open; the second booking sets it to 1. Bookings on
// other parts of a larger obstacle weigh in too.
void FlyTargets::LowerTaken(Priorities& list)
{
    for (int i = 0; i < static_cast<int>(list.size()); ++i) {
        const Ref<Tile>& tile = board.tiles[i];
        auto whole = WholeOf(tile);
        int hits = tile ? tile->HitsLeft() : 1;
        if (auto& cell = board.level->tiles[i]) {
            // The toughest of piece, element and cover decides; their hits aren't added up.
            hits = std::max({hits, ElementTypeUtils::GetExplosionTimes(cell->elementType),
                             CoverTypeUtils::GetExplosionTimes(cell->coverType)});
        }
        // The lower bound of 1 keeps a cell with 0 hits and no booking open, as 0 >= 0 would mark
        // it taken.
        if (Booked(i, whole) >= std::max(hits, 1)) list[i] = hasBeenSelected;
    }
}

// Bookings are dropped together, and only when no fly candy is in the air. Until then, the booking
// of a candy that has landed still counts. The searches call this before they build their list,
// because LowerTaken reads the bookings.
void FlyTargets::CheckFlyDstIndex()
{
    if (!board.GetFlag(Flag::FlyCandyFlying)) flyingDstIndexDict.Clear();
}

// --- The choice

Cell FlyTargets::ChooseRandomResult(const Indices& candidates)
{
    // Without candidates nothing is booked, so a failed search leaves no trace for the next one.
    if (candidates.empty()) return nowhere;
    int index = Random::Pick(candidates);
    ++flyingDstIndexDict[index];
    return board.CellAt(index);
}

// Keeps the candidates that share the highest priority and draws one of them. With priorities 5,
// 15, 15 the draw is between the last two. An empty candidate list passes through and ends as
// nowhere.
Cell FlyTargets::FilterBestPriorityPos(const Priorities& list, const Indices& candidates)
{
    int best = 0;
    for (int index : candidates) best = std::max(best, list[index]);
    Indices kept;
    std::ranges::copy_if(candidates, std::back_inserter(kept), [&](int index) { return list[index] == best; });
    return ChooseRandomResult(kept);
}

Cell FlyTargets::FindBestFlyingDst(bool floorEffect)
{
    CheckFlyDstIndex();
    Priorities list = GetBoardPriorityList(true, floorEffect);
    Indices all(list.size());
    std::iota(all.begin(), all.end(), 0);
    // The check is needed because the filter knows no minimum: on a board with nothing above 1 it
    // would pick a barred or taken cell.
    return *std::ranges::max_element(list) <= hasBeenSelected ? nowhere : FilterBestPriorityPos(list, all);
}

// How many of these cells are worth a hit. An obstacle over several of them counts once.
int FlyTargets::CountTargets(const Priorities& list, const std::vector<Cell>& cells) const
{
    int count = 0;
    std::vector<Ref<MultiTile>> counted;
    for (Cell cell : cells) {
        int index = board.GetTileIndex(cell.x, cell.y);
        // The index is tested first, since a wrapped candy's area can reach past the edge of the
        // board, and list[index] must stay in range.
        if (index < 0 || board.HasFloor(index) || list[index] < feedsGoal) continue;
        if (auto whole = WholeOf(board.tiles[index])) {
            if (std::ranges::find(counted, whole) != counted.end()) continue;
            counted.push_back(whole);
        }
        ++count;
    }
    return count;
}

// Tries each cell of 10 or more as the centre of the blast and keeps those whose area holds the
// most targets. Among equal areas, the priority of the centre itself decides.
Cell FlyTargets::FindBestFlyingDstForWrapped(bool floorEffect)
{
    CheckFlyDstIndex();
    Priorities list = GetBoardPriorityList(false, floorEffect);
    int best = 0;
    Indices centres;
    for (int i = 0; i < static_cast<int>(list.size()); ++i) {
        if (list[i] < feedsGoal) continue;
        std::vector<Cell> around;
        // The area is a diamond: columns of 1, 3, 5, 3 and 1 cells, 13 in total with the centre.
        for (int dx = -2; dx <= 2; ++dx) {
            for (int dy = std::abs(dx) - 2; dy <= 2 - std::abs(dx); ++dy)
                around.push_back(board.CellAt(i) + Cell(dx, dy));
        }
        int count = CountTargets(list, around);
        // Equal counts are kept side by side. With counts 3, 5, 5, the first 5 clears the list and
        // the second joins it.
        if (count < best) continue;
        if (count > best) centres.clear();
        best = count;
        centres.push_back(i);
    }
    return FilterBestPriorityPos(list, centres);
}

// Picks the row or column with the most targets, then a landing cell within it. The landing cell
// needn't be a target, as the stripe clears the line from wherever it lands, but the filter
// prefers the best one.
Cell FlyTargets::FindBestFlyingDstForStriped(StripeDirection direction, bool floorEffect)
{
    CheckFlyDstIndex();
    Priorities list = GetBoardPriorityList(false, floorEffect);
    bool isRow = direction == StripeDirection::Horizontal;
    int lines = isRow ? board.Height() : board.Width(), length = isRow ? board.Width() : board.Height();
    int best = 0;
    Indices candidates;
    for (int line = 0; line < lines; ++line) {
        std::vector<Cell> cells;
        for (int i = 0; i < length; ++i) cells.push_back(isRow ? Cell(i, line) : Cell(line, i));
        int count = CountTargets(list, cells);
        if (count < best) continue;
        // Clearing can't leave the search without a cell: a count above an earlier best is at
        // least 1, so this line holds a cell of 10 or more.
        if (count > best) candidates.clear();
        best = count;
        for (Cell cell : cells) {
            int index = board.GetTileIndex(cell.x, cell.y);
            if (list[index] >= notTargetEmpty) candidates.push_back(index);
        }
    }
    return FilterBestPriorityPos(list, candidates);
}

} // namespace MatchGame::Scenes
