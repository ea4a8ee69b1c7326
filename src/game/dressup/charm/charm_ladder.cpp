/*
 * Picks the rows of one Type from the reward table, in the order in which the table gives them;
 * nothing is sorted here.
 */
#include "game/dressup/charm/charm_ladder.h"

#include "game/data/rows/dr_charm_reward.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

std::vector<DRCharmReward*> CharmLadder(int32_t characterId)
{
    auto rows = GameEntry::DataTable()->Get<DRCharmReward>().Rows();
    std::erase_if(rows, [characterId](const DRCharmReward* row) { return row->Type != characterId; });
    return rows;
}

} // namespace NerioGame
