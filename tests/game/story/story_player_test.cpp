/*
 * Plays whole parts of the story, written in the tests as JSON, and checks the order and timing of
 * talks, scenes and what belongs to them. A talk can end by a tap, a timer, a choice, an event or
 * a direct call, and many tests let several of these meet to see that it ends once. Read waits and
 * taps, and UntilNextTalk measures how long the change to the next talk takes. The button events
 * are compared as strings of numbers from the fixture. The last test needs no running game and
 * checks the arithmetic of the background alone.
 */
#include "engine/render/screen.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/story_directory_model.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/story_context.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/story/stage/story_undertake.h"
#include "game/story/story_play_settings.h"
#include "game/story/talk/background_place.h"
#include "game/story/widgets/story_selection_ui.h"
#include "tests/game/story/story_fixture.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {
namespace {

using namespace engine;
using Event = Constant::Event;

std::string notes; // of the pendant below

// Writes down which talks it is told about. It has to be registered, so that the element of this
// name in Pendant.xml can create it.
class NotingPendant : public StoryPendantUI
{
    FIELDS(NotingPendant, StoryPendantUI)
public:
    void OnEnterTalk(StoryTalk& talk) override { notes += "enter " + talk.name + " "; }
    void OnLeaveTalk(StoryTalk& talk) override { notes += "leave " + talk.name + " "; }
};
REGISTER_TYPE(NotingPendant);

class StoryPlayerTest : public StoryFixture
{
protected:
    StoryPlayerTest()
    {
        // The notes are global and would otherwise still hold those of the test before.
        notes.clear();
        // Has to be written before the part is entered, as the parts name it as "Pendant".
        Write("Pendant.xml", "<object name=\"pendant\"><NotingPendant/></object>");
    }

    // Waits as long as an empty line needs to be read.
    void Read()
    {
        Run(1);
        TapStory();
    }
    // After how many seconds the next talk is shown
    double UntilNextTalk()
    {
        std::string talk = Shown();
        double from = Clock::Now();
        // Compares names, so neighbouring talks need different ones. Leaving the story counts as a
        // change too, since the name is empty then.
        RunUntil(Bind(this, [talk] { return Shown() != talk; }));
        return Clock::Now() - from;
    }
    static bool IsAtHome() { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); }
};

constexpr double frame = 1.0 / 45;

TEST_F(StoryPlayerTest, ItBeginsWithinTheCallUnlessTheSceneFadesIn)
{
    Enter(R"({"scenes": [{"talks": [{"name": "a", "dialog": {}, "foreground": {}}]}]})");
    // The events have all come by the time Enter returns, so no further frame is needed.
    EXPECT_EQ(TakeNotices(), "605(true) 605(true) 603 607(false)");
    EXPECT_EQ(Shown(), "a");
}

TEST_F(StoryPlayerTest, ASceneIsChangedUnderTheFullFade)
{
    Enter(R"({"scenes": [{"transition": "BlackFade", "talks": [{"name": "a"}]}]})");
    EXPECT_EQ(TakeNotices(), "605(true) 607(false)");
    // The second 605 and the 603, which come at once without a fade, now wait: one for 0.3 s, when
    // the scene changes, the other for 0.6 s, when the fade is over.
    for (auto [notice, at] : {std::pair("605(true)", 0.3), std::pair("603", 0.6)}) {
        std::string heard;
        // TakeNotices empties the list, so what it returns is gathered here. The wait ends with
        // the first event that comes.
        RunUntil(Bind(this, [&] { return !(heard += TakeNotices()).empty(); }));
        EXPECT_EQ(heard, notice);
        EXPECT_NEAR(SinceStart(), at, frame);
    }
}

TEST_F(StoryPlayerTest, WhoeverGoesOnTalkingStaysAndOthersLeaveFirst)
{
    Enter(R"({"scenes": [{"talks": [
        {"name": "a", "foreground": {"character": "Ann"}, "dialog": {}, "pendantList": [{"obj": "Pendant"}]},
        {"name": "b", "foreground": {"character": "Ann"}, "dialog": {}},
        {"name": "c", "foreground": {"character": "Bob"}, "dialog": {}}]}]})");
    Read();
    // Ann speaks again, so nobody has to leave and "b" follows within the tap.
    EXPECT_EQ(Shown(), "b");
    Read();
    // Drops the events of the first two talks, so that the check below sees those of "c" alone.
    TakeNotices();
    EXPECT_NEAR(UntilNextTalk(), 0.5, 2 * frame); // 0.2 for the box, 0.3 for her
    EXPECT_EQ(TakeNotices(), "603");
    // A pendant without a talk count stays for the whole scene and hears of each talk, with the
    // leave of one before the enter of the next.
    EXPECT_EQ(notes, "enter a leave a enter b leave b enter c ");
    EXPECT_EQ(StoryContext::Instance().Order, 3);
}

TEST_F(StoryPlayerTest, CloseUpsStayForTheirTalks)
{
    // Lists the drawing orders of the close-ups that are there, so one string shows both how many
    // there are and how they are stacked.
    auto closeUps = [] {
        std::string orders;
        for (auto* view : Talks().Owner().GetAllBelow<StoryCloseUpUI>())
            orders += std::to_string(view->Get<Canvas>()->Order()) + " ";
        return orders;
    };
    Enter(R"({"scenes": [{"talks": [
        {"name": "a", "dialog": {}, "foreground": {"type": "CloseUp", "character": "Ann", "closeUp": "Icons/heart", "closeUpLiveTime": 2}},
        {"name": "b", "dialog": {}, "foreground": {"type": "CloseUp", "character": "Bob", "closeUp": "Icons/heart"}},
        {"name": "c", "dialog": {}, "foreground": {"type": "CloseUp", "character": "Ann", "closeUp": "Icons/heart", "closeUpOrder": 5}},
        {"name": "d", "dialog": {}, "foreground": {"character": "Ann"}}]}]})");
    Read();
    EXPECT_NEAR(UntilNextTalk(), 0.4, 2 * frame);
    // The close-up of "a" lives for two talks and is still there beside that of "b".
    EXPECT_EQ(closeUps(), "1 10 ");
    Read();
    UntilNextTalk();
    // Both earlier ones have had their time. The third brings its own order, 5.
    EXPECT_EQ(closeUps(), "5 ");
    Read();
    UntilNextTalk();
    EXPECT_EQ(closeUps(), "");
}

TEST_F(StoryPlayerTest, AJumpLeadsAnywhereInThePartAndAPreviewEndsIt)
{
    Enter(R"({"scenes": [
        {"talks": [{"name": "a", "isAutoEnd": true, "nextTalk": "d"}, {"name": "b", "isAutoEnd": true, "autoEndTime": 1}]},
        {"talks": [{"name": "c"}, {"name": "d", "isAutoEnd": true, "nextTalk": "b"}]},
        {"isPreviewForNewStory": true, "talks": [{"name": "e"}]}]})");
    std::string way;
    // "c" has no timer in the file and gets one here, before the way reaches it.
    Part().scenes[1]->talks[0]->isAutoEnd = true;
    for (int i = 0; i < 3; ++i) {
        way += Shown() + std::to_string(StoryContext::Instance().SceneIndex) +
               std::to_string(StoryContext::Instance().TalkIndex) + " ";
        UntilNextTalk();
    }
    // The name, then scene and talk, both counted from 1: "d" is the second talk of the second
    // scene. From there it jumps back to "b", and after "b" the next scene begins with "c".
    EXPECT_EQ(way, "a11 d22 b12 ");
    EXPECT_EQ(Shown(), "c");
    StoryContext::Instance().Order = 0;
    RunUntil([] { return Shown() == "b"; });
    // The jump from "d" back to "b" made a circle. Without it "d" is the last talk before the
    // preview, and the part can end.
    Part().scenes[1]->talks[1]->nextTalk = nullptr;
    RunUntil(&IsAtHome);
    // The scene for the preview isn't played. The story ends in front of it.
    EXPECT_NE(Shown(), "e");
}

TEST_F(StoryPlayerTest, ATalkIsLeftOnceWhoeverEndsIt)
{
    Enter(R"({"scenes": [{"talks": [
        {"name": "a", "foreground": {"character": "Ann"}, "dialog": {}, "isAutoEnd": true, "autoEndTime": 1.2,
         "button": {"show": true}},
        {"name": "b", "foreground": {"character": "Bob"}, "dialog": {}}, {"name": "c"}]}]})");
    // Stops shortly before the timer at 1.2 s, so the tap, the direct call, the replay event and
    // the timer all fall into the time in which "a" is leaving.
    Run(1.1);
    TapStory();
    Talks().EndCurrentTalk();
    EventManager::Instance().NotifyEvent(Event::StoryReplayTalk, Part().scenes[0]->talks[0].get());
    UntilNextTalk();
    EXPECT_EQ(Shown(), "b");
    EXPECT_FALSE(Element("StoryManager/talkButton"));
    // If one of the requests had been kept for later, it would end "b" now and show "c".
    Run(3);
    EXPECT_EQ(Shown(), "b");
}

TEST_F(StoryPlayerTest, AChoiceLeadsToItsTalkAndGoesWithItsOwn)
{
    Enter(R"({"scenes": [{"talks": [
        {"name": "a", "foreground": {"character": "Ann"}, "dialog": {}, "selectionsOffsetY": -20, "hasSelection": true,
         "selections": [{"text": "Stay"}, {"text": "Go", "nextTalk": "c"}]},
        {"name": "b"}, {"name": "c"}]}]})");
    Run(1);
    auto choices = Talks().Owner().GetAllBelow<StorySelectionUI>();
    ASSERT_EQ(choices.size(), 2u);
    EXPECT_FLOAT_EQ(choices[0]->Rect()->Position().y, -20);
    // The second choice stands below the first with a gap of 2: -20 - height - 2.
    EXPECT_FLOAT_EQ(choices[1]->Rect()->Position().y, -22 - choices[0]->Rect()->Height());
    // A tap beside the choices must not lead past them.
    TapStory();
    choices[1]->Get<Button>()->Click();
    // The first click has decided. "Stay" has no nextTalk and would lead to "b".
    choices[0]->Get<Button>()->Click();
    Run(0.25);
    EXPECT_TRUE(Talks().Owner().GetAllBelow<StorySelectionUI>().empty());
    UntilNextTalk();
    EXPECT_EQ(Shown(), "c");
}

TEST_F(StoryPlayerTest, NobodyChoosesAnAnswerBeforeItCanBeSeen)
{
    Enter(R"({"scenes": [{"talks": [
        {"name": "a", "foreground": {}, "dialog": {}, "hasSelection": true, "selections": [{"text": "Stay"}]},
        {"name": "b"}]}]})");
    // The answer exists from here on but hasn't faded in yet.
    RunUntil([] { return Talks().GetBelow<StorySelectionUI>() != nullptr; });
    Vec2 answer = MiddleOf(Talks().GetBelow<StorySelectionUI>()->Owner());
    // Hits the place of the answer too early, so it must neither choose it nor remove it.
    TapAt(answer); // meant for the text
    Run(0.5);
    EXPECT_TRUE(Talks().GetBelow<StorySelectionUI>());
    TapAt(answer);
    UntilNextTalk();
    EXPECT_EQ(Shown(), "b");
}

TEST_F(StoryPlayerTest, NobodyPaysForAnAnswerOnceItsTalkIsOver)
{
    Enter(R"({"scenes": [{"talks": [
        {"name": "a", "isAutoEnd": true, "autoEndTime": 1.5, "foreground": {}, "dialog": {}, "hasSelection": true,
         "selections": [{"text": "Dear", "coinCost": 5}]},
        {"name": "b"}]}]})");
    Run(1);
    // An answer with a price brings the display of the diamonds, which has to go together with it.
    EXPECT_TRUE(IsOpen(UIFormType::SimpleValueAreaUI));
    EXPECT_EQ(Talks().Owner().GetAllBelow<StorySelectionUI>().size(), 1u);
    // The timer ends the talk at 1.5 s although nobody has answered.
    UntilNextTalk();
    EXPECT_FALSE(IsOpen(UIFormType::SimpleValueAreaUI));
    EXPECT_TRUE(Talks().Owner().GetAllBelow<StorySelectionUI>().empty());
}

TEST_F(StoryPlayerTest, ByItselfItGoesOnASecondAfterEachText)
{
    Enter(R"({"scenes": [{"talks": [
        {"name": "a", "foreground": {}, "dialog": {}}, {"name": "b", "foreground": {}, "dialog": {}}, {"name": "c"}]}]})");
    // Without autoplay nothing happens, however long the text has been there.
    Run(3);
    EXPECT_EQ(Shown(), "a");
    Tap("StoryManager/autoPlay");
    EXPECT_NEAR(UntilNextTalk(), 1, 2 * frame);
    Run(0.2);
    // Turns autoplay off while the wait for "b" is already running.
    Tap("StoryManager/autoPlay");
    Run(4);
    EXPECT_EQ(Shown(), "c"); // the wait that has begun ends all the same
    EXPECT_EQ(StoryPlaySettings::Instance().PlayMode, StoryPlayMode::Manual);
}

TEST_F(StoryPlayerTest, ByItselfItGivesTimeToReadALongText)
{
    // Long enough to need more than the one second that an empty text gets in the test before.
    std::string letters(75, 'a');
    Enter(R"({"scenes": [{"talks": [{"name": "a", "foreground": {}, "dialog": {"text": ")" + letters + R"("}},
        {"name": "b"}]}]})");
    Tap("StoryManager/autoPlay");
    EXPECT_NEAR(UntilNextTalk(), 6.2, 3 * frame); // for 0.7 s the box comes and goes
}

TEST_F(StoryPlayerTest, AnEndThatIsAskedForTwiceLeadsHomeOnce)
{
    auto& player = ProxyManager::userProxy()->Model();
    player.StoryLineConfig = {11, 12, 13, 14, 15, 16, 1};
    Enter(R"({"scenes": [{"talks": [{"name": "a", "isAutoEnd": true, "autoEndTime": 0.1}]}]})");
    // The start brings 602 where the other tests get 603.
    EXPECT_EQ(TakeNotices(), "605(true) 605(true) 602 607(false)");
    int ends = 0;
    EventManager::Instance().AddEventListener(Event::AllStoryReachEnd, Bind(this, [&ends] { ++ends; }));
    // Two requests in the same frame, with the talk's own timer of 0.1 s close behind them.
    EventManager::Instance().NotifyEvent(Event::StorySkipButtonClick);
    EventManager::Instance().NotifyEvent(Event::StorySkipButtonClick);
    RunUntil(&IsAtHome);
    // Gives a second end the time to show itself, for example by another change of scene.
    Run(1);
    EXPECT_TRUE(IsAtHome());
    EXPECT_EQ(player.status, UserModel::DressUp);
}

TEST_F(StoryPlayerTest, APartWithAGapCountsAsEnded)
{
    // The message says that there is an empty talk in the scene.
    ExpectError("里存在空的talk");
    Enter(R"({"scenes": [{"name": "pier", "talks": [{"name": "a"}, null]}]})");
    // The part isn't played up to the gap. It counts as ended and leads home.
    RunUntil(&IsAtHome);
    EXPECT_EQ(Shown(), "");
}

TEST_F(StoryPlayerTest, WhatIsMissingCostsALineAndNotTheWayOn)
{
    // Expected twice, as two talks ask for a film that can't be found. The message says that the
    // name of the video is empty.
    ExpectError("要加载的视频的名字为空");
    ExpectError("要加载的视频的名字为空");
    Enter(R"({"scenes": [{"background": "Places/nowhere", "bgm": "Music/none", "talks": [
        {"name": "a", "foreground": {"type": "Video", "videoClipPath": "none"}},
        {"name": "b", "foreground": {"type": "Video", "videoClipPath": "../../none"}},
        {"name": "c", "foreground": {"type": "Prefab", "prefab": "None"}},
        {"name": "d", "foreground": {"type": "Prefab", "prefab": "None", "hasDialogue": true},
         "dialog": {"text": "Well?"}, "hasSelection": true, "selections": [{"text": "Stay"}, {"text": "Go"}]}]}]})");
    // Each of these talks is reached by a tap in the one before, although that one had nothing to
    // show.
    for (auto talk : {"b", "c", "d"}) {
        Read();
        Step(2);
        EXPECT_EQ(Shown(), talk);
    }
    Run(2);
    // The prefab of "d" is missing, but its text and both of its choices still come.
    EXPECT_EQ(Talks().Owner().GetAllBelow<StorySelectionUI>().size(), 2u);
}

TEST_F(StoryPlayerTest, AFilmIsCopiedOnceAndLeavesWithItsTalk)
{
    TestFolder data;
    // Points the game's data folder at an empty one, so that the copy can be found and nothing
    // else lies beside it.
    Files::SetDataFolder(data.path);
    Write("GameMain/ArtResources/Story/Pier.bytes", "film");
    Enter(R"({"scenes": [{"talks": [
        {"name": "a", "isAutoEnd": true, "autoEndTime": 1, "foreground": {"type": "Video", "videoClipPath": "Pier"}},
        {"name": "b", "isAutoEnd": true, "autoEndTime": 1, "foreground": {"type": "Video", "videoClipPath": "Pier"}},
        {"name": "c"}]}]})");
    // The content is no real film. It is enough to show that the bytes arrive unchanged under the
    // new ending.
    EXPECT_EQ(Files::Read(data / "Pier.mp4"), "film");
    EXPECT_EQ(Files::List(data.path), std::vector<std::string>{"Pier.mp4"});
    UntilNextTalk();
    // "a" has taken its player with it, and "b" has brought one for the same file.
    EXPECT_TRUE(Talks().GetBelow<StoryVideoPlayer>()); // this film belongs to the next talk
    UntilNextTalk();
    EXPECT_FALSE(Talks().GetBelow<StoryVideoPlayer>());
}

TEST_F(StoryPlayerTest, DressedFiguresComeWithTheirTalksIfThereIsAnOutfit)
{
    Write("Figure.xml", "<object name=\"figure\"/>");
    // The spelling of undertalePrefabOffset is the one that is read, as the position checked below
    // shows.
    Write("Eve.json",
          R"({"characterID": 3, "undertakePrefab": "Figure", "undertakeScale": 2, "undertalePrefabOffset": "0 1 0"})");
    Enter(R"({"undertakeCharacterList": ["Ann", "Eve"], "scenes": [{"talks": [
        {"name": "a", "foreground": {"character": "Eve", "needUndertake": true}, "dialog": {}},
        {"name": "b", "foreground": {"character": "Bob"}, "dialog": {}},
        {"name": "c", "foreground": {"character": "Eve", "needUndertake": true, "undertakeChapterId": 7,
                                     "backupUndertakeChapterIdList": [8]}, "dialog": {}}]}]})");
    auto undertake = StoryUndertake::Instance();
    auto figure = undertake->GetByCharacterId(3);
    // Ann is on the list, but her file names no prefab, so there is no figure for her.
    EXPECT_FALSE(undertake->GetByCharacterId(1));
    EXPECT_EQ(figure->LocalPosition(), Vec3(0, 1, 0));
    // The scale of 2 goes to x and y, while z stays 1.
    EXPECT_EQ(figure->LocalScale(), Vec3(2, 2, 1));
    EXPECT_TRUE(figure->IsActive());
    Read();
    UntilNextTalk();
    // Bob speaks now. The figure is kept for later talks and just hidden.
    EXPECT_FALSE(figure->IsActive());
    Read();
    UntilNextTalk();
    // There is no outfit for chapter 7 nor for the backup 8, so the figure stays hidden although
    // Eve speaks.
    EXPECT_FALSE(figure->IsActive());
    EXPECT_FALSE(Part().scenes[0]->talks[2]->foreground->useUndertake());
}

TEST_F(StoryPlayerTest, AReplayCanBeLeftForTheDirectory)
{
    ProxyManager::userProxy()->Model().StoryLineConfig = {9, 1};
    StoryDirectoryModel::Instance().ReplayChapterId = 1;
    Enter(R"({"scenes": [{"talks": [{"name": "a", "isAutoEnd": true, "autoEndTime": 0.1}]}]})", 1);
    // The value of 607 is true for a replay and false in the tests without one.
    EXPECT_EQ(TakeNotices(), "605(true) 605(true) 603 607(true)");
    Tap("StoryManager/btnBack");
    EXPECT_EQ(TakeNotices(), "608");
    RunUntil(&IsAtHome);
    Run(1);
    // The timer of 0.1 s runs out on the way home and must not set off anything more.
    EXPECT_EQ(TakeNotices(), "");
    // -1 means that no chapter is being replayed. A value left over would turn the next visit into
    // a replay.
    EXPECT_EQ(StoryDirectoryModel::Instance().ReplayChapterId, -1);
}

TEST_F(StoryPlayerTest, APlaceCoversTheScreenAndFollowsWhoSpeaks)
{
    Write("Table.xml", "<object name=\"table\" rect=\"stretch\"/>");
    Enter(R"({"scenes": [
        {"background": "Icons/heart", "backgroundPosition": "Left", "talks": [
            {"name": "a", "position": "Right", "backgroundMoveDelay": 0.5, "isAutoEnd": true, "autoEndTime": 1}]},
        {"background": "Icons/heart", "needUndertakeBackground": true, "undertakeBgPrefab": "Table", "talks": [
            {"name": "b", "backgroundPosition": "Left", "isAutoEnd": true, "autoEndTime": 1}]},
        {"background": "Icons/heart", "transition": "WhiteFade", "talks": [{"name": "c"}]}]})");
    auto scene = StoryManager::Instance()->storyPartUI->GetBelow<StorySceneUI>();
    auto place = scene->Find("background")->Rect();
    constexpr float beyond = (812 - 375) / 2.f; // the picture is square, so it is wider than the screen
    EXPECT_EQ(place->Size(), Vec2(812));
    // To show its left edge the picture moves to the right by half of what doesn't fit: (812 -
    // 375) / 2 = 218.5.
    EXPECT_EQ(place->Position(), Vec2(beyond, 0));
    // Past the delay of 0.5 s and the move to the other edge, but before the talk ends at 1 s.
    Run(0.8);
    EXPECT_EQ(place->Position(), Vec2(-beyond, 0));
    UntilNextTalk();
    // A table in place of the picture does the same, and is seen until the next scene has faded in over it.
    Ref<Object> table = place->Owner().Find("EmptyBackground/table(Clone)");
    EXPECT_EQ(table->Rect()->Size(), Vec2(812));
    // This scene names no position, so it begins in the middle until the talk moves it.
    EXPECT_EQ(place->Position(), Vec2(0));
    // The talk ended after 1 s and the white fade has begun, but it doesn't cover the screen yet.
    Run(1.2);
    EXPECT_EQ(place->Position(), Vec2(beyond, 0));
    EXPECT_TRUE(table);
    UntilNextTalk();
    EXPECT_FALSE(table);
}

// The narrator's words run over its whole width.
TEST_F(StoryPlayerTest, TheWindowMayChangeInTheMiddleOfATalk)
{
    Enter(R"({"scenes": [{"background": "Icons/heart", "talks": [
        {"name": "a", "foreground": {}, "dialog": {
            "type": "Narrator", "text": "The ferry to Nerio runs once a day. It never waits."}}]}]})");
    // Catches the box halfway, so that its animation has to cope with the new size.
    Run(0.4); // the box is opening
    auto scene = StoryManager::Instance()->storyPartUI->GetBelow<StorySceneUI>();
    auto place = scene->Find("background")->Rect(), words = scene->GetBelow<Typewriter>()->Rect();
    Screen::SetSize(1624, 812);
    Run(2);
    // The picture stays square and covers the longer side: 1624 for the wide window, 812 for the
    // narrow one.
    EXPECT_EQ(place->Size(), Vec2(1624));
    float inOneLine = words->Height();
    Screen::SetSize(375, 812);
    Run(2);
    EXPECT_EQ(place->Size(), Vec2(812));
    // The same words need several lines in the narrow window, so the text must have been laid out
    // again.
    EXPECT_GT(words->Height(), inOneLine);
}

TEST(BackgroundPlaceTest, ShowsOneEdgeOrZoomsAboutItsPivot)
{
    using Side = SceneBackgroundPosition;
    struct Case
    {
        BackgroundPlace place;
        Vec2 position;
        float scale;
    };
    Vec2 size(1624, 812);
    // The picture is 1624 wide on a screen of 375, so (1624 - 375) / 2 = 624.5 brings an edge into
    // view, and a ratio of 0.5 goes half that way. A zoom of 2 gives a scale of 0.5, and the shift
    // keeps the pivot in place: 1624 * 0.5 * 0.5 = 406 for a pivot on the left edge, 812 * -0.5 *
    // 0.5 = -203 for one at the top.
    for (auto& [place, position, scale] : {
             Case{{.side = Side::Left}, {624.5f, 0}, 1},
             Case{{.side = Side::Right}, {-624.5f, 0}, 1},
             Case{{.side = Side::Right, .offsetRatio = 0.5f}, {-312.25f, 0}, 1},
             Case{{.side = Side::Middle}, {0, 0}, 1},
             Case{{.side = Side::Middle, .zoom = 2, .pivot = {0, 0.5f}}, {406, 0}, 0.5f},
             Case{{.side = Side::Middle, .zoom = 2, .pivot = {0.5f, 1}}, {0, -203}, 0.5f},
         }) {
        EXPECT_EQ(place.Position(size, 375), position);
        EXPECT_EQ(place.Scale(), scale);
    }
}

} // namespace
} // namespace NerioGame
