#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/assets/template.h"
#include "engine/core/fields.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"
#include "game/story/model/replace_skin.h"

namespace NerioGame {

// One of a character's faces, with what the dressed figure wears besides.
struct Status
{
    FIELDS(Status, void, statusName, statusSprite, undertakeBaseSkin, undertakeReplaceSkins, undertakeAdditionalSkins)

    std::string statusName;
    Ptr<Sprite> statusSprite;
    std::string undertakeBaseSkin; // empty: the figure's own
    std::vector<UndertakeReplaceSkin> undertakeReplaceSkins;
    std::vector<std::string> undertakeAdditionalSkins;
};

// Somebody who appears in the story. Each has a file, which all parts share.
struct StoryCharacter
{
    FIELDS(StoryCharacter, void, characterID, characterName, characterNameLocalizationId, statusList, undertakePrefab,
           undertakeScale, undertalePrefabOffset)

    static constexpr float CLOSEUP_SHOW_TIME = 0.3f, CLOSEUP_HIDE_TIME = 0.3f; // s
    static constexpr float CHARACTER_SHOW_TIME = 0.3f, CHARACTER_HIDE_TIME = 0.3f;
    static constexpr float DEFAULT_UNDERTAKE_SCALE = 1.275f;
    static constexpr Vec3 DEFAULT_UNDERTAKE_OFFSET{0, -0.45f, 0};

    std::string LocalizationCharacterName() const;
    Ptr<const Status> GetStatus(std::string_view name) const; // the first of that name, or nothing

    int32_t characterID = 0;
    std::string characterName;
    int32_t characterNameLocalizationId = 0;
    std::vector<Status> statusList;
    Ptr<Template> undertakePrefab; // the dressed figure
    float undertakeScale = 1;
    Vec3 undertalePrefabOffset{0};
};

} // namespace NerioGame

namespace engine {

template<> struct AssetLoader<NerioGame::StoryCharacter>
{
    static NerioGame::StoryCharacter* Load(std::string_view path);
};

} // namespace engine
