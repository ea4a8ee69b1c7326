#pragma once

#include "engine/ui/layout_group.h"
#include "engine/ui/text.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// A short message in a box that fits it. It opens with the text and goes after two seconds.
class GlobalToast : public UGuiForm
{
    FIELDS(GlobalToast, UGuiForm, MaskTransform, MaskLayout, txt)
public:
    void dismiss() { Close(); }

protected:
    void OnOpen(const engine::Any& userData) override;

private:
    engine::Vec2 FitText(std::string_view message);

    static constexpr engine::Vec2 MaxSize{300, 470}, MinSize{80, 35};

    engine::Ref<engine::Rectangle> MaskTransform;
    engine::Ref<engine::LayoutGroup> MaskLayout;
    engine::Ref<engine::Text> txt;
};

} // namespace NerioGame
