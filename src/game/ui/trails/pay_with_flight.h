#pragma once

#include "engine/core/action.h"
#include "engine/core/object.h"
#include "game/framework/prelude.h"
#include "game/player/price.h"

namespace NerioGame {

// Flies a price from the player's balance to what it buys, and takes it when the first piece lands. If the balance is
// too small by then, nothing is taken and `fellShort` comes instead of `paid`. `paid` must give what was bought, so
// that both are saved together; if its owner is gone, nothing is taken. Without `from` or `to` the price is taken at
// once. `isNeedless` is asked before the price is taken: if it says that the player has the thing by now, nothing is
// taken and `fellShort` comes.
void PayWithFlight(const Price& price, Ref<Object> from, Ref<Object> to, Action<> paid, Action<> fellShort = {},
                   Func<bool> isNeedless = {});

// The same for purchases that lead to another screen: nothing can be pressed during the flight.
void PayOnTheWay(const Price& price, Ref<Object> from, Ref<Object> to, Action<> paid, Action<> fellShort = {},
                 Func<bool> isNeedless = {});

} // namespace NerioGame
