#pragma once

#include <cstdint>

#include "game/framework/singleton.h"
#include "game/player/booster_type.h"

namespace NerioGame {

// What players are offered by how they pay: all are offered the same.
struct CPPUserLayerManager : Singleton<CPPUserLayerManager>
{
    bool HasBottomBooster() const { return false; }
    bool HasMultiBottomBooster() const { return false; } // boosters are sold by threes
    bool HasBoardBooster() const { return false; }
    bool DiamondExchange() const { return false; } // an advert for all three boosters before a level is counted

    int GetCandyBoosterPrice(MatchGame::Common::BoosterType type) const; // 0: not sold

    int32_t CombinationExchangeNum(); // today, by the server's clock
    void SetCombinationExchangeNum(int32_t count);
};

} // namespace NerioGame
