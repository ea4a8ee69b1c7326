/*
 * Checks where objects and rectangles end up when they, their parents or their sizes change. The
 * first fixture has a parent that is moved, turned and scaled, so a step left out or done in the
 * wrong order gives another number. The second nests one rectangle in another, whose place follows
 * from anchors, pivot and the size of the outer box.
 */
#include <limits>

#include "engine/core/error.h"
#include "engine/core/rectangle.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

void ExpectNear(Vec3 a, Vec3 b)
{
    // The parts are compared with a small tolerance, because turning by 90 degrees leaves rounding
    // errors.
    EXPECT_TRUE(glm::all(glm::lessThan(glm::abs(a - b), Vec3(1e-4f))))
        << a.x << ' ' << a.y << ' ' << a.z << " is not " << b.x << ' ' << b.y << ' ' << b.z;
}

struct PlaceTest : EngineTest
{
    PlaceTest()
    {
        parent.SetLocalPosition({10, 0, 0});
        parent.SetLocalAngles({0, 0, 90});
        parent.SetLocalScale(2);
    }
    // Set before the constructor's body, in this order: the child needs the parent.
    Object& parent = Object::Create("parent");
    Object& child = parent.AddChild("child");
};

TEST_F(PlaceTest, AChildIsTurnedScaledAndMovedWithItsParent)
{
    child.SetLocalPosition({1, 0, 0});
    // (1, 0, 0) is scaled to (2, 0, 0), turned to (0, 2, 0) and then moved by 10 along x.
    ExpectNear(child.Position(), {10, 2, 0});
    child.SetPosition({10, 0, 4});
    ExpectNear(child.LocalPosition(), {0, 0, 2});
    // The version has to change when just the parent moves, so that whoever remembers it sees that
    // the world place is out of date.
    uint32_t version = child.PlaceVersion();
    parent.SetLocalPosition({0, 0, 0});
    EXPECT_NE(child.PlaceVersion(), version);
    ExpectNear(child.Position(), {0, 0, 4});
    ExpectNear(child.ToLocal(child.ToWorld({1, 2, 3})), {1, 2, 3});
}

TEST_F(PlaceTest, AnotherParentKeepsThePlaceInTheWorldOrTheNumbers)
{
    child.SetLocalPosition({1, 0, 0});
    // By default the place in the world is kept and the local numbers change. Keep::Local does the
    // opposite.
    child.SetParent(nullptr);
    ExpectNear(child.LocalPosition(), {10, 2, 0});
    ExpectNear(child.LocalAngles(), {0, 0, 90});
    ExpectNear(child.LocalScale(), Vec3(2));
    child.SetParent(parent, Object::Keep::Local);
    ExpectNear(child.LocalPosition(), {10, 2, 0});
    // A parent below its own child would close a ring, so this is refused.
    EXPECT_THROW(parent.SetParent(child), Error);
}

TEST_F(PlaceTest, BelowSomethingScaledToNothingNumbersStayFinite)
{
    parent.SetLocalScale(0);
    // A scale of 0 can't be undone by division. The child must get finite numbers, here its
    // parent's own place, as the later scale of 1 shows.
    child.SetPosition({3, 4, 5});
    parent.SetLocalScale(1);
    ExpectNear(child.Position(), parent.Position());
}

struct RectangleTest : EngineTest
{
    Rectangle& MakeRectangle(Object& object) { return *object.Add<Rectangle>(); }
    Object& panel = Object::Create("panel");
    Rectangle& outer = MakeRectangle(panel);
    Object& bar = panel.AddChild("bar");
    Rectangle& inner = MakeRectangle(bar);
};

TEST_F(RectangleTest, ItsPlaceAndSizeFollowFromTheParentsBox)
{
    outer.SetSize({200, 100});
    inner.SetAnchors({1, 1}, {1, 1});
    inner.SetPivot({1, 1});
    inner.SetPosition({-12, -12});
    inner.SetSize({44, 40});
    // Seen from the centre of the 200 by 100 panel, the upper right corner is (100, 50), and 12
    // off each gives (88, 38). A width of 300 moves x to 150 - 12 = 138, and a pivot at the lower
    // left makes it (300 - 12, 100 - 12).
    ExpectNear(bar.LocalPosition(), {88, 38, 0});
    outer.SetSize({300, 100});
    ExpectNear(bar.LocalPosition(), {138, 38, 0});
    outer.SetPivot({0, 0});
    ExpectNear(bar.LocalPosition(), {288, 88, 0});

    // The edges are left, top, right, bottom: 300 - 10 - 30 = 260 and 100 - 20 - 40 = 40. The box
    // in the outer rectangle counts from its lower left, so it begins at (10, 40).
    inner.Stretch({10, 20, 30, 40});
    EXPECT_EQ(inner.Size(), Vec2(260, 40));
    EXPECT_EQ(inner.Margins(), (Edges{10, 20, 30, 40}));
    EXPECT_EQ(inner.BoundsIn(outer), (Box{10, 40, 260, 40}));
    outer.SetHeight(200);
    EXPECT_EQ(inner.Size(), Vec2(260, 140));
}

TEST_F(RectangleTest, MovingTheObjectMovesTheAnchoredPosition)
{
    outer.SetSize({200, 100});
    inner.SetAnchors({0, 0}, {0, 0});
    bar.SetPosition({0, 0, 0});
    // The object sits at the panel's centre and its anchor at the lower left corner, (100, 50)
    // away.
    EXPECT_EQ(inner.Position(), Vec2(100, 50));
}

TEST_F(RectangleTest, CornersComeFromTheLowerLeftAndMirrorWithANegativeScale)
{
    outer.SetSize({2, 4});
    panel.SetLocalScale({-1, 1, 1});
    auto corners = outer.WorldCorners();
    // The lower left corner (-1, -2) is mirrored to x = 1 but keeps its place in the list.
    ExpectNear(corners[0], {1, -2, 0});
    ExpectNear(corners[1], {1, 2, 0});
    ExpectNear(corners[2], {-1, 2, 0});
    ExpectNear(corners[3], {-1, -2, 0});
}

TEST_F(RectangleTest, ANewSizeIsToldToAllThatChanged)
{
    struct Listener : Component
    {
        void SizeChanged() override { Note(Name()); }
    };
    panel.Add<Listener>();
    bar.Add<Listener>();
    inner.Stretch();
    TakeNotes();
    outer.SetSize({50, 60});
    outer.SetSize({50, 60});
    // The second call changes nothing and so tells nobody. The child is told before its parent.
    EXPECT_EQ(TakeNotes(), "bar panel");
}

} // namespace
} // namespace engine
