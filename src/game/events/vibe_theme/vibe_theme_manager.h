#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the theme packs: none is offered yet.
struct VibeThemeManager : Singleton<VibeThemeManager>
{
    void Init() {}
};

} // namespace NerioGame
