#include "game/story/widgets/story_button_ui.h"

namespace NerioGame {

REGISTER_TYPE(StoryButtonUI);

void StoryButtonUI::Created()
{
    Owner().SetActive(false);
}

void StoryButtonUI::Show(const StoryButton& storyButton, Action<> click)
{
    clickAction = click;
    text->SetText(storyButton.ButtonLocalizationText());
    Owner().SetActive(true);
}

void StoryButtonUI::HandleClick()
{
    Owner().SetActive(false);
    std::exchange(clickAction, {})();
}

void StoryButtonUI::Hide()
{
    clickAction = {};
    Owner().SetActive(false);
}

} // namespace NerioGame
