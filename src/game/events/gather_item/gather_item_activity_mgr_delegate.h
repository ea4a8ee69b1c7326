#pragma once

#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the event in which players collect what they clear in levels: it runs in tests alone.
struct GatherItemActivityMgrDelegate : Singleton<GatherItemActivityMgrDelegate>
{
    bool CurrentTaskInfoNotNull() const { return isOngoing; }
    int CurrentItemType() const { return itemType; }
    int CurrentColor() const { return color; }
    void AddCollectNumInGame(int add) { collectItemNumInGame += add; }
    void ClearCollectNumInGame() { collectItemNumInGame = 0; }

    bool isOngoing = false;
    int itemType = 0; // 0 = candies of a colour, 1 = specials that are made
    int color = 4;    // a `CandyColor`
    int collectItemNumInGame = 0;
};

} // namespace NerioGame
