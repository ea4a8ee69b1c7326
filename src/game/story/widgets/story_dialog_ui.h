#pragma once

#include <string>

#include "engine/ui/text.h"
#include "game/story/model/story_talk.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// The box with what is said. The text is there at once yet.
class StoryDialogUI : public StoryUI
{
    FIELDS(StoryDialogUI, StoryUI, characterName, content)
public:
    // `end` comes once, when the whole text is there.
    void ShowContent(const StoryDialog& contentText, const std::string& speaker, TalkPosition position,
                     bool withShowingAnimation, bool hasSelections, Action<> end);
    void HideContent(Action<> end = {});

protected:
    void Created() override;

private:
    Ref<Text> characterName, content;
};

} // namespace NerioGame
