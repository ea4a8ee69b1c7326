#pragma once

#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The wardrobe is still locked: says what it takes, and what of that is done.
class WardrobeUnlockTipsDialog : public BaseDialog
{
    FIELDS(WardrobeUnlockTipsDialog, BaseDialog, state1, state2)
    ACTIONS(ClickClose)
public:
    void ClickClose() { Close(); }

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Object> state1, state2; // marks of the story and of the levels
};

} // namespace NerioGame
