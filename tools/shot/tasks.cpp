#include "tasks.h"

#include <algorithm>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/framework/game_entry.h"
#include "game/home/main_page_ui.h"
#include "game/ui/ui_extension.h"

using namespace engine;
using namespace NerioGame;

static bool IsSmallGame(const DRTasks& task)
{
    constexpr int32_t games[] = {TaskTypeDinner, TaskTypeNailArt, TaskTypePumpkin, TaskTypeSpecialTask,
                                 TaskTypeSpecialClickTask};
    return std::ranges::find(games, task.TaskType) != std::end(games);
}

void ShowTask(int id)
{
    auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
    if (!task) throw Error(Format("there is no task {0}", id));
    if (IsSmallGame(*task)) {
        UIExtension::Get<MainPageUI>(UIFormType::MainPageUI)
            ->RouteToSkinView({.Skins = DressUpManager::SkinsOf(*task), .Task = task});
        return;
    }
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
