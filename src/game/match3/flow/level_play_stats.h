#pragma once

#include "engine/core/date_time.h"
#include "game/framework/prelude.h"
#include "game/levels/records/candy_types.h"

namespace NerioGame {

// What is reported of the level being played
struct LevelPlayStats
{
    enum Status
    {
        Won = 1,
        Lost = 2
    };

    static LevelPlayStats& Current();
    static void BeginLevel(int level, MatchGame::Common::LevelType type, int moveLimit);
    static void ReportLevelResult(int status, int rewardCoinCount); // count a lost level before

    int level = 0;
    MatchGame::Common::LevelType levelType = MatchGame::Common::LevelType::Normal;
    int moveLimit = 0; // as its file says
    int movesUsed = 0;
    int extraMovesForDiamonds = 0, extraMovesForAdverts = 0;
    int diamondsSpent = 0;
    DateTime startTime; // UTC
};

} // namespace NerioGame
