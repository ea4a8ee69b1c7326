/*
 * Checks how depth components turn the sorting orders of sprites into places around a canvas, and
 * how a button and a canvas scaler answer to pointer and screen. Effect builds an object with one
 * sprite per given order under a canvas at 20300, and OrdersOf reads the orders back in the same
 * sequence. Refreshing works on the orders as they stand, so a second Refresh can give other
 * numbers.
 */
#include "engine/render/sprite_renderer.h"
#include "game/ui/spare/common_button.h"
#include "game/ui/ui_adapter.h"
#include "game/ui/ui_depth.h"
#include "game/ui/ui_group_helper.h"
#include "tests/engine/ui/ui_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct DepthTest : UiTest
{
    Object& Effect(std::initializer_list<int> orders)
    {
        canvas->SetOrder(20300);
        Object& effect = root->AddChild("Effect");
        for (int order : orders) effect.AddChild("Part").Add<SpriteRenderer>()->SetOrder(order);
        return effect;
    }
    static std::vector<int> OrdersOf(const Object& effect)
    {
        std::vector<int> orders;
        for (Object* part : effect.Children()) orders.push_back(part->Get<SpriteRenderer>()->Order());
        return orders;
    }
    using Orders = std::vector<int>;
};

TEST_F(DepthTest, EffectsLieTightlyAroundTheirCanvas)
{
    // Distinct orders are packed without gaps: -2 and -1 go to 20298 and 20299, below the canvas,
    // while 0 and 3 go to 20301 and 20302, above it. Equal orders stay equal. The second Refresh
    // starts from these results, which are all positive by now, so the four distinct values land
    // on 20301 to 20304.
    Object& effect = Effect({-2, -2, -1, 0, 3});
    auto depth = effect.Add<UIEffectDepth>();
    Step();
    EXPECT_EQ(OrdersOf(effect), (Orders{20298, 20298, 20299, 20301, 20302}));
    depth->Refresh();
    EXPECT_EQ(OrdersOf(effect), (Orders{20301, 20301, 20302, 20303, 20304}));
}

TEST_F(DepthTest, ManualDepthMovesAnEffectBehindItsCanvas)
{
    Object& effect = Effect({0, 1});
    auto depth = effect.Add<UIEffectDepth>();
    canvas->SetOrder(100);
    effect.SetActive(false);
    // A depth of 1 gives 0 and 1 the places that -1 and 0 have in the test above: one below the
    // canvas and one above it.
    depth->ManualDepth(1); // nothing is collected yet
    effect.SetActive(true);
    Step();
    EXPECT_EQ(OrdersOf(effect), (Orders{99, 101}));
}

TEST_F(DepthTest, EachRefreshMovesAWorldEffectOn)
{
    Object& effect = Effect({10});
    auto depth = effect.Add<EffectDepth>();
    // The depth is added anew each time: 10 + 2 = 12, then 12 + 2 = 14.
    depth->ManualDepth(2);
    Step();
    EXPECT_EQ(OrdersOf(effect), Orders{12});
    depth->Refresh();
    EXPECT_EQ(OrdersOf(effect), Orders{14});
}

TEST_F(DepthTest, DepthCountsFromTheCanvasAround)
{
    Object& effect = Effect({1, 2});
    auto depth = effect.Add<UIDepth>();
    depth->order = 5;
    Step();
    EXPECT_TRUE(depth->IsRefreshed());
    EXPECT_EQ(effect.Get<Canvas>()->Order(), 20305);
    depth->Enable(false);
    EXPECT_FALSE(effect.Get<Canvas>());
    // Without a canvas of its own, the depth is written to the sprites themselves, and their
    // former orders 1 and 2 are lost. Outside a canvas the count starts from 0, which leaves 5.
    depth->isUI = false;
    depth->Refresh();
    EXPECT_EQ(OrdersOf(effect), (Orders{20305, 20305}));
    effect.SetParent(nullptr);
    depth->Refresh();
    EXPECT_EQ(OrdersOf(effect), (Orders{5, 5}));
}

TEST_F(DepthTest, ACommonButtonAnswersToThePress)
{
    Object& element = Picture(*root, "Button", {0, 0, 100, 100});
    auto button = element.Add<CommonButton>();
    auto group = element.Get<CanvasGroup>();
    MoveTo({50, 50});
    Run(0.35);
    EXPECT_EQ(group->Alpha(), 0.7f);
    Press({50, 50});
    EXPECT_EQ(group->Alpha(), 0.6f);
    Release();
    EXPECT_EQ(group->Alpha(), 0.7f);
    button->OnPointerDown({.button = 1});
    EXPECT_EQ(group->Alpha(), 0.7f);
    MoveTo({200, 200});
    Run(0.35);
    EXPECT_EQ(group->Alpha(), 1);
}

TEST_F(DepthTest, ACanvasFitsTheScreen)
{
    auto scaler = root->Add<CanvasScaler>();
    scaler->SetReference({1080, 1920});
    struct Case
    {
        int width, height;
        float match;
    };
    root->Add<UIAdapter>();
    for (Case each : {Case{1080, 1920, 0}, {1536, 2048, 0.3444f}}) {
        Screen::SetSize(each.width, each.height);
        Step();
        EXPECT_NEAR(scaler->Match(), each.match, 0.0001f);
    }
}

} // namespace
} // namespace NerioGame
