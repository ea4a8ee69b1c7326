#pragma once

#include <vector>

#include "engine/core/lease.h"
#include "engine/core/pool.h"
#include "game/events/tile_collect/tile_collect_type.h"
#include "game/framework/in_scene.h"
#include "game/framework/listening.h"
#include "game/match3/hud/events/match_floating_icon.h"

namespace MatchGame::Common {
class Candy;
class Tile;
} // namespace MatchGame::Common

namespace NerioGame {

// Counts what the tile collection asks for in a level, and lets an icon float up where something was found. It stands
// on the level's canvas; levels without one count nothing.
class MatchFloatingIconManager : public InScene<MatchFloatingIconManager, Stays::Last>
{
    FIELDS(MatchFloatingIconManager, Component, FloatingIconTemplate)
public:
    using Tile = MatchGame::Common::Tile;
    using Group = std::vector<Ref<Tile>>;

    static bool IsActive(); // the collection goes on in this level
    static int Collected(); // in it
    // A group shows an icon for each piece but counts as one. Its pieces don't count again when they burst.
    static void ShowFloatingIcon(const Ref<Tile>& tile, TileCollectType type, const Group& group = {});
    static void CheckShowCandy(const Ref<MatchGame::Common::Candy>& candy); // only green and red ones count

    int CollectCount = 0;

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }

private:
    void BeginLevel();
    void OnTileExploded(IVec2 cell);
    void Count(const Ref<Tile>& tile, const Group& group);
    bool IsNew(const Ref<Tile>& tile);
    void ShowFloatingIconAnima(Vec2 at, int count);

    Ref<MatchFloatingIcon> FloatingIconTemplate;

    bool isActive = false;
    Pool<MatchFloatingIcon> iconPool;
    std::vector<Lease<Tile>> counted; // and still on the board
    Listening listening;
};

} // namespace NerioGame
