#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/assets/picture_user.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/player/character_model.h"
#include "game/story/model/story_scene.h"

namespace NerioGame {

// A place in a part.
struct StorySceneAndTalk
{
    FIELDS(StorySceneAndTalk, void, talk)

    explicit operator bool() const { return scene || talk; }
    bool operator==(const StorySceneAndTalk&) const = default;

    Ptr<StoryScene> scene;
    Ptr<StoryTalk> talk;
};

struct StorySkipArea
{
    FIELDS(StorySkipArea, void, start, end)

    StorySceneAndTalk start, end; // the first talk that is skipped, and the place after the last one
};

// What somebody wears in tests and previews.
struct UndertakeTestData
{
    FIELDS(UndertakeTestData, void, character, characterModel, defaultSkin)

    Ptr<StoryCharacter> character;
    std::shared_ptr<CharacterModel> characterModel;
    std::string defaultSkin;
};

// One part of the story, as its file tells it: scenes with their talks. Fields that a file leaves out keep the values
// given here. When a part has loaded in the background, the pictures of its beginning are in memory, too.
struct StoryPart : PictureUser
{
    FIELDS(StoryPart, void, scenes, skipAreaList, undertakeCharacterList, undertakeTestBgData, undertakeTestData)

    void WantPictures() const override;
    std::vector<StorySceneAndTalk> Places() const; // the places of all talks in order, also of empty entries

    std::vector<std::shared_ptr<StoryScene>> scenes;
    std::vector<StorySkipArea> skipAreaList;
    std::vector<Ptr<StoryCharacter>> undertakeCharacterList; // characters who appear as dressed figures
    std::optional<UndertakeTestData> undertakeTestBgData;
    std::vector<UndertakeTestData> undertakeTestData;
};

} // namespace NerioGame

namespace engine {

template<> struct AssetLoader<NerioGame::StoryPart>
{
    static NerioGame::StoryPart* Load(std::string_view path);
};

} // namespace engine
