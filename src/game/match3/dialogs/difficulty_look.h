#pragma once

#include "engine/assets/assets.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// How all dialogs around a level show how hard it is.
struct DifficultyLook
{
    static DifficultyLook Of(int position); // 0 = normal, 1 = hard, more = super hard

    Ptr<Sprite> panel, ribbon, rewardTab;
    Ptr<Sprite> button;                 // that leads into the level
    Color ribbonLetters, buttonLetters; // around them
    Color text;                         // heads on the panel
};

} // namespace NerioGame
