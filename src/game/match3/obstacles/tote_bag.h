#pragma once

#include "engine/core/timer.h"
#include "game/match3/level/match_game_state.h"
#include "game/match3/obstacles/paced_block.h"

namespace MatchGame::Common {

// Each hit lets a dog out, as long as a goal asks for dogs. After the last one all bags leave the board.
class ToteBagBlock : public PacedBlock
{
    FIELDS(ToteBagBlock, PacedBlock)
public:
    void Init() override;
    void UpdateGameState(MatchGameState& state) override { state.AddObstacle(CollectItemType::Dog); }

protected:
    void TakeHit(const Hit& hit) override;

private:
    void SelectIdelAnimation();
    void LetOut(Vec3 place);
    static void SendAllDogs();
    static void DestroyAllSameObj();

    TimerHandle m_GuideTimer; // of what it does between hits
};

} // namespace MatchGame::Common
