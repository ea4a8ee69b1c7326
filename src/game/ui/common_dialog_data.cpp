/*
 * Fills and empties the record behind a dialog with up to two buttons.
 */
#include "game/ui/common_dialog_data.h"

namespace NerioGame {

std::shared_ptr<CommonDialogData> CommonDialogData::Create(std::string context, std::string confirm,
                                                           Action<> confirmEvent, std::string cancel,
                                                           Action<> cancelEvent)
{
    // The arguments came by value, so they can be moved on into the record without a second copy.
    auto data = std::make_shared<CommonDialogData>();
    data->m_Context = std::move(context);
    data->m_Confirm = std::move(confirm);
    data->m_ConfirmEvent = std::move(confirmEvent);
    data->m_Cancel = std::move(cancel);
    data->m_CancelEvent = std::move(cancelEvent);
    return data;
}

void CommonDialogData::Clear()
{
    m_Context = m_Confirm = m_Cancel = {};
    // With its cancel action gone, the record stands for a dialog without that button again.
    m_ConfirmEvent = m_CancelEvent = {};
}

} // namespace NerioGame
