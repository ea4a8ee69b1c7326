/*
 * Shows one experiment: a title from its first row, then a pooled ExperimentSectionItem for each
 * row.
 */
#include "game/settings/debug/experiment_section.h"

namespace NerioGame {

REGISTER_TYPE(ExperimentSection);

void ExperimentSection::RefreshUI(const Rows& rows)
{
    // The rows must not be empty, since the title comes from the first.
    const DRABExp& first = *rows.front();
    Title->SetText(first.RealExp >= 1 ? first.Remark + " div:" + first.Div : first.Remark);
    CellList.Init(CollectionCell, CellContain, false);
    CellList.ShowEach(rows, [](auto& cell, auto& row) { cell.RefreshUI(*row); });
}

} // namespace NerioGame
