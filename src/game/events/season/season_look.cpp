/*
 * Turns the stored cycle count into one of a fixed row of looks; the number of that look then
 * selects its pictures and its name.
 */
#include "game/events/season/season_look.h"

#include <algorithm>
#include <iterator>

#include "engine/core/format.h"
#include "game/data/asset_utility.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

static constexpr Color Hex(uint32_t rgb)
{
    // The shift comes before the mask: for 0x5790CE, `part(16)` takes 0x57, which is 87, and gives
    // 87 / 255, about 0.34.
    auto part = [rgb](int shift) { return static_cast<float>(rgb >> shift & 0xFF) / 255; };
    return {part(16), part(8), part(0), 1};
}

static const SeasonLook& Of(int cycle)
{
    static constexpr SeasonLook looks[] = {
        {1, Hex(0x5790CE), Hex(0x2C6FB0)},
        {2, Hex(0x4567B4), Hex(0x33458F)},
        {3, Hex(0x874DC9), Hex(0x6C2F9E)},
        {4, Hex(0xA73037), Hex(0x8E1F2E)},
    };
    // Counts below 1 are taken as 1. Cycle 4 gives index 3, the last look, and cycle 5 gives 4 % 4
    // = 0, the first again.
    return looks[static_cast<size_t>(std::max(cycle, 1) - 1) % std::size(looks)];
}

const SeasonLook& SeasonLook::Current()
{
    return Of(CorvelleSeasonManager::CurrentCycleCount());
}

const SeasonLook& SeasonLook::Next()
{
    return Of(CorvelleSeasonManager::CurrentCycleCount() + 1);
}

Ptr<Sprite> SeasonLook::Picture(std::string_view name) const
{
    return AssetUtility::LoadSpriteSync(Format("FantasyPass/{0}-{1}", name, number));
}

std::string SeasonLook::Name() const
{
    constexpr int first = 92930;
    // The names' keys follow each other: look 1 reads 92930 and look 4 reads 92933.
    return GameEntry::Localization()->Get(std::to_string(first + number - 1));
}

} // namespace NerioGame
