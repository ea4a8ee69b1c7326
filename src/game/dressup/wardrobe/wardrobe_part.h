#pragma once

#include <cstdint>

#include "engine/core/enum_names.h"
#include "game/framework/prelude.h"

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
ENUM_NAMES(WardrobePart, Dress, Top, Bottom, Coat, Shoe, Bag, Sock, Scarf, Jewelry, Accessories, Hair, Headgear,
           Earring, necklace, EyeShadow, Blush, EyeBrow, Lipstick, Lenses, Eyelash, DressBg)

enum class UnlockPartState : int32_t
{
    None, // listed, not owned
    Own
};

} // namespace NerioGame
