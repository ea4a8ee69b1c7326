/*
 * Breaks a request to blast pieces or positions into single hits on cells and carries out each
 * hit. Reached picks the pieces, ExplodeTiles copies what it needs from them, and
 * ExplodeSingleTile looks up anew what lies in the cell. There blocks and collectables go a way of
 * their own, a cover takes the hit in place of the piece, and an uncovered piece goes through
 * ExplodeUncovered, which damages what is around it, fires specials and empties the cell. Several
 * steps read a state that later ones change, so their order matters.
 */
#include "game/match3/blast/explosions.h"

#include <algorithm>

#include "engine/core/frame.h"
#include "engine/core/lease.h"
#include "engine/tween/tweens.h"
#include "game/match3/blast/specials.h"
#include "game/match3/pieces/surface.h"
#include "game/ui/widgets/effects/change_outline.h"

namespace MatchGame::Scenes {

// A collectable counts only while it is covered, because the blast is then for the cover;
// ExplodeBlock leaves the piece itself alone.
bool Explosions::CanExplodeTile(const Ref<Tile>& tile) const
{
    if (!tile) return false;
    if (Is<Collectable>(tile)) return board.IsCoveredTile(tile->x, tile->y);
    return tile->destructable && !tile->newCandyProtected;
}

// --- What a blast reaches

int Explosions::CellOf(const Ref<Tile>& tile) const
{
    // A special that is not on the board yet is found in cachedTiles, where the place in the list
    // is the cell's index.
    if (int index = board.IndexOf(tile); index >= 0 || !tile) return index;
    auto cached = std::ranges::find(board.cachedTiles, tile);
    return cached == board.cachedTiles.end() ? -1 : static_cast<int>(cached - board.cachedTiles.begin());
}

Explosions::Pieces Explosions::Reached(const ExplosionData& data)
{
    Pieces reached;
    // Pieces win over positions: tilesPos is read only if no piece is given.
    if (!data.tiles.empty()) {
        for (auto& tile : data.tiles) Reach(tile, CellOf(tile), reached);
        return reached;
    }
    for (Cell cell : data.tilesPos) Reach(board.GetTile(cell.x, cell.y), board.GetTileIndex(cell.x, cell.y), reached);
    return reached;
}

// A covered cell takes a hit for each time it is named. Colour bombs stay: only a tap or a combination fires them.
void Explosions::Reach(const Ref<Tile>& tile, int index, Pieces& reached)
{
    if (!tile || index < 0) return;
    // A colour bomb is never new, so it gets in only under a cover.
    bool isNew = !Is<CandyColorBomb>(tile) && std::ranges::find(reached, tile) == reached.end();
    if (isNew || board.IsCoveredTile(index)) reached.push_back(tile);
}

// --- Requests

void Explosions::ExplodeTiles(const ExplosionData& data)
{
    // All data is collected before the first blast, because blasts return pieces to their pools, where others may take
    // them.
    std::vector<SingleExplosionData> blasts;
    std::vector<ClearedCandy> cleared;
    for (auto& tile : Reached(data)) {
        blasts.push_back({.cell = tile->pos(),
                          .explosionType = data.explosionType,
                          .checkColorBombExplode = true,
                          .floorAffect = data.floorAffect && CouldExtendFloor(board, tile),
                          .explosionSelf = data.explosionSelf});
        if (auto candy = As<Candy>(tile); candy && candy->CanHorizontalOrVerticalMatch())
            cleared.push_back({candy->pos(), candy->color});
    }
    for (auto& blast : blasts) {
        Guarded("a cell's blast", [&] { ExplodeSingleTile(blast); }); // an error in one must not stop the others
        if (data.explosionType != ExplosionType::Match) AddBoomMask(blast.cell);
    }
    if (!data.sound.empty()) board.PlaySound(data.sound);
    board.CheckCollectItemActivity(cleared);
}

// Uses data.tiles alone, without the sound and the flash that ExplodeTiles adds.
void Explosions::ExplodeTileNonRecursive(const ExplosionData& data)
{
    for (auto& tile : data.tiles) {
        if (!tile || Is<Collectable>(tile) || !tile->destructable) continue;
        // Here only newCandyProtected can still refuse. One such piece ends the call: those before
        // it have had their hit, those after it are not tried.
        if (!CanExplodeTile(tile)) return;
        ExplodeSingleTile({.cell = tile->pos(),
                           .explosionType = data.explosionType,
                           .floorAffect = data.floorAffect,
                           .explosionSelf = data.explosionSelf});
    }
}

// --- One cell: the piece that lies there now, whichever was meant

void Explosions::ExplodeSingleTile(const SingleExplosionData& data)
{
    int index = board.GetTileIndex(data.cell.x, data.cell.y);
    if (index < 0) return;
    Lease<Tile> piece = board.tiles[index];
    // An empty cell goes on, since its cover or its elements can still take the hit.
    if (piece && (piece->lockExplosion || ExplodeBlock(piece, index, data.explosionType))) return;
    if ((board.TestMode && !piece) || board.IsTileCoverCurtain(index)) return;

    auto& cell = board.level->tiles[index];
    if (data.checkColorBombExplode && cell && cell->coverType == CoverType::None) specials.ExplodeColorBomb(piece);

    // Read before the cover breaks. Otherwise a hit that takes the last layer would go on to the
    // piece below, too.
    bool isCovered = board.IsCoveredTile(index);
    if (data.explosionType != ExplosionType::Replace) {
        if (!isCovered && piece) piece->ShowExplosionFx(*board.fxPool);
        damage.DestroyCovers(data.cell.x, data.cell.y);
    }
    if (!isCovered) {
        ExplodeUncovered(piece, index, data);
        if (data.floorAffect) board.ExtendFloor(index);
    } else if (auto outline = piece ? piece->Get<ChangeOutline>() : nullptr) {
        outline->PutImageBack(); // a bolt had made it glow
        outline->SetOutline(false);
    }
    groups.ChangeSprite(data.cell.x, data.cell.y);
}

// Lets blocks and things that drop handle the blast themselves. True if nothing else is left to do.
bool Explosions::ExplodeBlock(const Ref<Tile>& piece, int index, ExplosionType type)
{
    bool isCovered = board.IsCoveredTile(index);
    if (Is<Collectable>(piece)) {
        if (isCovered) damage.DestroyCovers(piece->x, piece->y);
        return true;
    }
    // A covered block is left to the caller, which breaks the cover.
    if (isCovered) return false;
    if (Is<SpecialBlock>(piece)) {
        damage.DestroySpecialBlocksInternal(piece, {.type = type});
        damage.CheckClouds();
    } else if (Is<MovableBlock>(piece)) {
        damage.DestroyMovableBlocksInternal(piece, {.type = type});
    } else if (Is<DroppableBlock>(piece)) {
        damage.DestroyDroppableBlocksInternal(piece);
    } else {
        return false;
    }
    return true;
}

void Explosions::ExplodeUncovered(const Ref<Tile>& piece, int index, const SingleExplosionData& data)
{
    // Replace spares what lies under and beside the piece.
    if (data.explosionType != ExplosionType::Replace) {
        damage.DestroyElements(data.cell.x, data.cell.y);
        damage.DestroyNeighbours(piece, data.explosionType);
        if (piece) piece->UpdateGameState(board.gameState); // last, because it has yet to fly to its goal
    }
    // Taken before Fire, which may use the piece up; an empty lease then keeps TargetAction from
    // it.
    Lease<Tile> stillThere = piece;
    bool leavesByItself = Is<FlyCandy>(piece);
    specials.Fire(piece, data);
    if (!leavesByItself) {
        if (stillThere) board.TargetAction(stillThere, data.explosionType == ExplosionType::Replace);
        // Emptied before the cell is reported, so that a listener finds no piece there. A fly
        // candy skips both.
        board.tiles[index] = nullptr;
        board.TellExploded(data.cell);
    }
    if (board.GetFlag(Flag::AwardBooster) && !board.IsBonusLevel()) PayExtraDiamonds(piece, data.cell);
}

// Pays the extra diamonds for a piece, once for each cell.
void Explosions::PayExtraDiamonds(const Ref<Tile>& piece, Cell cell)
{
    // Cell (3, 4) gives 3040. Keys stay distinct while y is below 100: (0, 100) would give 1000,
    // as (1, 0) does.
    int key = cell.x * 1000 + cell.y * 10;
    if (std::ranges::find(board.extraCoinTileList, key) != board.extraCoinTileList.end()) return;
    // Noted whatever the piece is, so a plain candy uses up the cell's chance.
    board.extraCoinTileList.push_back(key);
    if (IsSpecialCandy(piece)) board.PayExtraDiamonds(piece);
}

void Explosions::AddBoomMask(Cell cell)
{
    constexpr float seconds = 1.5f;
    if (board.IsEmpty(cell.x, cell.y) || !board.tilePool->bgTileBoomNewPool) return;
    auto flash = board.tilePool->bgTileBoomNewPool->Take<SpriteRenderer>(board.PositionOf(cell.x, cell.y));
    // The last fade left a reused flash at zero alpha.
    flash->SetTint(Color::white);
    FadeTo(*flash, 0, seconds).OnComplete(Bind(flash.Get(), [flash] { GiveBack(*flash); }));
}

} // namespace MatchGame::Scenes
