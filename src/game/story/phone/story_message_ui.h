/*
 * Declares a chat whose notice also has an avatar, and which goes straight to its end when the
 * message list is empty.
 */
#pragma once

#include "game/story/phone/story_chat_ui.h"

namespace NerioGame {

// A chat in the messages app
class StoryMessageUI : public StoryChatUI
{
    FIELDS(StoryMessageUI, StoryChatUI, BubbleAvatar)
protected:
    std::string ShowNotice(const StoryMessageTalk& notice) override;
    std::vector<Graphic*> Fading(const Object& part) const override;
    bool OpensWithoutMessages() const override { return false; }

private:
    Ref<Image> BubbleAvatar;
};

} // namespace NerioGame
