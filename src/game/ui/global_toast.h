#pragma once

#include "engine/ui/layout_group.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// A short message in a box that fits it. It opens with the text and goes once that is read, after two seconds at least;
// what is said meanwhile follows.
class GlobalToast : public UGuiForm
{
    FIELDS(GlobalToast, UGuiForm, MaskTransform, MaskLayout, txt)
public:
    static void ShowLater(std::string_view message); // while another one is shown
    void dismiss();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void ShowMessage(const std::string& message);
    Vec2 FitText(std::string_view message);

    static constexpr Vec2 MaxSize{300, 470}, MinSize{80, 35};

    Ref<Rectangle> MaskTransform;
    Ref<LayoutGroup> MaskLayout;
    Ref<Text> txt;
};

} // namespace NerioGame
