#include "game/home/main_page_ui.h"

#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(MainPageUI);

void MainPageUI::OpenSettings()
{
    UIExtension::OpenUIForm(UIFormType::SettingUI);
}

} // namespace NerioGame
