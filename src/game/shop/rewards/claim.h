#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/framework/prelude.h"
#include "game/player/reward_item.h"
#include "game/ui/reward_data.h"

namespace NerioGame {

// What the player takes from an event, a ladder's step, a day's gift. Remember that it is taken, and claim it in the
// same frame, so that both reach the disk together:
//
//     record.taken = step;
//     Save();
//     Claim("coin_rush", rewards).Take();
//
// From then on it is owed to the player. A pop-up shows it and gives it when it closes. Without a pop-up it is given at
// once, and if the game is closed before, at the next start. Screens that show their gifts themselves use `Owe`, and
// pay when the flight lands.
class Claim
{
public:
    Claim(std::string_view source, std::vector<RewardItem> rewards) : source(source), rewards(std::move(rewards)) {}

    Claim& Title(std::string_view text); // in place of "Congratulations"
    Claim& Subtitle(std::string_view text);
    Claim& AtHome();             // shows it when the player is next at home and nothing else is open
    Claim& Then(Action<> next);  // runs after it was given
    Claim& Owed(int32_t number); // the number of its debt, if it is owed already

    void Take();
    int32_t Owe() const; // without a pop-up; returns the number for `OwedProxy::Pay`

private:
    std::string source; // also what analytics reports
    std::vector<RewardItem> rewards;
    std::string title, subtitle;
    bool waitsForHome = false;
    Action<> next;
    int32_t debt = 0;
};

} // namespace NerioGame
