#include "game/dressup/chapters/wardrobe_history.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/io/preferences.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

namespace {

std::vector<std::string> WornIn(const UserModel::Outfit& outfit)
{
    std::vector<std::string> worn;
    auto add = [&](int32_t section, auto& types) {
        for (int32_t type : types) {
            std::string skin = ProxyManager::userProxy()->GetSkinPath(outfit->characID, section, type, outfit);
            if (!skin.empty()) worn.push_back(skin);
        }
    };
    add(ChangeSectionTypeMakeUp, DressUpManager::wardrobeMakeUpTypes);
    add(ChangeSectionTypeDressUp, DressUpManager::wardrobeDressUpTypes);
    return worn;
}

// All that a chapter's choices offered comes into the wardrobe; what was worn at its end is owned.
void Send(const DressUpChapterConfigModel& chapter, const UserModel::Outfit& outfit)
{
    std::vector<std::string> worn = WornIn(outfit);
    std::vector<int32_t> owned, offered;
    for (auto& section : chapter.sections) {
        for (auto& row : section.list) {
            auto task = GameEntry::DataTable()->Get<DRTasks>().Find(row.taskId);
            if (!task || task->TaskType != TaskTypeNormal) continue;
            for (int32_t id : task->SkinsArr) {
                auto part = GameEntry::DataTable()->Get<DRWardrobe>().Find(id);
                if (!part || part->Show != 1) continue;
                bool isWorn = std::ranges::find(worn, part->SkinPathStory) != worn.end();
                (isWorn ? owned : offered).push_back(id);
            }
        }
    }
    WardrobeManager::Instance().UnlockPart(owned, UnlockPartState::Own);
    WardrobeManager::Instance().UnlockPart(offered, UnlockPartState::None);
}

} // namespace

void WardrobeHistory::SendOnce()
{
    constexpr std::string_view isSent = "sendHistoryWardrobe";
    if (Preferences::GetInt(isSent) == 1 || AbExperimentManager::Instance().GetTaskListVariant() == 0) return;
    Preferences::SetInt(isSent, 1);

    const UserModel& player = ProxyManager::userProxy()->Model();
    size_t left = player.CharacterModelList.Size();
    if (left >= player.StroyLineHistroy.size() && left > 0) --left; // the last one's reward is still to come
    for (auto& [chapterId, outfit] : player.CharacterModelList) {
        if (left-- == 0) break;
        auto chapter = DressUpManager::ReadChapter(CharacterAssetLoader::LoadTaskData(std::atoi(chapterId.c_str())));
        Send(chapter.value_or(DressUpChapterConfigModel()), outfit);
    }
}

} // namespace NerioGame
