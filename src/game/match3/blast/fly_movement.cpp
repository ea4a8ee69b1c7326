/*
 * Flies a piece to its target along a bow and tells the caller where it landed. FlyTo stores the
 * order and listens for blasts, FlyToInternal plots the path from wherever the piece is now, and
 * OnTileExplosion can change the target and plot anew until Land hands over the cell.
 */
#include "game/match3/blast/fly_movement.h"

#include "engine/tween/tweens.h"

namespace MatchGame::Scenes {

REGISTER_TYPE(FlyMovement);

static constexpr float bow = 2; // world units to the side

void FlyMovement::FlyTo(Cell dst, Landed landed, FindBestPos findBest, MovementType type)
{
    movementType = type;
    UpdateUIByMovementType();
    dstPos = dst;
    endAction = std::move(landed);
    findBestPos = std::move(findBest);
    listening.To(Constant::Event::ExplosionSingleTile, Bind(this, &FlyMovement::OnTileExplosion));
    FlyToInternal();
}

// Also called in mid-flight, if a new level begins.
void FlyMovement::Deactivated()
{
    KillTweens(Owner());
    listening.End();
}

void FlyMovement::UpdateUIByMovementType()
{
    bomb->Owner().SetActive(movementType != MovementType::SingleFly);
    bomb->SetSprite(movementType == MovementType::WithWrapped ? wrapped : striped);
}

// If the target covers several cells, a fly candy without a load lands in its middle.
Vec3 FlyMovement::AimAt(Cell cell) const
{
    Board& board = Tile::scene();
    Vec3 aim = board.PositionOf(cell.x, cell.y);
    auto* part = dynamic_cast<MultiTilePart*>(board.GetTile(cell.x, cell.y).Get());
    Ref<MultiTile> whole = part ? part->GetOwner() : nullptr;
    if (movementType == MovementType::SingleFly && whole && whole->HasCenterPoint()) aim = whole->CenterPointPos();
    // Keeps its own depth, so the path runs in x and y alone.
    aim.z = Owner().Position().z;
    return aim;
}

static Vec3 Direction(Vec3 way)
{
    float length = glm::length(way);
    return length <= 0.00001f ? Vec3(0) : way / length;
}

void FlyMovement::FlyToInternal()
{
    Vec3 start = Owner().Position(), aim = AimAt(dstPos), way = aim - start;
    Vec3 ahead = Direction(way);
    // At right angles to the way, and always to the right or, on a level way, up. For a way of (3,
    // 4) it is (0.8, -0.6), and top lies at start + (3.1, 0.8).
    Vec3 aside = way.y == 0 ? Vec3(0, 1, 0) : Direction({1, -way.x / way.y, 0});
    Vec3 top = start + way * 0.5f + aside * bow;

    KillTweens(Owner());
    MoveAlong(Owner(), {top, start + Vec3(1, 1, 0), top - ahead, aim, top + ahead, aim + aside}, flightSeconds,
              PathKind::CubicBezier, 0.1f)
        .Ease(flyCurve)
        .OnComplete(Bind(this, [this, aim] { Land(aim); }));
}

void FlyMovement::Land(Vec3 at)
{
    // Ends first, so that a blast set off by the landing cannot turn the fly candy round again.
    listening.End();
    std::exchange(endAction, {})(dstPos, at); // then the action is destroyed, and with it the flag that it holds
}

void FlyMovement::OnTileExplosion(Cell cell)
{
    Board& board = Tile::scene();
    if (cell != dstPos || !board.IsInside(cell.x, cell.y) || board.GetTile(cell.x, cell.y)) return;
    if (auto left = board.GetCandyLevelTile(cell.x, cell.y)) {
        // A cover, or an element other than floor, is still worth the hit.
        bool isFlat = left->elementType == ElementType::None || left->elementType == ElementType::Floor;
        if (left->coverType != CoverType::None || !isFlat) return;
    }
    Cell next = findBestPos();
    // Without a better cell it flies on to the empty one.
    if (next.x < 0 || next.y < 0) return;
    dstPos = next;
    FlyToInternal();
}

} // namespace MatchGame::Scenes
