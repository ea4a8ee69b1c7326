#pragma once

#include <algorithm>
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/core/date_time.h"
#include "engine/core/fields.h"
#include "game/events/endless_treasure/endless_treasure_config.h"
#include "game/framework/singleton.h"

namespace NerioGame {

class GiftPackIcon;
class TreasureItem;

// What is remembered of the player
struct EndlessTreasureRecord
{
    FIELDS(EndlessTreasureRecord, void, packCount, onceClaimed, loopPosition, startTicks, startTicksSetAside)

    int32_t packCount = 0;            // drawers opened in this cycle
    std::vector<int32_t> onceClaimed; // gifts for many drawers that were taken, by index
    int32_t loopPosition = 0;         // the next drawer; it goes on counting behind the last one
    int64_t startTicks = 0;           // of this cycle, UTC; 0 before the first one
    int64_t startTicksSetAside = 0;   // by `CorrectTime`

    bool IsClaimed(int index) const { return std::ranges::count(onceClaimed, index) > 0; }
};

// A chest of drawers that never ends: the player opens one after the other, some for nothing and some for money. It
// stands there for four days, is away for one and a half, and comes back full.
class EndlessTreasureManager : public MonoSingleton<EndlessTreasureManager>
{
public:
    void Init(); // looks at the time, and begins a cycle when one is due
    void ResetRecord();

    bool IsActive() const { return isActive; }
    int GetLeftTime() const; // s; -1 while it is away
    const EndlessTreasureCofigData& Config() const { return config; }
    EndlessTreasureRecord& Data() { return record; }

    struct Drawer
    {
        EndlessTreasureItemData item;
        int position; // its place in the endless row of drawers
    };
    Drawer GetTreasureData(int slot) const; // 0: the next one to open

    // Both call `done` once the player has seen the contents.
    void Purchase(const TreasureItem& item, Action<> done);
    void TrickGiftPack(const GiftPackIcon& icon, Action<> done);
    void Sold(int32_t shopRow); // moves on, if that row is the next drawer

    bool IsUnlocked(int gift) const;
    bool HasFreeReward() const;
    bool HasUnPickUpPack() const { return !UnclaimedGifts().empty(); }
    bool HasRedDot();

    // Each is true once on every day on which the chest is there.
    bool CheckDayFirstOpen() { return IsFirstToday("EndlessTreasure_DayOpenFirst"); }
    bool CheckDayFinshLevelFirst() { return IsFirstToday("EndlessTreasure_DayFinshLevelFirsh"); }
    bool IsDayFirstRedDot() { return IsFirstToday("EndlessTreasure_DayRedDotFirst"); }

protected:
    void Created() override;
    void Update() override;
    void ApplicationPaused(bool paused) override;

private:
    int CurrentPosition() const;
    TimeSpan Elapsed() const;
    void StartCycle();
    std::vector<RewardItem> UnclaimedGifts() const; // gifts that were reached and not taken
    void HandOverForgotten();
    void RoundNext();
    void Save() const;
    bool IsFirstToday(std::string_view key) const;

    EndlessTreasureCofigData config;
    EndlessTreasureRecord record;
    bool isActive = false;
    double time = 0; // s, until it looks at the clock again
};

} // namespace NerioGame
