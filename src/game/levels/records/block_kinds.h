/*
 * Describes each obstacle kind by one constant record, so that other code can look up its
 * template, effects, stages and shape from the enum value. `KindOf` takes a value, lets overload
 * resolution pick the table of its enum through `KindsOf`, and uses the value as the index into
 * it. That works because the records stand in enum order, which `AreInOrder` proves while
 * compiling. A new kind therefore goes to the end of its enum, of its name list and of its table.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string_view>

#include "engine/core/enum_names.h"

// What each obstacle is. How it behaves is written in match3/obstacles/; assets/Board/guide.md says how to add one.
namespace MatchGame::Common {

// Obstacles that stand in their cell. Level files may use the numbers, too: new kinds come last.
enum class SpecialBlockType : int32_t
{
    // Counting starts at 0 here and goes up without gaps, so a value is also the position of its
    // record in `KindsOf`: Cloud is 3 and `kinds[3]` is the cloud. A kind inserted in the middle
    // would shift the ones after it and change what the numbers in level files mean.
    Snow,
    Snow2,
    Snow3,
    Cloud,
    Unbreakable,
    UnbreakableHole, // no part of the playing field
    ShoesBox1,
    ShoesBox2,
    ShoesBox3,
    CloudCreater,
    Camera,
    PerfumeCloset,
    Statue,
    Statue2,
    Statue3,
    BoneCans,
    Cupboard,
    IcePillar,
    ColorBox,
    ColorBox2,
    ColorBox3,
    Bush,
    Phonograph,
    SafeBox,
    Garland,
    ToteBag,
    WineCooler,
    HairDryer,
    PlushtoyBox,
    PearlBox
};
// Repeats the enumerators by hand, so a new kind has to be added in both places.
ENUM_NAMES(SpecialBlockType, Snow, Snow2, Snow3, Cloud, Unbreakable, UnbreakableHole, ShoesBox1, ShoesBox2, ShoesBox3,
           CloudCreater, Camera, PerfumeCloset, Statue, Statue2, Statue3, BoneCans, Cupboard, IcePillar, ColorBox,
           ColorBox2, ColorBox3, Bush, Phonograph, SafeBox, Garland, ToteBag, WineCooler, HairDryer, PlushtoyBox,
           PearlBox)

// Obstacles that fall like candies
enum class MovableBlockType : int32_t
{
    MovableSnow,
    Vase,
    Vase2,
    Pearl,
    Pearl2,
    Pearl3,
    // Has a record without a piece, so a level that puts it in a cell is refused. As the kind of a
    // goal it is won with Pearl3, see `CollectMovableBlockGoal::CompletingCount`.
    Pearl4,
    JewelBoxClose,
    JewelBoxOpen,
    MusicalNote,
    Cushion,
    Cushion2,
    Juice1,
    Juice2
};
ENUM_NAMES(MovableBlockType, MovableSnow, Vase, Vase2, Pearl, Pearl2, Pearl3, Pearl4, JewelBoxClose, JewelBoxOpen,
           MusicalNote, Cushion, Cushion2, Juice1, Juice2)

enum class BlockShape
{
    Cell,
    Square, // two by two
    Line
};

// The tables fill these fields with designated initializers, which C++ accepts only in declaration
// order. A new field needs a default, or the records that leave it out lose their meaning.
template<class Type> struct BlockKind
{
    Type type;
    // Has to stay below `type`, because members are initialized in declaration order and this
    // default reads it. The base is not the same end of every chain: Snow is what remains last of
    // Snow3, while Vase is what Vase2 started as.
    Type base = type;                  // of which it is a stage
    // Chains run through this field until it is empty: Snow3 gives Snow2, then Snow, then nothing.
    // Others count upwards, as Pearl, Pearl2, Pearl3. It is independent of `isUnbreakable`:
    // ShoesBox1 has a next stage and is unbreakable all the same.
    std::optional<Type> next = {};     // the stage that a hit makes of it
    std::string_view piece = {};       // its template in Board/Pieces; none: it only counts
    std::string_view burst = {};       // the effect of a hit, in Board/Effects
    std::string_view sound = {};       // of a `StagedBlock`'s hit, in CandySounds
    std::string_view goalPicture = {}; // instead of "CandyGame/SnowNew", after its name
    BlockShape shape = BlockShape::Cell;
    bool isUnbreakable = false; // no hit removes it, and nothing spreads onto it
};

// Being `consteval`, it costs nothing at run time. It checks the records that are there, not that
// each enumerator has one: a kind added to the end of the enum without a record still compiles,
// and `KindOf` then gives it an empty one.
template<class Type> consteval bool AreInOrder(std::span<const BlockKind<Type>> kinds)
{
    for (size_t i = 0; i < kinds.size(); ++i) {
        // With the records of Snow2 and Snow3 swapped, i = 1 would find Snow3 where the value 1
        // means Snow2, and the build would stop.
        if (kinds[i].type != static_cast<Type>(i)) return false;
    }
    return true;
}

// The argument's value is ignored; its type alone selects between the two overloads, which lets
// the template `KindOf` work for both enums.
inline std::span<const BlockKind<SpecialBlockType>> KindsOf(SpecialBlockType)
{
    using enum SpecialBlockType;
    using enum BlockShape;
    // `static` keeps the array alive after the return, since the span that goes out only points
    // into it.
    static constexpr BlockKind<SpecialBlockType> kinds[] = {
        {.type = Snow, .piece = "snow", .burst = "snow3Explosion", .sound = "Snow"},
        {.type = Snow2, .base = Snow, .next = Snow, .piece = "snow2", .burst = "snow1Explosion", .sound = "snow2"},
        {.type = Snow3, .base = Snow, .next = Snow2, .piece = "snow3", .burst = "snow1Explosion", .sound = "snow2"},
        {.type = Cloud, .piece = "cloud", .burst = "cloudExplosion"},
        {.type = Unbreakable, .piece = "unbreakable", .isUnbreakable = true},
        {.type = UnbreakableHole, .piece = "unbreakableHole", .isUnbreakable = true},
        {.type = ShoesBox1, .next = ShoesBox2, .piece = "SpawnShoeBox", .isUnbreakable = true},
        {.type = ShoesBox2, .base = ShoesBox1, .next = ShoesBox3, .piece = "SpawnShoeBox", .isUnbreakable = true},
        {.type = ShoesBox3, .base = ShoesBox1, .piece = "SpawnShoeBox", .isUnbreakable = true},
        {.type = CloudCreater, .piece = "cloudCreater", .isUnbreakable = true},
        {.type = Camera, .piece = "camera", .isUnbreakable = true},
        {.type = PerfumeCloset, .piece = "perfume", .shape = Square},
        {.type = Statue, .piece = "statue", .burst = "statueExplosion1", .goalPicture = "CandyGame/Statue1"},
        {.type = Statue2, .base = Statue, .next = Statue, .piece = "statue2", .burst = "statueExplosion2"},
        {.type = Statue3, .base = Statue, .next = Statue2, .piece = "statue3", .burst = "statueExplosion3"},
        {.type = BoneCans, .piece = "boneCans"},
        {.type = Cupboard, .piece = "cupboardTile", .shape = Square},
        {.type = IcePillar, .piece = "icePillarSmall", .shape = Line},
        {.type = ColorBox, .piece = "colorBox"},
        {.type = ColorBox2, .base = ColorBox, .next = ColorBox, .piece = "colorBox2"},
        {.type = ColorBox3, .base = ColorBox, .next = ColorBox2, .piece = "colorBox3"},
        {.type = Bush, .piece = "bushTile", .shape = Square},
        {.type = Phonograph, .piece = "phonograph", .isUnbreakable = true},
        {.type = SafeBox, .piece = "safeBoxTile", .shape = Square},
        {.type = Garland, .piece = "garlandSmall", .burst = "garlandFx", .shape = Line},
        {.type = ToteBag, .piece = "toteBag", .burst = "ToteBagFxPoolNew"},
        {.type = WineCooler, .piece = "wineCoolerTile", .burst = "WineBoxFx", .shape = Square},
        {.type = HairDryer},
        {.type = PlushtoyBox, .piece = "plushtoyBoxTile", .shape = Square},
        {.type = PearlBox, .piece = "pearlBoxTile", .shape = Square},
    };
    static_assert(AreInOrder<SpecialBlockType>(kinds));
    return kinds;
}

inline std::span<const BlockKind<MovableBlockType>> KindsOf(MovableBlockType)
{
    using enum MovableBlockType;
    static constexpr BlockKind<MovableBlockType> kinds[] = {
        {.type = MovableSnow, .piece = "movableSnow", .burst = "movableSnowExplosion"},
        {.type = Vase, .next = Vase2, .piece = "vase", .burst = "movableVaseExplosion"},
        {.type = Vase2, .base = Vase, .piece = "vase2", .burst = "movableVase2Explosion"},
        {.type = Pearl, .next = Pearl2, .piece = "pearl", .burst = "movablePearlExplosion"},
        {.type = Pearl2, .base = Pearl, .next = Pearl3, .piece = "pearl2", .burst = "movablePearl2Explosion"},
        {.type = Pearl3, .base = Pearl, .piece = "pearl3", .burst = "movablePearlExplosion"},
        {.type = Pearl4, .base = Pearl},
        {.type = JewelBoxClose, .piece = "jewelBoxClose"},
        {.type = JewelBoxOpen, .piece = "jewelBoxOpen", .burst = "jewelBoxExplosion"},
        {.type = MusicalNote, .piece = "musicalNote"},
        {.type = Cushion, .next = Cushion2, .piece = "cushion"},
        {.type = Cushion2, .base = Cushion, .piece = "cushion2"},
        {.type = Juice1, .next = Juice2, .piece = "juice1", .burst = "Juice1Fx"},
        {.type = Juice2, .base = Juice1, .piece = "juice2", .burst = "Juice2Fx"},
    };
    static_assert(AreInOrder<MovableBlockType>(kinds));
    return kinds;
}

// A number without a record is a kind that has nothing.
template<class Type> BlockKind<Type> KindOf(Type type)
{
    auto kinds = KindsOf(type);
    auto index = static_cast<size_t>(type);
    // A negative number becomes a huge `size_t`, so this one comparison catches both ends. For 99
    // the result has type and base 99, no next stage and an empty piece, by which the level check
    // recognizes it as unknown.
    return index < kinds.size() ? kinds[index] : BlockKind<Type>{.type = type};
}

} // namespace MatchGame::Common
