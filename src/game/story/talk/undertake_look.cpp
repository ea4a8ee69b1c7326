/*
 * Puts together the look of a dressed figure: skins from the character's status, and an outfit
 * from the test data, from the chapter being replayed or from the chapters that the foreground
 * names. Only the last of these can make the whole look fail; with the other two the outfit may
 * stay empty.
 */
#include "game/story/talk/undertake_look.h"

#include "game/framework/proxy_manager.h"
#include "game/player/story_directory_model.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/story_play_settings.h"

namespace NerioGame {

static void TakeTestData(StoryLook& look, int32_t characterId, const std::vector<UndertakeTestData>& testData)
{
    for (auto& test : testData) {
        // With several entries for one character the last outfit wins, but the first skin that
        // isn't empty, and a skin from the status comes before both.
        if (!test.character || test.character->characterID != characterId) continue;
        look.outfit = test.characterModel;
        if (look.baseSkin.empty()) look.baseSkin = test.defaultSkin;
    }
}

// What a character wears when a chapter is played again. Every second chapter has a saved outfit from its end, for the
// one character (or the flat) that was dressed in it; all others wear their present clothes.
static std::shared_ptr<CharacterModel> OutfitOfReplay(int32_t characterId)
{
    int chapter = StoryDirectoryModel::Instance().ReplayChapterId;
    // -1 is tested first, so it is never looked up as a chapter. Line indexes 0 and 2 give no
    // outfit, 1 and 3 go on.
    if (chapter == -1 || StoryLineManager::GetStoryLineIndex(chapter) % 2 == 0) return nullptr;
    auto outfit = ProxyManager::userProxy()->GetCharacterModelInChapter(chapter);
    return outfit && outfit->characID == characterId ? outfit : nullptr;
}

static std::shared_ptr<CharacterModel> FindOutfit(const StoryForeground& foreground)
{
    auto player = ProxyManager::userProxy();
    auto outfit = player->GetCharacterModelInChapter(foreground.undertakeChapterId);
    for (int32_t chapter : foreground.backupUndertakeChapterIdList) {
        // The backups count in the order of their list; once an outfit is found, the others aren't
        // looked up.
        if (!outfit) outfit = player->GetCharacterModelInChapter(chapter);
    }
    return outfit;
}

std::optional<StoryLook> UndertakeLook(const StoryForeground& foreground,
                                       const std::vector<UndertakeTestData>& testData)
{
    StoryLook look;
    if (auto status = foreground.character->GetStatus(foreground.status)) {
        look.baseSkin = status->undertakeBaseSkin;
        look.replaced = status->undertakeReplaceSkins;
        look.additional = status->undertakeAdditionalSkins;
    }
    if (StoryPlaySettings::Instance().PreviewMode || foreground.useDefaultSkin) {
        TakeTestData(look, foreground.character->characterID, testData);
    } else if (foreground.undertakeChapterId < 1) {
        // No outfit is a valid result here, unlike below: the look is still returned.
        look.outfit = OutfitOfReplay(foreground.character->characterID);
    } else {
        look.outfit = FindOutfit(foreground);
        if (!look.outfit) return std::nullopt;
    }
    return look;
}

} // namespace NerioGame
