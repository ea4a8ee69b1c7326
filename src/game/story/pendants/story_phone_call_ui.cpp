/*
 * Takes a phone call from ringing to talking as the talks go by. OnInit fills it in, invisible and
 * with its button off; the first talk fades it in, and the second begins the conversation. The
 * button doesn't change the state itself: it ends the current talk, and the state follows when the
 * next one begins. A talk that ends in another way therefore answers the call just the same.
 */
#include "game/story/pendants/story_phone_call_ui.h"

#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "game/framework/common/common_utility.h"
#include "game/story/talk/story_talk_ui.h"

namespace NerioGame {

REGISTER_TYPE(StoryPhoneCallUI);

static constexpr float IconOffset = 54; // of both from the middle, while it rings

void StoryPhoneCallUI::OnInit(StoryPendant& pendant, StoryTalkUI& talkUI)
{
    StoryPendantUI::OnInit(pendant, talkUI);
    CallData = dynamic_cast<StoryPhoneCall*>(&pendant);
    if (!CallData) return Log::Error("Phone call data错误，请检查配置");
    if (CallData->phoneBg) phoneBgImg->SetSprite(CallData->phoneBg);
    avatarImg->SetSprite(CallData->characterAvatar);
    nameTxt->SetText(CallData->characterName);
    ShowIcons();
    btn->SetEnabled(false);
    canvasGroup->SetAlpha(0);
    canvasGroup->SetBlocksHits(CallData->firstTalkClickable);
}

void StoryPhoneCallUI::ShowIcons()
{
    bool isReceived = CallData->phoneCallType == PhoneCallType::ReceiveCall;
    CallState = isReceived ? PhoneCallState::Receiving : PhoneCallState::Sending;
    // A call being made has just one icon, in the middle; one being received has two, 54 to either
    // side.
    CommonUtility::SetAnchoredX(leftIcon->Rect(), isReceived ? -IconOffset : 0);
    rightIcon->SetActive(isReceived);
    CommonUtility::SetAnchoredX(rightIcon->Rect(), IconOffset);
    // Answer turns this icon back to 0 while its receiving picture gives way to the rejecting one.
    rightIcon->SetLocalAngles({0, 0, 135});
    CommonUtility::SetAlpha(rightRejectImg, 0);
}

void StoryPhoneCallUI::OnEnterTalk(StoryTalk&)
{
    if (++CallTalkCount == 1) {
        // The button works only once the call is fully visible, after 0.3 s.
        FadeTo(*canvasGroup, 1, 0.3f).OnComplete(Bind(this, &StoryPhoneCallUI::EnableCallButton));
        return;
    }
    if (CallState == PhoneCallState::Talking) return;
    if (CallState == PhoneCallState::Receiving) Answer();
    CallState = PhoneCallState::Talking;
    // From now on the call no longer takes the taps, whatever firstTalkClickable says.
    canvasGroup->SetBlocksHits(false);
}

// The button that answered turns into the one that ends the call, and takes the middle.
void StoryPhoneCallUI::Answer()
{
    constexpr float seconds = 0.5f;
    // The icon is switched off only after the fade, or it would vanish at once.
    FadeTo(*leftRejectImg, 0, seconds).OnComplete(Bind(this, &StoryPhoneCallUI::HideLeftIcon));
    LocalRotateTo(*rightIcon, {0, 0, 0}, seconds).Ease(Ease::Linear);
    AnchorXTo(*rightIcon, 0, seconds).Ease(Ease::InOutCirc);
    FadeTo(*rightReceiveImg, 0, seconds).Ease(Ease::Linear);
    FadeTo(*rightRejectImg, 1, seconds).Ease(Ease::Linear);
}

void StoryPhoneCallUI::HideLeftIcon()
{
    leftIcon->SetActive(false);
}

void StoryPhoneCallUI::EnableCallButton()
{
    btn->SetEnabled(true);
}

void StoryPhoneCallUI::OnCallButton()
{
    if (CallState == PhoneCallState::Talking) return;
    // Off at the first tap, so that a second one can't end the following talk too.
    btn->SetEnabled(false);
    OwnerTalkUI->EndCurrentTalk();
}

void StoryPhoneCallUI::OnLeaveTalk(StoryTalk& talk)
{
    StoryPendantUI::OnLeaveTalk(talk);
    // Talks are counted as they begin, the ringing one included: with a talkNum of 2 the call
    // closes when the second ends.
    if (CallData && CallTalkCount >= CallData->talkNum) CloseNextFrame();
}

} // namespace NerioGame
