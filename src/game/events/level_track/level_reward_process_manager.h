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
    bool IsNew = false; // the first of its kind

    bool HasReward() const { return ItemID != 0; }
};

// One of the gifts, counted from the last level won
enum class LevelRewardItemKind
{
    PreItem,    // the last gift before that level
    NextItem,   // the gift of that level, or else the first one after it
    LatterItem, // the one after `NextItem`
    OldItem     // the one before `PreItem`
};

// The gifts on the way of a new player's first levels.
class LevelRewardProcessManager : public Singleton<LevelRewardProcessManager>
{
public:
    static constexpr int FirstLevel = 4, LastLevel = 56;
    static constexpr int FristStartLevel = FirstLevel - 1; // where the way to the first gift begins

    static int LastWon();
    static bool IsActive();
    static bool IsFirst(); // no gift was reached yet
    static bool IsLast();  // only one gift is left
    static const std::vector<RewaredData>& Data();
    static const RewaredData& GetRewardData(LevelRewardItemKind kind); // or else the very first gift
    static Ptr<const RewaredData> GetRewardData();                     // of the level just won

    // `OweReward` books the gift when the level is won; `HandOver` gives it when the player has seen it.
    void OweReward();
    void HandOver(const RewaredData& gift, const Action<>& taken);

private:
    int32_t debt = 0; // the number of what is owed
};

} // namespace NerioGame
