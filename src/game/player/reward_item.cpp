/*
 * Resolves a reward to its item row and derives its type, icon and label from that row, each with
 * a fallback when there is none.
 */
#include "game/player/reward_item.h"

#include "game/data/item_text_formatter.h"
#include "game/data/rows/dr_item.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/player/item_manager.h"

namespace NerioGame {

static constexpr int timedType = 2;

Ptr<NerioGame::DRItem> RewardItem::DRItem() const
{
    auto row = GameEntry::DataTable()->Get<NerioGame::DRItem>().Find(rewardID);
    // The id wins over the name: if both are set and lead to different rows, the name is ignored.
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
    // The number of a timed item is a duration, so 5400 stands for an hour and a half, not for
    // 5400 pieces.
    if (row->Type == timedType) return ItemTextFormatter::FormatDuration(rewardNum);
    bool isCurrency = rewardID == Constant::Item::Diamond || rewardID == Constant::Item::Coin;
    return (isCurrency ? "+" : "x") + std::to_string(rewardNum);
}

} // namespace NerioGame
