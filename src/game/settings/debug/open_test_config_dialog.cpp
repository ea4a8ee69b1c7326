/*
 * Compares the typed code with accessCode and, on a match, switches the test mode on and closes.
 */
#include "game/settings/debug/open_test_config_dialog.h"

#include "game/home/main_page_ui.h"
#include "game/levels/match_test_switches.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(OpenTestConfigDialog);

OpenTestConfigDialog::OpenTestConfigDialog() : accessCode(NERIO_ACCESS_CODE) {}

void OpenTestConfigDialog::OnConfirmClick()
{
    const std::string& code = inputField->GetText();
    if (code.empty()) return UIManager::Toast("密码不能为空");
    if (code != accessCode) return;
    MatchGame::Common::MatchTestSwitches::SetTestModeEnabled(true);
    auto home = MainPageUI::Current();
    // With the home page present its test button can appear at once; otherwise the message asks
    // for a restart.
    if (home) home->TryShowTestButton();
    UIManager::Toast(home ? "后门已开启" : "重启应用后门生效");
    Close();
}

} // namespace NerioGame
