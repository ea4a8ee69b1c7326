/*
 * Puts a notice into the lock screen bubble, with the target in brackets before the name, and
 * returns the text as the widget holds it after ShowChatText.
 */
#include "game/story/phone/story_ins_chat_ui.h"

#include "game/story/phone/show_off_emoji.h"
#include "game/story/widgets/fades.h"

namespace NerioGame {

REGISTER_TYPE(StoryInsChatUI);

std::string StoryInsChatUI::ShowNotice(const StoryMessageTalk& notice)
{
    BubbleName->SetText("[" + notice.targetName + "]" + notice.LocalizationName());
    ShowChatText(BubbleContent, notice.LocalizationContent());
    return BubbleContent->GetText();
}

std::vector<Graphic*> StoryInsChatUI::Fading(const Object& part) const
{
    return Drawn(part);
}

} // namespace NerioGame
