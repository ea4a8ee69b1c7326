/*
 * Passes the row types of the data tables to REGISTER_ROW, once each. Every row header included
 * here has its line below in the same order, so a new row type needs both an include and a
 * registration. Code elsewhere then names the type to reach its table, as in
 * Get<DRItem>().Find(id).
 */
#include "game/data/rows/dr_ab_exp.h"
#include "game/data/rows/dr_character_dir_sys.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_characters_bubble.h"
#include "game/data/rows/dr_charm_reward.h"
#include "game/data/rows/dr_collect_item_task.h"
#include "game/data/rows/dr_collect_item_task_reward.h"
#include "game/data/rows/dr_collect_reward.h"
#include "game/data/rows/dr_dinner_skin.h"
#include "game/data/rows/dr_item.h"
#include "game/data/rows/dr_item_collection.h"
#include "game/data/rows/dr_notification.h"
#include "game/data/rows/dr_pass_reward.h"
#include "game/data/rows/dr_pumkin_skin.h"
#include "game/data/rows/dr_scene.h"
#include "game/data/rows/dr_shop.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_sound.h"
#include "game/data/rows/dr_special_click_task_skin.h"
#include "game/data/rows/dr_special_task_skin.h"
#include "game/data/rows/dr_special_task_spine.h"
#include "game/data/rows/dr_story_line.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/data/rows/dr_streak_win_reward.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/rows/dr_ui_form.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/data/rows/dr_wardrobe_background.h"

namespace NerioGame {

REGISTER_ROW(DRABExp);
REGISTER_ROW(DRCharacterDirSys);
REGISTER_ROW(DRCharacters);
REGISTER_ROW(DRCharactersBubble);
REGISTER_ROW(DRCharmReward);
REGISTER_ROW(DRCollectItemTask);
REGISTER_ROW(DRCollectItemTaskReward);
REGISTER_ROW(DRCollectReward);
REGISTER_ROW(DRDinnerSkin);
// OldItemData::DRItem finds these rows by the resolved id of a gift.
REGISTER_ROW(DRItem);
REGISTER_ROW(DRItemCollection);
REGISTER_ROW(DRNotification);
REGISTER_ROW(DRPassReward);
// Has the same columns as DRDinnerSkin but needs a type of its own, because a table is fetched by
// its row type.
REGISTER_ROW(DRPumkinSkin);
REGISTER_ROW(DRScene);
REGISTER_ROW(DRShop);
REGISTER_ROW(DRSkins);
// SoundExtension reads these rows: AssetId leads on to the file, and other columns set how it
// plays.
REGISTER_ROW(DRSound);
REGISTER_ROW(DRSpecialClickTaskSkin);
REGISTER_ROW(DRSpecialTaskSkin);
REGISTER_ROW(DRSpecialTaskSpine);
REGISTER_ROW(DRStoryLine);
REGISTER_ROW(DRStoryTaskDB);
REGISTER_ROW(DRStreakWinReward);
REGISTER_ROW(DRTasks);
REGISTER_ROW(DRUIForm);
REGISTER_ROW(DRWardrobe);
REGISTER_ROW(DRWardrobeBackground);

} // namespace NerioGame
