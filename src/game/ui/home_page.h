#pragma once

#include <string_view>

#include "engine/core/any.h"
#include "game/framework/prelude.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

// What other screens may do with the home page: let things fly to its buttons, lift its counters above a dialog, and
// open something when the player is back there.
struct HomePage
{
    // What things fly to
    static constexpr std::string_view lives = "ValueArea/LiveCurrentCell/LiveImg";
    static constexpr std::string_view diamonds = "ValueArea/DiamondCurrentCell/Diamond";
    static constexpr std::string_view coins = "ValueArea/CoinCurrentCell/Coin";
    static constexpr std::string_view clubs = "ref/RightArea/benefitBtn"; // silver coins and crystals
    static constexpr std::string_view wardrobe = "BottomMainArea/NewDressModeBar/wardrobeBtn";
    static Ref<Object> At(std::string_view path); // nothing while the page is closed

    static bool IsShown(); // the page is open and no makeover is under way

    // The counter with that icon, above a dialog
    static void HighlightTopBarItem(int sortingOrder, std::string_view icon);
    static void RemoveHighlightTopBarItem(std::string_view icon);

    static void OpenWhenFree(UIFormType form, Any data); // over home, once nothing else is open
    static void PutAside();                              // the player leaves home, or begins a makeover
    static void GoOn();                                  // the player is back
};

} // namespace NerioGame
