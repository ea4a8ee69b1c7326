#pragma once

#include "game/match3/board/tile.h"

// What lies under and over the pieces. These only show it: the cells of the level know what is there, and the rules of
// blasts change it.
namespace MatchGame::Common {

class Element : public Tile // ice
{
    FIELDS(Element, Tile, currentElementType)
public:
    void UpdateLayerOrder() override {} // over all pieces, as its template says
    bool FliesToGoal() const override { return false; }

    ElementType currentElementType = ElementType::Ice;
};

class Lawn : public Tile
{
    FIELDS(Lawn, Tile, type)
public:
    void UpdateLayerOrder() override {} // under all pieces, as its template says
    bool FliesToGoal() const override { return false; }

    ElementType type = ElementType::Lawn;
};

class Cotton : public Tile
{
    FIELDS(Cotton, Tile, type)
public:
    void UpdateLayerOrder() override {} // under all pieces, as its template says
    ElementType type = ElementType::Cotton;
};

// Where an adobe stands in its column of them
enum class AdobePosType : int32_t
{
    Up, // also a lone one
    Mid,
    Down
};
AdobePosType GetAdobePos(const Board& board, int x, int y);

class Cover : public Tile
{
    FIELDS(Cover, Tile, currentCoverType)
public:
    void Init() override;
    void UpdateLayerOrder() override;
    bool FliesToGoal() const override { return currentCoverType == CoverType::Vine; }
    void JudgeAdobe(); // shows its place in the column

    CoverType currentCoverType = CoverType::Vine;
};

class Collectable : public Tile
{
    FIELDS(Collectable, Tile, type)
public:
    bool IsFlyTarget() const override { return false; }

    CollectableType type = CollectableType::Gold;
};

// Takes the taps of a cell without a piece.
class Blank : public Tile
{
    FIELDS(Blank, Tile)
public:
    void InitMainSprite() override {}
    int HitPriority() const override { return 50; }
    bool PosHasBeenOccupied() const;
};

} // namespace MatchGame::Common
