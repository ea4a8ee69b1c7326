#pragma once

#include <string_view>

#include "game/framework/event_id.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the shop shows of the player's belongings. While it is open, rewards fly there.
struct ShopCounters
{
    static constexpr std::string_view Coins = "LeftBar/CoinCurrentCell/Coin";
    static constexpr std::string_view Diamonds = "LeftBar/DiamondCurrentCell/Diamond";
    static constexpr std::string_view Crystals = "LeftBar/CrystalCurrentCell/Crystal";

    static bool AreShown();
    static Ref<Object> Find(std::string_view counter, Ref<Object> otherwise = {});
    static Action<> Announcing(EventId<> changed); // for the end of a flight: counters show what has come
};

} // namespace NerioGame
