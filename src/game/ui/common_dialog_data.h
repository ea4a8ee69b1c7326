/*
 * Carries the message of a dialog, its two labels and the actions that go with them. The members
 * have no setters, so a record is filled by `Create` and can then only be read or cleared.
 */
#pragma once

#include <memory>
#include <string>

#include "engine/core/action.h"
#include "engine/core/record.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What a `UICommonDialog` says and does.
class CommonDialogData : public Record
{
public:
    // Without the last two arguments the dialog has only its confirm button.
    static std::shared_ptr<CommonDialogData> Create(std::string context, std::string confirm, Action<> confirmEvent,
                                                    std::string cancel = {}, Action<> cancelEvent = {});
    void Clear();

    // These give references into the record: they last no longer than it does, and `Clear` empties
    // what they refer to.
    const std::string& Context() const { return m_Context; }
    const std::string& Confirm() const { return m_Confirm; }
    const std::string& Cancel() const { return m_Cancel; }
    const Action<>& ConfirmEvent() const { return m_ConfirmEvent; }
    const Action<>& CancelEvent() const { return m_CancelEvent; } // none: there is no such button

private:
    std::string m_Context, m_Confirm, m_Cancel;
    Action<> m_ConfirmEvent, m_CancelEvent;
};

} // namespace NerioGame
