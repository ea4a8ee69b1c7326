#pragma once

#include <optional>

#include "engine/io/json.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/dress_up_chapter_config_model.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the tasks of a chapter: it only knows whom they are about yet.
struct DressUpManager : Singleton<DressUpManager>
{
    void Init() { SwitchChapterOrTaskGroup(false, false); }
    void SwitchChapterOrTaskGroup(bool /*isChangeChapter*/, bool /*isReachAllEnd*/)
    {
        CurrentConfigModel.reset();
        if (auto tasks = CharacterAssetLoader::LoadTaskData()) ReadJson(tasks->Text(), CurrentConfigModel.emplace());
    }

    std::optional<DressUpChapterConfigModel> CurrentConfigModel;
};

} // namespace NerioGame
