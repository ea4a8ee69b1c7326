#include "game/player/reward_item.h"

#include "engine/core/format.h"
#include "game/data/rows/dr_item.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/player/item_manager.h"

namespace NerioGame {

namespace {

constexpr int timedType = 2;

std::string Duration(int32_t seconds)
{
    int32_t hours = seconds / 3600;
    int32_t minutes = seconds / 60 - 60 * hours;
    if (seconds <= 3599) return Format("{0}min", minutes);
    return minutes <= 0 ? Format("{0}h", hours) : Format("{0}h{1}min", hours, minutes);
}

} // namespace

Ptr<NerioGame::DRItem> RewardItem::DRItem() const
{
    auto row = GameEntry::DataTable()->Get<NerioGame::DRItem>().Find(rewardID);
    return row ? row : ItemManager::Instance().GetItem(rewardName);
}

int32_t RewardItem::RewardType() const
{
    auto row = DRItem();
    return row ? row->Type : 1;
}

std::string RewardItem::RewardImg() const
{
    auto row = DRItem();
    return row ? row->IconM : "";
}

std::string RewardItem::RewardString() const
{
    auto row = DRItem();
    if (!row) return "";
    if (row->Type == timedType) return Duration(rewardNum);
    bool isCurrency = rewardID == Constant::Item::Diamond || rewardID == Constant::Item::Coin;
    return (isCurrency ? "+" : "x") + std::to_string(rewardNum);
}

} // namespace NerioGame
