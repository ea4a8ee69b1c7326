#pragma once

#include "engine/core/ref.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct DRCharacters;

// Stands for the wardrobe: nobody stands in it yet.
struct WardrobeManager : Singleton<WardrobeManager>
{
    void CheckIsNewPlayer() {}
    Ptr<DRCharacters> GetCurrentDRCharacter() const { return nullptr; }
};

} // namespace NerioGame
