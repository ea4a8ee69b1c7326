/*
 * Draws small canvases into a draw list that keeps notes instead of reaching a screen, and
 * compares those notes as text. A picture carries a number in the red of its tint, so a string
 * such as "< 1 2 >" shows both the order of drawing and the nesting of masks. `Drawn` draws and
 * then takes the notes, so an expectation sees what was drawn since the last look. Where text
 * isn't enough, tests read the vertices and the clip box of the last call, or count mesh builds
 * and allocations.
 */
#include "engine/ui/button.h"
#include "engine/ui/layout_fitters.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/mask.h"
#include "engine/ui/mesh_modifier.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "tests/engine/ui/ui_test.h"
#include "tests/harness/allocations.h"

namespace engine {
namespace {

// Notes what is drawn. The red of its first vertex tells what it is.
class NotedDrawList : public DrawList
{
public:
    explicit NotedDrawList(const Camera& camera) : m_camera(camera) {}
    const Camera& SeenBy() const override { return m_camera; }
    void Add(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t>) override
    {
        // Counted before the early return, so that the allocation test can still tell that
        // something was drawn. The strings and the copy of the vertices below could allocate and
        // would spoil its result.
        ++count;
        if (countsOnly) return;
        Note(std::to_string(vertices[0].color.r));
        last.assign(vertices.begin(), vertices.end());
        // A draw without a clip resets the box, so that one from an earlier draw can't be taken
        // for this one's.
        clip = look.clip ? *look.clip : Box();
    }
    void BeginMask(const Look&, std::span<const Vertex>, std::span<const uint16_t>, bool showsOutside) override
    {
        Note(showsOutside ? "<outside" : "<");
    }
    void EndMask() override { Note(">"); }

    bool countsOnly = false;
    int count = 0;
    std::vector<Vertex> last;
    Box clip;

private:
    const Camera& m_camera;
};

class CanvasTest : public UiTest
{
protected:
    // The number has to fit into a byte. It passes through the tint and comes back as the red of
    // the first vertex.
    static Object& Tinted(Object& parent, int red, Box box = {0, 0, 10, 10})
    {
        Object& element = Picture(parent, "picture", box);
        element.Get<Image>()->SetTint(FromBytes({static_cast<uint8_t>(red), 0, 0, 255}));
        return element;
    }
    std::string Drawn(Canvas& drawn)
    {
        drawn.Draw(list);
        return TakeNotes();
    }

    // Needs the canvas of the base class, which is set up before this member. The list keeps a
    // reference to the camera it was given here, even if a test sets another one later.
    NotedDrawList list{canvas->DrawnBy()};
};

TEST_F(CanvasTest, UnitsAreScaledToTheReference)
{
    auto scaler = root->Add<CanvasScaler>();
    Screen::SetSize(750, 1218); // twice the width, one and a half the height
    Step();
    // Matched to the width, the scale is 2: 750 / 2 = 375 and 1218 / 2 = 609.
    EXPECT_EQ(root->Rect()->Size(), Vec2(375, 609));
    scaler->SetMatch(1);
    // Matched to the height, the scale is 1.5: 750 / 1.5 = 500 and 1218 / 1.5 = 812. There is no
    // step in between, so the new match has to show as soon as the size is read.
    EXPECT_EQ(root->Rect()->Size(), Vec2(500, 812));
    EXPECT_EQ(canvas->ScaleFactor(), 1.5f);

    // Whatever the screen, the camera shows ten world units from bottom to top.
    auto camera = Object::Create("Camera").Add<Camera>();
    canvas->SetCamera(camera);
    EXPECT_FLOAT_EQ(root->LocalScale().y * 812, 10);
    EXPECT_EQ(root->Rect()->WorldCorners()[0].y, -5);
}

TEST_F(CanvasTest, ANestedCanvasTakesItsParentsOrderUntilItSetsItsOwn)
{
    canvas->SetOrder(100);
    Tinted(*root, 1);
    Object& middle = root->AddChild("nested");
    auto nested = middle.Add<Canvas>();
    Tinted(middle, 2);
    Object& deepest = middle.AddChild("deepest");
    auto deep = deepest.Add<Canvas>();
    Tinted(deepest, 3);
    Tinted(*root, 4);

    EXPECT_EQ(Drawn(*canvas), "1 2 3 4");
    nested->SetOrder(205);
    // An order that is set has no effect until the canvas is told to override its parent's.
    EXPECT_EQ(nested->Order(), 100);
    nested->SetOverridesOrder(true);
    // The deepest canvas sets nothing itself, so it takes the order of the nearest one above that
    // does.
    EXPECT_EQ(deep->Order(), 205);
    EXPECT_EQ(Drawn(*canvas), "1 4");
    // With an order of its own, the nested canvas leaves its parent's drawing and takes the
    // deepest one with it. It is then drawn by a call of its own.
    EXPECT_EQ(Drawn(*nested), "2 3");
    nested->SetOverridesOrder(false);
    EXPECT_EQ(deep->Order(), 100);
    EXPECT_EQ(Drawn(*canvas), "1 2 3 4");

    // Child 2 is the picture with 4, after the picture with 1 and the nested canvas. Moved to the
    // front, it is drawn first.
    root->Child(2)->SetAsFirstSibling();
    nested->SetEnabled(false);
    EXPECT_EQ(Drawn(*canvas), "4 1") << "a canvas that is off takes its elements along";
}

TEST_F(CanvasTest, MasksNestAndHaveHoles)
{
    Object& outer = Tinted(*root, 1);
    auto outerMask = outer.Add<Mask>();
    Tinted(outer, 2);
    Object& inner = Tinted(outer, 3);
    inner.Add<Mask>()->SetShowsPicture(false);
    Object& content = Tinted(inner, 4);
    Tinted(*root, 5);
    // There is no 3, because the inner mask hides its own picture and only its shape is used.
    EXPECT_EQ(Drawn(*canvas), "< 1 2 < 4 > > 5");

    // What lies outside of two nested masks is drawn in two goes: beside the outer one, then within it but beside the
    // inner one.
    content.Get<Image>()->SetMaskMode(MaskMode::Outside);
    // Both open masks are closed before the picture and opened again after it, hence the empty
    // pairs. Whatever followed inside the inner mask would have to find both in force.
    EXPECT_EQ(Drawn(*canvas), "< 1 2 < > > <outside 4 > < <outside 4 > < > > 5");

    content.Get<Image>()->SetMaskMode(MaskMode::None);
    outerMask->SetEnabled(false);
    // The outer mask is off, so its picture and the 2 are drawn plainly. The inner one is closed
    // just for the 4, which ignores masks.
    EXPECT_EQ(Drawn(*canvas), "1 2 < > 4 < > 5");
}

TEST_F(CanvasTest, ARectangleMaskClipsAndDropsWhatLiesBeside)
{
    Object& view = Element(*root, "view", {50, 60, 100, 100});
    view.Add<RectMask>()->SetPadding({.left = 5});
    Tinted(view, 1, {90, 90, 50, 50});
    // The view spans 50 to 150 across. This picture starts at 50 + 101 = 151 and is dropped, while
    // the one before starts at 140 and is only cut.
    Tinted(view, 2, {101, 0, 10, 10});
    EXPECT_EQ(Drawn(*canvas), "1");
    // The padding moves the left edge from 50 to 55 and leaves a width of 95.
    EXPECT_EQ(list.clip, Box(55, 60, 95, 100));
}

TEST_F(CanvasTest, WhatLeftForAnotherCanvasMayGo)
{
    Tinted(*root, 1);
    Object& other = Object::Create("other");
    other.Add<Canvas>();
    // Both components affect what lies below them without drawing anything. The plus turns the
    // lambdas into plain function pointers, so that the list has a single element type.
    for (auto add : {+[](Object& part) { part.Add<RectMask>(); }, +[](Object& part) { part.Add<CanvasGroup>(); }}) {
        Object& part = root->AddChild("part"); // has no picture of its own
        add(part);
        EXPECT_EQ(Drawn(*canvas), "1");
        part.SetParent(other);
        part.Destroy();
        EXPECT_EQ(Drawn(*canvas), "1");
        // Drawn once right after the destruction and once a frame later, as the canvas must not
        // hold on to the part at either time.
        Step();
        EXPECT_EQ(Drawn(*canvas), "1");
    }
}

// When its object has moved, it asks what lies under a finger, before the object's picture knows of the move.
struct Finger : Component
{
    void ParentChanged() override
    {
        std::vector<PointerHit> hits;
        Canvas::AddHits({5, 5}, hits);
    }
};

TEST_F(CanvasTest, AHitTestWhileSomethingMovesToAnotherCanvasLeavesNoTrace)
{
    Object& other = Object::Create("other");
    other.Add<Canvas>();
    Object& part = root->AddChild("part");
    // Added before the image, so that it hears of the new parent first and its hit test falls into
    // the middle of the move.
    part.Add<Finger>();
    part.Add<Image>();
    // The image has no tint, so its red is 255.
    EXPECT_EQ(Drawn(*canvas), "255");
    part.SetParent(other);
    part.Destroy();
    EXPECT_EQ(Drawn(*canvas), "");
}

// Counts how often its mesh is built.
class Counted : public Image
{
public:
    void BuildMesh(Mesh& mesh) override
    {
        ++builds;
        Image::BuildMesh(mesh);
    }
    int builds = 0;
};

TEST_F(CanvasTest, AMeshIsBuiltOnceAChangeAndFollowsItsPlaceAndAlpha)
{
    Object& element = Element(*root, "element", {10, 20, 30, 40});
    auto group = element.Add<CanvasGroup>();
    auto counted = element.Add<Counted>();
    counted->SetTint({1, 1, 1, 0.5f});
    canvas->Draw(list);
    // Vertex 2 is the upper right corner: 10 + 30 and 20 + 40.
    EXPECT_EQ(list.last[2].position, Vec3(40, 60, 0));
    EXPECT_EQ(list.last[2].color, (Color32{255, 255, 255, 128}));

    element.Rect()->SetPosition({0, 0});
    group->SetAlpha(0.5f);
    canvas->Draw(list);
    EXPECT_EQ(list.last[2].position, Vec3(30, 40, 0));
    // The alphas of tint and group multiply: 0.5 * 0.5 * 255 is 63.75, rounded to 64.
    EXPECT_EQ(list.last[2].color.a, 64);
    // Place and group alpha are applied to the finished mesh, so neither change builds it again. A
    // new width does, as seen below.
    EXPECT_EQ(counted->builds, 1);

    element.Rect()->SetWidth(50);
    canvas->Draw(list);
    EXPECT_EQ(list.last[2].position, Vec3(50, 40, 0));
    EXPECT_EQ(counted->builds, 2);

    element.Rect()->SetPivot({1, 0});
    canvas->Draw(list);
    // With the pivot on the right edge and the position still 0, the element spans -50 to 0.
    EXPECT_EQ(list.last[2].position, Vec3(0, 40, 0));
}

TEST_F(CanvasTest, AnInterfaceAtRestAllocatesNothing)
{
    Object& view = Picture(*root, "view", {0, 0, 200, 200});
    view.Add<RectMask>();
    auto scroll = view.Add<ScrollView>();
    Object& content = Element(view, "content", {0, 0, 200, 300});
    content.Add<VerticalGroup>()->SetSizesChildren(true, true);
    content.Add<SizeFitter>()->SetFit(Fit::None, Fit::Preferred);
    scroll->content = content.Rect();
    for (int i = 0; i < 20; ++i) {
        Object& cell = Tinted(content, i + 1);
        cell.Add<Button>();
        cell.AddChild("label").Add<Text>()->SetText("Cell");
    }
    MoveTo({20, 20});

    list.countsOnly = true;
    auto frame = [this] {
        Step();
        canvas->Draw(list);
    };
    // The first frames may allocate while layouts settle and buffers grow. Only the three after
    // them are measured.
    for (int i = 0; i < 3; ++i) frame();
    int64_t before = Allocations();
    list.count = 0;
    for (int i = 0; i < 3; ++i) frame();
    // Without this, the test would also pass if nothing were drawn at all.
    EXPECT_GT(list.count, 20);
    EXPECT_EQ(Allocations(), before);
}

class Shift : public MeshModifier
{
public:
    void ModifyMesh(Mesh& mesh) override
    {
        // Noted before the mesh is changed, so it shows what the modifier before this one left
        // behind.
        Note(std::to_string(mesh.vertices.size()) + "/" + std::to_string(mesh.vertices[0].color.r));
        ToStream(mesh);
    }
};

TEST_F(CanvasTest, MeshModifiersRunInOrderAndLeaveStreams)
{
    Object& element = Tinted(*root, 7);
    element.Add<Shift>();
    auto second = element.Add<Shift>();
    element.Add<Shift>();
    second->SetEnabled(false);
    // The first modifier gets the four corners of a quad and leaves six vertices for the third.
    // The second is off and skipped; the last 7 is the drawing itself.
    EXPECT_EQ(Drawn(*canvas), "4/7 6/7 7");
    ASSERT_EQ(list.last.size(), 6u);
    // The quad's two triangles, 0 1 2 and 2 3 0, written out without indices. Corners run
    // clockwise from the lower left.
    int corners[] = {0, 1, 2, 2, 3, 0};
    Vec2 places[] = {{0, 0}, {0, 10}, {10, 10}, {10, 0}};
    for (int i = 0; i < 6; ++i) EXPECT_EQ(Vec2(list.last[i].position), places[corners[i]]) << i;
}

} // namespace
} // namespace engine
