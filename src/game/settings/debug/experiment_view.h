#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/data/rows/dr_ab_exp.h"
#include "game/settings/debug/experiment_section.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// All experiments whose group isn't fixed for every phone. Testers force groups in it.
class ExperimentView : public Component
{
    FIELDS(ExperimentView, Component, CollectionCell, CellContain)
protected:
    void Started() override;

private:
    Ref<ExperimentSection> CollectionCell;
    Ref<Object> CellContain;
    PooledItemList<ExperimentSection> CellList;
};

} // namespace NerioGame
