#pragma once

#include <cstdint>
#include <optional>

#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/season_gain.h"
#include "game/events/tile_collect/collect_gain.h"

namespace NerioGame {

// What a won level has brought to the running events. `TakeIn` books it at the moment of the win; the dialog after the
// level only shows it.
struct LevelEventGains
{
    static LevelEventGains TakeIn(int32_t levelNum, bool isBonusLevel); // once, after the player's level has moved on

    void PayGifts() const; // if the dialog that hands them over can't open

    std::optional<CollectGain> collected;
    std::optional<PiggyBankRecord> savingsBefore;
    std::optional<SeasonGain> crowns;
    int32_t chest = 0; // after a hard level: under this number its coins are owed
};

} // namespace NerioGame
