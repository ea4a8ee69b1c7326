#include "tasks.h"

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/character_asset_loader.h"
#include "game/framework/game_entry.h"

using namespace engine;
using namespace NerioGame;

void ShowTask(int id)
{
    auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
    if (!task) throw Error(Format("there is no task {0}", id));
    std::vector<Ptr<DRSkins>> skins;
    std::vector<std::string> paths;
    for (int32_t skinId : task->SkinsArr) {
        auto skin = GameEntry::DataTable()->Get<DRSkins>().Find(skinId);
        if (!skin) throw Error(Format("task {0} offers a skin {1}, which isn't there", id, skinId));
        skins.push_back(skin);
        paths.push_back(skin->SkinPath);
    }
    auto her = CharacterAssetLoader::CurrentCharacter();
    if (task->TaskType != TaskTypeNormal || skins.empty())
        return her->ChangeSkin(task->SceneType, task->Type, paths, {}, task);

    her->SingleChangeSkin(skins.back(), task);
    if (!skins.back()->ConfirmSkinAfterAnimation) her->ConfirmSkin(her->characterID);
    if (!her->ShouldPlayMakeUpAnimation()) return;
    her->ResetLastSkins();
    her->PlayMakeUpAnimation({});
}
