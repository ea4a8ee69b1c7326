#pragma once

#include <cstdint>
#include <vector>

#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What the dialog that tells of a new character opens with
struct WardrobeCharacterUnlockDialogData
{
    int id = 0; // from 1
};

// When the wardrobe opens, whom the player's story has brought into it, and who is invited to it.
class WardrobeExperimentManager : public Singleton<WardrobeExperimentManager>
{
public:
    static constexpr int WardrobeUnlockLevel = 29;

    bool IsWardrobeUnlocked() const;
    void CheckIsNewPlayer(); // before the story line is made: nothing here may need it
    void DecideNewPlayer();

    void CheckHave(const std::vector<int32_t>& chapters); // lets the characters of these chapters into the wardrobe
    void UnlockCharactersOfPassedChapters();
    void UnlockCharactersThroughCurrentChapter();
    bool TryShowWardrobeTrial(); // true: its dialog opens, once

    bool HasPendingCharacterUnlock = false; // the home page still has to present her
    int32_t PendingUnlockCharacterId = 0;
    bool IsNewPlayerChecked = false;
};

} // namespace NerioGame
