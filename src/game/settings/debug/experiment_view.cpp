/*
 * Gathers the rows of the experiment table by Div, drops the experiments that are fixed and shows
 * a section for each of the others.
 */
#include "game/settings/debug/experiment_view.h"

#include "engine/core/ordered_map.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(ExperimentView);

// Whether the experiment is fixed on both platforms. There may be one row for both.
static bool IsFixed(const ExperimentSection::Rows& rows)
{
    const DRABExp& second = *rows[rows.size() > 1 ? 1 : 0];
    // -1 stands for not fixed. The first row answers for Android, the second for iOS: with 1 and
    // -1 the experiment is still listed.
    return rows.front()->OffLineAndroid != -1 && second.OffLineiOS != -1;
}

void ExperimentView::Started()
{
    OrderedMap<std::string, ExperimentSection::Rows> experiments;
    for (DRABExp* row : GameEntry::DataTable()->Get<DRABExp>().Rows()) experiments[row->Div].push_back(row);
    std::vector<ExperimentSection::Rows> open;
    for (auto& [id, rows] : experiments) {
        if (!IsFixed(rows)) open.push_back(rows);
    }
    CellList.Init(CollectionCell, CellContain, false);
    CellList.ShowEach(open, [](auto& section, auto& rows) { section.RefreshUI(rows); });
}

} // namespace NerioGame
