#pragma once

#include "engine/ui/text.h"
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
    void OnOpen(const engine::Any& userData) override;

private:
    void Answer(const engine::Action<>& event);

    engine::Ref<engine::Text> m_ContextText, m_ConfirmText, m_CancelText;
    engine::Ref<engine::Object> m_ConfirmGo, m_CancelGo;
    std::shared_ptr<CommonDialogData> m_DialogData;
};

} // namespace NerioGame
