#include "game/shop/rewards/horizontal_cell.h"

namespace NerioGame {

REGISTER_TYPE(HorizontalCell);

void HorizontalCell::ShowList(const ServerItemStyle& style, const std::vector<RewardItem>& rewards, bool hasGlow)
{
    if (rewards.empty()) return Owner().SetActive(false);
    m_Group->SetSpacing(style.Space);
    SlotRewards.Init(style.temp, Owner(), true);
    int count = static_cast<int>(rewards.size());
    SlotRewards.ShowCount(count);
    for (int i = 0; i < count; ++i) SlotRewards.GetItem(i)->Refresh(rewards[i], hasGlow);
}

} // namespace NerioGame
