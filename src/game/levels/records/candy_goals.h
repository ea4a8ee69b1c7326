#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/enum_names.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/levels/records/match_game_state.h"

namespace MatchGame::Common {

// What a level asks for. A goal keeps no progress of its own: what was collected tells.
class CandyGoal
{
    FIELDS(CandyGoal, void)
public:
    virtual ~CandyGoal() = default;
    virtual bool IsComplete(const MatchGameState& state) const = 0;
    virtual std::string GetLeftAmountString(const MatchGameState& state) const = 0; // "Red":3
    virtual void AddAmount(int /*addCount*/) {}                                     // raises what it asks for
    virtual std::string GetTypeString() const { return {}; }                        // the kind's name
    virtual std::string ToString() const = 0;                                       // "Red":12, the whole goal
};

// So many of one kind
class CountedGoal : public CandyGoal
{
    FIELDS(CountedGoal, CandyGoal, amount)
public:
    bool IsComplete(const MatchGameState& state) const override { return CompletingCount(state) >= amount; }
    std::string GetLeftAmountString(const MatchGameState& state) const override;
    void AddAmount(int addCount) override { amount += addCount; }
    std::string GetTypeString() const override { return KindName(); }
    std::string ToString() const override;
    virtual int Count(const MatchGameState& state) const = 0; // collected so far
    virtual int CompletingCount(const MatchGameState& state) const { return Count(state); }
    virtual std::string KindName() const = 0;
    virtual bool HasKind() const = 0; // false: nothing on a board can be it

    int32_t amount = 0;
};

#define COUNTED_GOAL(Goal, Kind, kind, counts)                                                                         \
    struct Goal : CountedGoal                                                                                          \
    {                                                                                                                  \
        FIELDS(Goal, CountedGoal, kind)                                                                                \
        int Count(const MatchGameState& state) const override { return state.counts.Get(kind); }                       \
        std::string KindName() const override { return NameOf(kind); }                                                 \
        bool HasKind() const override { return engine::HasName(kind) && KindName() != "None"; }                        \
        Kind kind = {};                                                                                                \
    };
COUNTED_GOAL(CollectCandyGoal, CandyColor, candyType, collectedCandies)
COUNTED_GOAL(CollectObstacleGoal, CollectItemType, obstacleType, collectedObstacle)
COUNTED_GOAL(CollectElementGoal, ElementType, elementType, collectedElements)
COUNTED_GOAL(CollectCoverGoal, CoverType, coverType, collectedCovers)
COUNTED_GOAL(CollectSpecialBlockGoal, SpecialBlockType, specialBlockType, collectedSpecialBlocks)
COUNTED_GOAL(CollectCollectableGoal, CollectableType, collectableType, collectedCollectables)
#undef COUNTED_GOAL

// Vases and pearls are won with their last stage, while the text counts the kind that the goal names.
struct CollectMovableBlockGoal : CountedGoal
{
    FIELDS(CollectMovableBlockGoal, CountedGoal, blockType)
    int Count(const MatchGameState& state) const override { return state.collectedMovableBlocks.Get(blockType); }
    int CompletingCount(const MatchGameState& state) const override;
    std::string KindName() const override { return NameOf(blockType); }
    bool HasKind() const override { return engine::HasName(blockType); }
    std::string GetTypeString() const override;

    MovableBlockType blockType = MovableBlockType::MovableSnow;
};

struct DestroyAllCloudGoal : CandyGoal
{
    FIELDS(DestroyAllCloudGoal, CandyGoal, completed)
    bool IsComplete(const MatchGameState&) const override { return completed; }
    std::string GetLeftAmountString(const MatchGameState&) const override { return ToString(); }
    std::string ToString() const override { return "\"cloud\":1"; }

    bool completed = false; // set by its element of the goal bar
};

// Played to the last move: as many as there are.
class DroppedGoal : public CandyGoal
{
    FIELDS(DroppedGoal, CandyGoal)
public:
    bool IsComplete(const MatchGameState& state) const override { return state.consumeAllMoves; }
    std::string GetLeftAmountString(const MatchGameState& state) const override;
    std::string ToString() const override { return "\"coin\":0"; }
    virtual DroppableBlockType Kind() const { return DroppableBlockType::Coin; }
};

struct CollectCoinGoal : DroppedGoal
{
    FIELDS(CollectCoinGoal, DroppedGoal)
};
struct CollectExtraCoinGoal : DroppedGoal
{
    FIELDS(CollectExtraCoinGoal, DroppedGoal)
};
struct CollectExtraDiamondGoal : DroppedGoal
{
    FIELDS(CollectExtraDiamondGoal, DroppedGoal)
    DroppableBlockType Kind() const override { return DroppableBlockType::Diamond; }
};

// All goals as one text: {"Red":12,"Vine":5}; the second says what is left of them.
using CandyGoals = std::vector<std::shared_ptr<CandyGoal>>;
std::string GetTileString(const CandyGoals& goals);
std::string GetTileLeftString(const CandyGoals& goals, const MatchGameState& state);

} // namespace MatchGame::Common
