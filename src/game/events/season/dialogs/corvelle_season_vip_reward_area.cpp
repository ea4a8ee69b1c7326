/*
 * Fills a row with reward cells and fits its spacing and alignment to their number.
 */
#include "game/events/season/dialogs/corvelle_season_vip_reward_area.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonVipRewardArea);

void CorvelleSeasonVipRewardArea::Refresh(const std::vector<OldItemData>& rewards)
{
    int count = static_cast<int>(rewards.size());
    cells.ShowEach(rewards, [](auto& cell, const OldItemData& reward) { cell.Refresh(reward, false); });

    constexpr int fewest = 4, widest = 5;
    row->SetSpacing(count < fewest ? 16 : 12);
    // Up to five cells are centred; from six on the row starts at the left edge and grows to the
    // right.
    float side = count > widest ? 0 : 0.5f;
    row->Rect()->SetAnchors({side, 1}, {side, 1});
    row->Rect()->SetPivot({side, 1});
    row->Rect()->SetPosition({0, row->Rect()->Position().y});
}

} // namespace NerioGame
