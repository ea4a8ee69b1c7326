#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the lucky spin: no spin waits yet.
struct LuckySpinManager : Singleton<LuckySpinManager>
{
    void Init() {}
    bool IsSpinEnable() const { return false; }
    bool NeedAutoOpen() const { return false; }
    static void SetAutoShowSpinDialogWhenToHome(bool /*show*/) {}
};

} // namespace NerioGame
