/*
 * Plays talks whose foreground is a phone and follows them from the lock screen through the chat
 * to the next talk. EnterChat builds a part with such a talk "a" and a plain talk "b", and keeps
 * the chat and its screen for the helpers. Until measures when something happens, counted from the
 * start of the part, so the expected times in a test add up along the sequence. Replies are chosen
 * by calling the content UI directly, and diamonds are set in the player's model.
 */
#include <memory>
#include <string>
#include <vector>

#include "device/vibration.h"
#include "engine/core/format.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/phone/spare/story_message_talk_ui.h"
#include "game/story/phone/story_message_ui.h"
#include "game/story/phone/story_msg_content_ui.h"
#include "tests/game/story/story_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

// The unit for tolerances. They grow along a sequence, since each step that waits for a frame can
// add a little delay.
constexpr double frame = 1.0 / 45;

class PhoneTest : public StoryFixture
{
protected:
    // Takes the place of the device's vibration and notes when a vibration was asked for, in
    // seconds since the part began.
    struct Vibrations : device::Vibration
    {
        explicit Vibrations(PhoneTest& test) : test(test) {}
        void Vibrate(int64_t, int) override { test.vibrations.push_back(test.SinceStart()); }
        PhoneTest& test;
    };

    PhoneTest() { device::Vibration::Use(std::make_unique<Vibrations>(*this)); }

    // The fields are followed by a comma in the record, so they must hold at least one entry. The
    // messages may be empty, which gives an empty talkList.
    void EnterChat(std::string_view fields, std::string_view messages, std::string_view app = "MessageChat")
    {
        Enter(Format(R"({{"scenes": [{{"talks": [{{"name": "a", "foreground": {{"type": "Prefab",
            "prefab": "Prefabs/Story/{2}", "prefabData": {{"$type": "StoryMessage", "highlightTalk": {{"name": "Juna",
            "targetName": "mila", "content": "Hi"}}, {0}, "talkList": [{1}]}}}}}}, {{"name": "b"}}]}}]}})",
                     fields, messages, app));
        chat = Talks().GetBelow<StoryChatUI>();
        screen = chat->Find("PhoneHold/glass");
    }
    // Returns the time since the part began and not the length of this wait.
    double Until(const Func<bool>& condition)
    {
        RunUntil(condition);
        return SinceStart();
    }
    bool IsShown(std::string_view path) const { return screen->Find(path)->IsActive(); }
    // The messages that can be seen, such as "I'm late|.."
    std::string Messages() const
    {
        std::string all;
        for (auto* view : screen->GetAllBelow<StoryMsgTalkUI>())
            all += (all.empty() ? "" : "|") + view->GetBelow<Text>()->GetText();
        return all;
    }
    StoryMsgContentUI& Content() const { return *screen->GetBelow<StoryMsgContentUI>(); }
    // A reference into the player's model, so a test can set the balance as well as read it.
    static int32_t& Diamonds() { return ProxyManager::userProxy()->Model().DiamondCount; }

    std::vector<double> vibrations;
    Ref<StoryChatUI> chat;
    Ref<Object> screen;
};

TEST_F(PhoneTest, TheLockScreenLightsUpAndTheChatOpensByItself)
{
    EnterChat(R"("showButton": false)", R"({"content": "I'm late"})");
    EXPECT_NEAR(Until(Bind(this, [this] { return IsShown("ReceivePart/MsgBubbleRect"); })), 1.5, 2 * frame);
    EXPECT_NEAR(Until(Bind(this, [this] { return IsShown("TalkPart"); })), 4.1, 3 * frame);
    // The dots stand in for the message while it is being written, here for about 0.9 s.
    EXPECT_NEAR(Until(Bind(this, [this] { return Messages() == ".."; })), 5.2, 4 * frame);
    EXPECT_NEAR(Until(Bind(this, [this] { return Messages() == "I'm late"; })), 6.1, 5 * frame);
    EXPECT_NEAR(Until(Bind(this, [] { return Shown() == "b"; })), 7.4, 7 * frame); // 1 s to read, 0.3 to fade
    EXPECT_TRUE(vibrations.empty());
}

TEST_F(PhoneTest, APhoneThatShakesBuzzesTwice)
{
    EnterChat(R"("shakePhone": true)", R"({"content": "I'm late"})");
    // Without shaking the bubble comes at 1.5 s. The two buzzes and their pauses put it off by
    // almost 3 s.
    EXPECT_NEAR(Until(Bind(this, [this] { return IsShown("ReceivePart/MsgBubbleRect"); })), 4.44, 3 * frame);
    ASSERT_EQ(vibrations.size(), 2u);
    EXPECT_NEAR(vibrations[0], 0.5, 2 * frame);
    EXPECT_NEAR(vibrations[1], 1.72, 3 * frame);
    // The shaking turns the phone, which must stand upright again afterwards.
    EXPECT_NEAR(screen->Parent()->LocalAngles().z, 0, 0.01);
}

TEST_F(PhoneTest, AnAnswerIsPaidOnceAndDecidesWhatFollows)
{
    // "old" counts as shown already, "Hungry?" arrives, and then two replies of her own follow: a
    // choice between two answers and a message with a single one.
    EnterChat(R"("skipReceiveMsgPart": true, "defaultShownMsgNum": 1)", R"({"content": "old"}, {"content": "Hungry?"},
        {"isSelf": true, "talkContent": [{"id": 1, "score": 5, "content": "Bring herring"}, {"id": 2, "content": "Come home"}]},
        {"isSelf": true, "content": "Please", "talkContent": [{"id": 1, "content": "Lots of it"}]})");
    // The display of the diamonds opens along with an answer that has a price, so it tells that
    // the choice is there.
    RunUntil(Bind(this, [this] { return IsOpen(UIFormType::SimpleValueAreaUI); }));
    EXPECT_EQ(Messages(), "old|Hungry?");
    Diamonds() = 4;
    // The answer costs 5, so with 4 diamonds nothing is sent and the choice stays open.
    Content().OnSelectUpBtn();
    EXPECT_EQ(Messages(), "old|Hungry?");
    Diamonds() = 6;
    Content().OnSelectUpBtn();
    // The first call has paid, 6 - 5 = 1, and closed the choice. Neither the same answer nor the
    // other one may count after that.
    Content().OnSelectUpBtn();
    Content().OnSelectDownBtn();
    EXPECT_EQ(Diamonds(), 1);
    EXPECT_EQ(Messages(), "old|Hungry?|Bring herring");
    Run(0.2);
    EXPECT_FALSE(IsOpen(UIFormType::SimpleValueAreaUI));

    // Her own next message waits to be sent, and costs nothing.
    EXPECT_EQ(screen->Find("TalkPart/ContentUI/foot/selectObj/own/text")->Get<Text>()->GetText(), "Lots of it");
    EXPECT_FALSE(IsShown("TalkPart/ContentUI/foot/selectObj/selectUI"));
    Content().OnSelectDownBtn();
    Run(0.1);
    // The single answer is sent in place of the message's own content, "Please".
    EXPECT_EQ(Messages(), "old|Hungry?|Bring herring|Lots of it");
    EXPECT_EQ(Diamonds(), 1);
    Run(0.5);
    // The chat doesn't end by itself here, since showButton isn't turned off. The button leads on.
    Tap("StoryManager/ConfirmBtn");
    Run(0.5);
    EXPECT_EQ(Shown(), "b");
}

TEST_F(PhoneTest, AQuickAnswerLeavesNoDiamondsOnTheScreen)
{
    EnterChat(R"("skipReceiveMsgPart": true)", R"({"content": "Hungry?"},
        {"isSelf": true, "talkContent": [{"id": 1, "score": 5, "content": "Always"}, {"id": 2, "content": "No"}]})");
    auto first = screen->Find("TalkPart/ContentUI/foot/selectObj/selectUI");
    RunUntil(Bind(this, [first] { return first->IsActive(); }));
    // Answers in the very frame in which the choice appears, when the display of the diamonds may
    // still be on its way. It must not be left open.
    Content().OnSelectDownBtn();
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::SimpleValueAreaUI));
}

TEST_F(PhoneTest, AnAnswerWithoutAnotherStandsAloneAndIsFree)
{
    EnterChat(R"("skipReceiveMsgPart": true)", R"({"content": "Hungry?"},
        {"isSelf": true, "content": "?", "talkContent": [{"id": 1, "score": 5, "content": "Always"}]})");
    auto replies = screen->Find("TalkPart/ContentUI/foot/selectObj");
    RunUntil(Bind(this, [replies] { return replies->IsActive(); }));
    // The view for two answers stays hidden, as there is nothing to choose between.
    EXPECT_FALSE(replies->Find("selectUI")->IsActive());
    Diamonds() = 7;
    Content().OnSelectDownBtn();
    EXPECT_EQ(Messages(), "Hungry?|Always");
    // The score of 5 is no price here, because the answer has no alternative.
    EXPECT_EQ(Diamonds(), 7);
}

TEST_F(PhoneTest, AMessageSaysWhatBecameOfIt)
{
    EnterChat(R"("skipReceiveMsgPart": true)", R"({"isSelf": true, "content": "Hello?", "status": "NotDelivered"})");
    // Gives her message time to become ready to be sent.
    Run(1.5);
    Content().OnSelectDownBtn();
    // The status follows about 2 s after the message was sent: it is missing after 1.9 s and there
    // after 2.3 s.
    Run(1.9);
    auto hint = screen->GetBelow<StoryMsgTalkUI>()->Find("hint");
    EXPECT_FALSE(hint->GetBelow<Text>());
    Run(0.4);
    EXPECT_EQ(hint->GetBelow<Text>()->GetText(), "Not Delivered");
    EXPECT_TRUE(hint->GetBelow<Image>());
}

TEST_F(PhoneTest, TheAppWithPicturesOpensWithoutMessages)
{
    // The date is there just to fill the place of the fields, which can't be empty.
    EnterChat(R"("date": "")", "", "SocialChat");
    EXPECT_EQ(screen->Find("ReceivePart/MsgBubbleRect/BubbleName")->Get<Text>()->GetText(), "[mila]Juna");
    // Moves the chat on from the lock screen, which this app shows first.
    chat->TestNextStatus();
    Run(2);
    EXPECT_TRUE(IsShown("TalkPart/ContentUI/foot/ConfirmBtn"));
    // With no messages the chat still waits for its button, unlike MessageChat in the next test.
    EXPECT_EQ(Shown(), "a");
}

TEST_F(PhoneTest, TheOtherOneEndsWithoutMessages)
{
    EnterChat(R"("skipReceiveMsgPart": true)", "");
    Run(0.4);
    EXPECT_EQ(Shown(), "b");
}

TEST_F(PhoneTest, ATapLeadsOnWhereNothingCanBeShown)
{
    // The first line is about the missing prefabData of "a", the second about the prefab that "b"
    // names. EnterChat can't be used, as it writes prefabData.
    ExpectError("该Talk的prefab data不能为空");
    ExpectError("应该使用Image Selections");
    Enter(
        R"({"scenes": [{"talks": [{"name": "a", "foreground": {"type": "Prefab", "prefab": "Prefabs/Story/MessageChat"}},
        {"name": "b", "foreground": {"type": "Prefab", "prefab": "Prefabs/Story/PictureChoice"}}, {"name": "c"}]}]})");
    // Neither phone nor picture choice can end its talk here, so a plain tap on the story has to.
    TapStory();
    Run(0.5);
    EXPECT_EQ(Shown(), "b");
    TapStory();
    EXPECT_EQ(Shown(), "c");
}

TEST_F(PhoneTest, MessagesStayInSight)
{
    std::string messages = R"({"content": "The first of many"})";
    for (int i = 0; i < 12; ++i) messages += R"(, {"content": "And one more"})";
    EnterChat(R"("skipReceiveMsgPart": true, "showButton": false)", messages);
    // The first message and the twelve from the loop.
    RunUntil(Bind(this, [this] { return screen->GetAllBelow<StoryMsgTalkUI>().size() == 13; }));
    Run(0.5);
    auto window = screen->Find("TalkPart/ContentUI/list")->Rect();
    auto last = screen->GetAllBelow<StoryMsgTalkUI>().back()->Rect();
    // In the coordinates of the window, the lower edge of the last message must lie on the
    // window's own. Otherwise the list hasn't scrolled far enough or has gone too far.
    EXPECT_NEAR(last->BoundsIn(*window).Bottom(), window->Local().Bottom(), 0.1);
}

TEST_F(PhoneTest, ARingingPhoneEndsItsTalkOnceItsMessageIsRead)
{
    // Latin letters and Chinese signs are read at different speeds: 45 letters at 15 a second and
    // 6 signs at 6 a second make 4 s together.
    std::string letters(45, 'a'), signs = "海海海海海海"; // 3 s and 1 s
    // Builds on the real prefab and changes just the text of its message, so the times of the
    // prefab itself are tested.
    Write("Ringing.xml", R"(<use template="Prefabs/Story/RingingPhone"><object name="phone"><object name="msgBubble">
        <object name="message"><Text text=")" +
                             letters + signs + R"("/></object></object></object></use>)");
    Enter(R"({"scenes": [{"talks": [{"name": "a", "foreground": {"type": "Prefab", "prefab": "Ringing"}},
        {"name": "b"}]}]})");
    auto bubble = Talks().Owner().Find("ringingPhone(Clone)/phone/msgBubble");
    EXPECT_NEAR(Until(Bind(this, [bubble] { return bubble->IsActive(); })), 3.54, 3 * frame);
    // 4.8 s after the bubble: 4 s to read the text and 0.8 s for the rest.
    EXPECT_NEAR(Until(Bind(this, [] { return Shown() == "b"; })), 8.34, 4 * frame);
}

TEST_F(PhoneTest, MessagesThatStandReadyComeOneAfterTheOther)
{
    // The delays add up: "one" comes after 0.5 s, "two" after 1.5 s, and the button can be used
    // after 2 s. The scroll distances belong to the messages in the same order.
    Write("Feed.xml", R"(<use template="Prefabs/Story/RevealedChat">
        <StoryMessageTalkUI delayList="0.5, 1, 0.5" scrollDownList="0, 60" msgList="one, two"/>
        <object name="PhoneHold"><object name="glass"><object name="list"><object name="ScrollContent">
        <object name="one"/><object name="two"/></object></object></object></object></use>)");
    Enter(
        R"({"scenes": [{"talks": [{"name": "a", "foreground": {"type": "Prefab", "prefab": "Feed"}}, {"name": "b"}]}]})");
    auto list = Talks().GetBelow<StoryMessageTalkUI>()->Find("PhoneHold/glass/list/ScrollContent");
    Run(0.6);
    EXPECT_TRUE(list->Find("one")->IsActive());
    EXPECT_FALSE(list->Find("two")->IsActive());
    Run(1);
    EXPECT_TRUE(list->Find("two")->IsActive());
    EXPECT_EQ(list->Rect()->Position().y, 60);
    // Now 2.5 s have passed, so the last delay is over as well.
    Run(0.9);
    Tap("StoryManager/nextTalkButton");
    EXPECT_EQ(Shown(), "b");
}

} // namespace
} // namespace NerioGame
