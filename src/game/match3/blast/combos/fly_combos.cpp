#include "game/match3/blast/combos/fly_combos.h"

#include "game/match3/blast/blasts.h"

namespace MatchGame::Common {

bool FlyCombo::Fly(Vec3 from, FlyMovement::FindBestPos findBest, Load load, Landed landed)
{
    planned = findBest();
    if (planned.x < 0 || planned.y < 0) return false;
    auto flyer = board.fxPool->flyMovementPool->Take<FlyMovement>(from);
    auto settle = [&board = board] {
        // Otherwise whatever is still clearing cells will do it.
        if (!board.GetFlags(BlockDropItemFlags)) board.ApplyGravity();
    };
    auto land = [landed, flyer, flying = board.Hold(Flag::FlyCandyFlying, Bind(&board, settle))](Cell at, Vec3 place) {
        GiveBack(*flyer);
        landed(at, place);
        flying.End();
    };
    flyer->FlyTo(planned, Bind(board.Play(), land), std::move(findBest), load);
    return true;
}

// If several are sent to one cell, the first destroys the piece. Each of the others still removes a layer of the
// ground.
void FlyCombo::Hit(Cell cell, Vec3 at)
{
    if (!board.GetTile(cell.x, cell.y)) HitGround(cell);
    Explode({cell}, ExplosionType::Fly, floorEffect);
    board.ShowFx(board.fxPool->NormalCandySpawnBoosterExplosionFxPool, at);
}

void FlyCombo::HitGround(Cell cell)
{
    blasts.explosions.ExplodeSingleTile({.cell = cell, .explosionType = ExplosionType::Fly});
}

// --- Alone

void FlyCandyCombo::Resolve()
{
    Ref<FlyCandy> flyer = As<FlyCandy>(tileB) ? As<FlyCandy>(tileB) : As<FlyCandy>(tileA);
    Vec3 from = flyer->Owner().Position();
    floorEffect = StandsOnFloor();
    bool onlyFlies = std::exchange(flyer->isReplace, false);
    flyer->lockExplosion = true;
    board.TakeOff(flyer);
    if (!onlyFlies) {
        Explode(CellsBeside(flyer->pos()), ExplosionType::Fly, floorEffect);
        HitGround(flyer->pos());
        board.ShowFx(board.fxPool->flyExplosionPool, from);
    }
    board.PlaySound("CandyWrap");
    Shake();

    auto self = Shared(this);
    auto findBest = [self] { return self->blasts.flyTargets.FindBestFlyingDst(false); };
    auto landed = [self](Cell cell, Vec3 at) {
        self->board.PlaySound("feijizhuang");
        self->board.ShowFx(self->board.fxPool->flyReachPool, at);
        self->Hit(cell, at);
    };
    if (!Fly(from, Bind(board.Play(), findBest), Load::SingleFly, Bind(board.Play(), landed))) board.ApplyGravity();
}

// --- Two of them

void DoubleFlyCandyCombo::Resolve()
{
    floorEffect = StandsOnFloor();
    Vec3 first = HomeOf(tileA), second = HomeOf(tileB);
    std::vector<Cell> cells;
    for (auto& tile : {tileA, tileB}) {
        tile->lockExplosion = true;
        for (Cell cell : CellsBeside(tile->pos())) cells.push_back(cell);
        board.TakeOff(tile);
    }
    Explode(std::move(cells), ExplosionType::Bomb, floorEffect);
    board.PlaySound("CandyWrap");
    Shake();

    auto self = Shared(this);
    auto findBest = [self] { return self->blasts.flyTargets.FindBestFlyingDst(false); };
    auto landed = [self](Cell cell, Vec3 at) { self->Hit(cell, at); };
    bool anyFlies = false;
    for (Vec3 from : {first, second, (first + second) / 2.0f})
        anyFlies |= Fly(from, Bind(board.Play(), findBest), Load::SingleFly, Bind(board.Play(), landed));
    if (!anyFlies) board.ApplyGravity();
}

// --- With something to carry

void FlyWithLoadCombo::Resolve()
{
    auto flyer = Find<FlyCandy>();
    auto load = OtherThan(flyer);
    floorEffect = StandsOnFloor();
    Vec3 from = tileB->Owner().Position();
    flyer->lockExplosion = true;
    board.TakeOff(load);
    board.TakeOff(flyer);
    Explode(CellsBeside(load->pos()), ExplosionType::Bomb, floorEffect);
    HitGround(load->pos());
    board.ShowFx(board.fxPool->flyExplosionPool, from);
    board.PlaySound("CandyWrap");
    Shake();

    auto self = Shared(this);
    auto findBest = [self] { return self->FindBest(); };
    auto landed = [self](Cell cell, Vec3 at) {
        self->floorEffect |= self->board.HasFloor(self->planned.x, self->planned.y);
        self->GoOff(cell);
        self->Shake();
        self->board.ShowFx(self->board.fxPool->NormalCandySpawnBoosterExplosionFxPool, at);
    };
    if (!Fly(from, Bind(board.Play(), findBest), LoadType(), Bind(board.Play(), landed))) board.ApplyGravity();
}

void FlyCandyWithStripedCandyCombo::Resolve()
{
    direction = Find<StripedCandy>()->direction;
    FlyWithLoadCombo::Resolve();
}

Cell FlyCandyWithStripedCandyCombo::FindBest()
{
    return blasts.flyTargets.FindBestFlyingDstForStriped(direction, floorEffect);
}

void FlyCandyWithStripedCandyCombo::GoOff(Cell cell)
{
    blasts.specials.FireRocket(cell, direction, floorEffect);
}

Cell FlyCandyWithWrappedCandyCombo::FindBest()
{
    return blasts.flyTargets.FindBestFlyingDstForWrapped(floorEffect);
}

void FlyCandyWithWrappedCandyCombo::GoOff(Cell cell)
{
    blasts.wrappedBlast.Explode(cell.x, cell.y, {.explodeMultiTimes = true, .forceFloorEffect = floorEffect});
}

} // namespace MatchGame::Common
