#pragma once

#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/common_dialog_data.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// A text with one or two buttons. It opens with a `CommonDialogData`.
class UICommonDialog : public UGuiForm
{
    FIELDS(UICommonDialog, UGuiForm, m_ContextText, m_ConfirmText, m_CancelText, m_ConfirmGo, m_CancelGo)
    ACTIONS(OnConfirm, OnCancel)
public:
    void OnConfirm();
    void OnCancel();

protected:
    void OnOpen(const Any& userData) override;

private:
    void Answer(const Action<>& event);

    Ref<Text> m_ContextText, m_ConfirmText, m_CancelText;
    Ref<Object> m_ConfirmGo, m_CancelGo;
    std::shared_ptr<CommonDialogData> m_DialogData;
};

} // namespace NerioGame
