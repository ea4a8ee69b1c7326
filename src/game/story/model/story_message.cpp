/*
 * Gets the words of a chat, its messages, answers and buttons, each from a text id and the plain
 * text beside it.
 */
#include "game/story/model/story_message.h"

#include "game/story/model/story_text.h"

namespace NerioGame {

// Foregrounds hold a chat through a pointer to its base, StoryPrefabData, whereas its messages and
// answers are held by value.
REGISTER_TYPE(StoryMessage);

std::string StoryMessageTalkContent::LocalizationContent() const
{
    return StoryText(contentLocalizationId, content);
}

std::string StoryMessageTalk::LocalizationName() const
{
    return StoryText(nameLocalizationId, name);
}

std::string StoryMessageTalk::LocalizationContent() const
{
    return StoryText(contentLocalizationId, content);
}

std::string StoryMessage::ReceiveMsgLocalizationBtnText() const
{
    return StoryText(receiveMsgBtnTextLocalizationId, receiveMessageButtonText);
}

std::string StoryMessage::LocalizationButtonText() const
{
    return StoryText(buttonTextLocalizationId, buttonText);
}

} // namespace NerioGame
