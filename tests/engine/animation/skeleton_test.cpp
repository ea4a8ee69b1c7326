/*
 * Checks skeleton figures: how time leads to notices, how bones and tracks make a pose, and which
 * drawings a skin puts into the slots. The fixture reads one small figure, shows it in the world
 * and collects the names of ended animations and passed marks. Its drawings are all 4 by 4 and lie
 * at different places, so the edges of the bounds tell which are shown. Later tests read figures
 * of their own, pose them without an object, and catch what is drawn in a list.
 */
#include "engine/animation/skeleton.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/animation/skeleton_content.h"
#include "engine/animation/skeleton_pose.h"
#include "engine/core/frame.h"
#include "engine/render/camera.h"
#include "engine/ui/canvas.h"
#include "tests/harness/allocations.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

// In the figure's own units, the body stands on 0 0 and the arm turns about 0 10.
constexpr std::string_view figure = R"({
    "origin": "50 100",
    "bones": {"body": {"pivot": "50 100"}, "arm": {"parent": "body", "pivot": "50 90"}},
    "slots": ["body", "arm", "face"],
    "rest": {"face": "smile"},
    "parts": {
        "body": {"bone": "body", "at": "45 80"},
        "arm": {"bone": "arm", "at": "50 88"},
        "face-smile": {"slot": "face", "as": "smile", "bone": "body", "at": "48 84"},
        "face-open": {"slot": "face", "as": "open", "bone": "body", "at": "40 84"},
        "glove": {"skin": "gloves", "slot": "arm", "bone": "arm", "at": "60 88"},
        "lips-open": {"skin": "lipstick", "slot": "face", "as": "open", "bone": "body", "at": "30 84"}
    },
    "animations": {
        "wave": {"length": 1, "bones": {"arm": {"angle": "0 0, 1 90 Linear"}}, "marks": {"up": [0.5], "done": [1]}},
        "talk": {"length": 0.5, "slots": {"face": {"shows": "0 open, 0.25 smile"}}},
        "lean": {"length": 2, "bones": {"body": {"angle": "90"}}},
        "both": {"with": ["wave", "lean"]},
        "pose": {"bones": {"body": {"x": "5", "y": "-3"}}}
    }
})";

// A figure in the world, and the events that it has told since the last question.
class SkeletonTest : public EngineTest
{
protected:
    SkeletonTest()
    {
        sprite->size = {4, 4};
        sprite->drawn = {0, 0, 4, 4};
        // Whatever picture a part asks for, it gets the same sprite, so the parts differ by their
        // place alone.
        data = ReadSkeleton(figure, [this](const std::string&) { return sprite.get(); });
        woman = Object::Create("woman").Add<SkeletonRenderer>();
        woman->SetData(data.get());
        woman->ListenComplete(Bind(this, [this](const SkeletonPlayer::Notice& notice) {
            told.push_back(notice.animation);
            // Runs from within the notice, after it was noted, so a test can disturb the figure in
            // the middle of a frame.
            if (onComplete) onComplete();
        }));
        woman->ListenEvent(Bind(this, [this](const SkeletonPlayer::Notice& notice) { told.push_back(notice.event); }));
    }

    // Hands out the list and leaves it empty for the next question.
    std::vector<std::string> Told() { return std::exchange(told, {}); }
    // Each part begins at another place, so the figure's left edge tells which ones are shown.
    float LeftEdge() const { return woman->Bounds().Left(); }

    // Stands before the data, whose parts hold plain pointers to it, and so is destroyed after it.
    std::shared_ptr<Sprite> sprite = std::make_shared<Sprite>();
    std::unique_ptr<SkeletonData> data;
    Ref<SkeletonRenderer> woman;
    std::vector<std::string> told;
    std::function<void()> onComplete;
};

TEST_F(SkeletonTest, TellsTheEndOfEveryLoopAndEachMarkOnceHoweverLongTheFrame)
{
    woman->Play("wave", true);
    Frame::Step(0.3);
    EXPECT_THAT(Told(), IsEmpty());
    // The time goes to 0.6 and 0.9: the mark at 0.5 is passed once, and the end isn't reached yet.
    Frame::Step(0.3);
    Frame::Step(0.3);
    EXPECT_THAT(Told(), ElementsAre("up"));
    Frame::Step(0.1);
    // The mark at the very end is told before the end itself.
    EXPECT_THAT(Told(), ElementsAre("done", "wave"));

    woman->SetSpeed(10); // the longest frame counts as a third of a second
    Frame::Step(1);
    // A third of a second at speed 10 makes 3.33 rounds. Three are complete, and the fourth hasn't
    // reached its mark at 0.5.
    EXPECT_THAT(Told(), ElementsAre("up", "done", "wave", "up", "done", "wave", "up", "done", "wave"));
}

TEST_F(SkeletonTest, TellsNothingOfWhatWasReplacedOrCleared)
{
    woman->Play("talk", false);
    Frame::Step(0.3);
    // Starting the same animation again begins at 0: twice 0.3 seconds never reach the length of
    // 0.5, so no end is told.
    woman->Play("talk", false);
    Frame::Step(0.3);
    EXPECT_THAT(Told(), IsEmpty());
    woman->ClearTracks();
    Frame::Step(0.3);
    EXPECT_THAT(Told(), IsEmpty());
    EXPECT_EQ(woman->Playing(), "");

    woman->Play("talk", false);
    // 2.7 seconds are more than five times the length, but without a loop the end is told once.
    for (int i = 0; i < 9; ++i) Frame::Step(0.3);
    EXPECT_THAT(Told(), ElementsAre("talk"));
    EXPECT_EQ(woman->Playing(), "talk") << "it stays on its last picture";
    // An unknown name changes nothing, while an empty one stops what is playing.
    woman->Play("nothing of that name", true);
    EXPECT_EQ(woman->Playing(), "talk");
    woman->Play("", true);
    EXPECT_EQ(woman->Playing(), "");
}

TEST_F(SkeletonTest, AListenerMayDoAnythingToTheFigure)
{
    woman->SetSpeed(30); // in a frame of 0.2 s, the animation ends three times
    struct Case
    {
        std::string_view what;
        // Whatever the listener does, the ends still due in this frame must be dropped. Destroying
        // comes last, because there is no figure to go on with afterwards.
        std::function<void()> act;
    } cases[] = {
        {"clear", [&] { woman->ClearTracks(); }},
        {"start anew", [&] { woman->Play("wave", true); }},
        {"replace the data", [&] { woman->SetData(data.get()); }},
        {"pool it", [&] { woman->Owner().SetActive(false); }},
        {"destroy it", [&] { woman->Owner().Destroy(); }},
    };
    for (auto& [what, act] : cases) {
        // Wakes the figure that the case before may have put to sleep.
        woman->Owner().SetActive(true);
        woman->Play("lean", true);
        onComplete = act;
        Frame::Step(0.2);
        // One notice, though three ends were passed. In the second case it also shows that the
        // newly started animation doesn't take over the rest of the frame, or its marks would be
        // told.
        EXPECT_THAT(Told(), ElementsAre("lean")) << what;
        onComplete = nullptr;
    }
    Frame::Step(0.1);
    EXPECT_THAT(Told(), IsEmpty());
}

TEST_F(SkeletonTest, AHiddenFigureBeginsWithWhatItWasTold)
{
    woman->Owner().SetActive(false);
    woman->SetStartAnimation("wave", false);
    // The name is kept but nothing plays until the object becomes active.
    EXPECT_EQ(woman->Playing(), "");
    woman->Owner().SetActive(true);
    EXPECT_EQ(woman->Playing(), "wave");
}

TEST_F(SkeletonTest, ListenersCountOnce)
{
    int count = 0;
    struct Listener : Tracked
    {
        int& count;
        explicit Listener(int& count) : count(count) {}
        void Heard() { ++count; }
    } listener(count);
    Action<const SkeletonPlayer::Notice&> heard = Bind(&listener, &Listener::Heard);
    woman->ListenComplete(heard);
    // Bound anew, but to the same object and method, so it counts as the one already listening.
    woman->ListenComplete(Bind(&listener, &Listener::Heard));
    // This animation has no length, so it ends in the first frame.
    woman->Play("pose", false);
    Frame::Step(0.1);
    EXPECT_EQ(count, 1);
    // One removal is enough, since the second listening added nothing.
    woman->StopListeningComplete(heard);
    woman->Play("pose", false);
    Frame::Step(0.1);
    EXPECT_EQ(count, 1);
}

TEST_F(SkeletonTest, BonesTurnClockwiseAndTakeTheirChildrenAlong)
{
    // Heights in the content run downwards from the origin at 50 100, in the figure upwards: the
    // pivot at 50 90 stands 10 above.
    EXPECT_EQ(woman->BonePosition("arm"), Vec2(0, 10));
    woman->Play("lean", true);
    Frame::Step(0.1);
    // A quarter turn clockwise takes 0 10 to 10 0.
    EXPECT_NEAR(woman->BonePosition("arm").x, 10, 1e-5);
    EXPECT_NEAR(woman->BonePosition("arm").y, 0, 1e-5);
    woman->Play("pose", false);
    // No frame has passed: Play itself already shows the new pose. The y of -3 in the content
    // lifts the arm by 3, from 10 to 13.
    EXPECT_EQ(woman->BonePosition("arm"), Vec2(5, 13)) << "nothing of the former is left";
    woman->ClearTracks();
    Frame::Step(0.1);
    EXPECT_EQ(woman->BonePosition("arm"), Vec2(5, 13)) << "it stays as it stands";
    // A bone that doesn't exist is answered with zero and not with an error.
    EXPECT_EQ(woman->BonePosition("tail"), Vec2(0));
}

TEST_F(SkeletonTest, AnimationsContainOthersAndHigherTracksWin)
{
    // The longest one inside counts: "wave" takes 1 second, "lean" takes 2.
    EXPECT_FLOAT_EQ(data->Duration("both"), 2);
    woman->Play("both", true);
    Frame::Step(0.1);
    for (int i = 0; i < 5; ++i) Frame::Step(0.3); // "wave" is at 0.5 of its second round
    woman->Play("pose", true, 1);
    Frame::Step(0);
    // Both tracks move the body. Had the lean of the lower one remained, the arm would not stand
    // straight above it.
    EXPECT_EQ(woman->BonePosition("arm"), Vec2(5, 13)) << "the second track's body, which doesn't lean";
}

TEST_F(SkeletonTest, ShowsTheSkinsAttachmentsByTheNamesOfSlotsAndAnimations)
{
    // A box is left, bottom, width and height. The body lies at 45 - 50 = -5 and the arm ends at
    // 50 - 50 + 4 = 4, which makes a width of 9; the heights go from 100 - 92 = 8 to 100 - 80 =
    // 20.
    EXPECT_EQ(woman->Bounds(), (Box{-5, 8, 9, 12})) << "body from -5, arm to 4";
    woman->SetSkin("gloves");
    // The glove takes the arm's slot and lies at 10 to 14, so the width grows to 19.
    EXPECT_EQ(woman->Bounds(), (Box{-5, 8, 19, 12}));
    woman->Play("talk", false);
    Frame::Step(0);
    EXPECT_EQ(LeftEdge(), -10) << "the mouth is open";
    woman->SetSkin("lipstick");
    // The animation still asks for "open", and the skin has a drawing of its own under that name,
    // at 30 - 50 = -20.
    EXPECT_EQ(LeftEdge(), -20);
    Frame::Step(0.3);
    // At 0.3 the face shows "smile" again. The skin has none, so the figure's own is taken, and
    // the body is the leftmost once more.
    EXPECT_EQ(LeftEdge(), -5);
    woman->SetAttachment("face", "open");
    woman->Play("pose", false);
    // The pose doesn't touch the face, so the chosen attachment stays: -20, moved by the pose's 5.
    EXPECT_EQ(LeftEdge(), -15);
    woman->SetSlotsToSetup();
    // The face is back at its rest, which leaves the body at -5 + 5 = 0.
    EXPECT_EQ(LeftEdge(), 0);
    woman->SetSkin("no such skin");
    // An unknown name takes off the former skin as well.
    EXPECT_EQ(woman->GetSkin(), nullptr);
}

TEST_F(SkeletonTest, SlotColoursBelongToOneFigure)
{
    Ref<SkeletonRenderer> other = Object::Create("twin").Add<SkeletonRenderer>();
    other->SetData(data.get());
    woman->SetSlotColor("body", Color::clear);
    // Brings back the attachments but not the colour, as the checks below show.
    woman->SetSlotsToSetup();
    // A slot of a fully clear colour doesn't count for the bounds. The face lies at 48 - 50 = -2.
    EXPECT_EQ(LeftEdge(), -2) << "without the body, the face begins first";
    // Both figures share the same data, so the colour must be kept in the figure itself.
    EXPECT_EQ(other->Bounds().Left(), -5);
    EXPECT_EQ(woman->SlotColor("body"), Color::clear);
    // An unknown slot is answered with white.
    EXPECT_EQ(woman->SlotColor("tail"), Color::white);
}

// Keeps what a figure draws.
class Drawn : public DrawList
{
public:
    // Holds a copy of the vertices, since the spans are lent for the time of the call.
    struct Piece
    {
        const Texture* texture;
        std::vector<Vertex> vertices;
        size_t indices;
    };

    const Camera& SeenBy() const override { return *camera; }
    void Add(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t> indices) override
    {
        pieces.push_back({look.texture, {vertices.begin(), vertices.end()}, indices.size()});
    }
    // Masks aren't kept: the figures drawn here have none.
    void BeginMask(const Look&, std::span<const Vertex>, std::span<const uint16_t>, bool) override {}
    void EndMask() override {}

    Ref<Camera> camera = Object::Create("camera").Add<Camera>();
    std::vector<Piece> pieces;
};

TEST_F(SkeletonTest, IsDrawnFromBackToFrontInOnePieceForEachTexture)
{
    auto hand = std::make_shared<Texture>(1, 1);
    // A copy of the common sprite with a texture of its own, so that the glove can't be drawn
    // together with its neighbours.
    Sprite other = *sprite;
    other.texture = hand;
    auto gloves = std::make_shared<Skin>();
    // Changes a copy of the part, because the one in the data belongs to the other figures too.
    // Slot 1 is the arm, the second in the list of slots.
    auto part = std::make_shared<SkeletonPart>(*data->FindSkin("gloves")->Find(1, "arm"));
    part->sprite = &other;
    gloves->Put(1, "arm", part);

    woman->Owner().SetPosition({1, 2, 0});
    woman->SetTint({1, 1, 1, 0.5f});
    woman->SetSkin(gloves);
    Drawn world;
    woman->Draw(world);
    // Body and face have the same texture but can't be joined: the glove lies between them, and
    // the order of the slots must be kept.
    ASSERT_EQ(world.pieces.size(), 3u) << "body, glove, face";
    EXPECT_EQ(world.pieces[1].texture, hand.get());
    EXPECT_EQ(world.pieces[1].indices, 6u);
    // The glove's corner is at 10 12 in the figure, which makes 0.1 and 0.12 in the world, added
    // to the object's place at 1 2.
    EXPECT_EQ(world.pieces[1].vertices[0].position, Vec3(1.1f, 2.12f, 0)) << "100 units make one of the world";
    // Half of 255 is 127.5, rounded up to 128.
    EXPECT_EQ(world.pieces[1].vertices[0].color, (Color32{255, 255, 255, 128}));

    Object& screen = Object::Create("screen");
    auto canvas = screen.Add<Canvas>();
    auto graphic = screen.AddChild("woman").Add<SkeletonGraphic>();
    graphic->SetData(data.get());
    graphic->SetSkin(gloves);
    Drawn interface;
    canvas->Draw(interface);
    ASSERT_EQ(interface.pieces.size(), 3u);
    EXPECT_EQ(interface.pieces[1].texture, hand.get());
    // On a canvas, the figure's units are the object's own, without the division by 100.
    EXPECT_EQ(interface.pieces[1].vertices[0].position, graphic->Owner().ToWorld({10, 12, 0}));
}

TEST_F(SkeletonTest, MovesWithoutAllocating)
{
    woman->Play("both", true);
    auto frame = [&] {
        Frame::Step(0.02);
        woman->Bounds();
    };
    // What grows once may do so in these frames. All 23 together take 0.46 seconds and stay before
    // the mark at 0.5, so no notice makes the test's own list grow.
    for (int i = 0; i < 3; ++i) frame();
    int64_t before = Allocations();
    for (int i = 0; i < 20; ++i) frame();
    EXPECT_EQ(Allocations(), before);
}

// All drawings are 4 wide and lie in places of their own, so that the edges tell which ones are shown.
TEST_F(SkeletonTest, WhatIsWornTogetherFits)
{
    // The tests below rest on four words: "with" picks a drawing for when another slot is filled,
    // "hides" empties a slot, "turns" bends a bone as long as the part is worn, and "hangs" keeps
    // a bone upright whatever its parent does.
    auto worn = ReadSkeleton(R"({
        "bones": {"arm": {"pivot": "0 0"}, "bag": {"parent": "arm", "pivot": "0 10", "hangs": true}},
        "slots": ["hand", "bag", "sleeve", "hair"],
        "parts": {
            "hand": {"bone": "arm", "at": "10 0"},
            "fist": {"slot": "hand", "with": "bag", "bone": "arm", "at": "20 0"},
            "bag": {"skin": "bag", "bone": "bag", "at": "0 10"},
            "sleeve": {"skin": "blouse", "bone": "arm", "at": "-50 0"},
            "cape": {"skin": "cape", "slot": "hair", "bone": "arm", "at": "12 0", "hides": ["sleeve"]},
            "bun": {"skin": "bun", "slot": "hair", "bone": "arm", "at": "60 0"},
            "low-bun": {"skin": "bun", "slot": "hair", "with": "bag", "bone": "arm", "at": "70 0"},
            "bob": {"skin": "bob", "slot": "hair", "bone": "arm", "at": "80 0"},
            "raised": {"skin": "raised", "slot": "hair", "bone": "arm", "at": "10 0", "turns": {"arm": -90}}
        }})",
                             [this](const std::string&) { return sprite.get(); });
    SkeletonPose pose;
    pose.SetData(worn.get());
    // Merges the skins in the order given, so a later one wins where both fill the same slot, and
    // measures the result.
    auto wear = [&](std::initializer_list<const char*> skins) {
        auto mixed = std::make_shared<Skin>();
        for (auto* name : skins) mixed->Merge(*worn->FindSkin(name));
        pose.SetSkin(mixed);
        return pose.Bounds();
    };
    EXPECT_EQ(wear({}).Left(), 10);
    // The fist ends at 20 + 4; the open hand, which has no "with", makes way for it.
    EXPECT_EQ(wear({"bag"}).Right(), 24) << "the fist alone";
    EXPECT_EQ(wear({"blouse"}).Left(), -50);
    // The cape is merged before the blouse and still hides its sleeve at -50, so the hand at 10 is
    // the leftmost.
    EXPECT_EQ(wear({"cape", "blouse"}).Left(), 10) << "hidden, whatever came first";
    EXPECT_EQ(wear({"bun"}).Right(), 64);
    // With the bag, the low bun at 70 is chosen in place of the one at 60.
    EXPECT_EQ(wear({"bag", "bun"}).Right(), 74);
    // The bob has no drawing for the bag. Were the low bun still there, it would be preferred, and
    // the edge would be at 74.
    EXPECT_EQ(wear({"bag", "bun", "bob"}).Right(), 84) << "nothing of the bun stays behind";
    // Turned back by a quarter, the hand that reached from 10 to 14 sideways now reaches up to 14.
    EXPECT_NEAR(wear({"raised"}).Top(), 14, 0.01) << "she holds it up";
    // The arm's turn moves the bag's pivot from 10 below to 10 beside. The bag itself isn't
    // turned, so it spans 10 to 14.
    EXPECT_NEAR(wear({"raised", "bag"}).Right(), 14, 0.01) << "the bag hangs straight down from her hand";
}

TEST_F(SkeletonTest, AFaceIsWornUntilAnAnimationHasAnother)
{
    // A face is worn like a skin, under its name after "face/". It says which attachment a slot
    // shows; the drawing may still come from another skin.
    auto head = ReadSkeleton(R"({
        "bones": {"head": {}}, "slots": ["mouth"], "rest": {"mouth": "smile"},
        "parts": {
            "smile": {"slot": "mouth", "as": "smile", "bone": "head", "at": "0 0"},
            "open": {"slot": "mouth", "as": "open", "bone": "head", "at": "10 0"},
            "red-open": {"skin": "lipstick", "slot": "mouth", "as": "open", "bone": "head", "at": "20 0"}
        },
        "faces": {"glad": {"mouth": "open"}, "calm": {"mouth": "smile"}},
        "animations": {"hush": {"length": 1, "slots": {"mouth": {"shows": "0 smile"}}}}})",
                             [this](const std::string&) { return sprite.get(); });
    SkeletonPose pose;
    pose.SetData(head.get());
    auto worn = std::make_shared<Skin>();
    pose.SetSkin(worn);
    // Merges into the same skin each time, so the choices add up. It is set again so that the pose
    // takes in the change.
    auto wear = [&](const char* skin) {
        worn->Merge(*head->FindSkin(skin));
        pose.SetSkin(worn);
        return pose.Bounds().Left();
    };
    EXPECT_EQ(pose.Bounds().Left(), 0);
    EXPECT_EQ(wear("face/glad"), 10);
    // The face still asks for "open", and the lipstick now provides that drawing.
    EXPECT_EQ(wear("lipstick"), 20);
    EXPECT_EQ(wear("face/calm"), 0) << "the last one wins";
    // The lipstick from before is still in the mix, hence 20 and not 10.
    EXPECT_EQ(wear("face/glad"), 20);
    pose.Play(0, *head->content->FindAnimation("hush"), true);
    // The animation shows "smile" and goes before the worn face, which would be at 20.
    EXPECT_EQ(pose.Bounds().Left(), 0);
}

TEST_F(SkeletonTest, APartShowsItsOwnDrawingOrTheOneThatItNames)
{
    std::vector<std::string> asked;
    ReadSkeleton(R"({"bones": {"head": {}}, "slots": ["hair"], "parts": {
                     "bun": {"skin": "bun", "slot": "hair", "bone": "head"},
                     "hat-bun": {"skin": "hat", "slot": "hair", "bone": "head", "picture": "Twin/bob"}}})",
                 [&](const std::string& name) {
                     asked.push_back(name);
                     // A missing picture isn't an error when the figure is read.
                     return nullptr;
                 });
    // Without a "picture", the part's own name is asked for, not that of its slot or skin.
    EXPECT_THAT(asked, ElementsAre("bun", "Twin/bob"));
}

TEST_F(SkeletonTest, ContentThatNamesNothingIsRefused)
{
    // In turn: a parent that isn't there, a part whose name is no slot, an unknown animation
    // inside another, a mark at 2 beyond the length of 1, and an angle that is no number.
    for (std::string_view json : {
             R"({"bones": {"a": {"parent": "b"}}})",
             R"({"bones": {"a": {}}, "parts": {"p": {"bone": "a"}}})",
             R"({"animations": {"a": {"with": ["b"]}}})",
             R"({"animations": {"a": {"length": 1, "marks": {"late": [2]}}}})",
             R"({"bones": {"a": {}}, "animations": {"a": {"length": 1, "bones": {"a": {"angle": "soon"}}}}})",
         }) {
        EXPECT_ANY_THROW(ReadSkeleton(json, [](const std::string&) { return nullptr; })) << json;
    }
}

} // namespace
} // namespace engine
