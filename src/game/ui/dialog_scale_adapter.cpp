#include "game/ui/dialog_scale_adapter.h"

#include "engine/ui/canvas.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

REGISTER_TYPE(DialogScaleAdapter);

void DialogScaleAdapter::Created()
{
    baseDialog = Get<BaseDialog>();
    usualScale = baseDialog->DlgScale;
    baseDialog->OnOpenAction = Bind(this, &DialogScaleAdapter::Fit);
}

void DialogScaleAdapter::Fit()
{
    auto canvas = Owner().GetAbove<Canvas>(false);
    if (!canvas) return;
    Vec2 pixels = canvas->PixelRect().Size();
    const DialogScaleAdaptData* best = nullptr;
    for (auto& data : dataList) {
        if (data.ratio <= pixels.x / pixels.y && (!best || data.priority > best->priority)) best = &data;
    }
    baseDialog->DlgScale = best ? best->scale : usualScale;
    if (baseDialog->AnimationFinish) Owner().SetLocalScale(baseDialog->DlgScale); // it is open already
}

} // namespace NerioGame
