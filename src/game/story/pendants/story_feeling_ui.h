#pragma once

#include "game/story/pendants/story_pendant_ui.h"

namespace NerioGame {

// What somebody feels, beside the head. It ends before they slide away, or it would stand beside nobody.
class StoryFeelingUI : public StoryPendantUI
{
    FIELDS(StoryFeelingUI, StoryPendantUI)
public:
    void OnFadeTalk(StoryTalk&) override { Owner().Destroy(); }
};

} // namespace NerioGame
