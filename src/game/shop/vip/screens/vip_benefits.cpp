/*
 * Fills a club's summary from its VipLevelData each time the component is activated; texts the
 * club does not have are null and skipped.
 */
#include "game/shop/vip/screens/vip_benefits.h"

#include <cmath>

#include "engine/core/format.h"
#include "game/framework/game_entry.h"
#include "game/shop/rewards/reward_item_cell.h"
#include "game/shop/vip/global_vip_data_manager.h"

namespace NerioGame {

REGISTER_TYPE(VipBenefits);

void VipBenefits::Activated()
{
    auto data = GlobalVipDataManager::Instance().GetVipLevelData(level);
    // Rounded to the nearest whole percent, halves away from zero: 0.125 shows as +13%.
    auto percent = [](float rate) { return Format("+{0}%", std::lround(rate * 100)); };
    txtDay->SetText(GameEntry::Localization()->Get("30390", GlobalVipDataManager::DaysOf(level)));
    if (txtMaxLive) txtMaxLive->SetText(Format("+{0}", data->maxLive));
    if (txtLevelMoves) txtLevelMoves->SetText(Format("+{0}", data->levelMoves));
    if (txtCoinBonus) txtCoinBonus->SetText(percent(data->coinBonusRate));
    if (txtDiamondBonus) txtDiamondBonus->SetText(percent(data->diamondBonusRate));

    auto cells = rewardTrans->Children();
    // Cells are filled only when there is a gift for each: two cells and three gifts show the
    // first two, while three cells and two gifts leave all the cells as they were.
    for (size_t i = 0; i < cells.size() && cells.size() <= data->rewards.size(); ++i)
        cells[i]->Get<RewardItemCell>()->RefreshUI(data->rewards[i]);
}

} // namespace NerioGame
