#pragma once

#include <vector>

#include "engine/core/tracked.h"
#include "game/framework/prelude.h"
#include "game/match3/board/flags.h"
#include "game/player/booster_type.h"

namespace MatchGame::Scenes {

// One play of a level, and what is counted or comes only once in it. What has to end with it belongs to it
// (`Bind(board.Play(), ...)`, `StartTimer(board.Play(), ...)`): it does nothing any more once another play has begun or
// the scene has gone.
class LevelPlay : public Tracked
{
public:
    Flags flags; // what is going on

    int TotalSpawnMusicalNoteCnt = 0; // sent by phonographs

    // Grants of more moves, for diamonds and for adverts: the offers follow one another.
    int MoreStepUseDiamondGoodIndex = 0, MoreStepUseAdIndex = 0;

    int realLeftLimit = 0;       // moves that were left when the goals were met
    int SkipRemainStepCount = 0; // those of them that weren't turned into specials yet when the player had seen enough

    std::vector<BoosterType> owedBoosters; // bought with moves: no candy has been free for them yet

    bool hasShowBallon = false;
    bool HasAddBoardBooster = false, HasShowConsecutiveSuccessProp = false, HasAddVipStep = false;
};

} // namespace MatchGame::Scenes
