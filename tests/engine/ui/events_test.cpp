/*
 * Feeds pointer moves and presses to the event system and compares, as text, which elements heard
 * what and in which order. `Listener` notes pointer events with the name of its object, `Dragged`
 * notes drags, and `Names` joins the names of hits from front to back. Notes gather until they are
 * taken, so some tests take them once just to drop the events that lead up to the interesting
 * ones. The last test asks for colliders directly, without any interface.
 */
#include "engine/core/frame.h"
#include "engine/render/sprite_renderer.h"
#include "engine/ui/button.h"
#include "engine/ui/collider.h"
#include "engine/ui/mask.h"
#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

// Notes every event as "object.event".
class Listener : public Component,
                 public PointerDownHandler,
                 public PointerUpHandler,
                 public PointerClickHandler,
                 public PointerEnterHandler,
                 public PointerExitHandler
{
public:
    void OnPointerDown(const PointerEvent&) override { Hear("down"); }
    void OnPointerUp(const PointerEvent&) override { Hear("up"); }
    // The number counts taps in quick succession, so a second one reads "click2".
    void OnPointerClick(const PointerEvent& event) override { Hear("click" + std::to_string(event.clicks)); }
    void OnPointerEnter(const PointerEvent&) override { Hear("enter"); }
    void OnPointerExit(const PointerEvent&) override { Hear("exit"); }

private:
    void Hear(std::string_view event) { Note(Name() + "." + std::string(event)); }
};

class Dragged : public Component, public DragBeginHandler, public DragHandler, public DragEndHandler
{
public:
    void OnDragBegin(const PointerEvent&) override { Note("begin"); }
    void OnDrag(const PointerEvent&) override { Note("drag"); }
    void OnDragEnd(const PointerEvent&) override { Note("end"); }
};

class EventsTest : public UiTest
{
protected:
    static std::string Names(const std::vector<PointerHit>& hits)
    {
        std::string names;
        for (auto& hit : hits) names += hit.object->Name();
        return names;
    }
};

TEST_F(EventsTest, AnElementHearsTheWholeWayOfAFinger)
{
    Object& panel = Picture(*root, "panel", {0, 0, 200, 200});
    panel.Add<Listener>();
    // Lies on top of the panel but doesn't listen, so its touches go up to the panel.
    Picture(panel, "label", {50, 50, 20, 20});
    MoveTo({10, 10});
    EXPECT_EQ(TakeNotes(), "panel.enter");
    Press({55, 55});
    EXPECT_EQ(TakeNotes(), "panel.down") << "the nearest that listens; still within it";
    Release();
    EXPECT_EQ(TakeNotes(), "panel.up panel.click1");
    Tap({55, 55});
    EXPECT_EQ(TakeNotes(), "panel.down panel.up panel.click2");

    Press({10, 10});
    MoveTo({300, 300});
    Release();
    // The release goes to the element that was pressed, even with the finger elsewhere, but it
    // makes no click there.
    EXPECT_EQ(TakeNotes(), "panel.down panel.exit panel.up") << "let go elsewhere";
}

TEST_F(EventsTest, APressAndReleaseWithinOneFrameAreSpreadOverTwo)
{
    Picture(*root, "a", {0, 0, 50, 50}).Add<Listener>();
    MoveTo({5, 5});
    TakeNotes();
    // Both changes arrive before the next frame. If they were merged, code that asks once a frame
    // would miss the press.
    Input::PointerChanged(0, true);
    Input::PointerChanged(0, false);
    Step();
    EXPECT_TRUE(Input::WentDown() && Input::IsDown() && !Input::WentUp());
    EXPECT_EQ(TakeNotes(), "a.down");
    Step();
    EXPECT_TRUE(!Input::WentDown() && !Input::IsDown() && Input::WentUp());
    EXPECT_EQ(TakeNotes(), "a.up a.click1");
}

TEST_F(EventsTest, QuickTapsInASlowFrameCountWhereTheyWere)
{
    Picture(*root, "a", {0, 0, 50, 50}).Add<Listener>();
    Picture(*root, "b", {100, 0, 50, 50}).Add<Listener>();
    // Both taps are complete before the first step. If only the latest place were kept, both would
    // land on "b".
    for (float x : {5, 105}) {
        Input::PointerMoved({x, 5});
        Input::PointerChanged(0, true);
        Input::PointerChanged(0, false);
    }
    // One frame for each press and each release.
    for (int frame = 0; frame < 4; ++frame) Step();
    EXPECT_EQ(TakeNotes(), "a.enter a.down a.up a.click1 a.exit b.enter b.down b.up b.click1");
}

TEST_F(EventsTest, HitsComeWithTheHighestDrawnFirstAndTheBoardLast)
{
    // Stands at the origin, in the middle of what the camera sees, and so beneath the middle of
    // the screen but not its corner.
    Object::Create("P").Add<BoxCollider>();
    auto eye = Object::Create("Camera").Add<Camera>();
    eye->Owner().SetPosition({0, 0, -10});
    Vec2 middle(187.5f, 406);
    Picture(*root, "a", {0, 0, 375, 812});
    Object& b = Picture(*root, "b", {0, 0, 375, 812});
    Picture(*root, "c", {0, 0, 375, 812});
    Picture(*root, "x", {0, 0, 375, 812}).Get<Image>()->takesHits = false;
    Object& high = root->AddChild("high");
    high.Rect()->Stretch();
    auto highCanvas = high.Add<Canvas>();
    highCanvas->SetOrder(1);
    highCanvas->SetOverridesOrder(true);
    // By its place in the tree it would now be drawn first and lie at the bottom. Only its higher
    // order keeps it on top.
    high.SetAsFirstSibling();
    Picture(high, "h", {0, 0, 375, 812});

    // The reverse of the drawing order. "x" is missing because its image takes no hits.
    EXPECT_EQ(Names(EventSystem::HitsAt(middle)), "hcbaP");
    EXPECT_EQ(Names(EventSystem::HitsAt({1, 1})), "hcba");
    highCanvas->takesHits = false;
    b.Add<CanvasGroup>()->SetBlocksHits(false);
    // The canvas of "h" and the group on "b" each withhold their elements. The collider is absent
    // because only the interface is asked.
    EXPECT_EQ(Names(EventSystem::InterfaceHitsAt(middle)), "ca");
    b.Get<CanvasGroup>()->SetBlocksHits(true);
    b.Get<CanvasGroup>()->SetAlpha(0);
    EXPECT_EQ(Names(EventSystem::InterfaceHitsAt(middle)), "cba") << "unseen things catch touches, too";
}

TEST_F(EventsTest, MirroredElementsTakeHitsAndMasksCutThem)
{
    Object& view = Element(*root, "view", {100, 100, 100, 100});
    view.Add<RectMask>();
    Object& child = Picture(view, "child", {50, 0, 80, 50});
    // The pivot is at the left edge, so the mirrored child reaches from 50 to 50 - 80 = -30 in the
    // view, which is 70 to 150 on the screen.
    child.SetLocalScale({-1, 1, 1}); // now from -30 to 50
    EXPECT_EQ(Names(EventSystem::HitsAt({110, 110})), "child");
    // Within the child, which starts at 70, but outside the mask, which starts at 100.
    EXPECT_EQ(Names(EventSystem::HitsAt({80, 110})), "");
    child.SetLocalScale({0, 1, 1});
    // At scale 0 the child is a line at exactly this x. It has no width and must not be hit.
    EXPECT_EQ(Names(EventSystem::HitsAt({150, 110})), "");
}

TEST_F(EventsTest, ADragTakesTheFingerFromTheButtonBeneath)
{
    Object& list = Picture(*root, "list", {0, 0, 200, 200});
    list.Add<Dragged>();
    Object& cell = Picture(list, "cell", {0, 0, 200, 50});
    cell.Add<Button>()->click = [] { Note("click"); };

    Press({20, 20});
    MoveTo({20, 29});
    Release();
    EXPECT_EQ(TakeNotes(), "click") << "nine units are no drag";

    Press({20, 20});
    EXPECT_TRUE(cell.Get<Button>()->IsPressed());
    // Fifteen units begin a drag, and the button loses its press to the list.
    MoveTo({20, 35});
    EXPECT_FALSE(cell.Get<Button>()->IsPressed());
    MoveTo({20, 20});
    Release();
    // The finger came back to where it went down, and still there is no click. The first move
    // notes both the beginning and a drag.
    EXPECT_EQ(TakeNotes(), "begin drag drag end");
}

TEST_F(EventsTest, AButtonMayDestroyItselfAndClosedOnesStaySilent)
{
    Object& element = Picture(*root, "button", {0, 0, 50, 50});
    auto button = element.Add<Button>();
    button->click = Bind(&element, [&element] {
        Note("first");
        // The button goes away while its own handlers run. The second one must still be called,
        // which the notes confirm.
        element.Destroy();
    });
    button->AddClick([] { Note("second"); });

    button->SetInteractable(false);
    Tap({5, 5});
    button->SetInteractable(true);
    // A group on the root switches off buttons further down, though the button itself is
    // interactable again.
    auto group = root->Add<CanvasGroup>();
    group->SetInteractable(false);
    Tap({5, 5});
    EXPECT_EQ(TakeNotes(), "");
    group->SetInteractable(true);
    Tap({5, 5});
    EXPECT_EQ(TakeNotes(), "first second");
    Tap({5, 5});
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(EventsTest, APressedButtonLooksPressedUntilItIsReleased)
{
    Object& element = Picture(*root, "button", {10, 10, 50, 50});
    element.Add<Button>();
    Press({20, 20});
    EXPECT_EQ(element.LocalScale(), Vec3(0.96f));
    // Pressed, it also sinks by 2 units.
    EXPECT_EQ(element.Rect()->Position(), Vec2(10, 8));
    Release();
    EXPECT_EQ(element.LocalScale(), Vec3(1));
    EXPECT_EQ(element.Rect()->Position(), Vec2(10, 10));

    element.Get<Button>()->click = [] { Note("click"); };
    // Released, the button reaches to 60. Pressed, it shrinks to 48 wide and sinks, so it ends at
    // 58 across and 56 up. The finger at 59 is then outside, but the tap must count.
    Tap({59, 59});
    EXPECT_EQ(TakeNotes(), "click") << "where only the released one is";

    Press({20, 20});
    // Something else has changed the scale in the meantime, so the release must not put the old
    // one back.
    element.SetLocalScale(2); // a tween
    Release();
    EXPECT_EQ(element.LocalScale(), Vec3(2));
}

TEST_F(EventsTest, SwitchedOffItLetsGoOfWhatIsHeldAndStaysSilent)
{
    Object& element = Picture(*root, "a", {0, 0, 50, 50});
    element.Add<Listener>();
    auto button = element.Add<Button>();
    Press({5, 5});
    EventSystem::SetEnabled(false);
    EXPECT_FALSE(button->IsPressed());
    Release();
    Tap({5, 5});
    // Switching off sends the pressed element its release but no click. The real release and the
    // tap afterwards go unheard.
    EXPECT_EQ(TakeNotes(), "a.enter a.down a.up");
    EventSystem::SetEnabled(true);
    Tap({5, 5});
    // It hears an enter again without an exit before, since switching off also forgot what the
    // pointer was over.
    EXPECT_EQ(TakeNotes(), "a.enter a.down a.up a.click1");
}

TEST_F(EventsTest, APressThatEndsWhileTheGameIsHiddenIsForgotten)
{
    Picture(*root, "a", {0, 0, 50, 50}).Add<Listener>();
    // With 0 the tap comes before any frame has run after the pause, with 1 there has been a frame
    // to settle.
    for (int frames : {0, 1}) { // between the pause and the next tap
        Press({5, 5});
        TakeNotes();
        // The finger's release is never fed in. The pause itself must bring the "a.up", without a
        // click, and leave the next tap to count as the first.
        Frame::Pause(true);
        Frame::Pause(false);
        Step(frames);
        Tap({5, 5});
        EXPECT_EQ(TakeNotes(), "a.up a.down a.up a.click1") << frames;
    }
}

TEST_F(EventsTest, APressOnNothingSelectableClearsTheSelection)
{
    Object& button = Picture(*root, "button", {0, 0, 50, 50});
    button.Add<Button>();
    // Covers the button completely, so the press lands here and the selection has to go up to the
    // button.
    Picture(button, "label", {0, 0, 50, 50});
    Picture(*root, "panel", {100, 0, 50, 50});
    Press({5, 5});
    EXPECT_EQ(EventSystem::Selected(), &button);
    Release();
    MoveTo({120, 5});
    // Moving over something else doesn't touch the selection; only a press does.
    EXPECT_EQ(EventSystem::Selected(), &button);
    Press({120, 5});
    EXPECT_FALSE(EventSystem::Selected());
}

// Its left half lets touches through.
class HalfOpen : public Component, public HitFilter
{
public:
    // Gets a place on the screen, not in the element. The cover starts at 0 and is 100 wide, so 50
    // is its middle.
    bool TakesHit(Vec2 screen) const override { return screen.x >= 50; }
};

TEST_F(EventsTest, AFilterLetsTheTouchFallToWhatLiesBeneath)
{
    Picture(*root, "below", {0, 0, 100, 100}).Add<Listener>();
    Object& cover = Element(*root, "cover", {0, 0, 100, 100});
    cover.Add<HitArea>();
    cover.Add<HalfOpen>();
    Press({20, 20});
    EXPECT_EQ(TakeNotes(), "below.enter below.down");
    Release();
    TakeNotes();
    Press({70, 20});
    // The cover takes this touch and has no listener, so nobody hears the press. The element
    // beneath only learns that the pointer has left.
    EXPECT_EQ(TakeNotes(), "below.exit");
}

TEST_F(EventsTest, AnEventCanBeSentToOneElementAlone)
{
    Object& parent = Element(*root, "parent", {0, 0, 100, 100});
    parent.Add<Listener>();
    Object& child = Element(parent, "child", {0, 0, 100, 100});
    // The parent would listen, but a click sent this way isn't passed up, and the result says that
    // nobody took it.
    EXPECT_FALSE(EventSystem::SendClick(child, {}));
    EXPECT_TRUE(EventSystem::SendClick(parent, {}));
    EXPECT_EQ(TakeNotes(), "parent.click1");
}

TEST_F(EventsTest, CollidersAreFoundByShapeTheOneOnTopFirst)
{
    // A lambda can't be given a type by name here, so the kind of collider comes in as the type of
    // an empty argument.
    auto make = [](const char* name, auto collider) {
        Object& object = Object::Create(name);
        return object.Add<typename decltype(collider)::type>();
    };
    make("box", std::type_identity<BoxCollider>())->size = {2, 2};
    make("circle", std::type_identity<CircleCollider>())->radius = 1;
    make("triangle", std::type_identity<PolygonCollider>())->points = {{-1, -1}, {1, -1}, {0, 1}};
    Object::FindInScenes("box")->SetLayer(1); // only says which cameras see it
    // The renderer sits on a child, and its order still counts for the collider above it.
    auto circle = Object::FindInScenes("circle")->AddChild("picture").Add<SpriteRenderer>();
    circle->SetOrder(1);

    auto names = [](Vec2 at) {
        for (Collider2D* hit : Collider2D::HitsAt(at)) Note(hit->Name());
        return TakeNotes();
    };
    EXPECT_EQ(names({0, 0}), "circle triangle box");
    // About 1.27 from the centre, so outside the circle. The triangle is only 0.05 wide to the
    // right at this height.
    EXPECT_EQ(names({0.9f, 0.9f}), "box");
    // Just inside the triangle, whose right side is at 0.95 at this height.
    EXPECT_EQ(names({0.9f, -0.9f}), "triangle box");
    EXPECT_EQ(names({1.1f, 0}), "");
    // A higher sorting layer outranks the circle's order of 1.
    Object::FindInScenes("triangle")->Add<SpriteRenderer>()->SetSortingLayer(1);
    EXPECT_EQ(names({0, 0}), "triangle circle box");
}

} // namespace
} // namespace engine
