#include "game/ui/global_toast.h"

#include <algorithm>

#include "engine/core/rectangle.h"

namespace NerioGame {

REGISTER_TYPE(GlobalToast);

static constexpr float shownTime = 2;

void GlobalToast::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    auto message = userData.Or(std::string());
    Vec2 size = FitText(message);
    const Edges& padding = MaskLayout->Padding();
    MaskTransform->SetSize(size + Vec2(padding.Horizontal(), padding.Vertical()));
    txt->SetText(message);
    CancelCalls();
    CallLater(shownTime, Bind(this, &GlobalToast::dismiss));
}

// One line up to the greatest width; beyond the greatest height the letters shrink.
Vec2 GlobalToast::FitText(std::string_view message)
{
    txt->SetBestFit(false);
    float width = std::clamp(txt->SizeOf(message).x, MinSize.x, MaxSize.x);
    float height = txt->SizeOf(message, width).y;
    if (height > MaxSize.y) {
        txt->SetBestFit(true);
        height = txt->SizeOf(message, width).y;
    }
    return {width, std::clamp(height, MinSize.y, MaxSize.y)};
}

} // namespace NerioGame
