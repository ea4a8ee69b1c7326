#pragma once

#include <string>
#include <vector>

#include "game/events/season/corvelle_season_manager.h"
#include "game/player/user_model.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {

// A player on level 28, at home on 14 May 2024 at 11:30, on a short ladder:
//
//     grade  crowns  free          bonus     pass
//     0      0       100 diamonds            300 diamonds, 50 coins
//     1      5       100 coins               200 coins
//     2      15      a lollipop    50 coins  2 lollipops
//     3      30      200 diamonds            10 diamonds, 20 coins
//
// Level 27 is very hard, all others are usual ones. The panels of the season and gifts open as forms with one button.
class SeasonFixture : public FormsFixture
{
protected:
    SeasonFixture();

    static CorvelleSeasonManager& Season() { return CorvelleSeasonManager::Instance(); }
    static UserModel& Player();
    void Reach(int32_t crowns) { Season().DirectSetCrownNum(crowns); }
    void GoAway(double days); // the game is paused meanwhile
    std::string Shown();      // the panel that is open: "start", "end", "gifts 2:100 3:50", "ladder" or ""
    void Press(int button = 0);
};

std::string Names(const std::vector<RewardItem>& rewards); // "2:100 3:50"

} // namespace NerioGame
