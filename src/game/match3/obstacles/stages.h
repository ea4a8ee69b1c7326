#pragma once

#include "game/match3/board/board.h"
#include "game/match3/obstacles/paced_block.h"

// Obstacles that wear down in stages. Each stage is a piece of its own: a hit replaces it by the next one, which can't
// be hit before the board has rested.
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
