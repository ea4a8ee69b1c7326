#pragma once

#include <string>

#include "engine/core/action.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What its dialog opens with
struct VibeThemePackOpenData
{
    int themeId = 0;
    int sourceType = 0;
    int position = 0;
    Action<> closed;
};

// Stands for the theme packs: none is offered yet.
struct VibeThemeManager : Singleton<VibeThemeManager>
{
    void Init() {}
    int GetActiveDay() const;             // of the player, counted from the first one as 1
    int ShowIconId() const { return -1; } // the row in the shop; -1: no pack is offered
    int GetId() const { return 0; }
    int GetPos() const { return 0; } // 0 to 3
    std::string leftTime() const { return {}; }
};

} // namespace NerioGame
