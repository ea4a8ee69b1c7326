#pragma once

#include "engine/core/action.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Asks for an e-mail address and thanks with half an hour of endless lives. The address stays on the device.
class EmailGatherDialog : public BaseDialog
{
    FIELDS(EmailGatherDialog, BaseDialog, m_eamilInput, m_emailContent)
    ACTIONS(OnSubmit)
public:
    struct Data
    {
        Action<> OnCloseAction; // after the reward
    };

    void OnSubmit();
    void SubmitSuccess();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    static void Reward(const Action<>& closed);

    bool m_SuccessGather = false;
    Action<> m_OnCloseAction;
    Ref<InputField> m_eamilInput;
    Ref<Text> m_emailContent;
};

} // namespace NerioGame
