/*
 * Declares surfaces that look like one picture across cells. Floor and Lotion each hold a
 * SurfacePieces and hand it the state of their neighbours; they have no main sprite of their own
 * to set up. A floor also passes through a timed extension before it shows anything.
 */
#pragma once

#include "engine/core/timer.h"
#include "game/match3/pieces/layers.h"
#include "game/match3/pieces/neighbours.h"

// Floors and lotion: one picture over many cells, put together from thirteen pieces a cell.
namespace MatchGame::Common {

// Which neighbours belong to the same surface
struct AroundFloorState : Neighbours
{
    bool IsTop = false; // lotion in the top row
    // Compares the eight neighbours as well as `IsTop`.
    bool operator==(const AroundFloorState&) const = default;
};

// Show starts by hiding everything, so states needn't be undone. All thirteen references must be
// set, as Hide uses each without a test.
class SurfacePieces : public Component
{
    FIELDS(SurfacePieces, Component, leftTopObj, rightTopObj, leftBottomObj, rightBottomObj, topObj, bottomObj, leftObj,
           rightObj, roundLeftTopObj, roundRightTopObj, roundLeftBottomObj, roundRightBottomObj, middleObj)
public:
    void Hide();
    void Show(const AroundFloorState& state);

    Ref<SpriteRenderer> leftTopObj, rightTopObj, leftBottomObj, rightBottomObj, topObj, bottomObj, leftObj, rightObj;
    Ref<SpriteRenderer> roundLeftTopObj, roundRightTopObj, roundLeftBottomObj, roundRightBottomObj, middleObj;
};

bool CouldExtendFloor(const Board& board, const Ref<Tile>& tile); // under this piece; true for none

class Floor : public Tile
{
    FIELDS(Floor, Tile, type, pieces)
public:
    // PlayExtendAnim leads from Init through Extending to Extended; Init() goes back to the start
    // for reuse.
    enum class Status
    {
        Init,
        Extending,
        Extended
    };

    void InitMainSprite() override {}
    void Init() override;
    void OnDeSpawn() override;
    void PlayExtendAnim(bool isVertical, Action<> done); // once
    // Skips the animation and draws nothing: after setting Extended, call SetAroundFloorState to
    // show the floor.
    void SetStatus(Status newStatus) { status = newStatus; }
    bool IsExtended() const { return status == Status::Extended; }
    void SetAroundFloorState(const AroundFloorState& state);

    ElementType type = ElementType::Floor;
    Ref<SurfacePieces> pieces;

private:
    Status status = Status::Init;
    // Kept so that OnDeSpawn can cancel it.
    TimerHandle timer;
    AroundFloorState around;
};

class Lotion : public Cover
{
    FIELDS(Lotion, Cover, topScale, pieces)
public:
    void InitMainSprite() override {}
    void Init() override;
    void SetAroundFloorState(const AroundFloorState& state);

    // Half the height of the upper pieces in the top row
    float topScale = 0.32f;
    Ref<SurfacePieces> pieces;
};

} // namespace MatchGame::Common
