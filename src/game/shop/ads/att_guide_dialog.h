#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// What its dialog opens with
struct ATTGuideDialogData
{
    Action<> OnCloseAction, OnClickStartBtn;
};

// Says why the phone is about to ask whether the player may be tracked, and what a "yes" is worth.
class ATTGuideDialog : public BaseDialog
{
    FIELDS(ATTGuideDialog, BaseDialog, amount, reward)
    ACTIONS(OnClickStart)
public:
    void OnClickStart();

protected:
    void OnOpen(const Any& userData) override;
    void ApplicationPaused(bool paused) override;

private:
    Ref<Text> amount, reward;
    ATTGuideDialogData data;
};

} // namespace NerioGame
