#pragma once

#include "game/story/model/story_scene.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// Covers the screen but for a band. It doesn't yet.
class StoryRegionalLookUI : public StoryUI
{
    FIELDS(StoryRegionalLookUI, StoryUI)
public:
    void Show(StoryTalk& /*currentTalk*/, Ptr<StoryTalk> /*lastTalk*/, Ptr<StoryTalk> /*nextTalk*/,
              Ptr<StoryScene> /*nextScene*/)
    {
    }
    void OnEndAction() {}
};

} // namespace NerioGame
