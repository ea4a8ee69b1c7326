#include <set>

#include "task.h"

namespace content {

namespace {

// A dress that is chosen in up to three tasks: its kind, its dye, its fabric. Each has a column in Skins, which says
// for what was chosen there; -1: for nothing yet.
constexpr std::string_view columns[] = {"AssistId1", "AssistId2", "AssistId3"};
constexpr int notYet = -1;

// Its place among the three; -1: another task
int StepOf(const Task& task)
{
    auto [section, type] = task.Change();
    int step = type - NerioGame::DressUpTypeChooseDressType;
    bool isVariant = task.Kind() == NerioGame::TaskTypeNormal && section == NerioGame::ChangeSectionTypeDressUp &&
                     step >= 0 && step < 3 && task.row.Numbers("SkinsArr").size() > 1;
    return isVariant ? step : -1;
}

// The task names the first and the last row.
std::vector<const Row*> VariantsOf(const Task& task, int step)
{
    std::vector<int> ends = task.row.Numbers("SkinsArr");
    std::vector<const Row*> variants;
    for (const Row& skin : task.tables.Rows("Skins")) {
        if (skin.Id() >= ends[0] && skin.Id() <= ends[1] && skin.Number(columns[step]) > 0) variants.push_back(&skin);
    }
    return variants;
}

// What may have been chosen in that step when this task comes
std::set<int> ChosenBefore(const Task& task, int step)
{
    std::set<int> chosen;
    for (const auto& group : task.chapter.groups) {
        for (const Row* row : group) {
            Task other{task.chapter, task.tables, task.names, *row, group};
            if (StepOf(other) != step) continue;
            for (const Row* variant : VariantsOf(other, step)) chosen.insert(variant->Number(columns[step]));
            if (&group == &task.group) chosen.insert(notYet); // they come in any order
        }
        if (&group == &task.group) break;
    }
    return chosen.empty() ? std::set{notYet} : chosen;
}

} // namespace

Fault DressVariantsFitTogether(const Task& task)
{
    int step = StepOf(task);
    if (step < 0) return {};
    int first = (step + 1) % 3, second = (step + 2) % 3;
    auto variants = VariantsOf(task, step);
    for (int one : ChosenBefore(task, first)) {
        for (int other : ChosenBefore(task, second)) {
            bool isThere = std::ranges::any_of(variants, [&](const Row* variant) {
                return variant->Number(columns[first]) == one && variant->Number(columns[second]) == other;
            });
            if (!isThere)
                return "no skin fits " + std::string(columns[first]) + " " + std::to_string(one) + " and " +
                       std::string(columns[second]) + " " + std::to_string(other);
        }
    }
    return {};
}

} // namespace content
