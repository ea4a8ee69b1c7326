/*
 * Checks widgets that size or mark elements: a progress bar, page points, width limits, grid cells
 * and layout rebuilding. Each test builds a small tree from a template with Show(), changes one
 * value through the component and reads rectangles or active flags back. Some widgets change their
 * rectangles at once. Where the layout system does the work, a change has to be announced and a
 * frame has to pass before the new size can be read.
 */
#include "engine/ui/layout_group.h"
#include "game/ui/widgets/layout/custom_progress.h"
#include "game/ui/widgets/layout/layout_helpers.h"
#include "game/ui/widgets/layout/point_ui.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using namespace engine;

using FittingTest = WidgetsTest;

TEST_F(FittingTest, ABarShowsItsFraction)
{
    // The children bear the names of the component's fields, through which the test reaches them,
    // so both have to be renamed together.
    Object& bar = Show(R"(<object><CustomProgress maxLength="200"/>
                            <object name="progressRectTransform" size="50 20"/>
                            <object name="progressText"><Text/></object></object>)");
    auto progress = bar.Get<CustomProgress>();
    auto shown = [&] {
        return Format("{0} {1}", progress->progressText->GetText(), progress->progressRectTransform->Width());
    };
    // With a maximum of 0 the fraction would be 0 / 0. The bar has to be empty then.
    progress->SetCurrent(0);
    EXPECT_EQ(shown(), "0/0 0");
    progress->SetMax(10);
    // The width is the fraction of maxLength, 5 / 10 * 200 = 100, and is held between 0 and 200.
    // The text shows the value as it was given, even 12/10.
    for (auto [current, expected] : {std::pair(5, "5/10 100"), {12, "12/10 200"}, {-1, "-1/10 0"}}) {
        progress->SetCurrent(current);
        EXPECT_EQ(shown(), expected);
    }
    progress->flipText = true;
    // Flipping swaps the numbers in the text alone. The width is still 2.5 / 10 * 200 = 50.
    progress->SetCurrent(2.5f);
    EXPECT_EQ(shown(), "10/2.5 50");
    // Unlike SetCurrent(), SetProgress() ignores a fraction outside of 0 to 1, so the first two
    // cases keep the 50 from before.
    for (auto [fraction, width] : {std::pair(1.5f, 50), {-0.1f, 50}, {1.0f, 200}, {0.0f, 0}}) {
        progress->SetProgress(fraction);
        EXPECT_EQ(progress->progressRectTransform->Size(), Vec2(width, 20));
    }
}

TEST_F(FittingTest, PointsAreCountedAndOneIsMarked)
{
    Object& row = Show(R"(<object><PointUI/><object name="mItemList"><object/><object/><object/></object>
                            <object name="mStatelist"><object/><object/><object/></object></object>)");
    auto points = row.Get<PointUI>();
    auto shown = [](const std::vector<Ref<Object>>& objects) {
        std::string text;
        for (auto& object : objects) text += object->IsActive() ? "x" : "-";
        return text;
    };
    points->UpdateNum(2);
    EXPECT_EQ(shown(points->mItemList), "xx-");
    // Positions count from 0, so 1 marks the second point.
    points->UpdatePos(1);
    EXPECT_EQ(shown(points->mStatelist), "-x-");
    // A position beyond the points marks none of them but is still remembered.
    points->UpdatePos(5);
    EXPECT_EQ(shown(points->mStatelist), "---");
    EXPECT_EQ(points->CurPos(), 5);
}

TEST_F(FittingTest, ABubbleGrowsWithItsContentUpToItsLimit)
{
    Object& row = Show(R"(<object size="900 50"><HorizontalGroup sizesWidth="true"/>
                            <object name="bubble" size="10 50"><MaxLayoutElement MaxWidth="300"/>
                              <HorizontalGroup sizesWidth="true"/>
                              <object name="content"><LayoutElement/></object></object></object>)");
    Rectangle& bubble = *row.Find("bubble")->Rect();
    auto widthWith = [&](float content) {
        auto element = row.Find("bubble/content")->Get<LayoutElement>();
        element->preferred.x = content;
        // Setting the field doesn't tell the layout anything. Changed() does, and the step carries
        // the new layout out.
        element->Changed();
        Step();
        return bubble.Width();
    };
    EXPECT_EQ(widthWith(200), 200);
    EXPECT_EQ(widthWith(300), 300);
    EXPECT_EQ(widthWith(500), 300);
    // Hiding sets the width to 150, half of the limit, without a frame. Once shown again, the
    // bubble has to measure its content anew and must not stay at 150.
    bubble.Owner().SetActive(false);
    EXPECT_EQ(bubble.Width(), 150);
    bubble.Owner().SetActive(true);
    EXPECT_EQ(widthWith(180), 180);
}

TEST_F(FittingTest, CellsFillTheirRow)
{
    const struct
    {
        const char* settings;
        float width;
    } cases[] = {{"", 230}, {R"(LineCellCount="4")", 220}, {R"(AdaptWidth="false")", 70}};
    // The cell's height remains the template's 200 in each case. Without AdaptWidth the width of
    // 70 stays too.
    for (auto& one : cases) {
        Object& list = Show(Format(R"(<object size="1010 400"><ScrollView/><ContentSizeAdapt {0}/>
                                        <object name="content"><GridGroup padding="4 0 6 0" cellSize="70 200"
                                                                          spacing="20 5"/></object></object>)",
                                   one.settings));
        EXPECT_EQ(list.GetBelow<GridGroup>()->CellSize(), Vec2(one.width, 200)) << one.settings;
    }
}

TEST_F(FittingTest, AnElementTakesItsWidthFromCode)
{
    Object& element = Show(R"(<object size="20 30"><LayoutElement/><ScreenWidthUI/></object>)");
    element.Get<ScreenWidthUI>()->UpdateWidth(120);
    EXPECT_EQ(element.Rect()->Size(), Vec2(120, 30));
    // The preferred width changes along with the rectangle, so a layout group around the element
    // would not set it back.
    EXPECT_EQ(Layout::PreferredSize(element, 0), 120);
}

TEST_F(FittingTest, LayoutIsMadeAnewForWhatIsShown)
{
    Object& element = Show(R"(<object size="10 10"><SizeFitter width="Preferred"/><LayoutElement preferred="40 10"/>
                                <RebuildLayoutOnEnable enabled="false"/></object>)");
    Step();
    element.Get<LayoutElement>()->preferred.x = 70; // the layout isn't told of the change
    // This step shows that a frame alone doesn't rebuild the layout. Otherwise the 70 at the end
    // would prove nothing about the component.
    Step();
    EXPECT_EQ(element.Rect()->Width(), 40);
    element.Get<RebuildLayoutOnEnable>()->SetEnabled(true);
    Step();
    EXPECT_EQ(element.Rect()->Width(), 70);
}

} // namespace
} // namespace NerioGame
