#pragma once

#include <string_view>

#include "engine/core/fields.h"

// A talk that another one leads to. In a part's file it is the other's name, which the part finds once it is read
// whole.

namespace NerioGame {
struct StoryTalk;
}

namespace engine {

template<> struct AssetLoader<NerioGame::StoryTalk>
{
    static NerioGame::StoryTalk* Load(std::string_view name);
};

} // namespace engine
