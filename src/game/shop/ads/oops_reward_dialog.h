#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// What its dialog opens with
struct OopsRewardDialogData
{
    Action<> OnCloseAction;
};

// Says sorry for a film that broke the game off. What it owed is on its way.
class OopsRewardDialog : public BaseDialog
{
    FIELDS(OopsRewardDialog, BaseDialog)
protected:
    void OnOpen(const Any& userData) override;
};

} // namespace NerioGame
