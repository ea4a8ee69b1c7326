/*
 * Creates the special pieces, sets them off and plays the animations in which they form. Creation
 * takes pieces from the tile pools, and a group's size decides the kind. Firing passes a special
 * on to the sweep, the wrapped blast or a combo, depending on its type. The two animations share
 * DrawIn for the movement and report through a finish callback, so callers must put what follows
 * into that callback and not after the call.
 */
#include "game/match3/blast/specials.h"

#include "engine/core/lease.h"
#include "engine/core/random.h"
#include "engine/tween/tweens.h"
#include "game/match3/blast/blasts.h"
#include "game/match3/blast/combos/color_bomb_combos.h"
#include "game/match3/blast/combos/fly_combos.h"
#include "game/match3/hud/events/match_floating_icon_manager.h"

namespace MatchGame::Scenes {

Specials::Specials(Blasts& blasts) : blasts(blasts), board(blasts.board) {}

// --- They come to the board

template<class T> Ref<T> Specials::Place(const Ref<ObjectPool>& pool, int x, int y)
{
    // Taking a piece from the pool only sets its position in the world. OnCreateTile then hands it
    // to the board with its cell, so both steps are needed.
    auto special = pool->Take<T>(board.PositionOf(x, y));
    board.OnCreateTile(special, x, y);
    return special;
}

Ref<Tile> Specials::CreateFlyTile(int x, int y)
{
    return Place<Tile>(board.tilePool->flyCandyPool, x, y);
}

Ref<Tile> Specials::CreateStripedTile(int x, int y, StripeDirection direction)
{
    return Place<Tile>(board.tilePool->GetStripedCandyPool(direction), x, y);
}

Ref<Tile> Specials::CreateWrappedTile(int x, int y)
{
    return Place<Tile>(board.tilePool->wrappedCandyPool, x, y);
}

Ref<CandyColorBomb> Specials::CreateColorBomb(int x, int y, bool isRandomColor)
{
    auto bomb = Place<CandyColorBomb>(board.tilePool->colorBombCandyPool, x, y);
    // Without a random colour the caller has to see to the colour, as nothing is set here.
    if (isRandomColor) bomb->SetColor(board.GetRandomCandyColor());
    return bomb;
}

// From 9 pieces up it gives a colour bomb in the group's colour, for 7 or 8 a wrapped candy, for 5
// or 6 a striped one, for 4 a fly candy and below that null. Unlike the methods above, it doesn't
// put the piece on the board.
Ref<Tile> Specials::CreateForGroup(size_t groupSize, CandyColor color)
{
    MatchTilePool& pools = *board.tilePool;
    if (groupSize >= 9) {
        auto bomb = As<CandyColorBomb>(pools.colorBombCandyPool->GetObject().Get<Tile>());
        bomb->SetColor(color);
        return bomb;
    }
    if (groupSize >= 7) return pools.wrappedCandyPool->GetObject().Get<Tile>();
    if (groupSize >= 5) {
        auto direction = Random::Range(0, 2) == 1 ? StripeDirection::Horizontal : StripeDirection::Vertical;
        return pools.GetStripedCandyPool(direction)->GetObject().Get<Tile>();
    }
    return groupSize == 4 ? pools.flyCandyPool->GetObject().Get<Tile>() : nullptr;
}

void Specials::TellMade(const Ref<Tile>& special)
{
    auto show = [&](TileCollectType type) { MatchFloatingIconManager::ShowFloatingIcon(special, type); };
    if (Is<CandyColorBomb>(special)) return show(TileCollectType::ColorBomb);
    board.CheckCollectItemGenerateBooster(special);
    if (Is<StripedCandy>(special)) show(TileCollectType::StripedTile);
    if (Is<WrappedCandy>(special)) show(TileCollectType::WrappedTile);
}

// --- They fire

void Specials::Fire(const Ref<Tile>& tile, const SingleExplosionData& blast)
{
    // Colour bombs have no branch here and need ExplodeColorBomb. Other pieces pass through
    // without effect.
    if (auto striped = As<StripedCandy>(tile)) {
        FireRocket(blast.cell, striped->direction, blast.floorAffect);
    } else if (Is<FlyCandy>(tile)) {
        tile->isReplace = blast.explosionSelf;
        std::make_shared<FlyCandyCombo>(blasts, tile, nullptr)->Resolve();
    } else if (Is<WrappedCandy>(tile)) {
        blasts.wrappedBlast.Explode(blast.cell.x, blast.cell.y, {.forceFloorEffect = blast.floorAffect});
    }
}

// The bomb is tried first, because Fire has no branch for it. The other kinds spread floor if they
// stand on it.
void Specials::FireAlone(const Ref<Tile>& tile)
{
    if (!ExplodeColorBomb(tile)) Fire(tile, {.cell = tile->pos(), .floorAffect = board.HasFloor(tile)});
}

void Specials::FireRocket(Cell from, StripeDirection direction, bool floorAffect)
{
    blasts.sweeps.Explode(from, direction, {.forceFloorEffect = floorAffect});
}

bool Specials::ExplodeColorBomb(const Ref<Tile>& tile)
{
    auto bomb = As<CandyColorBomb>(tile);
    // False means that nothing was set off, either because the piece is no colour bomb or because
    // the bomb has already exploded.
    if (!bomb || bomb->isExploded) return false;
    std::make_shared<ColorBombWithCandyCombo>(blasts, tile, nullptr)->Resolve();
    return true;
}

// --- They are made. These tweens belong to the level's play, not to the pieces. So their callbacks come even if a
// piece has gone back to its pool meanwhile.

// Moves a piece a little backwards, then into the special.
void Specials::DrawIn(const Ref<Tile>& tile, const Ref<Tile>& booster, float pullSeconds, Action<> arrived)
{
    constexpr float pull = 0.6f, flight = 0.1f;
    Object& piece = tile->Owner();
    // The piece backs away from the special along one axis, and x wins if both differ. From (3,2)
    // towards (2,2), way.x is 1 and the piece first moves 0.6 to the right. A piece on the
    // special's own cell gets no offset.
    Cell way = tile->pos() - booster->pos();
    Vec3 back(0);
    if (way.x != 0)
        back.x = way.x > 0 ? pull : -pull;
    else if (way.y != 0)
        back.y = way.y > 0 ? -pull : pull; // rows count downwards
    Vec3 aim = board.PositionOf(booster->x, booster->y);
    // Join runs beside the step before it, so moving and scaling share their time. The whole takes
    // pullSeconds plus 0.1 s.
    Sequence(board.Play())
        .Append(MoveTo(piece, board.PositionOf(tile->x, tile->y) + back, pullSeconds))
        .Join(ScaleTo(piece, 1.2f, pullSeconds))
        .Append(MoveTo(piece, aim, flight).Ease(Ease::InSine))
        .Join(ScaleTo(piece, 1, flight))
        .Call(std::move(arrived));
}

void Specials::TileSpawnAnimation(const Ref<Tile>& booster, const Match& match, Action<> finish)
{
    // meet has to match DrawIn: 0.2 s of pulling and 0.1 s of flight make 0.3 s. Change one and
    // the special appears before or after the copies arrive.
    constexpr float pull = 0.2f, meet = 0.3f, ready = 0.45f; // s
    for (auto& member : match.tiles) {
        member->showfx = false;     // a copy flies into the special, so this one bursts unseen,
        member->leavesLater = meet; // and its flight to the goal begins after that
        Vec3 at = board.PositionOf(member->x, member->y);
        // The members must be candies, as their colour selects the pool for the copy.
        Lease<Tile> twin = board.tilePool->GetCandyPool(As<Candy>(member)->color)->Take<Tile>(at);
        // DrawIn works out the direction from the piece's cell, so the copy needs it before the
        // call.
        twin->SetCell(member->x, member->y);
        twin->mainSprite->SetOrder(2000 - member->y);
        board.ShowFx(board.fxPool->NormalCandySpawnBoosterBgFxPool, at);
        // The copy exists only for this flight and goes back to the pool on arrival, unless the
        // lease has lapsed by then.
        DrawIn(twin, booster, pull, Bind(board.Play(), [this, twin] {
                   if (twin) board.ReturnObject(twin);
               }));
    }
    Vec3 at = booster->Owner().Position();
    board.ShowFx(board.fxPool->NormalCandySpawnBoosterExplosionFxPool, at);
    // Hidden by scale until the copies meet. The callback below brings it up to size.
    booster->Owner().SetLocalScale(0);
    board.DelayAction(meet, Bind(board.Play(), [this, special = Lease<Tile>(booster), at] {
                          board.ShowFx(board.fxPool->mergePool, at);
                          // The special may have gone within these 0.3 s. The effect is shown
                          // regardless, and only the growing is skipped.
                          if (!special) return;
                          Object& grown = special->Owner();
                          // Growing takes 0.15 s and settling 0.12 s, so it ends at about 0.57 s.
                          // finish comes at 0.45 s, while the special is still settling.
                          Sequence(&grown).Append(ScaleTo(grown, 1.2f, ready - meet)).Append(ScaleTo(grown, 1, 0.12f));
                      }));
    board.DelayAction(ready, std::move(finish));
}

// The pieces are locked until all have arrived, so that nothing moves or bursts them.
void Specials::TileMergeAnimation(const Ref<Tile>& booster, const Match& match, Action<> finish)
{
    // The callbacks share this count, and the last arrival unlocks the pieces and calls finish.
    // The match therefore needs at least one piece.
    auto underWay = std::make_shared<size_t>(match.tiles.size());
    auto end = [members = match.tiles, finish] {
        for (auto& member : members) member->lockExplosion = member->lockGravity = false;
        finish();
    };
    for (auto& member : match.tiles) {
        // An ongoing fall is stopped before the locks are set, so that it doesn't compete with the
        // tween for the position.
        board.StopFall(member);
        member->lockExplosion = member->lockGravity = true;
        if (member->bombfxTrans) member->bombfxTrans->SetActive(true);
        // Remembered per piece, because the merge draws them at 2000 and each must get its own
        // order back.
        int order = member->mainSprite->Order();
        member->mainSprite->SetOrder(2000);
        Vec3 aim = board.PositionOf(booster->x, booster->y);
        DrawIn(member, booster, 0.25f,
               Bind(board.Play(), [this, tile = Lease<Tile>(member), order, aim, underWay, end] {
                   board.ShowFx(board.fxPool->mergeBombPool, aim);
                   if (tile) {
                       tile->mainSprite->SetOrder(order);
                       if (tile->bombfxTrans) tile->bombfxTrans->SetActive(false);
                   }
                   // Counted outside the check on the lease: if a vanished piece didn't count, the
                   // others would stay locked and finish would not come.
                   if (--*underWay == 0) end();
               }));
    }
}

} // namespace MatchGame::Scenes
