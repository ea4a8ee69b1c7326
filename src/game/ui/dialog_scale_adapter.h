#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

class BaseDialog;

struct DialogScaleAdaptData
{
    FIELDS(DialogScaleAdaptData, void, ratio, scale, priority)

    float ratio = 0; // for screens at least as wide, measured by their height
    float scale = 1;
    int priority = 0; // of all that apply, the highest one counts
};

// Makes the dialog on its object smaller or larger on screens of other proportions.
class DialogScaleAdapter : public Component
{
    FIELDS(DialogScaleAdapter, Component, dataList)
public:
    std::vector<DialogScaleAdaptData> dataList;

protected:
    void Created() override;

private:
    void Fit();

    Ref<BaseDialog> baseDialog;
};

} // namespace NerioGame
