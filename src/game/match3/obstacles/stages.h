#pragma once

#include "game/match3/board/board.h"
#include "game/match3/obstacles/paced_block.h"

// Obstacles with several stages have an object for each: a hit puts the next one in the place of the one that was
// struck. Those that stand don't lose that one, too, before the board has rested.
namespace MatchGame::Common {

// `motion` is how it shows the hit, if its template knows that.
Ref<Tile> PlaceNextStage(const PacedBlock& struck, std::string_view motion = "Shake");
Ref<Tile> PlaceNextStage(const MovableBlock& struck, std::string_view motion = "Shake");

// Loses a stage with each hit, and each counts. The last one sends it to its goal. Its record and its templates say the
// rest.
class StagedBlock : public PacedBlock
{
    FIELDS(StagedBlock, PacedBlock)
public:
    bool FliesToGoal() const override { return !KindOf(type).next; }

protected:
    void TakeHit(const Hit& hit) override;
};

} // namespace MatchGame::Common
