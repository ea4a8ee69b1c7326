/*
 * Works out how many moves a level should grant by having a TestPlayer play it again and again.
 * FindLimits sorts the moves that the plays took and reads off the count that matches the rate
 * from WantedWinRate; IsFun judges such limits, and WithLimits writes them into a drawing's text.
 * MovesForCoins instead searches for the moves that bring enough coins.
 */
#include "tuning.h"

#include <algorithm>
#include <cmath>

#include "engine/core/error.h"
#include "engine/core/format.h"

namespace levels {

double WantedWinRate(int number, int position)
{
    struct Course
    {
        double atFirst, later;
    };
    constexpr Course usual{0.97, 0.76}, hard{0.65, 0.38}, superHard{0.6, 0.25};
    constexpr double wave = 0.22;
    constexpr int settledAt = 120;
    double settled = std::min(number, settledAt) / static_cast<double>(settledAt);
    const Course& course = position == 0 ? usual : position == 1 ? hard : superHard;
    double rate = std::lerp(course.atFirst, course.later, settled);
    if (position > 0) return rate;
    double inWave = (number + 9) % 10 / 9.0; // 0 right after the hard one
    // From level 120 on the wave has its full height: level 121 gets 0.76 + 0.11 = 0.87, level 130
    // gets 0.76 - 0.11 = 0.65.
    return std::min(rate + wave * settled * (0.5 - inWave), usual.atFirst);
}

// What at least this share of all plays can do with. Sorted.
static int LimitFor(const std::vector<int>& needed, double share)
{
    // Of 20 plays, a share of 0.76 takes ceil(15.2) = 16, so the sixteenth smallest count. The
    // share must be above 0 and the list not empty, or the index wraps round.
    return needed[static_cast<size_t>(std::ceil(share * static_cast<double>(needed.size()))) - 1];
}

Limits FindLimits(TestPlayer& player, const content::Level& level, int number, int plays)
{
    constexpr int plenty = 120;
    constexpr double hardShare = 0.6; // of the usual wins
    std::string json = content::ToJson(level, number, plenty).dump();
    std::vector<int> needed;
    int shuffles = 0;
    bool canStick = false;
    for (int i = 0; i < plays; ++i) {
        PlayResult play = player.Play(json, number, static_cast<uint64_t>(i) + 1);
        shuffles += play.reshuffles;
        canStick |= play.isStuck;
        // A lost play counts as `plenty`, which sorts it behind the won ones.
        needed.push_back(play.isWon ? play.limit - play.movesLeft : plenty);
    }
    std::ranges::sort(needed);
    double wanted = WantedWinRate(number, level.position);
    // The counts are moves as the player gets them, while a level's file states them before
    // MovesOf; this difference leads back to the file's number.
    int taken = plenty - TestPlayer::MovesOf(plenty, level.position, number); // from every player
    int moves = LimitFor(needed, wanted) + taken;
    return {moves,
            std::clamp(LimitFor(needed, wanted * hardShare) + taken, 1, moves),
            LimitFor(needed, 0.5),
            LimitFor(needed, 0.9),
            static_cast<double>(shuffles) / plays,
            canStick};
}

int MovesForCoins(TestPlayer& player, const content::Level& level, int number, int coins)
{
    constexpr int plays = 20;
    // Bisects with the same 20 seeds for each try: if 40 moves bring too little, 41 to 60 remain.
    // This presumes that more moves bring no fewer coins; 60 is returned even if it doesn't
    // suffice.
    int fewest = 20, most = 60;
    while (fewest < most) {
        int moves = (fewest + most) / 2, sum = 0;
        std::string json = content::ToJson(level, number, moves).dump();
        for (uint64_t seed = 1; seed <= plays; ++seed) sum += player.Play(json, number, seed).coins;
        if (sum < coins * plays)
            fewest = moves + 1;
        else
            most = moves;
    }
    return most;
}

bool IsFun(const Limits& limits, const content::Level& level)
{
    constexpr double mostShuffles = 0.2;
    int least = level.isTimed ? 25 : 12, most = level.isTimed ? 80 : level.position > 0 ? 36 : 29;
    return !limits.canStick && limits.usual >= least && limits.usual <= most && limits.unlucky <= 2 * limits.usual &&
           limits.shuffles <= mostShuffles;
}

std::string WithLimits(const std::string& drawing, const Limits& limits)
{
    for (std::string_view name : {"moves", "seconds"}) {
        size_t line = drawing.starts_with(name) ? 0 : drawing.find("\n" + std::string(name) + " ");
        if (line == drawing.npos) continue;
        // Replaces everything from the first digit to the end of the line, an earlier "hard" value
        // included: "moves 30" becomes "moves 24, hard 20".
        size_t value = drawing.find_first_of("0123456789", line), end = drawing.find('\n', value);
        return drawing.substr(0, value) + engine::Format("{0}, hard {1}", limits.moves, limits.hardMoves) +
               drawing.substr(end);
    }
    throw engine::Error("the drawing has no limit");
}

} // namespace levels
