#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/ref.h"
#include "game/dressup/wardrobe_data.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct DRCharacters;
struct DRWardrobe;
struct DRWardrobeBackground;

enum class UnlockPartState : int32_t
{
    None, // listed, not owned
    Own
};

// What the dialog opens with that says where money comes from
struct WardrobeMoneyTipsDialogData
{
    Action<> action; // when the player goes there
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
    int32_t GetWardrobeBgId() const { return 0; } // the background that was chosen
    void OpenDialogAfterLoadAsset(int32_t /*characterId*/) {}
    Ptr<DRWardrobe> DefaultPartSkin(int32_t characterId, int32_t part) const; // worn where nothing else is

    // What is new in it
    bool GetRedDotWardrobePart(int32_t /*characterId*/, int32_t /*part*/) const { return false; }
    bool GetRedDotWardrobeId(int32_t /*itemId*/) const { return false; }
    bool CheckHaveAnyCharmRewardCanGet(int32_t characterId) const { return hasCharmReward == characterId; }
    std::vector<Ptr<DRWardrobeBackground>> GetDRWardrobeBackgrounds() const { return {}; }

    WardrobeData data;
    std::vector<int32_t> CharmCharacterId; // who has charm
    int32_t hasCharmReward = 0;            // in tests
    bool fromWardrobe = false;             // home opens again after a visit
    int32_t ShowCharcterId = 2001;         // who stands in it
};

} // namespace NerioGame
