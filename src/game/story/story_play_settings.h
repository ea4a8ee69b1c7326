#pragma once

#include <cstdint>

#include "engine/core/enum_names.h"
#include "game/framework/singleton.h"

namespace NerioGame {

enum class StoryPlayMode : int32_t
{
    Manual, // a tap goes on
    Auto
};
ENUM_NAMES(StoryPlayMode, Manual, Auto)

// How the story is played just now. It isn't saved.
struct StoryPlaySettings : Singleton<StoryPlaySettings>
{
    StoryPlayMode PlayMode = StoryPlayMode::Manual; // again at the start of every part
    bool PreviewMode = false;                       // for whoever writes a story: default clothes, no skipping
};

} // namespace NerioGame
