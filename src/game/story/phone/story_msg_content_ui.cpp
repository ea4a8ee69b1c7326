/*
 * Builds the list of messages of an open chat and plays it as a routine. Init creates a view for
 * each message and hides those that are still to come; StartPlay then runs PlayRoutine, which
 * shows them one by one. Where the player has to act, the routine sets waitingForInput and pauses
 * until a button handler has put it back to Nothing through HideReplies. At the end either the
 * confirm button or the routine itself calls endAction.
 */
#include "game/story/phone/story_msg_content_ui.h"

#include <algorithm>
#include <utility>

#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/paid_answers.h"
#include "game/story/phone/list_room.h"
#include "game/story/phone/show_off_emoji.h"
#include "game/story/widgets/fades.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(StoryMsgContentUI);

void StoryMsgContentUI::Init(StoryMessage& storyMessage)
{
    // Only the address is kept, and the views refer to the entries of talkList, so the message has
    // to outlive this component and its list must stay as it is.
    message = &storyMessage;
    auto contact = message->highlightTalk.value_or(StoryMessageTalk());
    ShowChatText(NameTxt, contact.LocalizationName());
    AvatarImg->SetSprite(contact.avatar);
    if (AccountTxt) AccountTxt->SetText(contact.account);
    ButtonText->SetText(message->LocalizationButtonText());
    ConfirmBtn->Owner().SetActive(false);
    HideReplies();

    for (StoryMessageTalk& talk : message->talkList) {
        auto view = (talk.isSelf ? MyMsgPrefab : OpponentMsgPrefab)->Instantiate<StoryMsgTalkUI>(TalkListContentRect);
        view->Init(talk);
        // The size before push_back is the index of this message: with defaultShownMsgNum 2,
        // messages 0 and 1 are visible and 2 is the first hidden one.
        view->Owner().SetActive(static_cast<int>(talkViews.size()) < message->defaultShownMsgNum);
        talkViews.push_back(view);
    }
}

void StoryMsgContentUI::StartPlay(Action<> end)
{
    endAction = std::move(end);
    ConfirmBtn->AddClick(endAction);
    StartRoutine(PlayRoutine());
}

Routine StoryMsgContentUI::PlayRoutine()
{
    co_await Seconds(0.8);
    // A negative number would become a huge size_t and skip the whole chat, so it is raised to 0
    // first.
    for (size_t i = std::max(0, message->defaultShownMsgNum); i < talkViews.size(); ++i) {
        currentTalkView = talkViews[i];
        const StoryMessageTalk& talk = *currentTalkView->TalkData;
        if (talk.scrollOffset != 0) {
            ScrollBy(talk.scrollOffset);
            co_await Seconds(ScrollDuration);
        }
        // Taking the id also resets it to 0, so a choice is looked up in one message only.
        std::string text = GetReplyText(talk, std::exchange(chosenReplyId, 0));
        if (talk.isSelf) {
            if (!talk.image) currentTalkView->UpdateText(text);
            Await(Awaited::Message, text);
            co_await Until([this] { return waitingForInput == Awaited::Nothing; });
        }
        currentTalkView->Show();
        KeepInSight();
        if (!talk.isSelf && !talk.image) {
            auto typing = StartRoutine(TypingRoutine());
            co_await typing;
        }

        // A message with talkContent is a choice if it follows one just shown. It is used up here
        // by the extra ++i: if 1 is the choice after 0, the loop goes on with 2, which is shown as
        // a message even if it has talkContent.
        bool isChoiceNext = i + 1 < talkViews.size() && !talkViews[i + 1]->TalkData->talkContent.empty();
        if (isChoiceNext) {
            currentTalkView = talkViews[++i];
            OfferChoice();
            co_await Until([this] { return waitingForInput == Awaited::Nothing; });
        } else {
            co_await Seconds(talk.interval);
        }
    }
    if (message->showButton)
        ShowConfirmButton();
    else
        endAction();
}

void StoryMsgContentUI::ScrollBy(float offset)
{
    // Adds to the goal, not to the present position, so a scroll that interrupts another loses
    // none of its distance.
    listY += offset;
    scrolling.Kill();
    scrolling = AnchorYTo(*TalkListContentRect, listY, ScrollDuration).Ease(Ease::InOutCirc);
}

Routine StoryMsgContentUI::TypingRoutine()
{
    for (const char* dots : {"..", "....", "......"}) {
        currentTalkView->UpdateText(dots);
        co_await Seconds(0.3);
    }
    currentTalkView->UpdateText(currentTalkView->TalkData->LocalizationContent());
    co_await Seconds(1);
}

void StoryMsgContentUI::KeepInSight()
{
    // What a running scroll will still uncover is subtracted. With the goal at 100, the list at 60
    // and 70 hidden, 40 are on their way and 30 are added. The list is never moved back here.
    float onItsWay = listY - TalkListContentRect->Rect()->Position().y;
    float hidden = HiddenBelow(*TalkListContentRect, currentTalkView->Owner()) - onItsWay;
    if (hidden > 0) ScrollBy(hidden);
}

// --- What the player may answer

// Waits for the player, with a lower button that sends the text.
void StoryMsgContentUI::Await(Awaited awaited, const std::string& text)
{
    waitingForInput = awaited;
    selectObj->SetActive(true);
    // Off by default, since a plain message has just the lower button. OfferChoice turns it on
    // again for two answers.
    selectUI->SetActive(false);
    if (bgObj) bgObj->SetActive(false);
    ShowChatText(selectStrText2, text);
}

// An answer without an alternative stands alone and is free.
void StoryMsgContentUI::OfferChoice()
{
    auto& options = currentTalkView->TalkData->talkContent;
    // With two answers the lower button gets the second. The list can't be empty here, because
    // PlayRoutine has checked it.
    Await(Awaited::Choice, options[options.size() > 1 ? 1 : 0].LocalizationContent());
    if (options.size() < 2) return;
    UIExtension::FrontChanged();
    selectUI->SetActive(true);
    ShowChatText(selectStrText1, options[0].LocalizationContent());
    selectDiamondText->SetText(std::to_string(PriceOfFirst()));
    diamonds.Show(ValueKind::Diamond);
}

int32_t StoryMsgContentUI::PriceOfFirst() const
{
    auto& first = currentTalkView->TalkData->talkContent[0];
    return PaidAnswers::PriceOf(first.contentLocalizationId, first.score);
}

void StoryMsgContentUI::OnSelectUpBtn()
{
    // ApplyReply ends the wait, so a second tap returns here and isn't charged.
    if (waitingForInput != Awaited::Choice) return;
    int32_t price = PriceOfFirst();
    auto player = ProxyManager::userProxy();
    // Returns with the choice still open, so the other answer can be taken.
    if (player->Model().DiamondCount < price) return UIManager::Toast(GameEntry::Localization()->Get("91506"));
    if (price > 0) {
        player->AddDiamond(-price, true);
        PaidAnswers::Add(currentTalkView->TalkData->talkContent[0].contentLocalizationId);
    }
    ApplyReply(0, StoryMsgTalkUI::Bubble::Bought);
}

void StoryMsgContentUI::OnSelectDownBtn()
{
    // For a message of the player's own, hiding the replies is all it takes: that ends the wait,
    // and PlayRoutine shows the message.
    if (waitingForInput == Awaited::Choice)
        ApplyReply(currentTalkView->TalkData->talkContent.size() > 1 ? 1 : 0, StoryMsgTalkUI::Bubble::Usual);
    else
        HideReplies();
}

void StoryMsgContentUI::ApplyReply(size_t position, StoryMsgTalkUI::Bubble bubble)
{
    auto& option = currentTalkView->TalkData->talkContent[position];
    chosenReplyId = option.id;
    currentTalkView->UpdateText(option.LocalizationContent(), bubble);
    currentTalkView->Show();
    KeepInSight();
    // Comes last, because it resets waitingForInput, which lets PlayRoutine go on.
    HideReplies();
}

void StoryMsgContentUI::HideReplies()
{
    diamonds.Hide();
    waitingForInput = Awaited::Nothing;
    selectObj->SetActive(false);
    if (bgObj) bgObj->SetActive(true);
}

void StoryMsgContentUI::Destroyed()
{
    diamonds.Hide(); // their counter is a form, which outlives the scene
}

std::string StoryMsgContentUI::GetReplyText(const StoryMessageTalk& talk, int32_t id)
{
    auto found = std::ranges::find(talk.talkContent, id, &StoryMessageTalkContent::id);
    // 0 means that nothing was chosen, so it must not match an option. An unknown id also falls
    // back to the message's own text.
    return id != 0 && found != talk.talkContent.end() ? found->LocalizationContent() : talk.LocalizationContent();
}

void StoryMsgContentUI::ShowConfirmButton()
{
    if (bgObj) bgObj->SetActive(false);
    ConfirmBtn->Owner().SetActive(true);
    FadeIn(this, Drawn(ConfirmBtn->Owner()), 0.3f);
}

} // namespace NerioGame
