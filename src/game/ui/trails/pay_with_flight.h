#pragma once

#include "engine/core/action.h"
#include "engine/core/object.h"
#include "game/framework/prelude.h"
#include "game/player/price.h"

namespace NerioGame {

// Flies a price from the player's balance to what it buys, and takes it when its first piece lands. The money may have
// gone elsewhere meanwhile: then nothing is taken, and `fellShort` comes instead of `paid`. `paid` gives what was
// bought, so that both reach the disk together; if its owner is gone, nothing is taken either. With an end missing
// there is nothing to see, and the price is taken at once. `isNeedless` says that the player has it already, by another
// way: that ends like money that is short.
void PayWithFlight(const Price& price, Ref<Object> from, Ref<Object> to, Action<> paid, Action<> fellShort = {},
                   Func<bool> isNeedless = {});

// The same where the screen waits for what is bought, or it leads on: nothing else can be pressed while it flies.
void PayOnTheWay(const Price& price, Ref<Object> from, Ref<Object> to, Action<> paid, Action<> fellShort = {},
                 Func<bool> isNeedless = {});

} // namespace NerioGame
