/*
 * Finds the task file of a chapter through its story part, and puts figures from the prefab pool
 * on the stage. DressUpManager parses the files; in turn, its CurrentConfigModel says which
 * character SpawnCharacter() has to bring. Both ways of spawning end in SpawnCharacter(id), which
 * notes the figure that CurrentCharacter returns. That figure and the index of the task list share
 * one record for the run.
 */
#include "game/dressup/character_asset_loader.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/io/json.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/prefab_pool_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

namespace {

// Stands in for rows whose PrefabID is below 1.
constexpr int usualMaster = 6001;

struct DressUpTaskListConfig
{
    FIELDS(DressUpTaskListConfig, void, LastFileIndex)

    int32_t LastFileIndex = 0;
};

struct Stage
{
    int taskListLastFileIndex = 0; // above 0 once the list was read
    Ref<MixAndMatchSkinBaseManager> character;
};
PerRun<Stage> stage;

std::string TaskDataPath(std::string_view file)
{
    return AssetUtility::GetAsset(Format("DataTables/{0}", file));
}

void Place(Object& figure, const DRCharacters& row)
{
    enum
    {
        AsItsRowSays = 0,
        InTheOrigin = 2
    };
    // With another SceneType, such as 1, position and scale stay as they came from the pool.
    if (row.SceneType == InTheOrigin) {
        figure.SetPosition(Vec3(0));
        figure.SetLocalScale(1);
    } else if (row.SceneType == AsItsRowSays) {
        figure.SetPosition(row.PrefabPos);
        figure.SetLocalScale(row.PrefabScale);
    }
}

} // namespace

Ptr<BytesAsset> CharacterAssetLoader::LoadTaskData(int chapterID)
{
    if (chapterID < 1) chapterID = ProxyManager::userProxy()->Model().ChapterID;
    auto part = StoryLineManager::GetStoryPart(chapterID);
    // SwitchChapterOrTaskGroup takes a null from here as a chapter that is still to come, so a
    // missing part or file doesn't stop the game.
    if (!part) {
        Log::Error("LoadTaskData-part=null");
        return nullptr;
    }
    std::string path = TaskDataPath(part->ChapterFilePath);
    if (!Assets::Exists(path)) {
        Log::Error("LoadTaskData-result=NotExist");
        return nullptr;
    }
    return Assets::Load<BytesAsset>(path);
}

Ptr<BytesAsset> CharacterAssetLoader::LoadPreviousTaskData()
{
    auto part = StoryLineManager::Instance().PreviousStoryPart;
    return part ? Assets::Load<BytesAsset>(TaskDataPath(part->ChapterFilePath)) : nullptr;
}

int CharacterAssetLoader::TaskListLastFileIndex()
{
    return stage->taskListLastFileIndex;
}

void CharacterAssetLoader::LoadTaskListConfig()
{
    constexpr int whileReading = 7; // stays when the file can't be read: it isn't tried again
    if (stage->taskListLastFileIndex > 0) return;
    std::string path = TaskDataPath("TaskData/TaskListConfig.json");
    // The file in TaskData wins; the one in TaskDataBase is used only when that is absent.
    if (!Assets::Exists(path)) path = TaskDataPath("TaskDataBase/TaskListConfig.json");
    // Set before ReadJson, which can throw and so skip the last assignment.
    stage->taskListLastFileIndex = whileReading;
    DressUpTaskListConfig list;
    ReadJson(Assets::Load<BytesAsset>(path)->Text(), list);
    stage->taskListLastFileIndex = list.LastFileIndex;
}

Ref<MixAndMatchSkinBaseManager> CharacterAssetLoader::SpawnCharacter()
{
    auto& chapter = DressUpManager::Instance().CurrentConfigModel;
    if (!chapter) return nullptr;
    // The record switches before the row is looked up, so it does so even if no figure comes of
    // it.
    ProxyManager::userProxy()->SwitchCharacter(chapter->characterID);
    return SpawnCharacter(chapter->characterID);
}

Ref<MixAndMatchSkinBaseManager> CharacterAssetLoader::SpawnCharacter(int id)
{
    auto row = GameEntry::DataTable()->Get<DRCharacters>().Find(id);
    if (!row) {
        Log::Error("There is no character {0}.", id);
        return nullptr;
    }
    auto figure = PrefabPoolManager::Instance().SpawnObj(row->PrefabID < 1 ? usualMaster : row->PrefabID);
    Place(figure->Owner(), *row);
    // The cast gives null if the prefab's component is of another kind. Then CurrentCharacter
    // returns null as well, not the figure before.
    return stage->character = dynamic_cast<MixAndMatchSkinBaseManager*>(figure.Get());
}

Ref<MixAndMatchSkinBaseManager> CharacterAssetLoader::CurrentCharacter()
{
    return stage->character;
}

void CharacterAssetLoader::ReadHomeAhead()
{
    if (auto& chapter = DressUpManager::Instance().CurrentConfigModel) Assets::ReadAhead(chapter->homePageBg);
    auto figure = SpawnCharacter();
    if (!figure) return;
    if (figure->skeletonAnimation) Assets::ReadAhead(*figure->skeletonAnimation);
    // The figure was needed only for its skeleton and goes back to the pool. On the way,
    // SpawnCharacter() has switched the player's current character too.
    PrefabPoolManager::Instance().Despawn(*figure);
}

} // namespace NerioGame
