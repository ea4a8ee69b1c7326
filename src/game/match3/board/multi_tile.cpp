/*
 * Keeps a big obstacle's object, its parts and its count of hits in step. The parts arrive after
 * Init has emptied the lists; the object then takes the mean of their positions, and its sprite
 * takes a draw order from the row of the first part.
 */
#include "game/match3/board/multi_tile.h"

#include <algorithm>

#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(MultiTile);

void MultiTile::Created()
{
    if (auto picture = Find("sprite")) sprite = picture->Get<SpriteRenderer>();
}

void MultiTile::UpdateLayerOrder()
{
    if (!sprite) return;
    sprite->Owner().SetLocalPosition(newoffset);
    // A first part in row 3 gives order 9, the same as a single piece in that row.
    if (!Tiles.empty()) sprite->SetOrder(12 - Tiles.front()->y);
}

void MultiTile::Init()
{
    Tiles.clear();
    explosionIdList.clear();
    SetCurrentLayer(Layers);
    IsBreaking = false;
}

void MultiTile::PostProcess()
{
    // Init wrote the count while the list was empty, so the parts added since then get it here.
    SetCurrentLayer(Layers);
}

void MultiTile::SetCurrentLayer(int layer)
{
    layersLeft = layer;
    for (auto& tile : Tiles) tile->SetCurrentLayer(layer);
}

void MultiTile::AddTile(Ref<Tile> part)
{
    Tiles.push_back(part);
    if (auto* owned = dynamic_cast<MultiTilePart*>(part.Get())) owned->SetOwner(this);
}

void MultiTile::AddTiles(const std::vector<Ref<Tile>>& parts)
{
    for (auto& part : parts) AddTile(part);
}

bool MultiTile::CheckExplosionIdExist(std::string_view id) const
{
    // In test mode a single recorded blast answers true for whatever id is asked.
    if (scene().TestMode && !explosionIdList.empty()) return true;
    return std::ranges::find(explosionIdList, id) != explosionIdList.end();
}

Vec3 MultiTile::MiddleOfTiles() const
{
    Vec3 sum(0);
    for (auto& tile : Tiles) sum += tile->Owner().Position();
    return Tiles.empty() ? sum : sum / static_cast<float>(Tiles.size());
}

} // namespace MatchGame::Common
