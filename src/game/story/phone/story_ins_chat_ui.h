#pragma once

#include "game/story/phone/story_chat_ui.h"

namespace NerioGame {

// A chat in the app where people show pictures
class StoryInsChatUI : public StoryChatUI
{
    FIELDS(StoryInsChatUI, StoryChatUI)
protected:
    std::string ShowNotice(const StoryMessageTalk& notice) override;
    std::vector<Graphic*> Fading(const Object& part) const override;
    bool OpensWithoutMessages() const override { return true; }
};

} // namespace NerioGame
