#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "game/levels/records/candy_types.h"

namespace MatchGame::Common {

// One cell of a level: what lies over and under its piece, and how pieces come and go there. Play writes into it: it is
// read afresh for each play.
class CandyLevelTile
{
    FIELDS(CandyLevelTile, void, topCoverType, coverType, elementType, teleportType, teleportIndex, teleport2Index,
           topBorder, bottomBorder, leftBorder, rightBorder, availableGeneratorTypes, availableGeneratorTypesWeighting,
           availableGeneratorTypesWeightingSpecial, isGenerator, isCollector)
public:
    virtual ~CandyLevelTile() = default;
    virtual bool CanSpawnOrIsBottomElement() const; // a bush, a cushion, anything on ice
    virtual bool IsHole() const { return false; }

    bool IsUnderCurtain() const { return topCoverType == TopCoverType::Curtain; }
    bool IsHeld() const; // by an unbroken vine or a curtain: its piece stays
    bool IsEntrance() const
    {
        return teleportType == TeleportType::PassFrom || teleportType == TeleportType::TeleportFrom ||
               teleportType == TeleportType::TeleportFromAndTo;
    }
    bool IsExit() const
    {
        return teleportType == TeleportType::PassTo || teleportType == TeleportType::TeleportTo ||
               teleportType == TeleportType::TeleportFromAndTo;
    }
    int Destination() const // of an entrance: where its pieces come out
    {
        return teleportType == TeleportType::TeleportFromAndTo ? teleport2Index : teleportIndex;
    }
    int Source() const { return teleportIndex; } // of an exit

    TopCoverType topCoverType = TopCoverType::None;
    CoverType coverType = CoverType::None;
    ElementType elementType = ElementType::None;
    TeleportType teleportType = TeleportType::None;
    int32_t teleportIndex = 0;  // the other end
    int32_t teleport2Index = 0; // of an entrance that is an exit, too: the second other end
    bool topBorder = false, bottomBorder = false, leftBorder = false, rightBorder = false; // walls
    std::vector<GeneratorType> availableGeneratorTypes;
    std::vector<float> availableGeneratorTypesWeighting;
    std::vector<uint8_t> availableGeneratorTypesWeightingSpecial; // 1: goals ask for it
    bool isGenerator = false;                                     // new pieces enter here
    bool isCollector = false;                                     // collectables leave here
    bool coverBreaking = false; // took its last hit in this move; gone when the board rests
};

struct CandyTile : CandyLevelTile
{
    FIELDS(CandyTile, CandyLevelTile, type)
    CandyType type = CandyType::Blue;
};

struct SpecialCandyTile : CandyLevelTile
{
    FIELDS(SpecialCandyTile, CandyLevelTile, type)
    SpecialCandyType type = SpecialCandyType::BlueHorizontalStriped;
};

struct SpecialBlockTile : CandyLevelTile
{
    FIELDS(SpecialBlockTile, CandyLevelTile, candyColor, type, CloudCreaterDirection, MusicalNoteNum, ShoeBoxCountMin,
           ShoeBoxCountMax, generatorPerfumeType)
    bool CanSpawnOrIsBottomElement() const override;
    bool IsHole() const override { return type == SpecialBlockType::UnbreakableHole; }
    bool IsUnbreakable() const;

    CandyColor candyColor = CandyColor::Blue; // of a colour box or a perfume
    SpecialBlockType type = SpecialBlockType::Snow;
    int32_t CloudCreaterDirection = 0; // flags; 0 = all four
    int32_t MusicalNoteNum = 0;
    int32_t ShoeBoxCountMin = 0, ShoeBoxCountMax = 0;
    GeneratorPerfumeType generatorPerfumeType = GeneratorPerfumeType::None;
};

struct MovableBlockTile : CandyLevelTile
{
    FIELDS(MovableBlockTile, CandyLevelTile, type)
    bool CanSpawnOrIsBottomElement() const override;
    MovableBlockType type = MovableBlockType::MovableSnow;
};

struct CollectableTile : CandyLevelTile
{
    FIELDS(CollectableTile, CandyLevelTile, type)
    CollectableType type = CollectableType::Gold;
};

struct DroppableBlockTile : CandyLevelTile
{
    FIELDS(DroppableBlockTile, CandyLevelTile, type)
    DroppableBlockType type = DroppableBlockType::Coin;
};

struct EmptyTile : CandyLevelTile
{
    FIELDS(EmptyTile, CandyLevelTile, vineType, monsterType)
    VineType vineType = VineType::Vine;
    MonsterType monsterType = MonsterType::Monster;
};

} // namespace MatchGame::Common
