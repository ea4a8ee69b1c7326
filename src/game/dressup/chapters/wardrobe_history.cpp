/*
 * Puts the clothes of chapters played earlier into the wardrobe. SendOnce goes through the outfits
 * kept for each chapter, TasksOf reads the task IDs from the chapter's file, and ChapterClothes
 * sorts out what to add.
 */
#include "game/dressup/chapters/wardrobe_history.h"

#include <vector>

#include "engine/io/preferences.h"
#include "game/dressup/chapters/chapter_clothes.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

static std::vector<int32_t> TasksOf(int32_t chapterId)
{
    std::vector<int32_t> tasks;
    auto chapter = DressUpManager::ReadChapter(CharacterAssetLoader::LoadTaskData(chapterId));
    if (!chapter) return tasks;
    for (auto& section : chapter->sections) {
        for (auto& row : section.list) tasks.push_back(row.taskId);
    }
    return tasks;
}

void WardrobeHistory::SendOnce()
{
    constexpr std::string_view isSent = "sendHistoryWardrobe";
    // Variant 0 returns without setting the mark, so a later start tries again.
    if (Preferences::GetInt(isSent) == 1 || AbExperimentManager::Instance().GetTaskListVariant() == 0) return;
    // Set before the work, so a run that breaks off isn't repeated.
    Preferences::SetInt(isSent, 1);

    const UserModel& player = ProxyManager::userProxy()->Model();
    size_t left = player.CharacterModelList.Size();
    // With 5 outfits and a history of 5, only 4 are sent; with a history of 6, all 5. The test for
    // 0 keeps the unsigned count from wrapping round.
    if (left >= player.StroyLineHistroy.size() && left > 0) --left; // the last one's reward is still to come
    for (auto& [chapterId, outfit] : player.CharacterModelList) {
        if (left-- == 0) break;
        ChapterClothes::Of(TasksOf(std::atoi(chapterId.c_str())), outfit).IntoWardrobe();
    }
}

} // namespace NerioGame
