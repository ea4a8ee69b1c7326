#pragma once

#include <string>

#include "engine/ui/input_field.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Asks for the code that opens the test mode, for good. Whoever has it sees buttons that lead to the debug dialog.
class OpenTestConfigDialog : public BaseDialog
{
    FIELDS(OpenTestConfigDialog, BaseDialog, inputField)
    ACTIONS(OnConfirmClick)
public:
    OpenTestConfigDialog();
    void OnConfirmClick();

    std::string accessCode; // a setting of the build; empty in the players' one, where nothing opens the mode

private:
    Ref<InputField> inputField;
};

} // namespace NerioGame
