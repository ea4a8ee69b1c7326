/*
 * Relates the kinds of blocks and collected items to each other. Blocks with several stages have a
 * value for each stage, and BaseType leads them back to one, on which the comparisons are built.
 * The item conversions return whether there is a matching block and write it to their second
 * argument.
 */
#include "game/match3/level/kinds.h"

namespace MatchGame::Common {

// A kind without stages is its own base. A new stage has to be added here, or IsSame will take it
// for a different block.
SpecialBlockType SpecialBlockTypeUtils::BaseType(SpecialBlockType type)
{
    using enum SpecialBlockType;
    switch (type) {
    case Snow2:
    case Snow3: return Snow;
    case ShoesBox2:
    case ShoesBox3: return ShoesBox1;
    case Statue2:
    case Statue3: return Statue;
    case ColorBox2:
    case ColorBox3: return ColorBox;
    default: return type;
    }
}

bool SpecialBlockTypeUtils::IsSame(SpecialBlockType a, SpecialBlockType b)
{
    // Snow2 and Snow3 both become Snow, so they count as the same.
    return BaseType(a) == BaseType(b);
}

bool SpecialBlockTypeUtils::IsColorBox(SpecialBlockType type)
{
    return BaseType(type) == SpecialBlockType::ColorBox;
}

bool SpecialBlockTypeUtils::Unbreakable(SpecialBlockType type)
{
    using enum SpecialBlockType;
    // Looks at the exact type, not its base, which is why the three stages of the shoes box are
    // listed one by one.
    switch (type) {
    case Unbreakable:
    case UnbreakableHole:
    case ShoesBox1:
    case ShoesBox2:
    case ShoesBox3:
    case Camera:
    case CloudCreater:
    case Phonograph: return true;
    default: return false;
    }
}

bool SpecialBlockTypeUtils::NoSelectableByFly(SpecialBlockType type)
{
    // Narrower than Unbreakable: a Camera can't be broken, yet it isn't excluded here.
    return type == SpecialBlockType::Unbreakable || type == SpecialBlockType::UnbreakableHole;
}

MovableBlockType MovableBlockTypeUtils::BaseType(MovableBlockType type)
{
    using enum MovableBlockType;
    switch (type) {
    case Vase2: return Vase;
    case Pearl2:
    case Pearl3:
    case Pearl4: return Pearl;
    case Cushion2: return Cushion;
    // The base of the juices is Juice1; there the first stage has a number, too.
    case Juice2: return Juice1;
    default: return type;
    }
}

bool MovableBlockTypeUtils::IsSame(MovableBlockType a, MovableBlockType b)
{
    return BaseType(a) == BaseType(b);
}

bool CollectItemTypeUtils::ToSpecialBlockType(CollectItemType item, SpecialBlockType& block)
{
    using enum SpecialBlockType;
    switch (item) {
    case CollectItemType::Photo: return block = Camera, true;
    case CollectItemType::Perfume: return block = PerfumeCloset, true;
    case CollectItemType::Bone: return block = BoneCans, true;
    case CollectItemType::Plate: return block = Cupboard, true;
    case CollectItemType::Dog: return block = ToteBag, true;
    case CollectItemType::Wine: return block = WineCooler, true;
    // The block is written even on failure, so Snow means nothing unless the result is true.
    default: return block = Snow, false;
    }
}

bool CollectItemTypeUtils::ToMovableBlockType(CollectItemType item, MovableBlockType& block)
{
    bool isJewel = item == CollectItemType::Jewel;
    // Cushion is likewise only a filler when the item isn't a jewel.
    block = isJewel ? MovableBlockType::JewelBoxOpen : MovableBlockType::Cushion;
    return isJewel;
}

} // namespace MatchGame::Common
