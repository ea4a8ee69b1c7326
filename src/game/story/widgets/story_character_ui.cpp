#include "game/story/widgets/story_character_ui.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(StoryCharacterUI);

void StoryCharacterUI::Created()
{
    Owner().SetActive(false);
}

void StoryCharacterUI::Show(const StoryForeground& foreground, const std::optional<StoryDialog>& /*dialog*/,
                            TalkPosition /*position*/, Action<> end, bool withAnimation)
{
    KillTweens(*this);
    auto picture = foreground.GetStatusSprite();
    characterImage->SetSprite(picture);
    Owner().SetActive(static_cast<bool>(picture));
    if (withAnimation) DelayedCall(this, StoryCharacter::CHARACTER_SHOW_TIME, end);
}

void StoryCharacterUI::Hide(TalkPosition /*position*/, Action<> end)
{
    KillTweens(*this);
    DelayedCall(this, StoryCharacter::CHARACTER_HIDE_TIME, Bind(this, [this, end] {
                    Owner().SetActive(false);
                    end();
                }));
}

} // namespace NerioGame
