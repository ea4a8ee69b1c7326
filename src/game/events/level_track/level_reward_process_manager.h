#pragma once

#include <cstdint>
#include <vector>

#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// A level whose win brings a gift, or something new
struct RewaredData
{
    int Level = 0;
    int32_t ItemID = 0; // 0: no gift
    int ItemCount = 0;
    bool IsNew = false; // nothing like it came before

    bool HasReward() const { return ItemID != 0; }
};

// Which one, seen from the last level won
enum class LevelRewardItemKind
{
    PreItem,    // the last one behind
    NextItem,   // that level itself, or the first one ahead
    LatterItem, // after the next
    OldItem     // before the last one behind
};

// The gifts on the way of a new player's first levels.
class LevelRewardProcessManager : public Singleton<LevelRewardProcessManager>
{
public:
    static constexpr int FirstLevel = 4, LastLevel = 56;
    static constexpr int FristStartLevel = FirstLevel - 1; // where the way to the first gift begins

    static int LastWon();
    static bool IsActive();
    static bool IsFirst(); // no gift lies behind
    static bool IsLast();  // only one lies ahead
    static const std::vector<RewaredData>& Data();
    static const RewaredData& GetRewardData(LevelRewardItemKind kind); // the first of all where there is none
    static Ptr<const RewaredData> GetRewardData();                     // of the level just won

    // The gift of a level is owed from its win on, and handed over when the player sees it.
    void OweReward();
    void HandOver(const RewaredData& gift, const Action<>& taken);

private:
    int32_t debt = 0; // the number of what is owed
};

} // namespace NerioGame
