/*
 * Opens an empty form that carries two actions in its open data: one runs when the form opens, the
 * other when it closes.
 */
#include "game/home/spare/mutex_empty_ui.h"

#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(MutexEmptyUI);

void MutexEmptyUI::StartMutex(Action<> openAction, Action<> endAction)
{
    UIExtension::OpenUIForm(UIFormType::MutexEmptyUI, MutexData{std::move(openAction), std::move(endAction)});
}

void MutexEmptyUI::EndMutex()
{
    UIExtension::CloseUIForm(UIFormType::MutexEmptyUI);
}

void MutexEmptyUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    m_MutexData = userData.Or(MutexData());
    Action<> begin = m_MutexData.openAction; // it may close this form
    begin();
}

void MutexEmptyUI::OnClose(bool isShutdown, const Any& userData)
{
    // The member is emptied before the call, so the end action runs once even if it leads back
    // here. At shutdown it is left out.
    if (!isShutdown) std::exchange(m_MutexData, {}).endAction();
    UGuiForm::OnClose(isShutdown, userData);
}

} // namespace NerioGame
