/*
 * Checks two widgets that move in steps over a scrolled row: a view with pages and a carousel that
 * turns by itself. Simulated touches or direct calls move the content, and time then runs until it
 * has settled. Page changes arrive through a callback that notes the page's number, so TakeNotes()
 * tells both which page was reported and that nothing else was. The carousel is read through its
 * pictures and its place, since it returns to the same place after each turn.
 */
#include <algorithm>

#include "game/ui/widgets/scroll/loop_scroll_helper.h"
#include "game/ui/widgets/scroll/page_view.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using namespace engine;

// Builds three pages in a view 300 wide, with a dot, a tab and a text for each. The scroll
// position runs from 0 to 1, so the pages lie at 0, 0.5 and 1.
class PageViewTest : public WidgetsTest
{
protected:
    PageViewTest()
    {
        Object& pages = Show(R"(<object name="pages" anchor="bottom left" size="300 200"><Image takesHits="true"/>
                  <ScrollView vertical="false" horizontal="true"/>
                  <PageView hasTab="true" tabOnY="10" tabOffY="4" tabTextOnY="2" tabTextOffY="1"/>
                  <object name="content" anchor="left" size="300 200">
                    <HorizontalGroup sizesWidth="true" sizesHeight="true" expandsWidth="true" expandsHeight="true"/>
                    <object/><object/><object/>
                  </object>
                  <object name="toggleList"><object><Toggle/></object><object><Toggle/></object><object><Toggle/></object></object>
                  <object name="tabs"><object pos="-50 0"/><object/><object pos="50 0"/></object>
                  <object name="tabTexts"><object/><object/><object/></object></object>)");
        view = pages.Get<PageView>();
        scroll = pages.Get<ScrollView>();
        // The pages get their sizes from the layout, so a frame has to pass before a test can drag
        // them.
        Step();
        view->SetPageChangeCallback(Bind(this, [](int page) { Note(std::to_string(page)); }));
    }
    void Drag(float way)
    {
        Press({150, 100});
        // The finger moves in ten small steps, as a real drag would, and ends exactly `way` from
        // where it was pressed.
        for (int i = 1; i <= 10; ++i) MoveTo({150 + way * static_cast<float>(i) / 10, 100});
        Release();
    }
    // The dots, the heights of the tabs and of their texts.
    std::string Marks()
    {
        std::string dots, tabs, texts;
        for (Toggle* toggle : root->Find("pages/toggleList")->GetAllBelow<Toggle>()) dots += toggle->IsOn() ? "o" : ".";
        for (auto& tab : view->tabs) tabs += Format(" {0}", tab->Position().y);
        for (auto& text : view->tabTexts) texts += Format(" {0}", text->Position().y);
        return dots + tabs + texts;
    }

    Ref<PageView> view;
    Ref<ScrollView> scroll;
};

TEST_F(PageViewTest, ADragEndsOnTheNearestPage)
{
    EXPECT_EQ(view->GetPageIndex(), -1);
    // A page is 300 wide, so a drag of 200 passes its middle and turns the page, while the 100
    // further down falls back without a note.
    Drag(-200);
    EXPECT_EQ(TakeNotes(), "1");
    // The tab of the current page rises to tabOnY and its text to tabTextOnY, the others stay at
    // their lower heights. Their x must not change.
    EXPECT_EQ(Marks(), ".o. 4 10 4 1 2 1");
    EXPECT_EQ(view->tabs[0]->Position().x, -50);
    EXPECT_LT(scroll->Position().x, 0.5f);
    Run(0.26);
    EXPECT_FLOAT_EQ(scroll->Position().x, 0.5f) << "arrived after a quarter of a second";
    // The further second shows that the scroll view's own motion doesn't carry the page away after
    // it has arrived.
    Run(1);
    EXPECT_FLOAT_EQ(scroll->Position().x, 0.5f);

    Drag(-100);
    EXPECT_EQ(TakeNotes(), "");
    Run(0.3);
    // The same 100 now acts as 200, which is enough for the next page.
    view->sensitivity = 1; // counts twice
    Drag(-100);
    EXPECT_EQ(TakeNotes(), "2");
}

TEST_F(PageViewTest, CodeTurnsPagesAtOnce)
{
    // A negative page is ignored: nothing is reported.
    view->pageTo(-1, true);
    EXPECT_EQ(TakeNotes(), "");
    view->pageTo(2, true);
    EXPECT_EQ(TakeNotes(), "2");
    EXPECT_FLOAT_EQ(scroll->Position().x, 1);
    EXPECT_EQ(Marks(), "..o 4 4 10 1 1 2");

    // The content is moved away behind the view's back. Turning to the current page has to bring
    // it back, yet without a second report.
    scroll->SetPositionX(0);
    view->pageTo(2, false);
    EXPECT_FLOAT_EQ(scroll->Position().x, 1);
    EXPECT_EQ(TakeNotes(), "") << "it was the page already";

    // A number beyond the last page is reported and becomes the current one, but there is nothing
    // to scroll to and no dot or tab to mark.
    view->pageTo(7, true);
    EXPECT_EQ(TakeNotes(), "7");
    EXPECT_FLOAT_EQ(scroll->Position().x, 1) << "there is no such page";
    EXPECT_EQ(Marks(), "... 4 4 4 1 1 1");
}

TEST_F(PageViewTest, APageChosenBeforeItsFirstFrameIsShown)
{
    Object& copy = view->Owner().Clone(root);
    // The copy has had no frame yet, so its pages have no layout to scroll in. The choice has to
    // be kept until they do.
    copy.Get<PageView>()->pageTo(1, true);
    Step(2);
    EXPECT_FLOAT_EQ(copy.Get<ScrollView>()->Position().x, 0.5f);
    EXPECT_TRUE(copy.Find("toggleList")->Child(1)->Get<Toggle>()->IsOn());
}

// Three pictures on five slots, each 100 wide.
class CarouselTest : public WidgetsTest
{
protected:
    CarouselTest()
    {
        carousel = Show(R"(<object name="banner" anchor="bottom left" size="100"><Image takesHits="true"/>
                  <ScrollView vertical="false" horizontal="true" movement="Free" inertia="false" content="scrollContent"/>
                  <LoopScrollHelper spriteList="Icons/star, Icons/coin, Icons/heart" selectedDot="UI/dot"
                                    normalDot="UI/round"/>
                  <object name="scrollContent" anchor="left" size="500 100"><object name="imgList">
                    <object size="100"><Image/></object><object><Image/></object><object><Image/></object>
                    <object><Image/></object><object><Image/></object></object></object>
                  <object name="dotList"><object><Image/></object><object><Image/></object><object><Image/></object></object>
                </object>)")
                       .Get<LoopScrollHelper>();
    }
    std::string Shown() // the slots' pictures, then the dots' widths
    {
        std::string shown, dots;
        auto& sprites = carousel->spriteList;
        for (auto& slot : carousel->imgList)
            shown += std::to_string(std::ranges::find(sprites, slot->GetSprite()) - sprites.begin());
        // The two dot pictures differ in width, 18 for the selected one and 11 for the others, so
        // the widths tell which is lit.
        for (auto& dot : carousel->dotList) dots += Format(" {0}", dot->Rect()->Width());
        return shown + dots;
    }
    float Place() const { return carousel->scrollContent->Position().x; }
    void Drag(float way)
    {
        Press({50, 50});
        for (int i = 1; i <= 8; ++i) MoveTo({50 + way * static_cast<float>(i) / 8, 50});
        Release();
    }

    Ref<LoopScrollHelper> carousel;
};

TEST_F(CarouselTest, ItTurnsByItselfAndNeverEnds)
{
    // At -300 the slot with index 3 fills the view, and it shows picture 0, so the first dot is
    // lit. A turn slides to the next slot, then moves the pictures on by one and puts the content
    // back to -300. That is how five slots make an endless row.
    EXPECT_EQ(Shown(), "01201 18 11 11");
    for (const char* next : {"12012 11 18 11", "20120 11 11 18", "01201 18 11 11"}) {
        EXPECT_EQ(Place(), -300);
        // The content rests for at least 2.4 seconds and is sliding at 2.7. The whole round of
        // 3.03 seconds leaves a little time for the slide to end.
        Run(2.4);
        EXPECT_EQ(Place(), -300);
        Run(0.3);
        EXPECT_LT(Place(), -310);
        Run(0.33);
        EXPECT_EQ(Shown(), next);
    }
}

TEST_F(CarouselTest, TheFingerTakesItToTheNearestSlot)
{
    Run(2.7);
    Press({50, 50});
    // The test presses in the middle of a slide, and the small move makes it a drag.
    MoveTo({61, 50});
    float held = Place();
    // Four seconds are longer than a full round, so a timer still running would show here.
    Run(4);
    EXPECT_EQ(Place(), held) << "neither the slide nor the next turn pulls on it";
    Release();
    Run(0.6);

    // Slots are 100 apart and the rest is at -300. -249 is 51 away and goes back one slot, -250 is
    // exactly half and stays, and -351 goes on. Beyond the ends the outermost slot counts: 40
    // gives three back, and -900 only one on, as there is no slot after the fourth index.
    for (auto [place, steps] : {std::pair(-249.0f, -1), {-250.0f, 0}, {-351.0f, 1}, {40.0f, -3}, {-900.0f, 1}}) {
        Restart(carousel->Owner());
        int picture = Shown()[3] - '0';
        carousel->OnDragBegin({});
        carousel->scrollContent->SetPosition({place, 0});
        carousel->OnDragEnd({});
        Run(0.6);
        EXPECT_EQ(Place(), -300);
        // Adding 3 keeps the remainder from becoming negative: picture 0 and one step back give 2.
        EXPECT_EQ(Shown()[3] - '0', (picture + steps + 3) % 3) << place;
    }
}

TEST_F(CarouselTest, ItGoesOnAfterItWasHidden)
{
    Run(2.7);
    // Hiding interrupts a slide that has begun. When shown again, the content must be back at
    // rest, and the turning has to start anew.
    carousel->Owner().SetActive(false);
    Run(5);
    carousel->Owner().SetActive(true);
    std::string before = Shown();
    EXPECT_EQ(Place(), -300);
    Run(3.1);
    EXPECT_NE(Shown(), before);
}

} // namespace
} // namespace NerioGame
