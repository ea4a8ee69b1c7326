#pragma once

#include "engine/core/action.h"
#include "engine/io/preferences.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What its dialog opens with
struct ATTGuideDialogData
{
    Action<> OnCloseAction;
};

// Stands for the question whether the player may be tracked: it is not asked yet.
struct ATTManager : Singleton<ATTManager>
{
    void Init() {}
    void CheckAnswerAfterPause() {} // pays for a permission that was given meanwhile
    static bool HasShownGuide() { return Preferences::GetInt("HasShowATTDialogKey") != 0; }
    void AddCanydGameToHomeCount()
    {
        Preferences::SetInt("CanydGameToHome", Preferences::GetInt("CanydGameToHome") + 1);
    }
};

} // namespace NerioGame
