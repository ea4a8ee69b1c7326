#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for adverts: none is loaded yet.
struct BusinessManager : Singleton<BusinessManager>
{
    void Init() {}
    bool CanShowBanner() const { return false; }
};

} // namespace NerioGame
