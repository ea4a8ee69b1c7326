#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// What an invitation may be opened with
struct VipGuideData
{
    Action<> onClose; // the player has declined
};

// Somebody from town invites the player to a club, in one sentence.
class VipGuideDialog : public BaseDialog
{
    FIELDS(VipGuideDialog, BaseDialog, bubble)
    ACTIONS(OnClickCloseBtn)
public:
    void OnClickCloseBtn();

protected:
    void OnOpen(const Any& userData) override;
    void AfterScaleAnimation(const Any& userData) override;

private:
    Ref<Object> bubble;
    VipGuideData data;
};

} // namespace NerioGame
