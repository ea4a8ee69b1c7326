#pragma once

#include <string>
#include <string_view>

#include "engine/core/ordered_map.h"
#include "engine/render/texture.h"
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

    Ptr<Sprite> GetBoxSprite(std::string_view name); // of a gift with several things in it: "box-1" to "box-4"

    bool paysCrowns = false; // in tests

private:
    OrderedMap<std::string, Ptr<Sprite>> boxSpriteDics;
};

} // namespace NerioGame
