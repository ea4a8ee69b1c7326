/*
 * Keeps the record of opened drawers and claimed gifts and runs the cycles on the clock. `Init`
 * decides whether one begins, whether it is active, and when to look again; `Update` and the
 * return from a pause call it. Free drawers and gifts are saved as taken before their things are
 * claimed, while a paid drawer moves on in `Sold`. `Save` also sends the event that tells others
 * of the change.
 */
#include "game/events/endless_treasure/endless_treasure_manager.h"

#include <string>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/input.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/data/build_settings.h"
#include "game/events/endless_treasure/gift_pack_icon.h"
#include "game/events/endless_treasure/treasure_item.h"
#include "game/framework/constant.h"
#include "game/framework/corrected_time.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/saturated.h"
#include "game/framework/stored_record.h"
#include "game/framework/time_util.h"
#include "game/player/item_manager.h"
#include "game/player/joined_rewards.h"
#include "game/player/puzzle_match_manager.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/rewards/claim.h"
#include "game/shop/store/purchase_effect.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"

namespace NerioGame {

namespace {

constexpr std::string_view recordKey = "EndlessTreasureData", source = "Endless Treasure";
constexpr TimeSpan hour{3600 * TimeSpan::ticksPerSecond};
// From start to start a cycle takes 132 h: 96 h active, then 36 h of rest.
constexpr TimeSpan active{96 * hour.ticks}, period{active.ticks + 36 * hour.ticks};
constexpr int daysNeeded = 3, levelToPass = 32;

const PurchaseEffect opensDrawer(ShopType::Treasure,
                                 [](const DRShop& row) { EndlessTreasureManager::Instance().Sold(row.Id); });

} // namespace

// --- The record

void EndlessTreasureManager::Created()
{
    ReadStored(recordKey, record);
}

void EndlessTreasureManager::Save() const
{
    WriteStored(recordKey, record);
    EventManager::Instance().NotifyEvent(Constant::Event::EndlessTreasureUpdate);
}

void EndlessTreasureManager::ResetRecord()
{
    record = {};
    Init();
}

// --- Time

TimeSpan EndlessTreasureManager::Elapsed() const
{
    return WallClock::Utc() - DateTime{record.startTicks};
}

void EndlessTreasureManager::Init()
{
    // Comes first, because `isNew` and `Elapsed` both depend on the start that it may correct.
    CorrectTime(record.startTicks, record.startTicksSetAside, WallClock::Utc().ticks, 24 * hour.ticks);
    bool isNew = record.startTicks <= 0;
    bool isDue = MatchGame::Common::PuzzleMatchManager::CurrentLevel() > levelToPass &&
                 VibeThemeManager::Instance().GetActiveDay() >= daysNeeded;
    // The level and the days count for the first cycle alone; later ones follow by time.
    if (isNew ? isDue : Elapsed() >= period) StartCycle();

    isActive = record.startTicks > 0 && Elapsed() < active;
    // Seconds until `Init` has to look again. 100 h into a cycle it is inactive, and 132 - 100 =
    // 32 h remain until the next. Without a cycle it is 96 h.
    time = record.startTicks <= 0 ? active.TotalSeconds() : ((isActive ? active : period) - Elapsed()).TotalSeconds();
    // Follows `isActive`, so that those who get the event can already read the new state.
    Save();
}

void EndlessTreasureManager::StartCycle()
{
    // Has to read the old record before the next line replaces it, and with it the count, the
    // position and the claimed gifts.
    HandOverForgotten();
    record = {.startTicks = WallClock::Utc().ticks};
}

void EndlessTreasureManager::Update()
{
    if (BuildSettings::isForDevelopers && Input::WentDown('p')) ResetRecord();
    time -= Clock::Delta();
    if (time < 0) Init();
}

// No frames run while the player is away, so the cycle may have ended meanwhile.
void EndlessTreasureManager::ApplicationPaused(bool paused)
{
    if (!paused && record.startTicks > 0) Init();
}

int EndlessTreasureManager::GetLeftTime() const
{
    // The rest of the cycle gives -1 too, not the time until the next one. A begun second is
    // dropped: 59.9 s give 59.
    bool isOver = record.startTicks == 0 || Elapsed() >= active;
    return isOver ? -1 : Saturated((active - Elapsed()).ticks / TimeSpan::ticksPerSecond);
}

// Asks and notes in one call, so a second call with the same key on the same day gives false. A
// stored text that is no number counts as never.
bool EndlessTreasureManager::IsFirstToday(std::string_view key) const
{
    if (!isActive) return false;
    int64_t ticks = 0;
    if (ReadNumber(Preferences::GetText(key), ticks) && !TimeUtil::IsNewDay({ticks})) return false;
    Preferences::SetText(key, std::to_string(WallClock::Local().ticks));
    return true;
}

// --- Drawers

int EndlessTreasureManager::CurrentPosition() const
{
    // The stored position isn't wrapped when it grows: 10 means position 1 of nine.
    return record.loopPosition % static_cast<int>(config.LoopTreasureConfig.size());
}

EndlessTreasureManager::Drawer EndlessTreasureManager::GetTreasureData(int slot) const
{
    auto& loop = config.LoopTreasureConfig;
    size_t position = static_cast<size_t>(record.loopPosition + slot) % loop.size();
    // Holds a copy of the drawer, so the shop's rewards filled in below don't change the config.
    Drawer drawer{loop[position], static_cast<int>(position)};
    if (drawer.item.IsFree()) return drawer;
    if (auto row = ShopManager::Instance().GetShopRow(drawer.item.TreasureID))
        drawer.item.RewardDatas = ItemManager::Instance().RewardsIn(row->Reward);
    return drawer;
}

void EndlessTreasureManager::Purchase(const TreasureItem& item, Action<> done)
{
    constexpr int sourceType = 100;
    if (item.Index != CurrentPosition()) return; // it is open already, and its things are on their way
    // Taken before `RoundNext`, after which slot 0 is already the next drawer.
    auto drawer = GetTreasureData(0).item;
    if (drawer.IsFree()) {
        RoundNext();
        Claim(source, drawer.RewardDatas).Then(std::move(done)).Take();
    } else if (auto row = ShopManager::Instance().GetShopRow(drawer.TreasureID)) {
        // The record doesn't move here; `Sold` does that, apart from `done`.
        BusinessManager::Instance().BuyProduct(row->PurchaseId, {}, sourceType, {}, std::move(done), true);
    }
}

// Opens the drawer that was paid for. If the purchase arrives late, the drawers may have moved on already, and stay as
// they are. The player gets the things in any case.
void EndlessTreasureManager::Sold(int32_t shopRow)
{
    if (GetTreasureData(0).item.TreasureID == shopRow) RoundNext();
}

void EndlessTreasureManager::RoundNext()
{
    // The gifts go by `packCount`, the drawers by `loopPosition`.
    ++record.packCount;
    ++record.loopPosition;
    Save();
}

bool EndlessTreasureManager::HasFreeReward() const
{
    return config.LoopTreasureConfig[static_cast<size_t>(CurrentPosition())].IsFree();
}

// --- Gifts for many drawers

bool EndlessTreasureManager::IsUnlocked(int gift) const
{
    return record.packCount >= config.OnceTreasureNeedConfig.at(static_cast<size_t>(gift));
}

void EndlessTreasureManager::TrickGiftPack(const GiftPackIcon& icon, Action<> done)
{
    if (!IsUnlocked(icon.Index) || record.IsClaimed(icon.Index)) return;
    // Noted and saved before the claim, so that a second tap or a restart in between doesn't give
    // the gift twice.
    record.onceClaimed.push_back(icon.Index);
    Save();
    Claim(source, config.OnceTreasureConfig.at(static_cast<size_t>(icon.Index)).RewardDatas)
        .Then(std::move(done))
        .Take();
}

std::vector<RewardItem> EndlessTreasureManager::UnclaimedGifts() const
{
    std::vector<RewardItem> gifts;
    for (int gift = 0; gift < static_cast<int>(config.OnceTreasureConfig.size()); ++gift) {
        // With 13 drawers opened and gift 0 claimed, only gift 1 is joined, as gift 2 takes 21.
        if (IsUnlocked(gift) && !record.IsClaimed(gift))
            Join(gifts, config.OnceTreasureConfig[static_cast<size_t>(gift)].RewardDatas);
    }
    return gifts;
}

// The next cycle counts from 0, but gifts that were reached in this one still belong to the player.
void EndlessTreasureManager::HandOverForgotten()
{
    auto gifts = UnclaimedGifts();
    // A first cycle starts from an empty record and has nothing to hand over, so no claim is made.
    if (!gifts.empty()) Claim(source, std::move(gifts)).Title(GameEntry::Localization()->Get("30192")).AtHome().Take();
}

// `IsDayFirstRedDot` also notes that the player has looked today, so it is called even if something else lights the
// dot.
bool EndlessTreasureManager::HasRedDot()
{
    bool isFirst = IsDayFirstRedDot();
    return isFirst || HasFreeReward() || HasUnPickUpPack();
}

} // namespace NerioGame
