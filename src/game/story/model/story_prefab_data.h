#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"
#include "game/story/model/talk_link.h"

namespace NerioGame {

// What the widget of a prefab in the foreground shows. Each kind has a class of its own.
struct StoryPrefabData
{
    FIELDS(StoryPrefabData, void)

    virtual ~StoryPrefabData() = default;
};

// Large words, alone on the picture.
struct StoryNarattor : StoryPrefabData
{
    FIELDS(StoryNarattor, StoryPrefabData, contentLocalizationId, content)

    std::string LocalizationContent() const;

    int32_t contentLocalizationId = 0;
    std::string content;
};

struct StoryImageSelection
{
    FIELDS(StoryImageSelection, void, Image, Icon, Desc, nextTalk)

    Ptr<Sprite> Image; // fills the screen while it is chosen
    Ptr<Sprite> Icon;
    std::string Desc;
    Ptr<StoryTalk> nextTalk;
};

// A choice between pictures.
struct StoryImageSelections : StoryPrefabData
{
    FIELDS(StoryImageSelections, StoryPrefabData, DefaultSprite, Selections)

    Ptr<Sprite> DefaultSprite; // until one is chosen
    std::vector<StoryImageSelection> Selections;
};

} // namespace NerioGame
