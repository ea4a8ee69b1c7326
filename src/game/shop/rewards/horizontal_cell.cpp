/*
 * Fills one row with a cell for each reward, made from the style's template.
 */
#include "game/shop/rewards/horizontal_cell.h"

namespace NerioGame {

REGISTER_TYPE(HorizontalCell);

void HorizontalCell::ShowList(const ServerItemStyle& style, const std::vector<RewardItem>& rewards, bool hasGlow)
{
    if (rewards.empty()) return Owner().SetActive(false);
    m_Group->SetSpacing(style.Space);
    // Set up anew for each list, as the style and its template can differ from the last one.
    SlotRewards.Init(style.temp, Owner(), true);
    SlotRewards.ShowEach(rewards, [hasGlow](auto& cell, const RewardItem& reward) { cell.Refresh(reward, hasGlow); });
}

} // namespace NerioGame
