#pragma once

#include "engine/core/action.h"
#include "engine/core/listeners.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the gift that new players can buy: it is not offered yet.
struct NewPlayerGiftManager : Singleton<NewPlayerGiftManager>
{
    void Init() {}
    float CurrentCd() const { return 0; } // s
    bool HasShownNewPlayerGiftEntrance() const { return hasShownEntrance; }
    void ShowPopup(int /*source*/) const {}
    void ShowPopupAndStartCountDown() const {}
    void Kill() {}

    Listeners<float> OnCountDown;  // each second, with what is left
    bool hasShownEntrance = false; // in tests
};

} // namespace NerioGame
