#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/assets/template.h"
#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "game/shop/shortage/simple_value_area_ui.h"
#include "game/story/phone/story_msg_talk_ui.h"

namespace NerioGame {

// An open chat: whom it is with, the messages one after the other, and what the player may answer. The first of two
// answers costs diamonds.
class StoryMsgContentUI : public Component
{
    FIELDS(StoryMsgContentUI, Component, AccountTxt, NameTxt, ButtonText, ConfirmBtn, AvatarImg, OpponentMsgPrefab,
           MyMsgPrefab, TalkListContentRect, selectStrText1, selectStrText2, selectDiamondText, selectObj, selectUI,
           bgObj)
    ACTIONS(OnSelectUpBtn, OnSelectDownBtn)
public:
    void Init(StoryMessage& storyMessage);
    void StartPlay(Action<> end);
    void OnSelectUpBtn();
    void OnSelectDownBtn(); // also sends what is written there

protected:
    void Destroyed() override;

private:
    static constexpr float ScrollDuration = 0.4f; // s

    Routine PlayRoutine();
    Routine TypingRoutine();
    void ScrollBy(float offset);
    void KeepInSight();
    enum class Awaited
    {
        Nothing,
        Message, // the player's own, as it is written
        Choice
    };
    void Await(Awaited awaited, const std::string& text);
    void OfferChoice();
    int32_t PriceOfFirst() const; // diamonds
    void ApplyReply(size_t position, StoryMsgTalkUI::Bubble bubble);
    void HideReplies();
    static std::string GetReplyText(const StoryMessageTalk& talk, int32_t id);
    void ShowConfirmButton();

    Ref<Text> AccountTxt, NameTxt, ButtonText;
    Ref<Button> ConfirmBtn;
    Ref<Image> AvatarImg;
    Ptr<Template> OpponentMsgPrefab, MyMsgPrefab;
    Ref<Object> TalkListContentRect;
    Ref<Text> selectStrText1, selectStrText2, selectDiamondText;
    Ref<Object> selectObj; // what can be answered
    Ref<Object> selectUI;  // of it, the first of two answers
    Ref<Object> bgObj;     // in its place while there is nothing to answer

    Ptr<StoryMessage> message;
    std::vector<Ref<StoryMsgTalkUI>> talkViews;
    Ref<StoryMsgTalkUI> currentTalkView;
    Awaited waitingForInput = Awaited::Nothing;
    ValueArea diamonds;        // while there is a choice
    int32_t chosenReplyId = 0; // what follows goes by it
    float listY = 0;           // where the list stands or moves to
    Tween scrolling;
    Action<> endAction;
};

} // namespace NerioGame
