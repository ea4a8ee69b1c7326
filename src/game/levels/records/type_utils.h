#pragma once

#include "game/levels/records/candy_types.h"

// Kinds that are stages of one thing share a base type.
namespace MatchGame::Common {

namespace CoverTypeUtils {

constexpr bool IsVine(CoverType type)
{
    return type == CoverType::Vine || type == CoverType::Vine2;
}
constexpr bool NotNone(CoverType type)
{
    return type != CoverType::None;
}
constexpr CoverType BaseType(CoverType type)
{
    return type == CoverType::Vine2 ? CoverType::Vine : type;
}
constexpr bool IsSame(CoverType a, CoverType b)
{
    return BaseType(a) == BaseType(b);
}
constexpr int GetExplosionTimes(CoverType type) // hits it takes
{
    return type == CoverType::Vine2 ? 2 : 1;
}

} // namespace CoverTypeUtils

namespace ElementTypeUtils {

constexpr bool IsIce(ElementType type)
{
    return type == ElementType::Ice || type == ElementType::Ice2 || type == ElementType::Ice3;
}
constexpr ElementType BaseType(ElementType type)
{
    if (IsIce(type)) return ElementType::Ice;
    return type == ElementType::Lawn2 ? ElementType::Lawn : type;
}
constexpr bool IsSame(ElementType a, ElementType b)
{
    return BaseType(a) == BaseType(b);
}
constexpr int GetExplosionTimes(ElementType type)
{
    if (type == ElementType::Ice3) return 3;
    return type == ElementType::Ice2 || type == ElementType::Lawn2 ? 2 : 1;
}

} // namespace ElementTypeUtils

namespace SpecialBlockTypeUtils {

inline SpecialBlockType BaseType(SpecialBlockType type)
{
    return KindOf(type).base;
}
inline bool IsSame(SpecialBlockType a, SpecialBlockType b)
{
    return BaseType(a) == BaseType(b);
}
inline bool IsColorBox(SpecialBlockType type)
{
    return BaseType(type) == SpecialBlockType::ColorBox;
}
inline bool Unbreakable(SpecialBlockType type)
{
    return KindOf(type).isUnbreakable;
}
constexpr bool NoSelectableByFly(SpecialBlockType type) // fly candies never aim at these
{
    return type == SpecialBlockType::Unbreakable || type == SpecialBlockType::UnbreakableHole;
}

} // namespace SpecialBlockTypeUtils

namespace MovableBlockTypeUtils {

inline MovableBlockType BaseType(MovableBlockType type)
{
    return KindOf(type).base;
}
inline bool IsSame(MovableBlockType a, MovableBlockType b)
{
    return BaseType(a) == BaseType(b);
}

} // namespace MovableBlockTypeUtils

// The block that gives an item of the collect-item event. False when it is of the other family.
namespace CollectItemTypeUtils {

bool ToSpecialBlockType(CollectItemType item, SpecialBlockType& block);
bool ToMovableBlockType(CollectItemType item, MovableBlockType& block);

} // namespace CollectItemTypeUtils

} // namespace MatchGame::Common
