#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the gift that new players can buy: it is not offered yet.
struct NewPlayerGiftManager : Singleton<NewPlayerGiftManager>
{
    void Init() {}
};

} // namespace NerioGame
