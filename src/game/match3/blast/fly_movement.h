#pragma once

#include "game/framework/listening.h"
#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Carries a fly candy to its cell in a bow. When somebody else empties the cell meanwhile, it turns to another.
class FlyMovement : public Component
{
    FIELDS(FlyMovement, Component, bomb, striped, wrapped, flyCurve)
public:
    enum class MovementType : int32_t
    {
        SingleFly,
        WithVerticalStriped,
        WithHorizontalStriped,
        WithWrapped
    };
    using FindBestPos = Func<Cell>;
    using Landed = Action<Cell, Vec3>; // where it came down

    void FlyTo(Cell dst, Landed endAction, FindBestPos findBestPos, MovementType movementType);

    Ref<SpriteRenderer> bomb; // what it carries
    Ptr<Sprite> striped, wrapped;
    EaseCurve flyCurve;

protected:
    void Deactivated() override;

private:
    static constexpr float flightSeconds = 1.2f;

    void UpdateUIByMovementType();
    void FlyToInternal();
    void Land(Vec3 at);
    void OnTileExplosion(Cell cell);
    Vec3 AimAt(Cell cell) const;

    Cell dstPos{-1, -1};
    Landed endAction;
    FindBestPos findBestPos;
    MovementType movementType = MovementType::SingleFly;
    Listening listening;
};

} // namespace MatchGame::Scenes
