#pragma once

#include <cstdint>

#include "game/framework/prelude.h"

namespace NerioGame {

// The answers that she has paid for in the part of the story that she is in. When the game ends before the part does,
// it begins anew, and these cost nothing then. A replay costs again.
struct PaidAnswers
{
    // `answer` is its number within the present talk.
    static int32_t PriceOf(int32_t answer, int32_t price);
    static void Add(int32_t answer); // in the frame in which it is paid
    static void Forget();            // the part has ended
};

} // namespace NerioGame
