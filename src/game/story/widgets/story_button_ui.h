#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/story/model/story_talk.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// The one button of a talk. It counts once, and fades before it leads on.
class StoryButtonUI : public StoryUI
{
    FIELDS(StoryButtonUI, StoryUI, button, text)
    ACTIONS(HandleClick)
public:
    void Show(const StoryButton& storyButton, Action<> click);
    void HandleClick();
    void Hide(); // at once, also while it fades: nothing comes of its click any more

protected:
    void Created() override;

private:
    void Fade(float from, float to, Action<> end);
    void OnHidden();

    Ref<Button> button;
    Ref<Text> text;
    Action<> clickAction;
    bool clickable = false;
    Tween sequence;
};

} // namespace NerioGame
