#pragma once

#include <vector>

#include "game/shop/rewards/reward_item_cell.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Tells of win streaks some levels before they count: all that lies on the way.
class StreakWinPreviewDialog : public BaseDialog
{
    FIELDS(StreakWinPreviewDialog, BaseDialog, rewardItemCells)
    ACTIONS(JumpTosThreeMatch)
public:
    void JumpTosThreeMatch();

protected:
    void OnOpen(const Any& userData) override;

private:
    Routine ShowBubbleAnim();

    std::vector<Ref<RewardItemCell>> rewardItemCells;
};

} // namespace NerioGame
