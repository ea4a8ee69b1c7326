#include "game/framework/click_controller.h"
#include "game/framework/swipe_listener.h"
#include "tests/engine/ui/ui_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct GesturesTest : UiTest
{
    Object& element = Picture(*root, "element", {0, 0, 375, 812});
};

TEST_F(GesturesTest, OneTwoAndThreeClicksAreToldApart)
{
    auto clicks = element.Add<ClickController>();
    clicks->onAtLeastOneClick = Bind(this, [] { Note("any"); });
    clicks->onSingleClick = Bind(this, [] { Note("single"); });
    clicks->onDoubleClick = Bind(this, [] { Note("double"); });
    clicks->onTripleClick = Bind(this, [] { Note("triple"); });
    const char* soon[] = {"any", "any", "any triple"};
    const char* later[] = {"single", "double", ""};
    for (int count = 1; count <= 3; ++count) {
        for (int i = 0; i < count; ++i) Tap({100, 100});
        EXPECT_EQ(TakeNotes(), soon[count - 1]);
        Run(0.2);
        EXPECT_EQ(TakeNotes(), "");
        Run(0.1);
        EXPECT_EQ(TakeNotes(), later[count - 1]);
    }

    Tap({100, 100});
    element.SetActive(false);
    element.SetActive(true);
    Tap({100, 100});
    EXPECT_EQ(TakeNotes(), "any any") << "a new series";
}

TEST_F(GesturesTest, ASwipeIsReportedOnceInEachDirection)
{
    auto swipes = element.Add<SwipeListener>();
    swipes->SetSlideListener(Bind(this, [](int way) { Note(std::to_string(way)); }));
    auto drag = [&](Vec2 from, Vec2 step) {
        Press(from);
        for (int i = 1; i <= 16; ++i) MoveTo(from + step * static_cast<float>(i));
        Release();
        return TakeNotes();
    };
    EXPECT_EQ(drag({360, 400}, {-20, 0}), "1");
    EXPECT_EQ(drag({360, 400}, {-20, 1}), "1") << "again after it was let go";
    EXPECT_EQ(drag({10, 400}, {20, 0}), "-1");
    EXPECT_EQ(drag({187, 10}, {0, 20}), "");
    EXPECT_EQ(drag({187, 800}, {0, -20}), "");
    EXPECT_EQ(drag({360, 400}, {-10, 0}), "") << "too slow";

    swipes->executeMultipleTimes = true;
    EXPECT_EQ(drag({360, 400}, {-20, 0}), "1 1 1");
}

} // namespace
} // namespace NerioGame
