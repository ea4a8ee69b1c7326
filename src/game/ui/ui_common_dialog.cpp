/*
 * Shows the texts of the data that it is opened with, and closes at once if there is none. Either
 * button runs its event first, then closes the form and clears the data.
 */
#include "game/ui/ui_common_dialog.h"

#include "engine/core/log.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(UICommonDialog);

void UICommonDialog::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    m_DialogData = userData ? userData.As<std::shared_ptr<CommonDialogData>>() : nullptr;
    if (!m_DialogData) {
        Log::Error("UICommonDialog Open Fail data is null");
        UIExtension::CloseUIForm(*this);
        return;
    }
    m_ContextText->SetText(m_DialogData->Context());
    m_ConfirmText->SetText(m_DialogData->Confirm());
    m_CancelText->SetText(m_DialogData->Cancel());
    m_CancelGo->SetActive(static_cast<bool>(m_DialogData->CancelEvent()));
}

void UICommonDialog::OnConfirm()
{
    Answer(m_DialogData->ConfirmEvent());
}

void UICommonDialog::OnCancel()
{
    Answer(m_DialogData->CancelEvent());
}

void UICommonDialog::Answer(const Action<>& event)
{
    // This copy keeps the answered data alive and makes sure that it is the one cleared, even if
    // the event changes `m_DialogData`.
    auto data = m_DialogData;
    event();
    UIExtension::CloseUIForm(*this);
    data->Clear();
}

} // namespace NerioGame
