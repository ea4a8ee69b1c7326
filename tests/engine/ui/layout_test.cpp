/*
 * Checks how rectangles, groups, fitters and layout elements share out room, with numbers that can
 * be worked out by hand. A test builds a small tree under the canvas, lets the layout run, either
 * through a frame with Step or at once with Layout::Now, and compares places and sizes. Groups
 * place their children, elements state wishes, and fitters size their own object. Most places are
 * read through PlaceOf, which counts from the parent's upper left corner, while Element places a
 * box from the lower left.
 */
#include "engine/ui/layout_fitters.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/text.h"
#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

class LayoutTest : public UiTest
{
protected:
    // A value of -1 means no opinion on that axis, which differs from 0:
    // TheHighestPriorityWithAnOpinionWins relies on it.
    static LayoutElement& Wish(Object& object, Vec2 least, Vec2 preferred, Vec2 flexible = Vec2(-1))
    {
        auto element = object.Add<LayoutElement>();
        element->least = least;
        element->preferred = preferred;
        element->flexible = flexible;
        return *element;
    }

    // From the parent's upper left corner, y downwards.
    static Box PlaceOf(const Object& child)
    {
        // Rectangles count y upwards, so the distance from the top is the parent's top less the
        // child's.
        Box parent = child.Parent()->Rect()->Local(), box = child.Rect()->BoundsIn(*child.Parent()->Rect());
        return {box.Left() - parent.Left(), parent.Top() - box.Top(), box.width, box.height};
    }
};

TEST_F(LayoutTest, AStretchedRectangleFollowsTheScreenTwoLevelsDeep)
{
    Object& outer = root->AddChild("outer");
    Object& inner = outer.AddChild("inner");
    outer.Rect()->Stretch({.left = 10, .top = 20, .right = 30, .bottom = 40});
    inner.Rect()->Stretch({5, 5, 5, 5});
    // 375 - 10 - 30 = 335 and 812 - 20 - 40 = 752; the inner one loses 5 more on each side. Its
    // lower left corner is at 10 + 5 and 40 + 5.
    EXPECT_EQ(outer.Rect()->Size(), Vec2(335, 752));
    EXPECT_EQ(inner.Rect()->Size(), Vec2(325, 742));
    EXPECT_EQ(inner.Rect()->WorldCorners()[0], Vec3(15, 45, 0));

    Screen::SetSize(400, 900);
    Step();
    EXPECT_EQ(inner.Rect()->Size(), Vec2(350, 830));
    // Corner 2 is the upper right one: 15 + 350 and 45 + 830.
    EXPECT_EQ(inner.Rect()->WorldCorners()[2], Vec3(365, 875, 0));
}

TEST_F(LayoutTest, ARowSharesItsWidthByWhatItsElementsAskFor)
{
    Object& row = Element(*root, "row", {0, 0, 300, 100});
    auto group = row.Add<HorizontalGroup>();
    group->SetPadding({.left = 10, .top = 5, .right = 10, .bottom = 5});
    group->SetSpacing(10);
    group->SetSizesChildren(true, true);
    Object &a = row.AddChild("a"), &b = row.AddChild("b"), &c = row.AddChild("c");
    Wish(a, {40, 0}, {60, 30});
    Wish(b, {20, 0}, {40, 200}, {1, -1});
    Wish(c, {0, 0}, {50, 0}, {3, 1});

    // Together they prefer 190. Of the 110 that are left, b gets a quarter and c three.
    Step();
    // The padding leaves a height of 90. a stays at the 30 it prefers, b's 200 is cut to 90, and c
    // prefers 0 but is flexible in height, so it fills the 90.
    EXPECT_EQ(PlaceOf(a), Box(10, 5, 60, 30));
    EXPECT_EQ(PlaceOf(b), Box(80, 5, 67.5f, 90));
    EXPECT_EQ(PlaceOf(c), Box(157.5f, 5, 132.5f, 90));

    // They need 100 and prefer 190. 145 lies half-way, so each gets half of what it would like besides.
    row.Rect()->SetWidth(145);
    Layout::Now();
    EXPECT_EQ(PlaceOf(a), Box(10, 5, 50, 30));
    EXPECT_EQ(PlaceOf(b), Box(70, 5, 30, 90));
    EXPECT_EQ(PlaceOf(c), Box(110, 5, 25, 90));
}

TEST_F(LayoutTest, AColumnKeepsTheSizeOfItsElementsAndAlignsThem)
{
    Object& column = Element(*root, "column", {0, 0, 100, 200});
    auto group = column.Add<VerticalGroup>();
    group->SetAlign(TextAlign::MiddleRight);
    group->SetSpacing(10);
    Object &a = Element(column, "a", {0, 0, 40, 30}), &b = Element(column, "b", {0, 0, 60, 50});
    Object& ignored = Element(column, "ignored", {7, 9, 5, 5});
    ignored.Add<LayoutElement>()->ignoresLayout = true;
    Layout::Now();
    // a and b take 30 + 10 + 50 = 90 of the 200, so 55 is left above them. Right alignment puts a
    // at 100 - 40 and b at 100 - 60. The ignored child adds neither height nor spacing.
    EXPECT_EQ(PlaceOf(a), Box(60, 55, 40, 30));
    EXPECT_EQ(PlaceOf(b), Box(40, 95, 60, 50));
    EXPECT_EQ(ignored.Rect()->Position(), Vec2(7, 9));

    b.SetAsFirstSibling();
    Layout::Now();
    EXPECT_EQ(PlaceOf(b), Box(40, 55, 60, 50));
    a.SetActive(false);
    Layout::Now();
    // An inactive child gives up its room and its spacing: (200 - 50) / 2 = 75.
    EXPECT_EQ(PlaceOf(b), Box(40, 75, 60, 50));

    group->SetEnabled(false);
    column.Rect()->SetSize({300, 300});
    group->SetSpacing(50);
    Layout::Now();
    // Element had tied b to the lower edge. That it is still 75 below the top of a column now 300
    // high shows that the group has tied it to the upper edge.
    EXPECT_EQ(PlaceOf(b).Position(), Vec2(40, 75)) << "a group that is off leaves its children alone";
}

TEST_F(LayoutTest, AGridWrapsItsCells)
{
    Object& grid = Element(*root, "grid", {0, 0, 200, 200});
    auto group = grid.Add<GridGroup>();
    group->SetCellSize({50, 40});
    group->SetSpacing({10, 5});
    for (int i = 0; i < 5; ++i) grid.AddChild("cell");

    auto fifth = [&] {
        Layout::Now(*grid.Rect());
        return PlaceOf(*grid.Child(4));
    };
    // Three cells take 3 * 50 + 2 * 10 = 170, and a fourth would need 230. The fifth is therefore
    // second in the second row, at 50 + 10 and 40 + 5.
    EXPECT_EQ(fifth(), Box(60, 45, 50, 40)) << "three fit";
    group->SetColumns(2);
    EXPECT_EQ(fifth(), Box(0, 90, 50, 40));
    group->SetCentersRest(true);
    // The fifth is alone in a row 110 wide, so it moves in by (110 - 50) / 2 = 30.
    EXPECT_EQ(fifth(), Box(30, 90, 50, 40));
    group->SetCentersRest(false);
    group->SetAlign(TextAlign::LowerRight); // the cells take 110 x 130
    // The whole block moves by 200 - 110 = 90 and 200 - 130 = 70, and the fifth lies 90 further
    // down in it.
    EXPECT_EQ(fifth(), Box(90, 160, 50, 40));
    group->SetColumns(0);
    group->SetRows(1); // the cells take 290, and there are 200
    // The block overflows to the left, starting at 200 - 290 = -90, and the fifth is 4 * 60
    // further on.
    EXPECT_EQ(fifth(), Box(150, 160, 50, 40));
}

TEST_F(LayoutTest, FittersAroundGroupsSettleInOneCallWithWhatWasJustActivated)
{
    // The panel is as high as its lines together, and each line as wide as its words.
    Object& panel = root->AddChild("panel");
    panel.Add<VerticalGroup>()->SetPadding({4, 4, 4, 4});
    panel.Add<SizeFitter>()->SetFit(Fit::Preferred, Fit::Preferred);
    Object& line = panel.AddChild("line");
    line.Add<HorizontalGroup>()->SetSpacing(5);
    line.Add<SizeFitter>()->SetFit(Fit::Preferred, Fit::Preferred);
    Element(line, "word", {0, 0, 30, 10});
    Object& late = Element(line, "late", {0, 0, 50, 20});
    late.SetActive(false);
    Layout::Now(*panel.Rect());
    // The word is 30 x 10 and the padding adds 8 each way. The line has to be fitted before the
    // panel can be.
    EXPECT_EQ(panel.Rect()->Size(), Vec2(38, 18));

    late.SetActive(true);
    Layout::Now(*panel.Rect());
    // The line is now 30 + 5 + 50 = 85 wide and as high as its highest child, 20; the padding adds
    // 8 again.
    EXPECT_EQ(panel.Rect()->Size(), Vec2(93, 28));
    EXPECT_EQ(PlaceOf(late), Box(35, 0, 50, 20));

    late.Destroy();
    Step();
    EXPECT_EQ(panel.Rect()->Size(), Vec2(38, 18)) << "otherwise in the frame's turn";
}

TEST_F(LayoutTest, WhatSizesItselfStandsWhereItsNewSizeBelongs)
{
    Object& row = Element(*root, "row", {0, 0, 300, 100});
    row.Add<HorizontalGroup>();
    Object &a = row.AddChild("a"), &b = row.AddChild("b");
    // The row isn't told to size its children, so their own fitters do it, and b has to start
    // where a's fitted width ends.
    for (Object* child : {&a, &b}) child->Add<SizeFitter>()->SetFit(Fit::Preferred, Fit::Preferred);
    LayoutElement& wish = Wish(a, {0, 0}, {40, 30});
    Wish(b, {0, 0}, {20, 50});
    Step();
    EXPECT_EQ(PlaceOf(a), Box(0, 0, 40, 30));
    EXPECT_EQ(PlaceOf(b), Box(40, 0, 20, 50));

    wish.preferred = {60, 20};
    // The wish was written straight into the field, so Changed has to report it before the next
    // frame.
    wish.Changed();
    Step();
    EXPECT_EQ(PlaceOf(a), Box(0, 0, 60, 20));
    EXPECT_EQ(PlaceOf(b), Box(60, 0, 20, 50));
}

TEST_F(LayoutTest, WhatCantBeMeasuredLeavesTheOthersTheirTurn)
{
    auto text = Element(*root, "text", {0, 0, 300, 100}).Add<Text>();
    text->SetStyle("unheard of");
    text->Owner().Add<SizeFitter>()->SetFit(Fit::Preferred, Fit::None);
    Object& row = Element(*root, "row", {0, 0, 300, 100});
    row.Add<HorizontalGroup>()->SetSizesChildren(true, true);
    Object& child = row.AddChild("child");
    Wish(child, {40, 30}, {40, 30});
    // The unknown style makes measuring the text fail. That error must be announced before the
    // layout runs, and must not keep the row from being laid out.
    ExpectError("the layout of text");
    Layout::Now();
    EXPECT_EQ(child.Rect()->Size(), Vec2(40, 30));
}

TEST_F(LayoutTest, TheHighestPriorityWithAnOpinionWins)
{
    Object& object = root->AddChild("a");
    Wish(object, Vec2(-1), {80, 10}).priority = 1;
    Wish(object, {30, -1}, {20, -1}).priority = 5;
    // The priority 5 element prefers 20 but needs at least 30.
    EXPECT_EQ(Layout::PreferredSize(object, 0), 30) << "never below the least";
    // The priority 5 element has no opinion on the height, so the one with priority 1 is asked.
    EXPECT_EQ(Layout::PreferredSize(object, 1), 10);
    // Neither has an opinion here, which comes out as 0, not -1.
    EXPECT_EQ(Layout::FlexibleSize(object, 0), 0);
}

TEST_F(LayoutTest, APictureKeepsItsProportionsWithinItsParent)
{
    Object& frame = Element(*root, "frame", {0, 0, 100, 80});
    Object& picture = frame.AddChild("picture");
    auto fitter = picture.Add<AspectFitter>();
    fitter->SetRatio(2);
    fitter->SetMode(AspectFitter::Mode::FitInParent);
    // The ratio is width to height. A width of 100 gives a height of 50, centred in 80 with 15
    // above.
    EXPECT_EQ(PlaceOf(picture), Box(0, 15, 100, 50));
    fitter->SetMode(AspectFitter::Mode::CoverParent);
    // Covering goes by the height instead: 80 high is 160 wide, 30 over on either side.
    EXPECT_EQ(PlaceOf(picture), Box(-30, 0, 160, 80));
    frame.Rect()->SetSize({200, 20});
    // In the flat frame the width decides, 200 x 100, and (20 - 100) / 2 = -40. No layout call is
    // needed for it to follow.
    EXPECT_EQ(PlaceOf(picture), Box(0, -40, 200, 100));
}

} // namespace
} // namespace engine
