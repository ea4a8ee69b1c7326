/*
 * Takes the button from its fade in through one click to its fade out, and then calls the action
 * that Show stored. Both fades share one tween, so a new one replaces the one still running.
 */
#include "game/story/widgets/story_button_ui.h"

#include <utility>

#include "engine/tween/tweens.h"
#include "game/story/widgets/fades.h"

namespace NerioGame {

REGISTER_TYPE(StoryButtonUI);

void StoryButtonUI::Created()
{
    Owner().SetActive(false);
}

void StoryButtonUI::Show(const StoryButton& storyButton, Action<> click)
{
    clickAction = std::move(click);
    clickable = true;
    text->SetText(storyButton.ButtonLocalizationText());
    text->SetSize(static_cast<float>(storyButton.buttonTextSize));
    auto rect = button->Rect();
    rect->SetWidth(storyButton.buttonWidth);
    rect->SetPosition({rect->Position().x, storyButton.buttonOffsetY});
    Owner().SetActive(true);
    Fade(0, 1, {});
}

void StoryButtonUI::HandleClick()
{
    // Read and cleared in one step: a second tap during the fade out finds false.
    if (!std::exchange(clickable, false)) return;
    Fade(1, 0, Bind(this, &StoryButtonUI::OnHidden));
}

void StoryButtonUI::Fade(float from, float to, Action<> end)
{
    sequence.Kill();
    Sequence fades(this);
    for (Graphic* part : Drawn(button->Owner())) {
        // A click halfway through the fade in therefore jumps to full alpha before it fades out.
        part->SetTint(part->Tint().WithAlpha(from));
        fades.Insert(0, FadeTo(*part, to, 0.2f).Ease(Ease::InOutCubic));
    }
    sequence = fades.OnComplete(std::move(end));
}

void StoryButtonUI::OnHidden()
{
    Owner().SetActive(false);
    // Taken out before it runs, so that an action which calls Show doesn't lose the new one.
    std::exchange(clickAction, {})();
}

void StoryButtonUI::Hide()
{
    sequence.Kill();
    clickAction = {};
    Owner().SetActive(false);
}

} // namespace NerioGame
