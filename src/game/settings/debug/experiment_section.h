#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/data/rows/dr_ab_exp.h"
#include "game/settings/debug/experiment_section_item.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// One experiment with a switch for each of its groups
class ExperimentSection : public Component
{
    FIELDS(ExperimentSection, Component, Title, CollectionCell, CellContain)
public:
    using Rows = std::vector<Ptr<DRABExp>>; // one a group

    void RefreshUI(const Rows& rows);

private:
    Ref<Text> Title;
    Ref<ExperimentSectionItem> CollectionCell;
    Ref<Object> CellContain;
    PooledItemList<ExperimentSectionItem> CellList;
};

} // namespace NerioGame
