#pragma once

#include <cstdint>
#include <optional>

#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/season_gain.h"
#include "game/events/tile_collect/collect_gain.h"

namespace NerioGame {

// What a won level has brought to the events that run. They have it from the moment of the win; the won dialog shows
// how they came to it.
struct LevelEventGains
{
    static LevelEventGains TakeIn(int32_t levelNum, bool isBonusLevel); // once, when the next level is the current one

    void PayGifts() const; // where the dialog can't hand them over

    std::optional<CollectGain> collected;
    std::optional<PiggyBankRecord> savingsBefore;
    std::optional<SeasonGain> crowns;
    int32_t chest = 0; // after a hard level: under this number its coins are owed
};

} // namespace NerioGame
