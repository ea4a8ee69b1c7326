#pragma once

#include "game/match3/board/match_tile_pool.h"
#include "game/match3/board/multi_tile.h"

namespace MatchGame::Common {

// Makes the obstacle of a record over the pieces in its cells.
struct MultiTileFactory
{
    // Returns nothing for a record whose kind isn't known.
    static Ref<MultiTile> Create(const MatchTilePool& pools, const std::shared_ptr<MultiTileObject>& record,
                                 const std::vector<Ref<Tile>>& parts);
    static void InitData(MultiTile& object, const std::vector<Ref<Tile>>& parts);
};

} // namespace MatchGame::Common
