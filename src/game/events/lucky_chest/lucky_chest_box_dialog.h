#pragma once

#include "game/level_ui/success/level_success_pending_item.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Stands for the chest after a hard level: praise is all there is in it yet.
class LuckyChestBoxDialog : public BaseDialog
{
    FIELDS(LuckyChestBoxDialog, BaseDialog)
    ACTIONS(ClickClaim)
public:
    void ClickClaim();

protected:
    void OnOpen(const Any& userData) override;

private:
    LevelSuccessPendingItem data;
};

} // namespace NerioGame
