#pragma once

#include <cstdint>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for a garment in the wardrobe: there is no list of them yet.
class DressItem : public Component
{
    FIELDS(DressItem, Component, itemId)
public:
    int32_t itemId = 0;
};

} // namespace NerioGame
