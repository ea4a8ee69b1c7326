#pragma once

#include <vector>

#include "engine/core/ref.h"
#include "game/framework/singleton.h"

namespace MatchGame::Common {
class Candy;
class Tile;
} // namespace MatchGame::Common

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

// Stands for the icons that float up from the board when the tile collection counts something: none do yet.
struct MatchFloatingIconManager : Singleton<MatchFloatingIconManager>
{
    using Tile = MatchGame::Common::Tile;
    using Group = std::vector<Ref<Tile>>;

    static void ShowFloatingIcon(const Ref<Tile>& /*tile*/, TileCollectType /*type*/, const Group& /*group*/ = {}) {}
    static void CheckShowCandy(const Ref<MatchGame::Common::Candy>& /*candy*/) {} // only green and red ones count
    static bool IsActive() { return false; }

    int CollectCount = 0; // in this level
};

} // namespace NerioGame
