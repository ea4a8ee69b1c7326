/*
 * Checks the widgets of a talk by what they show and where they lead: the text box, choices,
 * buttons, characters, close-ups, large words, pictures and bands. EnterTalk puts the JSON of one
 * or more talks before the plain talks b and c, and Shown then tells how far a tap, a choice or
 * the time has led. Many tests stop the clock shortly before and shortly after a change, so the
 * durations of the widgets are part of what is checked, and changing one there means changing the
 * steps here.
 */
#include "engine/core/format.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/widgets/story_image_selections_ui.h"
#include "game/ui/ui_extension.h"
#include "tests/game/story/story_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

constexpr double frame = 1.0 / 45;

class TalkWidgetsTest : public StoryFixture
{
protected:
    // Enters a scene with this talk, after which "b" and "c" follow.
    void EnterTalk(std::string_view talk)
    {
        // Doubled braces are literal ones for Format, and {0} takes the talk. It stands inside a
        // JSON array, so the text may hold several talks separated by commas.
        Enter(Format(R"({{"scenes": [{{"talks": [{0}, {{"name": "b"}}, {{"name": "c"}}]}}]}})", talk));
    }
    static Ref<Object> Box() { return Talks().Find("dialogs/dialogUI"); }
    // The text as far as it has been typed, not the whole text of the dialog.
    static std::string Said() { return Box()->Find("bgRT/content")->Get<Text>()->GetText(); }
    static bool HasHint() { return Box()->Find("bgRT/SkipIconBtn")->IsActive(); }
    // A reference into the player's model, so that a test can also set the coins.
    static int32_t& Coins() { return ProxyManager::userProxy()->Model().CoinCount; }
};

TEST_F(TalkWidgetsTest, OneTapCompletesWhatIsSaidAndTheNextLeadsOn)
{
    EnterTalk(
        R"({"name": "a", "foreground": {"character": "Ann"}, "dialog": {"text": "I'm only here for the weekend."}})");
    Run(0.8); // 0.1 behind her, 0.3 to appear, 0.2 to open
    // The delays make 0.6 seconds, so typing has gone on for about 0.2 and the sentence isn't
    // whole yet. The first tap must find it so, or it would already lead on.
    EXPECT_NE(Said(), "I'm only here for the weekend.");
    EXPECT_FALSE(HasHint());
    TapStory();
    EXPECT_EQ(Said(), "I'm only here for the weekend.");
    EXPECT_TRUE(HasHint());
    EXPECT_EQ(Shown(), "a");
    TapStory();
    Run(1);
    EXPECT_EQ(Shown(), "b");
    // The next talk has no dialog, so nothing of the old text may be left in the box.
    EXPECT_EQ(Said(), "");
    EXPECT_FALSE(HasHint());
}

TEST_F(TalkWidgetsTest, TheBoxIsAsHighAsItsTextAndLeavesRoomForTheHint)
{
    // Two talks in one string: the first waits for a tap and shows the hint, the second waits for
    // a choice and shows none.
    EnterTalk(R"({"name": "a", "foreground": {}, "dialog": {"text": "Hm."}}, {"name": "choice", "foreground": {},
        "dialog": {"text": "Hm?"}, "hasSelection": true, "selections": [{"text": "Hm!"}]})");
    Run(1);
    // The line is measured rather than written down, so the test doesn't depend on the height of
    // the font. The box adds 98 to it, and 17 more where the hint is shown.
    float line = Box()->Find("bgRT/content")->Get<Text>()->SizeOf("Hm.").y;
    EXPECT_FLOAT_EQ(Box()->Rect()->Height(), line + 98 + 17);
    // After a second the short text is complete, so this single tap leads on.
    TapStory();
    Run(1);
    EXPECT_FLOAT_EQ(Box()->Rect()->Height(), line + 98);
    EXPECT_FALSE(HasHint());
}

TEST_F(TalkWidgetsTest, NoWordStandsAloneInTheLastLine)
{
    EnterTalk(R"({"name": "a", "foreground": {}, "dialog": {"text": "Of course not. I could post a letter in it."}})");
    Run(1);
    auto& lines = Box()->Find("bgRT/content")->Get<Text>()->LaidOut().Lines();
    // Has to stop the test if it fails, since the second line is read next.
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_GT(lines[1].width, lines[0].width / 3);
}

TEST_F(TalkWidgetsTest, LinesEndWithSentencesWhereThatTakesNoFurtherLine)
{
    // The first breaks after its second sentence, not after both, as it needs two lines anyway. In
    // the second the full stop after 31 ends no sentence. The third has no spaces to go by, only
    // its own full stops. The last is short enough for one line and stays as it is.
    struct
    {
        const char *text, *shown;
    } cases[] = {
        {"I asked. They said no. But, like, quite kindly.", "I asked. They said no.\nBut, like, quite kindly."},
        {"Er gilt bis zum 31. Dezember, und dann nicht mehr.", "Er gilt bis zum 31. Dezember, und dann nicht mehr."},
        {"ゆるんだ床板を、ひょいとまたぐ。足もとも見ずに。", "ゆるんだ床板を、ひょいとまたぐ。\n足もとも見ずに。"},
        {"I'm off duty.", "I'm off duty."},
    };
    std::string talks;
    // The separator is chosen while talks is still without the new entry, so the first one gets no
    // comma before it.
    for (auto& [text, shown] : cases)
        talks += Format(R"({0}{{"foreground": {{}}, "dialog": {{"text": "{1}"}}}})", talks.empty() ? "" : ", ", text);
    EnterTalk(talks);
    for (auto& [text, shown] : cases) {
        // Long enough for the text to be typed to its end, so that the one tap below leads to the
        // next case instead of completing this one.
        Run(3);
        EXPECT_TRUE(Said().starts_with(shown)) << Said(); // the text goes on with an empty tag
        TapStory();
    }
}

TEST_F(TalkWidgetsTest, WithoutABoxATapLeadsOn)
{
    EnterTalk(R"({"name": "a", "foreground": {}, "dialog": {"text": "unseen", "type": "None"}})");
    Run(0.2);
    EXPECT_FALSE(Box()->Find("bgRT")->IsActive());
    // One tap is enough: the text that isn't shown needs no completing.
    TapStory();
    Run(0.5);
    EXPECT_EQ(Shown(), "b");
}

TEST_F(TalkWidgetsTest, APaidChoiceCostsItsPriceOnceAndLeadsOnAfterItsEffect)
{
    EnterTalk(R"({"name": "a", "foreground": {}, "dialog": {"text": "?"}, "hasSelection": true, "selections": [
        {"text": "Free"}, {"text": "Dear", "coinCost": 60, "nextTalk": "c", "selectionResultContent": "Nice!"}]})");
    Run(1);
    // One coin short of the price of 60, so the click opens the shop, takes nothing and leaves the
    // choices open.
    Coins() = 59;
    auto choices = Talks().Owner().GetAllBelow<StorySelectionUI>();
    ASSERT_EQ(choices.size(), 2u);
    choices[1]->Get<Button>()->Click();
    Step();
    EXPECT_TRUE(IsOpen(UIFormType::ShopDialog));
    EXPECT_EQ(Coins(), 59);
    UIExtension::CloseUIForm(UIFormType::ShopDialog);
    Run(0.5);

    Coins() = 60;
    // The first click takes all 60 coins. If the second counted too, it would find 0 coins and
    // open the shop, which is why the shop is looked for again below; the third must not replace
    // the choice already made.
    choices[1]->Get<Button>()->Click();
    choices[1]->Get<Button>()->Click();
    choices[0]->Get<Button>()->Click();
    EXPECT_EQ(Coins(), 0);
    Run(0.9);
    EXPECT_FALSE(IsOpen(UIFormType::ShopDialog));
    // The choices are still there after 0.9 seconds; the result appears within the next 0.2.
    EXPECT_EQ(Talks().Owner().GetAllBelow<StorySelectionUI>().size(), 2u);
    Run(0.2);
    EXPECT_TRUE(Element("StoryManager/selectionResultUI"));
    EXPECT_EQ(Talks().Find("dialogs/selectionResultPos")->Rect()->Position(), Vec2(-87, -16));
    Run(1);
    // The choice names c as its next talk, so b is passed over.
    EXPECT_EQ(Shown(), "c");
}

TEST_F(TalkWidgetsTest, TheButtonOfATalkCountsOnceAndFadesFirst)
{
    EnterTalk(R"({"name": "a", "button": {"show": true, "buttonText": "Open the letter", "buttonWidth": 200}})");
    Run(0.3);
    auto button = Talks().Owner().GetBelow<StoryButtonUI>();
    EXPECT_EQ(button->Rect()->Width(), 200);
    // Both clicks come before the button has faded. If each led on, the story would reach c, but
    // it is still at a after 0.15 seconds and at b after 0.25.
    button->HandleClick();
    button->HandleClick();
    Run(0.15);
    EXPECT_EQ(Shown(), "a");
    Run(0.1);
    EXPECT_EQ(Shown(), "b");
}

TEST_F(TalkWidgetsTest, WhoSpeaksComesFromTheirSideAndStaysWhereTheyStood)
{
    Write("Cid.json", R"({"characterID": 3, "statusList": [{"statusName": "calm", "statusSprite": "Icons/heart"}]})");
    auto talk = [](const char* name, const char* position, const char* size) {
        return Format(R"({{"name": "{0}", "position": "{1}", "dialog": {{"positionVerticalOffset": 7}}, "foreground":
            {{"character": "Cid", "status": "calm", "characterSizeType": "{2}"}}}})",
                      name, position, size);
    };
    // The same character three times, so that only the side and the size make the difference.
    EnterTalk(talk("a", "Left", "NormalSize") + ", " + talk("a phone", "Left", "PhoneCallSize") + ", " +
              talk("right", "Right", "NormalSize"));
    struct Case
    {
        std::string talk;
        Vec3 from, to, scale;
    };
    // An icon is 54 high and wide; the screen 375.
    for (auto& [talk, from, to, scale] : {
             // Half the screen is 187.5 and half the icon 27, so 148.5 leaves 187.5 - 148.5 - 27 =
             // 12 to the edge. At 0.6 of the size the half is 16.2, and 187.5 - 159.3 - 16.2 is 12
             // again. Both stand with their lower edge at 51: 78 - 27 and 67.2 - 16.2. A negative
             // x scale mirrors whoever stands on the left.
             Case{"a", {-250, 33, 0}, {-148.5f, 78, 0}, {-1, 1, 1}},
             Case{"a phone", {-250, 67.2f, 0}, {-159.3f, 67.2f, 0}, {-0.6f, 0.6f, 0.6f}},
             Case{"right", {250, 33, 0}, {148.5f, 78, 0}, {1, 1, 1}},
         }) {
        // Stops as soon as the talk is shown, while the character is still where it starts from.
        RunUntil(Bind(this, [talk] { return Shown() == talk; }));
        Object& character = Talks().Owner().GetBelow<StoryCharacterUI>()->Owner();
        auto isNear = [](Vec3 one, Vec3 other) { return glm::distance(one, other) < 0.01f; };
        EXPECT_TRUE(isNear(character.LocalPosition(), from)) << talk;
        // Width and height grow from one half while the depth stays: the phone case starts at
        // -0.3, 0.3, 0.6.
        EXPECT_TRUE(isNear(character.LocalScale(), scale * 0.5f * Vec3(1, 1, 2))) << talk;
        Run(0.35);
        EXPECT_TRUE(isNear(character.LocalPosition(), to)) << talk;
        EXPECT_TRUE(isNear(character.LocalScale(), scale)) << talk;
        Talks().EndCurrentTalk();
    }
}

TEST_F(TalkWidgetsTest, CloseUpsKeepTheirProportionsAndTurnWhereTheyAreToldTo)
{
    EnterTalk(R"({"name": "a", "dialog": {"type": "None"}, "isAutoEnd": true, "autoEndTime": 1, "foreground":
        {"type": "CloseUp", "character": "Ann", "closeUp": "Icons/heart", "closeUpWidth": -200, "closeUpOffset": "10 20",
         "closeUpEnterType": "MoveIn", "closeUpStartOffset": "400 20", "closeUpEnterDelay": 0.2}})");
    auto closeUp = Talks().Owner().GetBelow<StoryCloseUpUI>();
    auto picture = closeUp->Find("image");
    // A width of -200 means 200 wide and mirrored. The icon is square, so the height becomes 200
    // as well.
    EXPECT_EQ(picture->Rect()->Size(), Vec2(200));
    EXPECT_EQ(picture->LocalScale().x, -1);
    Run(0.18);
    // Still at its start, as the delay of 0.2 seconds isn't over after 0.18.
    EXPECT_EQ(closeUp->Rect()->Position(), Vec2(400, 20));
    Run(0.4);
    EXPECT_EQ(closeUp->Rect()->Position(), Vec2(10, 20));
    Run(1);
    // The talk has ended by itself after a second, and the pointer becomes empty with the
    // close-up.
    EXPECT_FALSE(closeUp);
}

TEST_F(TalkWidgetsTest, LargeWordsAreTyped)
{
    EnterTalk(R"({"name": "a", "foreground": {"type": "Prefab", "prefab": "Prefabs/Story/Card",
        "prefabData": {"$type": "StoryNarattor", "content": "To be continued"}}})");
    // This tap comes while the words are being typed and only completes them; the second one leads
    // on.
    TapStory();
    Run(1);
    EXPECT_EQ(Shown(), "a");
    TapStory();
    Run(0.4);
    EXPECT_EQ(Shown(), "b");
}

TEST_F(TalkWidgetsTest, LargeWordsLeaveByThemselvesWhereTalksDo)
{
    EnterTalk(R"({"name": "a", "foreground": {"type": "Prefab", "prefab": "Prefabs/Story/Card",
        "prefabData": {"$type": "StoryNarattor", "content": "To be continued"}}})");
    Run(4);
    // Without automatic play the words wait for a tap, however long they have been complete.
    EXPECT_EQ(Shown(), "a");
    Tap("StoryManager/autoPlay");
    Run(1.5);
    EXPECT_EQ(Shown(), "b");
}

TEST_F(TalkWidgetsTest, WithoutWordsATapLeadsOn)
{
    // Announced before the talk is entered, so that it is expected by the time the card finds no
    // data.
    ExpectError("prefabData必须是Narattor");
    EnterTalk(R"({"name": "a", "foreground": {"type": "Prefab", "prefab": "Prefabs/Story/Card"}})");
    TapStory();
    Run(0.4);
    EXPECT_EQ(Shown(), "b");
}

TEST_F(TalkWidgetsTest, TheStoryGoesOnWithTheConfirmedPicture)
{
    EnterTalk(R"({"name": "a", "foreground": {"type": "Prefab", "prefab": "Prefabs/Story/PictureChoice", "prefabData":
        {"$type": "StoryImageSelections", "DefaultSprite": "Icons/heart", "Selections": [
            {"Image": "Icons/star", "Icon": "Icons/star", "Desc": "Star", "nextTalk": "b"},
            {"Image": "Icons/coin", "Icon": "Icons/coin", "Desc": "Coin", "nextTalk": "c"}]}}})");
    Run(0.5);
    auto choice = Talks().Owner().GetBelow<StoryImageSelectionsUI>();
    EXPECT_EQ(choice->Find("Img")->Rect()->Size(), Vec2(812)); // the picture is square and covers the screen
    // Nothing is chosen yet, so there is nothing to confirm.
    EXPECT_FALSE(choice->Find("SelectionsBanner/ConfirmBtn")->IsActive());
    auto cells = choice->Owner().GetAllBelow<StoryImageSelectionUI>();
    // The choice may change until it is confirmed, so the second picture counts. What is clicked
    // after that must not bring back the first, which would lead to b.
    cells[0]->OnClick();
    cells[1]->OnClick();
    choice->OnConfirmBtnClick();
    cells[0]->OnClick();
    choice->OnConfirmBtnClick();
    Run(2.9);
    // The confirmed picture stays for about three seconds: still a after 2.9, and c after 3.1.
    EXPECT_EQ(Shown(), "a");
    Run(0.2);
    EXPECT_EQ(Shown(), "c");
}

TEST_F(TalkWidgetsTest, ABandOpensAndIsGoneWithItsTalk)
{
    auto masks = [] {
        auto look = Talks().Find("regionalLookUI");
        // No mask can be -1 high, so this tells a band that is gone from one whose masks are 0
        // high.
        if (!look->IsActive()) return Vec2(-1);
        return Vec2(look->Find("topMask")->Rect()->Height(), look->Find("bottomMask")->Rect()->Height());
    };
    EnterTalk(
        R"({"name": "a", "isAutoEnd": true, "autoEndTime": 2, "regionalLook": {"showRegionalLook": true, "height": 412,
        "verticalOffset": 100, "enterType": "ExpandShrink", "exitType": "ExpandShrink"}})");
    EXPECT_EQ(masks(), Vec2(0));
    Run(0.65);
    // The screen is 812 high and the band 412, which leaves 400 for the masks. The offset of 100
    // makes the lower one that much higher than the upper: 150 and 250.
    EXPECT_EQ(masks(), Vec2(150, 250));
    Run(0.7);
    EXPECT_EQ(masks(), Vec2(150, 250));
    Run(0.4);
    // After 1.75 seconds the masks are already shrinking, so that the band is gone when the talk
    // ends at 2.
    EXPECT_LT(masks().x, 100);
    Run(0.3);
    EXPECT_EQ(masks(), Vec2(-1));
    EXPECT_EQ(Shown(), "b");
}

} // namespace
} // namespace NerioGame
