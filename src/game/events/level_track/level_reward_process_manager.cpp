/*
 * Holds the table of gifts and finds the player's place in it from the last level won. Position is
 * computed at each call; the only state is `debt`, which OweReward sets at the win and HandOver
 * uses up when the gift is shown.
 */
#include "game/events/level_track/level_reward_process_manager.h"

#include <algorithm>
#include <utility>

#include "game/player/puzzle_match_manager.h"
#include "game/shop/rewards/claim.h"

namespace NerioGame {

using enum LevelRewardItemKind;

const std::vector<RewaredData>& LevelRewardProcessManager::Data()
{
    // Levels must rise, as GetRewardData searches by halves and IsLast reads the last but one. A
    // new last entry also has to stay below LastLevel.
    static const std::vector<RewaredData> track{
        {7, 8, 3, true},  {8, 4, 3, true}, {10, 6, 3, true}, {11, 0, 0, true}, {13, 5, 3, true},
        {17, 7, 3, true}, {20, 8, 1},      {25, 4, 1},       {30, 6, 1},       {35, 5, 1},
        {40, 7, 1},       {45, 9, 1},      {50, 11, 1},      {55, 12, 1},
    };
    return track;
}

int LevelRewardProcessManager::LastWon()
{
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel() - 1;
}

bool LevelRewardProcessManager::IsActive()
{
    return LastWon() >= FirstLevel && LastWon() < LastLevel;
}

bool LevelRewardProcessManager::IsFirst()
{
    // This still holds for the win of level 7 itself, which reaches the first gift.
    return LastWon() >= FirstLevel && Data().front().Level >= LastWon();
}

bool LevelRewardProcessManager::IsLast()
{
    // True for wins from 51 to 55, with the gift of 50 behind.
    return std::prev(Data().end(), 2)->Level < LastWon() && LastWon() < LastLevel;
}

const RewaredData& LevelRewardProcessManager::GetRewardData(LevelRewardItemKind kind)
{
    auto& track = Data();
    // After level 9 this finds level 10, so PreItem is 8, LatterItem 11 and OldItem 7.
    auto ahead = std::ranges::lower_bound(track, LastWon(), {}, &RewaredData::Level);
    auto next = ahead - track.begin();
    auto wanted = kind == PreItem ? next - 1 : kind == NextItem ? next : kind == LatterItem ? next + 1 : next - 2;
    bool exists = wanted >= 0 && wanted < std::ssize(track);
    return track[exists ? static_cast<size_t>(wanted) : 0];
}

Ptr<const RewaredData> LevelRewardProcessManager::GetRewardData()
{
    auto won = std::ranges::find(Data(), LastWon(), &RewaredData::Level);
    return won == Data().end() ? nullptr : &*won;
}

static Claim ClaimOf(const RewaredData& gift)
{
    return {"LevelRewardProcessBar", {{gift.ItemID, "", gift.ItemCount}}};
}

void LevelRewardProcessManager::OweReward()
{
    auto won = GetRewardData();
    if (won && won->HasReward()) debt = ClaimOf(*won).Owe();
}

void LevelRewardProcessManager::HandOver(const RewaredData& gift, const Action<>& taken)
{
    // The number is cleared as it is passed on, so a second call can't use it again.
    ClaimOf(gift).Owed(std::exchange(debt, 0)).Then(taken).Take();
}

} // namespace NerioGame
