#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// What the dialog that tells of a new character opens with
struct WardrobeCharacterUnlockDialogData
{
    int id = 0; // from 1
};

// Stands for the wardrobe's beginning: it opens to everybody alike.
struct WardrobeExperimentManager : Singleton<WardrobeExperimentManager>
{
    static constexpr int LevelThreshold = 29;

    bool IsWardrobeUnlocked() const { return isUnlocked; }
    bool TryShowWardrobeTrial() const { return false; } // true: its dialog opens
    void UnlockCharactersOfPassedChapters() {}
    void UnlockCharactersThroughCurrentChapter() {}

    bool HasPendingCharacterUnlock = false; // home tells of her
    int PendingUnlockCharacterId = 0;
    bool isUnlocked = false; // in tests
};

} // namespace NerioGame
