#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "game/levels/records/candy_types.h"

namespace MatchGame::Common {

// An obstacle that covers several cells, as the level file says
class MultiTileObject
{
    FIELDS(MultiTileObject, void, tiles, layer)
public:
    enum class Layer : int32_t
    {
        Bottom,
        Middle,
        Cover,
        TopCover
    };

    MultiTileObject() = default;
    virtual ~MultiTileObject() = default;
    bool Contains(int index) const;

    std::vector<int32_t> tiles; // cell indices
    Layer layer = Layer::Bottom;

protected:
    explicit MultiTileObject(Layer layer) : layer(layer) {}
};
ENUM_NAMES(MultiTileObject::Layer, Bottom, Middle, Cover, TopCover)

struct BushData : MultiTileObject
{
    FIELDS(BushData, MultiTileObject)
    BushData() : MultiTileObject(Layer::Middle) {}
};

struct CupboardData : MultiTileObject
{
    FIELDS(CupboardData, MultiTileObject, plateNum)
    CupboardData() : MultiTileObject(Layer::Middle) {}
    int32_t plateNum = 10;
};

struct PearlBoxData : MultiTileObject
{
    FIELDS(PearlBoxData, MultiTileObject)
    PearlBoxData() : MultiTileObject(Layer::Middle) {}
};

struct PlushtoyBoxData : MultiTileObject
{
    FIELDS(PlushtoyBoxData, MultiTileObject, plushtoyboxlayer)
    PlushtoyBoxData() : MultiTileObject(Layer::Middle) {}
    int32_t plushtoyboxlayer = 5;
};

struct SafeBoxData : MultiTileObject
{
    FIELDS(SafeBoxData, MultiTileObject, safeLayer)
    SafeBoxData() : MultiTileObject(Layer::Middle) {}
    int32_t safeLayer = 5;
};

// Taken apart cell by cell, in a direction
struct StripData : MultiTileObject
{
    FIELDS(StripData, MultiTileObject, Direction, IconIndex)
    StripData() : MultiTileObject(Layer::Middle) {}
    int32_t Direction = 0;
    int32_t IconIndex = 0; // the cell in which it stands
};

struct GarlandData : StripData
{
    FIELDS(GarlandData, StripData)
    bool TileBelongTo(int index) const { return Contains(index); }
};

struct IcePillarData : StripData
{
    FIELDS(IcePillarData, StripData)
    bool TileBelongCurtain(int index) const { return Contains(index); }
};

struct WineCoolerData : MultiTileObject
{
    FIELDS(WineCoolerData, MultiTileObject, colors)
    WineCoolerData() : MultiTileObject(Layer::Middle) {}
    std::vector<CandyColor> colors; // that it takes in turn
};

struct CurtainData
{
    FIELDS(CurtainData, void, curtainColor, curtainCollectCount, curtainLevel, curtainIndex, width, height)
    bool TileBelongCurtain(int index) const;

    CandyColor curtainColor = CandyColor::Blue; // of the candies that it collects
    int32_t curtainCollectCount = 0;
    int32_t curtainLevel = 0;          // of those that collect one colour the highest comes first
    std::vector<int32_t> curtainIndex; // the cells under it, from the upper left to the lower right
    int32_t width = 0, height = 0;     // follow from the cells
};

} // namespace MatchGame::Common
