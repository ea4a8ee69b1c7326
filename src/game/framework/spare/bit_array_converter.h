#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/log.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Up to 32 bits as a number, the first one the least.
struct BitArrayConverter
{
    static int32_t ToInt32(const std::vector<bool>* array)
    {
        if (!array) return Refuse("array is nothing.");
        if (array->size() > 32) return Refuse("must be at most 32 bits long.");
        uint32_t number = 0;
        for (size_t i = 0; i < array->size(); ++i) number |= static_cast<uint32_t>((*array)[i]) << i;
        return static_cast<int32_t>(number);
    }
    // A part of them; what lies behind the end is 0.
    static int32_t ToInt32(const std::vector<bool>& array, size_t startIndex, size_t bitLength)
    {
        std::vector<bool> part(bitLength);
        for (size_t i = 0; i < bitLength && startIndex + i < array.size(); ++i) part[i] = array[startIndex + i];
        return ToInt32(&part);
    }

private:
    static int32_t Refuse(std::string_view reason)
    {
        Log::Error(reason);
        return 0;
    }
};

} // namespace NerioGame
