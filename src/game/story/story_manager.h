#pragma once

#include "engine/assets/assets.h"
#include "engine/core/component.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Plays a part of the story in its scene.
class StoryManager : public Component
{
    FIELDS(StoryManager, Component)
public:
    Ptr<BytesAsset> storyPart;

    // Nothing of it is shown yet: it ends where it begins.
    void Play(bool /*testMode*/, const Action<>& end) { end(); }
};

} // namespace NerioGame
