/*
 * Finds the player's group in an experiment. GetGroup asks in turn for a number forced on the
 * device, a fixed group in the first row, and the row that stands for no change; 0 is the answer
 * when none applies. The other methods read their values from the device's preferences alone.
 */
#include "game/services/analytics/ab_experiment_manager.h"

#include <algorithm>
#include <array>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_ab_exp.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

namespace {

using Conditions = std::array<std::string, 4>;

Conditions ConditionsOf(const DRABExp& row)
{
    return {row.DivValue1, row.DivValue2, row.DivValue3, row.DivValue4};
}

// "k=5" becomes "k=0": the group of those for whom nothing was changed.
Conditions WithoutChange(Conditions conditions)
{
    // "-1.0" is kept as it is. A condition without "=" gets one: "k" becomes "k=0".
    for (std::string& condition : conditions) {
        if (condition != "-1.0") condition = condition.substr(0, condition.find('=')) + "=0";
    }
    return conditions;
}

} // namespace

std::string AbExperimentManager::ForcedGroupKey(std::string_view experimentId)
{
    return Format("ABExperienceForceEnterKeyPre_{0}", experimentId);
}

int AbExperimentManager::GetGroup(std::string_view experimentId) const
{
    auto table = GameEntry::DataTable()->Get<DRABExp>();
    if (!table) return 0;
    std::vector<DRABExp*> rows = table.Rows();
    std::erase_if(rows, [&](DRABExp* row) { return row->Div != experimentId; });
    if (rows.empty()) {
        Log::Error("实验未配置");
        return 0;
    }
    std::string forced = ForcedGroupKey(experimentId);
    // Beats the table's values, but an experiment without rows has already returned 0 above.
    if (Preferences::Has(forced)) return Preferences::GetInt(forced);
    const DRABExp& first = *rows.front();
    // Any value but -1 decides, 0 included.
    if (first.OffLineAndroid != -1) return first.OffLineAndroid;
    if (first.RealExp == 0) return 0;
    Conditions wanted = WithoutChange(ConditionsOf(first));
    // All four conditions must match. Searching from the back lets the last of several matching
    // rows win.
    auto last = std::find_if(rows.rbegin(), rows.rend(), [&](DRABExp* row) { return ConditionsOf(*row) == wanted; });
    return last == rows.rend() ? 0 : (*last)->ExpGroup;
}

int AbExperimentManager::GetPageSwitchGroup() const
{
    return Preferences::GetInt("div_pageswitch_1103", -1);
}

bool AbExperimentManager::GetDirSystemStepByStep() const
{
    constexpr std::string_view key = "DirSystemShowStepByStep";
    // Stores 0 on first use, so the answer is false until a number above 0 is stored.
    if (Preferences::GetInt(key, -1) < 0) Preferences::SetInt(key, 0);
    return Preferences::GetInt(key) > 0;
}

} // namespace NerioGame
