/*
 * Shows one garment choice of a task: its picture depends on the kind of task, its background on
 * whether it is selected. RefreshUI keeps both rows, and SetSelect repaints from them while Click
 * passes on the kept skin, so RefreshUI has to run before either.
 */
#include "game/home/tasks/home_task_skin_cell.h"

#include "engine/core/format.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/sprite_atlas_manager.h"
#include "game/player/outfit_types.h"

namespace NerioGame {

REGISTER_TYPE(HomeTaskSkinCell);

// The same garment is offered as a dress, as its dye and as its fabric.
static const std::string& PictureOf(const DRSkins& skin, const DRTasks& task)
{
    // The task type counts only together with the dress-up scene type: a dye task with another
    // SceneType still shows SpriteName.
    bool isDressUp = task.SceneType == ChangeSectionTypeDressUp;
    if (isDressUp && task.Type == DressUpTypeDyeDress) return skin.SpriteName1;
    if (isDressUp && task.Type == DressUpTypeChooseFabric) return skin.SpriteName2;
    return skin.SpriteName;
}

void HomeTaskSkinCell::RefreshUI(Ptr<DRSkins> skin, bool selected, Ptr<DRTasks> task)
{
    cellData = skin;
    TaskData = task;
    ContenImage->SetSprite(AssetUtility::LoadSpriteSync(Format("DressUp/{0}", PictureOf(*skin, *task))));
    BgImage->SetSprite(SpriteAtlasManager::Instance().GetSprite(AtlasID::AtlasHomeUI,
                                                                selected ? "ui_zjm_yuanHight" : "ui_zjm_yuanDefault"));
}

void HomeTaskSkinCell::ShowFinger(bool show)
{
    Finger->SetActive(show);
    FingerAnimator->SetTrigger(show ? "ClickNoCircle" : "Idle");
}

} // namespace NerioGame
