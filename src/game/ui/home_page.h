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
    // Finds an element of the page, such as
    //
    //     BottomMainArea/TaskBtn, BottomMainArea/3MatchBtn, BottomMainArea/NewDressModeBar/wardrobeBtn,
    //     ValueArea/CoinCurrentCell/Coin, ValueArea/DiamondCurrentCell/Diamond, ValueArea/LiveCurrentCell/LiveImg
    static Ref<Object> At(std::string_view path);                         // nothing while the page is closed
    static constexpr std::string_view clubs = "ref/RightArea/benefitBtn"; // silver coins and crystals fly there
    static bool IsShown(); // the page is open and no makeover is under way

    enum TopBarItem
    {
        Lives,
        Diamonds,
        Coins
    };
    static void HighlightTopBarItem(int sortingOrder, TopBarItem item);
    static void RemoveHighlightTopBarItem(TopBarItem item);

    static void OpenWhenFree(UIFormType form, Any data);
    static void PutAside(); // the player leaves home, or begins a makeover
    static void GoOn();     // the player is back
};

} // namespace NerioGame
