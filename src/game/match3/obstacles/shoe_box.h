#pragma once

#include "engine/core/timer.h"
#include "game/match3/obstacles/lasting_block.h"

namespace MatchGame::Common {

// Fills with each hit. A hit on the full box throws purple shoes onto the board, and it is empty again.
class SpawnShoeBox : public LastingBlock
{
    FIELDS(SpawnShoeBox, LastingBlock, stages)
public:
    void SetUp(const SpecialBlockTile& cell) override; // also enters it in the board's list
    void SetType(SpecialBlockType stage);              // and its look

    std::vector<Ref<Object>> stages; // what is shown of each

protected:
    void TakeHit(const Hit& hit) override;

private:
    void ShowStage();
    void Throw();

    TimerHandle opening;
};

} // namespace MatchGame::Common
