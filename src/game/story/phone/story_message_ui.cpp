/*
 * Fills the lock screen bubble with name, text and avatar, and gathers the images and texts that
 * fade with a part.
 */
#include "game/story/phone/story_message_ui.h"

#include "game/story/phone/show_off_emoji.h"

namespace NerioGame {

REGISTER_TYPE(StoryMessageUI);

std::string StoryMessageUI::ShowNotice(const StoryMessageTalk& notice)
{
    ShowChatText(BubbleName, notice.LocalizationName());
    ShowChatText(BubbleContent, notice.LocalizationContent());
    BubbleAvatar->SetSprite(notice.avatar);
    // The message's own text is returned, not what BubbleContent holds after ShowChatText.
    return notice.LocalizationContent();
}

std::vector<Graphic*> StoryMessageUI::Fading(const Object& part) const
{
    std::vector<Graphic*> drawn;
    for (Image* image : part.GetAllBelow<Image>()) drawn.push_back(image);
    for (Text* text : part.GetAllBelow<Text>()) drawn.push_back(text);
    return drawn;
}

} // namespace NerioGame
