/*
 * Provides the pictures of characters who are still locked in the wardrobe. After a task, the
 * story id is turned into a wardrobe id and, a moment later, a camera takes a picture that is kept
 * under that id. GetHeroPicture returns it, or the outline from the character table if there is
 * none. The camera and the pictures are made when first needed and then reused.
 */
#include "game/dressup/portraits/hero_picture_manager.h"

#include "engine/assets/template.h"
#include "engine/core/log.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/portraits/picture_capture_util.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/game_entry.h"
#include "game/player/story_directory_model.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

void HeroPictureManager::PrepareLockedHeroPicture(int32_t storyCharacterId)
{
    if (AbExperimentManager::Instance().GetTaskListVariant() == 0) return;
    // Done before the id is checked, so it also happens for characters who need no picture.
    if (auto her = CharacterAssetLoader::CurrentCharacter()) her->resetWinkAnimation(false);
    int32_t id = GetWardrobeCharacterId(storyCharacterId);
    if (id == 0 || WardrobeManager::Instance().IsUnlockCharacters(id)) return;
    // The picture shows whoever is on the stage when the delayed call runs; the id only decides
    // where it is kept.
    CoroutineHelper::DoActionDelay(0, Bind(this, [this, id] { TakeAndApplyPicture(id); }));
}

void HeroPictureManager::TakeAndApplyPicture(int32_t characterId)
{
    auto eye = GetRTCamera();
    if (auto picture = eye ? eye->TakePicture() : nullptr) GetOrCreatePicture(characterId).Keep(picture);
}

Ref<HeroRTCamera> HeroPictureManager::GetRTCamera()
{
    if (camera) return camera;
    auto made = Assets::Load<Template>("Prefabs/HeroRTCamera");
    // A failed load isn't remembered, so the next picture tries again.
    if (!made) {
        Log::Error("Load Prefab Prefabs/HeroRTCamera Failed!");
        return nullptr;
    }
    return camera = made->Instantiate<HeroRTCamera>();
}

// Making an entry only works out its path; the file is read when the picture is first asked for.
// The reference stays valid when more entries are added, as an unordered_map doesn't move its
// elements.
PersistedPicture& HeroPictureManager::GetOrCreatePicture(int32_t characterId)
{
    auto found = pictures.find(characterId);
    if (found != pictures.end()) return found->second;
    std::string path = PictureCaptureUtil::GetPicturePath("HeroPicture", CharacterNameLookup::GetNameById(characterId));
    return pictures.emplace(characterId, PersistedPicture(std::move(path))).first->second;
}

HeroPictureManager::Portrait HeroPictureManager::GetHeroPicture(int32_t characterId)
{
    if (auto picture = GetOrCreatePicture(characterId).Get()) return {picture};
    // The outline can be null as well, if the row, its path or the asset is missing, and isOutline
    // is still true then.
    return {GetHeroOutlinePicture(characterId), true};
}

Ptr<Sprite> HeroPictureManager::GetHeroOutlinePicture(int32_t characterId)
{
    auto row = GameEntry::DataTable()->Get<DRCharacters>().Find(characterId);
    if (!row || row->OutlinePicture.empty()) return nullptr;
    auto outline = Assets::Load<Sprite>(row->OutlinePicture);
    if (!outline) Log::Error("GetHeroOutlinePicture Failed for Character Id {0}", characterId);
    return outline;
}

int32_t HeroPictureManager::GetWardrobeCharacterId(int32_t storyCharacterId)
{
    // Several pieces can belong to one character, so the first row that fits is enough.
    for (DRWardrobe* row : GameEntry::DataTable()->Get<DRWardrobe>().Rows()) {
        if (row->StoryCharacterID == storyCharacterId) return row->CharacterID;
    }
    return 0;
}

} // namespace NerioGame
