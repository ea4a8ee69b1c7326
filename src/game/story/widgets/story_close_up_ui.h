#pragma once

#include "engine/ui/image.h"
#include "game/story/model/story_talk.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// A large picture of somebody or something. It comes and goes at once yet.
class StoryCloseUpUI : public StoryUI
{
    FIELDS(StoryCloseUpUI, StoryUI, image)
public:
    void Show(const StoryForeground& foreground, bool animation);
    void Hide(Action<> end);
    void SetOrder(int order); // among the close-ups

private:
    Ref<Image> image;
};

} // namespace NerioGame
