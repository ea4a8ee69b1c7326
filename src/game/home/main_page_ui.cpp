#include "game/home/main_page_ui.h"

#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(MainPageUI);

// The room is seen a little earlier than the page: what hangs over it comes down.
void MainPageUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    constexpr float height = 120; // a hem stays in sight: what is drawn is in memory when it begins to move
    constexpr float delay = 0.15f, seconds = 0.45f;
    KillTweens(*top);
    top->Rect()->SetPosition({0, height});
    AnchorYTo(*top, 0, seconds).Delay(delay);
}

void MainPageUI::OpenSettings()
{
    UIExtension::OpenUIForm(UIFormType::SettingUI);
}

void MainPageUI::ShowTaskDialog()
{
    UIExtension::OpenUIForm(UIFormType::TaskDialog);
}

} // namespace NerioGame
