/*
 * Drives a scrolling list by code and by touch, and checks where it comes to rest and what it
 * reports. The fixture builds the list and starts it at the top. The vertical position is 1 at the
 * top and 0 at the bottom, so a cell's place in the content can be turned into the position
 * expected. Callbacks leave notes, which `TakeNotes` returns joined by spaces and then forgets.
 */
#include "game/ui/widgets/scroll/scroll_content.h"
#include "game/ui/widgets/scroll/scroll_view_nevigation.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using namespace engine;

class NavigationTest : public WidgetsTest
{
protected:
    // Ten cells of 50 in a view of 200
    NavigationTest()
    {
        std::string cells;
        for (int i = 0; i < 10; ++i) cells += "<object name=\"cell\" size=\"100 50\"/>";
        Object& list = Show(R"(<object anchor="bottom left" size="100 200"><Image takesHits="true"/>
                                 <ScrollView inertia="false"/>
                                 <ScrollViewNevigation/><ScrollContent/>
                                 <object name="content" anchor="stretch top" size="0 500"><VerticalGroup/>)" +
                            cells + "</object></object>");
        scroll = list.Get<ScrollView>();
        navigation = list.Get<ScrollViewNevigation>();
        navigation->Init();
        Step();
        scroll->SetPositionY(1);
    }
    // Takes an index from 0 to 9, counted from the top of the list.
    const Rectangle& Cell(int index) { return *scroll->content->Owner().Child(index)->Rect(); }

    Ref<ScrollView> scroll;
    Ref<ScrollViewNevigation> navigation;
};

TEST_F(NavigationTest, AnItemComesToTheTopOrTheMiddle)
{
    // Of the 500 units of content 300 lie outside the view. Cell 3 begins at 150, so it is at the
    // top at 1 - 150 / 300 = 0.5, and an offset of 30 makes that 1 - 180 / 300 = 0.4. Cell 4 has
    // its middle at 225, which is 125 below half a view. Targets beyond an end are held at 0 or 1.
    const struct
    {
        int cell;
        bool isCenter;
        float offset, position;
    } cases[] = {
        {0, false, 0, 1}, {3, false, 0, 0.5f}, {3, false, 30, 0.4f}, {9, false, 0, 0}, {4, true, 0, 1 - 125 / 300.0f},
        {0, true, 0, 1},  {9, true, 0, 0}};
    for (auto& one : cases) {
        // The result must not depend on where the list stood before.
        for (float from : {1.0f, 0.2f}) {
            scroll->SetPositionY(from);
            navigation->NevigateImmediate(Cell(one.cell), one.isCenter, one.offset);
            EXPECT_NEAR(scroll->Position().y, one.position, 1e-4f) << one.cell;
        }
    }
}

TEST_F(NavigationTest, ItGlidesThereAndTells)
{
    auto done = Bind(this, [] { Note("done"); });
    navigation->Nevigate(Cell(3), false, 0, 0.5f, done);
    Run(0.25);
    EXPECT_GT(scroll->Position().y, 0.55f);
    EXPECT_EQ(TakeNotes(), "");
    Run(0.3);
    EXPECT_NEAR(scroll->Position().y, 0.5f, 1e-4f);
    EXPECT_EQ(TakeNotes(), "done");

    // 0.005 of 300 is 1.5 units, near enough to count as arrived, so the 5 seconds are not waited
    // for.
    scroll->SetPositionY(0.005f);
    navigation->Nevigate(Cell(9), false, 0, 5, done);
    Run(0.15);
    EXPECT_EQ(TakeNotes(), "done") << "it was there already";
    // Start and target are both exactly 1 here, yet nothing is told after 0.15 of the 0.5 seconds.
    scroll->SetPositionY(1);
    navigation->Nevigate(Cell(0), false, 0, 0.5f, done);
    Run(0.15);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(NavigationTest, ADragTellsItsLastWays)
{
    auto content = scroll->Get<ScrollContent>();
    content->beginDragAction = Bind(this, [] { Note("begin"); });
    content->endDragAction =
        Bind(this, [](ScrollContent::DragDirection vertical, ScrollContent::DragDirection horizontal) {
            Note(std::to_string(static_cast<int>(vertical)) + std::to_string(static_cast<int>(horizontal)));
        });
    // The first digit told is vertical, the second horizontal. Each axis keeps its last move of at
    // least 5: a step of 4.9 leaves the vertical digit at 0, and in {4, 5} the 5 counts while the
    // 4 leaves the earlier way to the left.
    const struct
    {
        std::vector<Vec2> ways;
        const char* told;
    } cases[] = {{{{0, 12}}, "begin 20"},
                 {{{0, 12}, {0, -5}}, "begin 10"},
                 {{{12, 0}, {0, 4.9f}}, "begin 04"},
                 {{{-12, 0}, {4, 5}}, "begin 23"}};
    for (auto& one : cases) {
        Vec2 at(50, 100);
        Press(at);
        for (Vec2 way : one.ways) MoveTo(at += way);
        Release();
        EXPECT_EQ(TakeNotes(), one.told);
    }
}

} // namespace
} // namespace NerioGame
