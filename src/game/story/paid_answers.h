#pragma once

#include <cstdint>

#include "game/framework/prelude.h"

namespace NerioGame {

// The answers that the player has paid for in the present part of the story. If the game is closed before its end, the
// part begins anew, and these answers are free then. In a replay they cost again.
struct PaidAnswers
{
    // `sentence` is the id of the answer's text, which stays the same when the part gets more talks.
    static int32_t PriceOf(int32_t sentence, int32_t price);
    static void Add(int32_t sentence); // call it in the frame of the payment
    static void Forget();              // call it at the end of the part
};

} // namespace NerioGame
