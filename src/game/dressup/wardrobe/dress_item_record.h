#pragma once

#include <cstdint>

namespace NerioGame {

// What a part or a background of the wardrobe costs.
struct DressItemRecord
{
    int32_t Id = 0;
    int32_t PriceType = 0; // as in its row
    int32_t Price = 0;
    bool IsBackground = false;
};

} // namespace NerioGame
