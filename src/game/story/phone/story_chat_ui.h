#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/story/phone/story_msg_content_ui.h"
#include "game/story/talk/story_prefab_ui.h"

namespace NerioGame {

enum class ChatStatus : int32_t
{
    Start,
    Receive,
    Talk,
    End
};
ENUM_NAMES(ChatStatus, Start, Receive, Talk, End)

// A chat on a phone, alone in its talk: a message comes in over the lock screen, then the chat opens. What differs
// between the apps is up to them.
class StoryChatUI : public StoryPrefabUI
{
    FIELDS(StoryChatUI, StoryPrefabUI, ReceivePart, PhoneHold, PhoneBg, TimeText, DateText, MsgBubbleRect, BubbleName,
           BubbleContent, BubbleFrom, receiveMsgBtn, receiveMsgBtnText, TalkPart, ContentUI)
    ACTIONS(OpenChat)
public:
    void StartPrefab(StoryTalk& talk, Ptr<StoryTalk> lastTalk, Action<> end) override;
    void EndPrefab(StoryTalk& talk, Ptr<StoryTalk> nextTalk, Action<> endCompleted) override;
    bool TestNextStatus() override;
    void SetStatus(ChatStatus status);

protected:
    // Fills the bubble. Returns the text that decides how high it is.
    virtual std::string ShowNotice(const StoryMessageTalk& notice) = 0;
    virtual std::vector<Graphic*> Fading(const Object& part) const = 0; // what comes and goes with a part
    virtual bool OpensWithoutMessages() const = 0;
    bool HandleOwnClick() override; // without messages at all a tap leads on

    Ref<Image> PhoneHold;
    Ref<Text> BubbleName, BubbleContent;

private:
    void ShowReceiveMsgPart();
    void PlayPhoneAppear();
    void ShowBubble_ReceiveMsgPart();
    void ShowReceiveButton();
    void OpenChat() { SetStatus(ChatStatus::Talk); }
    void ShowTalkPart();
    void StartChat();
    void FinishChat() { SetStatus(ChatStatus::End); }

    Ref<Object> ReceivePart; // the lock screen
    Ref<Image> PhoneBg;
    Ref<Text> TimeText, DateText;
    Ref<Object> MsgBubbleRect, BubbleFrom;
    Ref<Button> receiveMsgBtn;
    Ref<Text> receiveMsgBtnText;
    Ref<Object> TalkPart;
    Ref<StoryMsgContentUI> ContentUI;

    ChatStatus currentStatus = ChatStatus::Start;
    Ptr<StoryMessage> messageData;
    Action<> endAction;
    Tween sequence;
};

} // namespace NerioGame
