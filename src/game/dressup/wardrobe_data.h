#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/ordered_map.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Parts of a wardrobe that the code knows by name; the table "Wardrobe" has them all.
enum WardrobePart : int32_t
{
    DressBg = 301 // rooms
};

// What the player has in the wardrobe, as far as it is new. Nothing is kept yet.
struct WardrobeData
{
    std::vector<int32_t> unlockCharactersList, redDotCharaList;
    OrderedMap<std::string, std::vector<int32_t>> redDotSkinDict; // parts by character
    std::vector<int32_t> unlockWardrobeBgRedList;
};

} // namespace NerioGame
