/*
 * Hands out rewards by item number and answers how much of an item the player has. Every reward
 * ends in Grant, which sends boosters to the inventory, unlimited lives to the countdown and
 * currencies to the player, and records most gains for analytics. Reward lists come as vectors or
 * are parsed from text by HandleRewardStr. An item's number alone decides whether its amount is a
 * count or seconds.
 */
#include "game/player/item_manager.h"

#include <algorithm>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "game/data/rows/dr_item.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_booster_codes.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame {

using ItemId = Constant::Item;
using MatchGame::Common::BoosterType;
using MatchGame::Common::PuzzleMatchManager;

namespace {

// Boosters by count are items 4 to 12, those for a time 102 to 106, both in the order of their types.
std::optional<BoosterType> CountedBooster(int32_t itemId)
{
    // Item 4 becomes type 0, Lollipop, and item 12 type 8, BoardColorBomb. The cast relies on both
    // enumerations keeping the same order without gaps.
    if (itemId < ItemId::BottomBarHorizontalBomb || itemId > ItemId::BoardColorBomb) return std::nullopt;
    return static_cast<BoosterType>(itemId - ItemId::BottomBarHorizontalBomb);
}

std::optional<BoosterType> TimedBooster(int32_t itemId)
{
    if (itemId < ItemId::BoardHorizontalBomb_Limit || itemId > ItemId::limit_Step5) return std::nullopt;
    // The timed ones begin at type 5, so item 102 becomes BoardHorizontalBomb and item 106 becomes
    // 5 + 4 = 9, Step5.
    int32_t first = static_cast<int32_t>(BoosterType::BoardHorizontalBomb);
    return static_cast<BoosterType>(first + itemId - ItemId::BoardHorizontalBomb_Limit);
}

void GrantTimedBooster(BoosterType type, int32_t seconds, std::string_view source, int32_t countToReport)
{
    BoosterInventory::AddUnlimitedTime(type, seconds);
    // Step5 has a code of its own instead of one from the inventory.
    int id = type == BoosterType::Step5 ? AnalyticsBoosterCodes::Step5 : BoosterInventory::GetBoosterAnalyticsId(type);
    AnalyticsRecorder::RecordBoosterGain(id, PuzzleMatchManager::CurrentLevel(), source, countToReport, 0);
}

// Shared by both kinds of reward; the overloads of GetReward pick the right handling. A missing
// list ends without calling `onComplete`, whereas an empty one grants nothing and still calls it.
template<class Reward>
void GrantAll(ItemManager& manager, const std::optional<std::vector<Reward>>& rewards, std::string_view source,
              bool notify, const Action<>& onComplete)
{
    if (!rewards) return;
    for (const Reward& reward : *rewards) manager.GetReward(reward, source, notify);
    onComplete();
}

} // namespace

void ItemManager::GetReward(const RewardItem& reward, std::string_view source, bool notify, const Any& extra)
{
    Grant(reward.rewardID, reward.rewardNum, source, notify, extra);
}

void ItemManager::GetReward(const OldItemData& reward, std::string_view source, bool notify, const Any& extra)
{
    int32_t itemId = reward.RealId();
    // Lists of this kind are older than these two currencies.
    if (itemId == ItemId::SliverCoin || itemId == ItemId::Crystal) return;
    Grant(itemId, reward.num, source, notify, extra);
}

// `count` means seconds for timed boosters and Live_Limit, and pieces for the rest. `extra` is
// read as a number for boosters and as a text for coins, with 0 or an empty text in its place if
// none fits. `notify` matters only for counted boosters. Item numbers not handled here are
// ignored.
void ItemManager::Grant(int32_t itemId, int32_t count, std::string_view source, bool notify, const Any& extra)
{
    if (auto booster = CountedBooster(itemId)) {
        BoosterInventory::AddBooster(*booster, count, source, notify, extra.Or(0));
        return;
    }
    if (auto booster = TimedBooster(itemId)) return GrantTimedBooster(*booster, count, source, extra.Or(0));

    auto player = ProxyManager::userProxy();
    int level = PuzzleMatchManager::CurrentLevel();
    int chapter = player->Model().ChapterID;
    switch (itemId) {
    case ItemId::Live: player->AddLive(count); break;
    case ItemId::Diamond:
        player->AddDiamond(count, true);
        AnalyticsRecorder::RecordDiamondGain(source, count, level, chapter);
        break;
    case ItemId::Coin:
        player->AddCoin(count, true);
        AnalyticsRecorder::RecordCoinGain(source, count, level, chapter, extra.Or(std::string()));
        break;
    case ItemId::SliverCoin:
        player->AddSliverCoin(count, true);
        AnalyticsRecorder::RecordSliverGain(source, count);
        break;
    case ItemId::Crystal: player->AddCrystal(count, true); break;
    case ItemId::Live_Limit: EnergyCDManager::Instance().StartLifeNotConsumeCountDown(static_cast<float>(count)); break;
    // Nothing is added to the player here; the gain is only recorded.
    case ItemId::FrenzyGift: AnalyticsRecorder::RecordRewardItemGain(source, count, level, chapter); break;
    }
}

void ItemManager::GetRewards(const std::optional<std::vector<RewardItem>>& rewards, std::string_view source,
                             bool notify, const Action<>& onComplete)
{
    GrantAll(*this, rewards, source, notify, onComplete);
}

void ItemManager::GetRewards(const std::optional<std::vector<OldItemData>>& rewards, std::string_view source,
                             bool notify, const Action<>& onComplete)
{
    GrantAll(*this, rewards, source, notify, onComplete);
}

// Reads pairs of item and amount: "4:2,102:600" gives two pieces of item 4 and 600 s of item 102.
// Parts after the second in a pair are ignored. An empty text gives no list at all, and one bad
// pair throws, so a caller never gets half a list.
std::optional<std::vector<RewardItem>> ItemManager::HandleRewardStr(std::string_view text) const
{
    if (text.empty()) return std::nullopt;
    std::vector<RewardItem> rewards;
    for (std::string_view piece : Split(text, ',')) {
        auto parts = Split(piece, ':');
        RewardItem reward;
        bool isReward =
            parts.size() >= 2 && ReadNumber(parts[0], reward.rewardID) && ReadNumber(parts[1], reward.rewardNum);
        if (!isReward) throw Error(Format("\"{0}\" is no reward, in \"{1}\"", piece, text));
        rewards.push_back(reward);
    }
    return rewards;
}

std::vector<RewardItem> ItemManager::RewardsIn(std::string_view text) const
{
    // For callers that needn't tell a missing list from an empty one. A malformed text still
    // throws.
    return HandleRewardStr(text).value_or(std::vector<RewardItem>());
}

// Gives pieces for counted items and seconds for timed boosters and Live_Limit, so results for
// different items can't be compared directly. Items not handled here, SliverCoin and Crystal among
// them, give 0.
int32_t ItemManager::RewardNum(int32_t itemId) const
{
    if (auto booster = CountedBooster(itemId)) return BoosterInventory::GetBoosterCount(*booster);
    if (itemId == ItemId::limit_Step5) return 0;
    if (auto booster = TimedBooster(itemId)) return BoosterInventory::GetUnlimitedTimeLeft(*booster);

    const UserModel& player = ProxyManager::userProxy()->Model();
    switch (itemId) {
    case ItemId::Live: return player.LiveCount;
    case ItemId::Diamond: return player.DiamondCount;
    case ItemId::Coin: return player.CoinCount;
    case ItemId::Live_Limit: return EnergyCDManager::Instance().GetNoConsumeTime();
    default: return 0;
    }
}

bool ItemManager::CheckReward(const std::vector<OldItemData>& rewards, int32_t itemId) const
{
    // Looks at the listed `id` itself, not at the `RealId` by which such a reward is granted.
    return std::ranges::find(rewards, itemId, &OldItemData::id) != rewards.end();
}

Ptr<DRItem> ItemManager::GetItem(std::string_view itemName) const
{
    // Names are compared exactly, including case, and the first matching row wins.
    return GameEntry::DataTable()->Get<DRItem>().First([&](const DRItem& row) { return row.Name == itemName; });
}

std::string ItemManager::GetItemImg(std::string_view itemName) const
{
    auto row = GetItem(itemName);
    // An unknown name gives an empty text instead of an error.
    return row ? row->IconM : "";
}

} // namespace NerioGame
