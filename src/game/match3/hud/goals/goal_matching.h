#pragma once

#include "game/match3/board/board.h"

// Which goal something counts for
namespace MatchGame::UI {

bool IsTargetGoal(const CandyGoal& goal, CandyColor color);
bool IsTargetGoal(const CandyGoal& goal, CollectItemType item);
bool IsTargetGoal(const CandyGoal& goal, ElementType element); // thick ice counts for ice
bool IsTargetGoal(const CandyGoal& goal, CoverType cover);
bool IsTargetGoal(const CandyGoal& goal, SpecialBlockType block);
bool IsTargetGoal(const CandyGoal& goal, CollectableType type);
bool IsTargetGoal(const CandyGoal& goal, MovableBlockType block); // exactly that one
bool IsTargetGoal(const CandyGoal& goal, const Ref<Tile>& tile);  // a piece that leaves the board
bool IsTargetGoal(const CandyGoal& goal, const CandyGoal& other); // one that is shown elsewhere

} // namespace MatchGame::UI
