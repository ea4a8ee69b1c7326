/*
 * Runs a phone chat as a small state machine: SetStatus goes from Start through Receive, which can
 * be skipped, and Talk to End, and starts what belongs to the new status. On the lock screen a
 * notice slides in, and a button or a timer then leads to the open chat. There ContentUI plays the
 * messages and reports back through FinishChat. The main animations share the field sequence,
 * which is killed at each change of status, and endAction tells the story that the chat is over.
 */
#include "game/story/phone/story_chat_ui.h"

#include <utility>

#include "device/vibration.h"
#include "engine/core/error.h"
#include "engine/tween/tweens.h"
#include "game/story/phone/phone_shake.h"
#include "game/story/widgets/fades.h"

namespace NerioGame {

namespace {

constexpr float fade = 0.3f; // s
constexpr float greatestNoticeWidth = 204, aroundNotice = 52;

void Vibrate()
{
    constexpr int milliseconds = 200, strength = 255;
    device::Vibration::Current().Vibrate(milliseconds, strength);
}

} // namespace

void StoryChatUI::StartPrefab(StoryTalk& talk, Ptr<StoryTalk>, Action<> end)
{
    messageData = dynamic_cast<StoryMessage*>(talk.foreground->prefabData.get());
    // Stored before the check and before SetStatus: a chat without messages can reach End at once,
    // and after the throw HandleOwnClick still needs it to lead on.
    endAction = std::move(end);
    if (!messageData) throw Error("该Talk的prefab data不能为空，且必须是Story Message格式");
    SetStatus(messageData->skipReceiveMsgPart ? ChatStatus::Talk : ChatStatus::Receive);
}

void StoryChatUI::SetStatus(ChatStatus status)
{
    ChatStatus before = std::exchange(currentStatus, status);
    // Asking for the present status again does nothing, so a second End in a row doesn't call
    // endAction twice.
    if (before == status) return;
    sequence.Kill();
    switch (status) {
    case ChatStatus::Receive: return ShowReceiveMsgPart();
    case ChatStatus::Talk:
        if (before != ChatStatus::Receive) return ShowTalkPart();
        sequence = FadeOut(this, Fading(*ReceivePart), fade).OnComplete(Bind(this, &StoryChatUI::ShowTalkPart));
        return;
    case ChatStatus::End: return endAction();
    case ChatStatus::Start: return;
    }
}

bool StoryChatUI::TestNextStatus()
{
    // Relies on the order of ChatStatus: Receive (1) becomes Talk (2), and Talk becomes End (3).
    // At End nothing changes.
    if (currentStatus != ChatStatus::End) SetStatus(static_cast<ChatStatus>(static_cast<int>(currentStatus) + 1));
    return true;
}

bool StoryChatUI::HandleOwnClick()
{
    if (messageData) return false;
    endAction();
    return true;
}

// --- The lock screen

void StoryChatUI::ShowReceiveMsgPart()
{
    ReceivePart->SetActive(true);
    TalkPart->SetActive(false);
    if (messageData->phoneHoldImg) PhoneHold->SetSprite(messageData->phoneHoldImg);
    PhoneBg->SetSprite(messageData->phoneBackgroundImg);
    DateText->SetText(messageData->date);
    TimeText->SetText(messageData->time);

    auto& notice = messageData->highlightTalk;
    if (!notice) notice.emplace();
    // The text is measured at no more than the greatest width, and the margin is added: a text 40
    // high gives a bubble of 92.
    float height = BubbleContent->SizeOf(ShowNotice(*notice), greatestNoticeWidth).y + aroundNotice;
    notice->contentHeight = height;
    MsgBubbleRect->Rect()->SetHeight(height);
    MsgBubbleRect->SetActive(false);
    receiveMsgBtn->Owner().SetActive(false);
    PlayPhoneAppear();
}

void StoryChatUI::PlayPhoneAppear()
{
    constexpr float seconds = 0.5f, beforeNotice = 1;
    Sequence appearing(this);
    appearing.Append(FadeIn(this, {PhoneHold.Get()}, seconds));
    if (messageData->shakePhone) {
        for (int i = 0; i < 2; ++i) {
            appearing.Call(&Vibrate);
            AppendShake(appearing, PhoneHold->Owner());
        }
    }
    Sequence screen = FadeIn(this, {PhoneBg.Get(), DateText.Get(), TimeText.Get()}, seconds);
    // With a shake the screen lights up after it. Without one it fades in together with the phone.
    messageData->shakePhone ? appearing.Append(screen) : appearing.Join(screen);
    sequence = appearing.Wait(beforeNotice).Call(Bind(this, &StoryChatUI::ShowBubble_ReceiveMsgPart));
}

void StoryChatUI::ShowBubble_ReceiveMsgPart()
{
    MsgBubbleRect->SetActive(true);
    auto rect = MsgBubbleRect->Rect();
    // The place from the layout is where the bubble has to arrive, so it is read before the bubble
    // is moved to its starting point.
    Vec2 place = rect->Position();
    rect->SetPosition(BubbleFrom->Rect()->Position());
    Sequence coming(this);
    coming.Append(AnchorPositionTo(*MsgBubbleRect, place, fade)).Join(FadeIn(this, Fading(*MsgBubbleRect), fade));
    if (messageData->showReceiveMsgButton) {
        coming.Wait(1).Call(Bind(this, &StoryChatUI::ShowReceiveButton));
    } else {
        coming.Wait(2).Call(Bind(this, &StoryChatUI::OpenChat));
    }
    sequence = coming;
}

void StoryChatUI::ShowReceiveButton()
{
    receiveMsgBtnText->SetText(messageData->ReceiveMsgLocalizationBtnText());
    receiveMsgBtn->Owner().SetActive(true);
    FadeIn(this, Drawn(receiveMsgBtn->Owner()), fade);
}

// --- The open chat

void StoryChatUI::ShowTalkPart()
{
    ReceivePart->SetActive(false);
    if (messageData->talkList.empty() && !OpensWithoutMessages()) return FinishChat();
    TalkPart->SetActive(true);
    // Creates the message bubbles before Fading gathers what is to fade in. Playing begins once
    // that fade is complete.
    ContentUI->Init(*messageData);
    sequence = FadeIn(this, Fading(*TalkPart), fade).OnComplete(Bind(this, &StoryChatUI::StartChat));
}

void StoryChatUI::StartChat()
{
    ContentUI->StartPlay(Bind(this, &StoryChatUI::FinishChat));
}

void StoryChatUI::EndPrefab(StoryTalk&, Ptr<StoryTalk>, Action<> endCompleted)
{
    sequence.Kill();
    sequence = FadeOut(this, Fading(Owner()), fade).OnComplete(std::move(endCompleted));
}

} // namespace NerioGame
