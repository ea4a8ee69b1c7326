#pragma once

#include "game/story/pendants/story_pendant_ui.h"

namespace NerioGame {

// What somebody feels, beside the head. It ends before they slide away, or it would stand beside nobody.
class StoryFeelingUI : public StoryPendantUI
{
    FIELDS(StoryFeelingUI, StoryPendantUI)
private:
    void Update() override;
};

} // namespace NerioGame
