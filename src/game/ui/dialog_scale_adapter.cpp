/*
 * Chooses a scale by the proportions of the canvas and gives it to the dialog on the same object,
 * or to the object itself if there is no dialog.
 */
#include "game/ui/dialog_scale_adapter.h"

#include "engine/ui/canvas.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

REGISTER_TYPE(DialogScaleAdapter);

void DialogScaleAdapter::Created()
{
    baseDialog = Get<BaseDialog>();
    // Read before the first `Fit`, which overwrites `DlgScale`.
    usualScale = baseDialog ? baseDialog->DlgScale : Owner().LocalScale().x;
    // `OnOpen` calls this before it starts the pop-in, so the tween already aims at the fitted
    // scale.
    if (baseDialog) baseDialog->OnOpenAction = Bind(this, &DialogScaleAdapter::Fit);
}

// A dialog counts on the places of its parts while it opens.
void DialogScaleAdapter::Activated()
{
    if (!baseDialog) Fit();
}

void DialogScaleAdapter::Fit()
{
    auto canvas = Owner().GetAbove<Canvas>(false);
    if (!canvas) return;
    Vec2 pixels = canvas->PixelRect().Size();
    const DialogScaleAdaptData* best = nullptr;
    for (auto& data : dataList) {
        // On 1920 by 1080 the proportion is about 1.78, so entries for 1.5 and 1.7 both apply and
        // the higher priority wins. Between equal ones the first in the list stays.
        if (data.ratio <= pixels.x / pixels.y && (!best || data.priority > best->priority)) best = &data;
    }
    float scale = best ? best->scale : usualScale;
    if (baseDialog) baseDialog->DlgScale = scale;
    if (!baseDialog || baseDialog->AnimationFinish) Owner().SetLocalScale(scale); // others spring in to it
}

} // namespace NerioGame
