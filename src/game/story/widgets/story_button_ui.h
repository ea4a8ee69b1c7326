#pragma once

#include "engine/ui/text.h"
#include "game/story/model/story_talk.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// The one button of a talk. It neither fades in nor out yet.
class StoryButtonUI : public StoryUI
{
    FIELDS(StoryButtonUI, StoryUI, text)
    ACTIONS(HandleClick)
public:
    void Show(const StoryButton& storyButton, Action<> click);
    void HandleClick();
    void Hide(); // at once, also while it fades: nothing comes of its click any more

protected:
    void Created() override;

private:
    Ref<Text> text;
    Action<> clickAction;
};

} // namespace NerioGame
