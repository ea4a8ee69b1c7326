#pragma once

#include <string_view>

#include "game/framework/prelude.h"

namespace NerioGame {

// What home shows by itself when the player arrives: guides, gifts, offers, events that begin or end. One pass asks for
// all that is due; most of it is exclusive and shows one by one. What still waits when the player leaves home goes on
// at the next visit.
class HomePopups : public Tracked
{
public:
    Action<> hideWinStreak; // its button goes when the last box was opened

    void Open(int previousSceneId); // the scene that the player comes from

private:
    void Begin();
    void GoOnAfterDialog();
    void HandleDialogShow();
    void RunPass();
    bool CameFrom(std::string_view sceneKey) const;
    bool ShowOopsReward();
    void CheckSilverVipGuide() const;

    static void CheckHomeGuides();
    static void CheckNewCharacter();
    void CheckSilverVip() const;
    void CheckPiggyBank() const;
    void CheckOffers() const;
    void CheckNewPlayerGift() const;
    void CheckGoldVipGuide() const;
    void CheckEndlessTreasure(bool isFirstToday) const;
    static void CheckCollection();
    void CheckWinStreak();

    int PreviousSceneId = -1;
    bool isFromStart = false, isFromLevel = false, isFromWardrobe = false;
};

} // namespace NerioGame
