#pragma once

#include "engine/ui/image.h"
#include "game/story/model/story_talk.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// Who speaks, beside the dialog box. There is only the picture yet: it neither moves nor is dressed.
class StoryCharacterUI : public StoryUI
{
    FIELDS(StoryCharacterUI, StoryUI, characterImage)
public:
    // `end` comes after the animation, and never without one.
    void Show(const StoryForeground& foreground, const std::optional<StoryDialog>& dialog, TalkPosition position,
              Action<> end, bool withAnimation);
    void Hide(TalkPosition position, Action<> end);

protected:
    void Created() override;

private:
    Ref<Image> characterImage;
};

} // namespace NerioGame
