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
// It is owed from then on, shown in a pop-up and given when that closes; at once when no pop-up comes, and at the next
// start when the game ends before. Screens that show their gifts themselves use `Owe` and pay where they land.
class Claim
{
public:
    Claim(std::string_view source, std::vector<RewardItem> rewards) : source(source), rewards(std::move(rewards)) {}

    Claim& Title(std::string_view text); // in place of "Congratulations"
    Claim& Subtitle(std::string_view text);
    Claim& AtHome();             // shown when the player is next there and free
    Claim& Then(Action<> next);  // after it was given
    Claim& Owed(int32_t number); // already, since it was earned

    void Take();
    int32_t Owe() const; // without a pop-up: the number for `OwedProxy::Pay`

private:
    std::string source; // also what analytics reports
    std::vector<RewardItem> rewards;
    std::string title, subtitle;
    bool waitsForHome = false;
    Action<> next;
    int32_t debt = 0;
};

} // namespace NerioGame
