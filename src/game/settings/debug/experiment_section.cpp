#include "game/settings/debug/experiment_section.h"

namespace NerioGame {

REGISTER_TYPE(ExperimentSection);

void ExperimentSection::RefreshUI(const Rows& rows)
{
    const DRABExp& first = *rows.front();
    Title->SetText(first.RealExp >= 1 ? first.Remark + " div:" + first.Div : first.Remark);
    CellList.Init(CollectionCell, CellContain, false);
    CellList.ShowCount(static_cast<int>(rows.size()));
    for (int i = 0; i < CellList.ShownCount(); ++i) CellList.GetItem(i)->RefreshUI(*rows[i]);
}

} // namespace NerioGame
