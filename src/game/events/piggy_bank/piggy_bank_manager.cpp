/*
 * Carries one stored record through a cycle: wins add to it until a cap is reached, then a two-day
 * sale runs, and a day after its end the record is emptied. Init has to run first; before it, wins
 * aren't counted and there is no piggy bank to show. The steps that change the savings, the sale
 * or the flags save the record at once, so a restart goes on from there. The caps aren't stored
 * but read from the shop in Init.
 */
#include "game/events/piggy_bank/piggy_bank_manager.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "engine/core/log.h"
#include "game/framework/constant.h"
#include "game/framework/corrected_time.h"
#include "game/framework/countdown_text.h"
#include "game/framework/event_manager.h"
#include "game/framework/saturated.h"
#include "game/framework/stored_record.h"
#include "game/framework/time_util.h"
#include "game/player/item_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/shop/store/purchase_effect.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

namespace {

constexpr std::string_view recordKey = "CorvellePiggyBankData";
constexpr int saleLasts = 2 * aDay;

int64_t Now()
{
    return TimeUtil::GetUnixNow(true);
}

const PurchaseEffect piggySold(ShopType::PiggyBank,
                               [](const DRShop& row) { PiggyBankManager::Instance().Sold(row.Id); });

} // namespace

// --- Cycles

void PiggyBankManager::Init()
{
    // A second call must not read the stored record over the one in use.
    if (std::exchange(initialised, true)) return;
    ReadStored(recordKey, record);
    if (CanStartNextCycle()) {
        Log::Info("PiggyBankManager: StartNextCycle");
        // Clears the savings, the bought flags and the last chance's flag together, so the new
        // cycle owes nothing to the old one.
        record = {};
    }
    ReadCaps();
    Save();
}

int64_t PiggyBankManager::EndTime()
{
    // A sale lasts two days from the moment the bank is full, so none that has begun can end later
    // than the time handed over here. The correction works on the record's own fields, which is
    // why even GetRemainTime isn't const.
    CorrectTime(record.endTime, record.endTimeSetAside, Now() + saleLasts);
    return record.endTime;
}

bool PiggyBankManager::CanStartNextCycle()
{
    // Filled on Monday noon, the sale ends on Wednesday noon, and a start of the game from
    // Thursday noon on brings a new bank. If both packs are bought earlier, the day counts from
    // the second purchase.
    return record.isFull && Now() - EndTime() >= aDay;
}

// The piggy bank holds as much as the plain pack sells.
void PiggyBankManager::ReadCaps()
{
    auto row = ShopManager::Instance().GetShopRow(commonShopId);
    if (!row) return;
    for (const RewardItem& reward : ItemManager::Instance().RewardsIn(row->Reward)) {
        if (reward.rewardID == Constant::Item::Diamond) diamondCap = reward.rewardNum;
        if (reward.rewardID == Constant::Item::Coin) coinCap = reward.rewardNum;
    }
}

void PiggyBankManager::Save() const
{
    WriteStored(recordKey, record);
}

bool PiggyBankManager::Enable() const
{
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel() >= startLevel;
}

bool PiggyBankManager::HasPiggyBank()
{
    // Between the end of the sale and the next cycle the bank is full but no longer for sale, so
    // there is none.
    return Enable() && initialised && (!record.isFull || GetRemainTime() > 0);
}

int PiggyBankManager::GetRemainTime()
{
    return IsSoldOut() ? 0 : std::max(Saturated(EndTime() - Now()), 0); // also where the clock was set back
}

// --- Fed and sold

void PiggyBankManager::LevelSuccessAddProgress()
{
    if (!initialised || record.isFull) return;
    record.coins += coinsPerLevel;
    record.diamonds += diamondsPerLevel;
    // With a cap of 1,000 coins, twelve wins give 960 and the thirteenth 1,040, which fills the
    // bank unless the diamonds did so before. What goes over the cap stays in the record.
    if (IsFilled()) {
        record.isFull = true;
        record.endTime = Now() + saleLasts;
        afterFull = true;
    }
    Save();
}

// A purchase may arrive when a new piggy bank has come: that one isn't for sale yet.
void PiggyBankManager::Sold(int32_t shopRow)
{
    if (record.isFull) {
        (shopRow == highLevelShopId ? record.highLevelBought : record.commonBought) = true;
        // Ends the sale early, so that the wait for the next bank begins now and not after the
        // full two days.
        if (IsSoldOut()) record.endTime = Now();
        Save();
    }
    EventManager::Instance().NotifyEvent(Constant::Event::MoneyBoxStatusChanged);
}

bool PiggyBankManager::CanAutoPopup()
{
    return Enable() && record.isFull && GetRemainTime() > 0;
}

bool PiggyBankManager::CheckAndShowPopupLastBuyTips()
{
    bool isOver = Enable() && record.isFull && GetRemainTime() == 0;
    if (!isOver || record.lastBuyTipsShown || record.highLevelBought || record.commonBought) return false;
    // Set and saved before the caller shows anything, so a restart in between doesn't bring the
    // last chance twice.
    record.lastBuyTipsShown = true;
    Save();
    return true;
}

} // namespace NerioGame
