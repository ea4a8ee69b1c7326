/*
 * Plays short stories with pendants, the extra objects that a talk puts on the screen, and checks
 * how long they stay and what they do. EnterWith wraps the pendant records in a part of four
 * talks, so a test writes just the records. EndTalk asks the present talk to end, and the frames
 * run afterwards let the pendants react. Count then tells how many are left below the talk UI.
 */
#include "engine/core/format.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "game/story/pendants/story_bullet_ui.h"
#include "game/story/pendants/story_phone_call_ui.h"
#include "tests/game/story/story_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

class PendantsTest : public StoryFixture
{
protected:
    // Enters a part with the talks "a", "b", "c" and "d". The pendant begins with the first.
    void EnterWith(std::string_view pendant)
    {
        // Doubled braces come out of Format as single ones, and {0} takes the records. The records
        // are an argument and not a format, so they keep single braces and may be several, parted
        // by commas.
        Enter(
            Format(R"({{"scenes": [{{"talks": [{{"name": "a", "pendantList": [{0}]}}, {{"name": "b"}}, {{"name": "c"}},
            {{"name": "d"}}]}}]}})",
                   pendant));
    }
    static size_t Count() { return Talks().Owner().GetAllBelow<StoryPendantUI>().size(); }
    static void EndTalk() { Talks().EndCurrentTalk(); }
};

TEST_F(PendantsTest, CallsLastForTheirTalks)
{
    EnterWith(R"({"$type": "StoryPhoneCall", "obj": "Prefabs/Story/PhoneCall", "talkNum": 1},
                 {"$type": "StoryPhoneCall", "obj": "Prefabs/Story/PhoneCall", "talkNum": 2})");
    EndTalk();
    // Ending the talk doesn't remove the call at once. It goes in the next frame, so a Step has to
    // come before the count drops.
    EXPECT_EQ(Count(), 2u);
    Step();
    EXPECT_EQ(Count(), 1u);
    EndTalk();
    Step();
    EXPECT_EQ(Count(), 0u);
}

TEST_F(PendantsTest, OthersLeaveAfterSoManyTalksOrWithTheirTimer)
{
    Write("Mood.xml", R"(<object name="mood"><StoryPendantUI/></object>)");
    Write("Moment.xml", R"(<object name="moment"><StoryPendantUI/><AutoKill time="0.5"/></object>)");
    EnterWith(R"({"obj": "Mood", "showTalkCount": 2}, {"obj": "Moment"})");
    // Outlasts the 0.5 s of the AutoKill, while "Mood" has yet to see the end of its first talk.
    Run(0.6);
    EXPECT_EQ(Count(), 1u);
    EndTalk(); // a pendant that is left over would be an error in the log
    Step(2);
    EXPECT_EQ(Count(), 1u);
    EndTalk();
    Step();
    EXPECT_EQ(Count(), 0u);
}

TEST_F(PendantsTest, AFeelingEndsBeforeItsSpeakerLeaves)
{
    constexpr auto talk = R"({{"name": "{0}", "foreground": {{"character": "{1}"}}, "dialog": {{}},
        "pendantList": [{{"obj": "Effects/Screens/Heart", "delay": 0.3, "showTalkCount": 1}}]}})";
    Enter(Format(R"({{"scenes": [{{"talks": [{0}, {1}, {{"name": "c"}}]}}]}})", Format(talk, "a", "Ann"),
                 Format(talk, "b", "Bob")));
    Run(0.4);
    EXPECT_EQ(Count(), 1u);
    EndTalk();
    // Long enough for the pendant to go, but too short for Ann to leave, so "a" must still be the
    // present talk.
    Run(0.15);
    EXPECT_EQ(Shown(), "a");
    EXPECT_EQ(Count(), 0u);
    RunUntil([] { return Shown() == "b"; });
    // Shorter than the delay of 0.3 s, so the talk ends while its pendant is still waiting. It
    // must not turn up afterwards.
    Run(0.2);
    EndTalk(); // before it has shown
    Run(0.15);
    EXPECT_EQ(Shown(), "b");
    EXPECT_EQ(Count(), 0u);
}

TEST_F(PendantsTest, ATapAnswersACallAndTheNextTalkBeginsIt)
{
    EnterWith(
        R"({"$type": "StoryPhoneCall", "obj": "Prefabs/Story/PhoneCall", "talkNum": 3, "firstTalkClickable": true})");
    auto call = Talks().GetBelow<StoryPhoneCallUI>();
    auto left = call->Find("leftIcon"), right = call->Find("rightIcon");
    EXPECT_EQ(left->Rect()->Position().x, -54);
    EXPECT_EQ(right->Rect()->Position().x, 54);
    Step();
    call->Get<Button>()->Click(); // not before it is there
    EXPECT_EQ(Shown(), "a");
    Run(0.4);
    Tap("StoryManager/phoneCall");
    EXPECT_EQ(Shown(), "b");
    // Once answered, the call lets taps through to the story beneath it.
    EXPECT_FALSE(call->Get<CanvasGroup>()->BlocksHits());
    Run(0.6);
    EXPECT_FALSE(left->IsActive());
    EXPECT_EQ(right->Rect()->Position().x, 0);
    EXPECT_NEAR(right->LocalAngles().z, 0, 0.01);
    // An answered call ignores further clicks, otherwise this one would end "b" as well.
    call->Get<Button>()->Click();
    EXPECT_EQ(Shown(), "b");
}

TEST_F(PendantsTest, AStreamShowsTheCommentsOfEachTalkInTurn)
{
    EnterWith(R"({"$type": "StoryLiveStreaming", "obj": "Prefabs/Story/LiveStream", "totalBullets": [
        {"bulletList": [{"sender": "Ann", "content": "1"}, {"sender": "Bob", "content": "2"}]},
        {"bulletList": [{"sender": "Cid", "content": "3"}]}]})");
    auto said = [] {
        std::string all;
        for (auto* line : Talks().Owner().GetAllBelow<StoryBulletUI>()) {
            std::string text = line->GetBelow<Text>()->GetText();
            // The sender's name stands before the closing tag, which is 8 characters long. What
            // follows it is the comment itself.
            all += text.substr(text.find("</color>") + 8);
        }
        return all;
    };
    EXPECT_EQ(said(), "12121");
    Run(2.05);
    EXPECT_EQ(said(), "121212");
    EndTalk();
    Run(10.1);
    // Five more lines in 10 s, one every 2 s, now from the second list. That would make eleven,
    // but the oldest has gone, so ten are left.
    EXPECT_EQ(said(), "2121233333");
    EndTalk();
    Step();
    EXPECT_EQ(Count(), 0u);
}

TEST_F(PendantsTest, ARecordOfAnotherKindIsReported)
{
    ExpectError("Phone call data错误");
    EnterWith(R"({"obj": "Prefabs/Story/PhoneCall", "showTalkCount": 1})");
    EndTalk();
    Step();
    EXPECT_EQ(Count(), 0u);
}

} // namespace
} // namespace NerioGame
