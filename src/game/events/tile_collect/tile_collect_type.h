#pragma once

#include <cstdint>

namespace NerioGame {

// What the tile collection may ask for
enum class TileCollectType : int32_t
{
    RedTile = 1,
    GreenTile = 2,
    ColorBomb = 4,
    StripedTile = 8,
    WrappedTile = 16
};

} // namespace NerioGame
