#pragma once

#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// A dialog without content. Whoever opens it has their turn among the exclusive dialogs, and keeps the next ones
// waiting until they end it.
class MutexEmptyUI : public UGuiForm
{
    FIELDS(MutexEmptyUI, UGuiForm)
public:
    // `openAction` comes when no other exclusive dialog shows any more. It may end the turn itself.
    static void StartMutex(Action<> openAction, Action<> endAction = {});
    static void EndMutex(); // `endAction`, then the next dialog

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    struct MutexData
    {
        Action<> openAction, endAction;
    };
    MutexData m_MutexData;
};

} // namespace NerioGame
