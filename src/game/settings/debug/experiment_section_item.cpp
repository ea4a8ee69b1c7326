/*
 * Shows one group of an experiment with a toggle that mirrors a number in Preferences. The key
 * depends on Div alone, so the groups of an experiment share it and at most one is forced.
 */
#include "game/settings/debug/experiment_section_item.h"

#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

REGISTER_TYPE(ExperimentSectionItem);

void ExperimentSectionItem::RefreshUI(const DRABExp& newRow)
{
    row = &newRow;
    std::string number = row->ExpGroup == 0 ? "对照组" : Format("实验组{0}", row->ExpGroup);
    Title->SetText(row->Desc.empty() ? number : row->Desc);
    ToogleItem->SetGroup(GetAbove<ToggleGroup>());
    ToogleItem->SetOn(IsForced());
    ToogleItem->changed = Bind(this, &ExperimentSectionItem::OnChanged);
}

bool ExperimentSectionItem::IsForced() const
{
    std::string key = AbExperimentManager::ForcedGroupKey(row->Div);
    // Has is asked first, so that a missing key isn't taken for the control group, whose number is
    // 0.
    return Preferences::Has(key) && Preferences::GetInt(key) == row->ExpGroup;
}

void ExperimentSectionItem::OnChanged(bool on)
{
    std::string key = AbExperimentManager::ForcedGroupKey(row->Div);
    // On a change from group 1 to 2, the key may already hold 2 when group 1 goes off. IsForced is
    // then false for group 1, and the new choice stays.
    if (on)
        Preferences::SetInt(key, row->ExpGroup);
    else if (IsForced())
        Preferences::Delete(key);
}

} // namespace NerioGame
