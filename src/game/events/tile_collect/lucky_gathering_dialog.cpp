/*
 * Goes into the level through LevelEntrance when play is tapped, then closes itself.
 */
#include "game/events/tile_collect/lucky_gathering_dialog.h"

#include "game/levels/level_entrance.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(LuckyGatheringDialog);

void LuckyGatheringDialog::PlayGame()
{
    LevelEntrance::OnCollectItemGoalDialogPlayBtnClick("collect_item_dialog");
    UIExtension::CloseUIForm(*this);
}

} // namespace NerioGame
