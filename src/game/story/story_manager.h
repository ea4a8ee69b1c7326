#pragma once

#include "engine/assets/assets.h"
#include "engine/core/component.h"

namespace NerioGame {

// Plays a part of the story in its scene.
class StoryManager : public engine::Component
{
    FIELDS(StoryManager, Component)
public:
    engine::Ptr<engine::BytesAsset> storyPart;

    // Nothing of it is shown yet: it ends where it begins.
    void Play(bool /*testMode*/, const engine::Action<>& end) { end(); }
};

} // namespace NerioGame
