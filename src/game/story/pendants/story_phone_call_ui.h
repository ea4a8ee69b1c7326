#pragma once

#include <cstdint>

#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/story/pendants/story_pendant_ui.h"

namespace NerioGame {

enum class PhoneCallState : int32_t
{
    Receiving,
    Sending,
    Talking
};
ENUM_NAMES(PhoneCallState, Receiving, Sending, Talking)

// A call beside the talks. While it rings, a tap on it leads to the next talk, with which the call begins.
class StoryPhoneCallUI : public StoryPendantUI
{
    FIELDS(StoryPhoneCallUI, StoryPendantUI, phoneBgImg, avatarImg, nameTxt, leftIcon, rightIcon, leftRejectImg,
           rightRejectImg, rightReceiveImg, btn, canvasGroup)
    ACTIONS(OnCallButton)
public:
    void OnInit(StoryPendant& pendant, StoryTalkUI& talkUI) override;
    void OnEnterTalk(StoryTalk& talk) override;
    void OnLeaveTalk(StoryTalk& talk) override;

private:
    void ShowIcons();
    void Answer();
    void EnableCallButton();
    void HideLeftIcon();
    void OnCallButton();

    Ref<Image> phoneBgImg, avatarImg;
    Ref<Text> nameTxt;
    Ref<Object> leftIcon, rightIcon; // both ways to answer a call, or the one to end it
    Ref<Image> leftRejectImg, rightRejectImg, rightReceiveImg;
    Ref<Button> btn; // all of it
    Ref<CanvasGroup> canvasGroup;

    Ptr<StoryPhoneCall> CallData;
    PhoneCallState CallState = PhoneCallState::Receiving;
    int32_t CallTalkCount = 0; // so many have begun
};

} // namespace NerioGame
