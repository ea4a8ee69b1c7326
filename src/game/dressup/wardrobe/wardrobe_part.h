#pragma once

#include <cstdint>

namespace NerioGame {

// The wardrobe's tabs
enum class WardrobeType : int32_t
{
    clothing = 1,
    makeup,
    room
};

// What is worn where. A hundred of a part is its `WardrobeType`.
enum class WardrobePart : int32_t
{
    Dress = 101,
    Top,
    Bottom,
    Coat,
    Shoe,
    Bag,
    Sock,
    Scarf,
    Jewelry,
    Accessories,
    Hair = 201,
    Headgear,
    Earring,
    necklace,
    EyeShadow,
    Blush,
    EyeBrow,
    Lipstick,
    Lenses,
    Eyelash,
    DressBg = 301
};

enum class UnlockPartState : int32_t
{
    None, // listed, not owned
    Own
};

} // namespace NerioGame
