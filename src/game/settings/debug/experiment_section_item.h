#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "game/data/rows/dr_ab_exp.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// One group of an experiment. While its switch is on, this phone belongs to it, whatever else is decided.
class ExperimentSectionItem : public Component
{
    FIELDS(ExperimentSectionItem, Component, Title, ToogleItem)
public:
    void RefreshUI(const DRABExp& row);

private:
    bool IsForced() const;
    void OnChanged(bool on);

    Ref<Text> Title;
    Ref<Toggle> ToogleItem;
    Ptr<const DRABExp> row;
};

} // namespace NerioGame
