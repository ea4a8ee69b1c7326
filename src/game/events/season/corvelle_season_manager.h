#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the season pass: none runs yet, and no level brings crowns.
struct CorvelleSeasonManager : Singleton<CorvelleSeasonManager>
{
    bool IsEnable() const { return false; }
    bool ShowEntrance() const { return false; }
    void CheckActivityEndAndStart() const {}
    void CheckShowAlertDialog() const {}
    bool CouldGetCrownOnLevelSuccess() const { return paysCrowns; }
    int GetCrownByLevel(int /*level*/, bool /*fromGoalDialog*/ = false) const { return 0; }
    void OnLevelSucceed() {}

    bool paysCrowns = false; // in tests
};

} // namespace NerioGame
