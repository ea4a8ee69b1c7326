/*
 * Defines the enums that level records, goals and generators share, each with its list of names.
 * Several of them repeat the six colours in the order of `CandyColor`, so a colour's number plus
 * the start of a block gives the matching entry. The enums number their blocks differently, so a
 * value can't be cast from one to another without an offset. Reordering entries would change the
 * meaning of numbers that are already stored.
 */
#pragma once

#include <cstdint>

#include "engine/core/enum_names.h"
#include "game/levels/records/block_kinds.h"

// The kinds of things on a board. Level files use the names, lists of pools and counts the numbers.
namespace MatchGame::Common {

enum class CandyColor : int32_t
{
    // This order is repeated in `CandyType`, `SpecialCandyType` and `GeneratorType`. A seventh
    // colour would have to go into each of their blocks and raise `colorCount`.
    Blue,
    Green,
    Orange,
    Purple,
    Red,
    Yellow
};
ENUM_NAMES(CandyColor, Blue, Green, Orange, Purple, Red, Yellow)
inline constexpr int colorCount = 6;

enum class CandyType : int32_t
{
    Blue,
    Green,
    Orange,
    Purple,
    Red,
    Yellow,
    // The values from here on are no colours: 0 to 5 match `CandyColor`, while Random is 6 and
    // Changeable 7.
    Random,
    Changeable
};
ENUM_NAMES(CandyType, Blue, Green, Orange, Purple, Red, Yellow, Random, Changeable)

// Special candies have no colour: what a name says of it changes nothing.
enum class SpecialCandyType : int32_t
{
    // Three blocks of six follow, starting at 0, 6 and 12. PurpleWrapped is 12 + 3 = 15.
    BlueHorizontalStriped,
    GreenHorizontalStriped,
    OrangeHorizontalStriped,
    PurpleHorizontalStriped,
    RedHorizontalStriped,
    YellowHorizontalStriped,
    BlueVerticalStriped,
    GreenVerticalStriped,
    OrangeVerticalStriped,
    PurpleVerticalStriped,
    RedVerticalStriped,
    YellowVerticalStriped,
    BlueWrapped,
    GreenWrapped,
    OrangeWrapped,
    PurpleWrapped,
    RedWrapped,
    YellowWrapped,
    RandomHorizontalStriped,
    RandomVerticalStriped,
    RandomWrapped,
    ColorBomb,
    Fly
};
ENUM_NAMES(SpecialCandyType, BlueHorizontalStriped, GreenHorizontalStriped, OrangeHorizontalStriped,
           PurpleHorizontalStriped, RedHorizontalStriped, YellowHorizontalStriped, BlueVerticalStriped,
           GreenVerticalStriped, OrangeVerticalStriped, PurpleVerticalStriped, RedVerticalStriped,
           YellowVerticalStriped, BlueWrapped, GreenWrapped, OrangeWrapped, PurpleWrapped, RedWrapped, YellowWrapped,
           RandomHorizontalStriped, RandomVerticalStriped, RandomWrapped, ColorBomb, Fly)

enum class StripeDirection : int32_t
{
    Horizontal, // clears its row
    Vertical
};
ENUM_NAMES(StripeDirection, Horizontal, Vertical)

// What a generator makes
enum class GeneratorType : int32_t
{
    Random,
    RandomHorizontalStriped,
    RandomVerticalStriped,
    RandomWrapped,
    Changeable,
    Blue, // plain candies: the colour's number and 5
    Green,
    Orange,
    Purple,
    Red,
    Yellow,
    // The coloured specials start at 11, 17 and 23 here, which is 11 more than in
    // `SpecialCandyType`: PurpleWrapped is 26 instead of 15. The random ones don't follow that
    // offset, as they stand at 1 to 3 here and at 18 to 20 there.
    BlueHorizontalStriped,
    GreenHorizontalStriped,
    OrangeHorizontalStriped,
    PurpleHorizontalStriped,
    RedHorizontalStriped,
    YellowHorizontalStriped,
    BlueVerticalStriped,
    GreenVerticalStriped,
    OrangeVerticalStriped,
    PurpleVerticalStriped,
    RedVerticalStriped,
    YellowVerticalStriped,
    BlueWrapped,
    GreenWrapped,
    OrangeWrapped,
    PurpleWrapped,
    RedWrapped,
    YellowWrapped,
    ColorBomb,
    MovableSnow,
    Coin,
    Gold,
    Vase,
    Pearl,
    Cushion,
    Juice1,
    Juice2,
    Fly
};
ENUM_NAMES(GeneratorType, Random, RandomHorizontalStriped, RandomVerticalStriped, RandomWrapped, Changeable, Blue,
           Green, Orange, Purple, Red, Yellow, BlueHorizontalStriped, GreenHorizontalStriped, OrangeHorizontalStriped,
           PurpleHorizontalStriped, RedHorizontalStriped, YellowHorizontalStriped, BlueVerticalStriped,
           GreenVerticalStriped, OrangeVerticalStriped, PurpleVerticalStriped, RedVerticalStriped,
           YellowVerticalStriped, BlueWrapped, GreenWrapped, OrangeWrapped, PurpleWrapped, RedWrapped, YellowWrapped,
           ColorBomb, MovableSnow, Coin, Gold, Vase, Pearl, Cushion, Juice1, Juice2, Fly)

enum class DroppableBlockType : int32_t
{
    Coin,
    // Serves as the kind of `CollectExtraDiamondGoal`. The level check accepts no cell with it,
    // just Coin.
    Diamond
};
ENUM_NAMES(DroppableBlockType, Coin, Diamond)

enum class CollectableType : int32_t
{
    Gold
};
ENUM_NAMES(CollectableType, Gold)

// What lies under a cell's piece
enum class ElementType : int32_t
{
    // The zero value, and so what a new `CollectElementGoal` starts with. `HasKind` refuses the
    // name None, so such a goal makes the level faulty; the same holds for covers.
    None,
    Ice,
    Ice2,
    Ice3,
    Lawn,
    Lawn2,
    Cotton,
    Floor
};
ENUM_NAMES(ElementType, None, Ice, Ice2, Ice3, Lawn, Lawn2, Cotton, Floor)

// What lies over it
enum class CoverType : int32_t
{
    None,
    Vine,
    Vine2,
    Monster,
    Lotion,
    Adobe
};
ENUM_NAMES(CoverType, None, Vine, Vine2, Monster, Lotion, Adobe)

enum class TopCoverType : int32_t
{
    None,
    Curtain
};
ENUM_NAMES(TopCoverType, None, Curtain)

enum class TeleportType : int32_t
{
    None,
    // From marks an entrance, which pieces go into, and To marks the exit where they come out.
    PassFrom,
    PassTo,
    TeleportFrom,
    TeleportTo,
    // Uses both indices of its tile: with `teleportIndex` 5 and `teleport2Index` 40 it receives
    // pieces from cell 5 and sends its own to cell 40.
    TeleportFromAndTo
};
ENUM_NAMES(TeleportType, None, PassFrom, PassTo, TeleportFrom, TeleportTo, TeleportFromAndTo)

enum class GeneratorPerfumeType : int32_t
{
    None,    // a perfume block on its own
    // `PerfumeCornerOf` finds a closet by this mark, looking at the cell itself, then left, above
    // and diagonally. A Normal cell that finds none there belongs to no closet, and its level is
    // refused.
    LeftTop, // the first cell of a closet of two by two
    Normal   // one of its other three
};
ENUM_NAMES(GeneratorPerfumeType, None, LeftTop, Normal)

// Flags
enum class CloudCreaterDirectionType : int32_t
{
    None = 0,
    // Powers of two, so that they add up in `SpecialBlockTile::CloudCreaterDirection`: 5 is Up and
    // Left.
    Up = 1,
    Down = 2,
    Left = 4,
    Right = 8
};
ENUM_NAMES(CloudCreaterDirectionType, None, Up, Down, Left, Right)

enum class VineType : int32_t
{
    Vine,
    Belt
};
ENUM_NAMES(VineType, Vine, Belt)

enum class MonsterType : int32_t
{
    Monster,
    Lotion
};
ENUM_NAMES(MonsterType, Monster, Lotion)

// What obstacle goals and the collect-item event count
enum class CollectItemType : int32_t
{
    // There is no None, so a `CollectObstacleGoal` left at its default counts photos.
    Photo,
    Perfume,
    Bone,
    Plate,
    Jewel,
    Dog,
    Wine
};
ENUM_NAMES(CollectItemType, Photo, Perfume, Bone, Plate, Jewel, Dog, Wine)

enum class LevelType : int32_t
{
    Normal,
    Bonus
};
ENUM_NAMES(LevelType, Normal, Bonus)

enum class LimitType : int32_t
{
    // The level's `limit` is read in the unit chosen here; the check allows 0 to 9999 for either.
    Moves,
    Time // s
};
ENUM_NAMES(LimitType, Moves, Time)

enum class AwardedSpecialCandyType : int32_t
{
    Striped,
    Wrapped
};
ENUM_NAMES(AwardedSpecialCandyType, Striped, Wrapped)

} // namespace MatchGame::Common
