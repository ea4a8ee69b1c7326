#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the piggy bank: it saves nothing yet.
struct PiggyBankManager : Singleton<PiggyBankManager>
{
    void Init() {}
};

} // namespace NerioGame
