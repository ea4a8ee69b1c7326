#include "game/home/main_page_ui.h"

#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(MainPageUI);

void MainPageUI::OpenSettings()
{
    UIExtension::OpenUIForm(UIFormType::SettingUI);
}

void MainPageUI::ShowTaskDialog()
{
    UIExtension::OpenUIForm(UIFormType::TaskDialog);
}

} // namespace NerioGame
