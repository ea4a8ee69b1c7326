/*
 * Loads characters from JSON files and looks up their names and faces for the rest of the story.
 */
#include "game/story/model/story_character.h"

#include <algorithm>

#include "engine/assets/asset_kind.h"
#include "engine/io/json.h"
#include "game/story/model/story_text.h"

namespace NerioGame {

std::string StoryCharacter::LocalizationCharacterName() const
{
    return StoryText(characterNameLocalizationId, characterName);
}

Ptr<const Status> StoryCharacter::GetStatus(std::string_view name) const
{
    auto found = std::ranges::find(statusList, name, &Status::statusName);
    // This is the element inside statusList and not a copy, so the list must not grow or shrink
    // while the result is in use.
    return found == statusList.end() ? nullptr : &*found;
}

static std::shared_ptr<StoryCharacter> MakeCharacter(AssetFile& file)
{
    auto character = std::make_shared<StoryCharacter>();
    ReadJson(file.bytes, *character);
    return character;
}

static const AssetFiles<StoryCharacter> characters({".json"}, &MakeCharacter);

} // namespace NerioGame

NerioGame::StoryCharacter* engine::AssetLoader<NerioGame::StoryCharacter>::Load(std::string_view path)
{
    return NerioGame::characters.Load(path);
}
