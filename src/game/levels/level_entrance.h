#pragma once

#include <string>

#include "game/framework/prelude.h"

namespace NerioGame {

// The way from home into the next level. Who has no lives left is offered some on the way.
struct LevelEntrance
{
    static void OpenGetLifeDialog(int source, bool playAfterWatchAd, Action<> play);

    static void OnCollectItemGoalDialogPlayBtnClick(std::string source); // the source is reported
    static void OpenLevelGoalDialog(std::string source);
    static void PlayLevel(); // from that dialog
};

} // namespace NerioGame
