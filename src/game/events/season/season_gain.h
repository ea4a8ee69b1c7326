#pragma once

#include <cstdint>

namespace NerioGame {

// The bar to the next grade
struct SeasonProgress
{
    static SeasonProgress Now();

    int32_t crowns = 0, ofStep = 0, grade = 0;
};

// The crowns that a won level has brought, and from where the bar rises
struct SeasonGain
{
    static SeasonGain TakeIn(int32_t crowns);

    int32_t crowns = 0;
    SeasonProgress before;
};

} // namespace NerioGame
