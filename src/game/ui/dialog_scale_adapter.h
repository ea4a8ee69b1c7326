#pragma once

#include <vector>

#include "game/ui/screen_fitter.h"

namespace NerioGame {

class BaseDialog;

struct DialogScaleAdaptData
{
    FIELDS(DialogScaleAdaptData, void, ratio, scale, priority)

    float ratio = 0; // for screens at least as wide, measured by their height
    float scale = 1;
    int priority = 0; // of all that apply, the highest one counts
};

// Makes a dialog, or a part of one, smaller or larger on screens of other proportions.
class DialogScaleAdapter : public ScreenFitter
{
    FIELDS(DialogScaleAdapter, ScreenFitter, dataList)
public:
    std::vector<DialogScaleAdaptData> dataList;

protected:
    void Created() override;
    void Activated() override;
    void Fit() override;

private:
    Ref<BaseDialog> baseDialog; // none for a part
    float usualScale = 1;       // where nothing applies
};

} // namespace NerioGame
