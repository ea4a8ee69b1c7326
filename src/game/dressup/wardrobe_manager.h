#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/ref.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct DRCharacters;
struct DRWardrobe;

enum class UnlockPartState : int32_t
{
    None, // listed, not owned
    Own
};

// Stands for the wardrobe: nobody stands in it yet, and nothing hangs there.
struct WardrobeManager : Singleton<WardrobeManager>
{
    void CheckIsNewPlayer() {}
    void CheckAddSkins() {}
    void UnlockPart(const std::vector<int32_t>& /*unlockList*/, UnlockPartState /*state*/) {}
    bool IsUnlockCharacters(int32_t /*id*/) const { return false; }
    Ptr<DRCharacters> GetCurrentDRCharacter() const { return nullptr; }
    std::vector<int32_t> GetChartacterSkinList(int32_t /*charaID*/) const { return {}; } // what is worn, by id
    void OpenDialogAfterLoadAsset(int32_t /*characterId*/) {}
    Ptr<DRWardrobe> DefaultPartSkin(int32_t characterId, int32_t part) const; // worn where nothing else is

    bool fromWardrobe = false;     // home opens again after a visit
    int32_t ShowCharcterId = 2001; // who stands in it
};

} // namespace NerioGame
