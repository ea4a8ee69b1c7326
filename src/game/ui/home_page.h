#pragma once

#include <string_view>

#include "engine/core/any.h"
#include "game/framework/prelude.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

// The home page as other screens know it: things fly to it, dialogs over it lift its counters above themselves, and
// what opens by itself waits for it.
struct HomePage
{
    // On the page there are
    //
    //     BottomMainArea/TaskBtn, BottomMainArea/3MatchBtn, BottomMainArea/NewDressModeBar/wardrobeBtn,
    //     ValueArea/CoinCurrentCell/Coin, ValueArea/DiamondCurrentCell/Diamond, ValueArea/LiveCurrentCell/LiveImg
    static Ref<Object> At(std::string_view path);                         // nothing while it is closed
    static constexpr std::string_view clubs = "ref/RightArea/benefitBtn"; // silver coins and crystals fly there
    static bool IsShown();                                                // it is open, and nobody is being dressed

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
    static void GoOn();     // and is back
};

} // namespace NerioGame
