#include "game/story/widgets/story_dialog_ui.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(StoryDialogUI);

void StoryDialogUI::Created()
{
    Owner().SetActive(false);
}

void StoryDialogUI::ShowContent(const StoryDialog& contentText, const std::string& speaker, TalkPosition /*position*/,
                                bool /*withShowingAnimation*/, bool /*hasSelections*/, Action<> end)
{
    KillTweens(*this);
    Owner().SetActive(true);
    characterName->SetText(speaker);
    content->SetText(contentText.LocalizationText());
    DelayedCall(this, 0, end);
}

void StoryDialogUI::HideContent(Action<> end)
{
    KillTweens(*this);
    characterName->SetText("");
    content->SetText("");
    end();
}

} // namespace NerioGame
