#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/story/model/story_message.h"

namespace NerioGame {

// One message of a chat: a bubble around a text or a picture. Under the player's own it may say what became of it.
class StoryMsgTalkUI : public Component
{
    FIELDS(StoryMsgTalkUI, Component, SendFailedSprite, NotDeliveredSprite, selectImg, normalImg, bg_msg_self_white,
           GrayTextColor, RedTextColor, Avatar, ContentRect, ContentTxt, HintTxt, ContentImg, HintIcon,
           horizontalPadding, verticalPadding, maxContentWidth)
public:
    enum class Bubble
    {
        Bought, // the answer that costs diamonds
        Usual
    };

    void Init(StoryMessageTalk& talk);
    void UpdateText(const std::string& str, Bubble bubble = Bubble::Usual);
    void Show(); // fades in

    Ptr<StoryMessageTalk> TalkData;

private:
    void DressBubble(Bubble bubble);
    void FitRow();
    Vec2 SizeFor(const std::string& text) const;
    bool HasStatusHint() const;
    Routine StatusHintRoutine();

    Ptr<Sprite> SendFailedSprite, NotDeliveredSprite;
    Ptr<Sprite> selectImg, normalImg, bg_msg_self_white; // bubbles: bought, the others', the player's own
    Color GrayTextColor, RedTextColor;
    Ref<Image> Avatar, ContentRect;
    Ref<Text> ContentTxt, HintTxt;
    Ref<Image> ContentImg, HintIcon;
    float horizontalPadding = 20, verticalPadding = 20; // both sides together
    float maxContentWidth = 166;
};

} // namespace NerioGame
