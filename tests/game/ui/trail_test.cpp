/*
 * Times the flights of coins and lives and what they do to their target's order and scale. From
 * and To are children of the main canvas, the shows run on the shared TrailPlayUI, and the tests
 * stop the clock just before and just after an expected moment. EffectMoveManager is tested where
 * it finds no target, and BezierPath by its bare sums.
 */
#include "engine/core/math.h"
#include "game/ui/trails/bezier_path.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_depth.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

struct TrailTest : FormsFixture
{
    TrailTest() : FormsFixture({{10000, false}})
    {
        Object& canvas = GameEntry::UI()->MainCanvas()->Owner();
        from = canvas.AddChild("From");
        to = canvas.AddChild("To");
        to->Rect()->SetPosition({100, 200});
    }
    int OrderOf(const Object& object) { return object.Get<Canvas>()->Order(); }

    Ref<Object> from, to;
    TrailPlayUI& trails = TrailPlayUI::Instance();
};

TEST_F(TrailTest, SpentCoinsArriveOneAfterTheOther)
{
    std::string arrived;
    bool isDone = false;
    size_t before = trails.Owner().Children().size();
    trails.ShowCoin(from, to, true, Bind(this, [&] { isDone = true; }), true, -2,
                    Bind(this, [&](int index) { arrived += std::to_string(index); }));
    // Arrivals fall at 0.7, 0.8, 0.9 and 1.0 s. The looks at 0.65, 0.85 and 1.05 s therefore see
    // none, two and four, and the end, due at 1.9 s, lies between the looks at 1.85 and 1.95 s.
    Run(0.65);
    EXPECT_EQ(arrived, "");
    Run(0.2); // they start after 0, 0.1, 0.2 and 0.3 s, and take 0.7 s
    EXPECT_EQ(arrived, "01");
    Run(0.2);
    EXPECT_EQ(arrived, "0123");
    Run(0.8);
    EXPECT_FALSE(isDone);
    Run(0.1); // one second after the third arrived
    EXPECT_TRUE(isDone);
    Step(2);
    EXPECT_EQ(trails.Owner().Children().size(), before);
}

TEST_F(TrailTest, ATargetIsRaisedWhileItIsHit)
{
    auto depth = to->Add<UIDepth>();
    depth->order = 5;
    Step();
    trails.ShowCoin(from, to, true);
    Run(0.8);
    EXPECT_EQ(OrderOf(*to), 202);
    // The target already stands at 202 here. A second show that took this for the target's own
    // order would leave it there instead of going back to 5.
    trails.ShowCoin(from, to, true); // the second show ends later
    Run(0.95);
    EXPECT_EQ(OrderOf(*to), 202);
    Run(1);
    EXPECT_EQ(OrderOf(*to), 5);
}

TEST_F(TrailTest, ASecondPushEndsTheFirst)
{
    std::string done;
    trails.ShowLife(from, to, 0.5f, Bind(this, [&] { done += "a"; }));
    Run(0.05);
    trails.ShowLife(from, to, 0.5f, Bind(this, [&] { done += "b"; }));
    Run(0.4);
    EXPECT_EQ(done, "");
    // Now 0.6 s in: the first show has called back although it was cut short, and the target is
    // still enlarged by the second.
    Run(0.15);
    EXPECT_EQ(done, "a");
    EXPECT_GT(to->LocalScale().x, 1);
    Run(1.1);
    EXPECT_EQ(done, "ab");
    EXPECT_EQ(to->LocalScale().x, 1);
}

TEST_F(TrailTest, AShowOutlivesItsTarget)
{
    int done = 0;
    auto count = Bind(this, [&] { ++done; });
    trails.ShowCoin(from, to, false, count);
    trails.ShowLife(from, to, 0.5f, count);
    Run(0.3);
    to->Destroy();
    Run(3);
    EXPECT_EQ(done, 2);
}

TEST_F(TrailTest, WithoutATargetNothingFlies)
{
    int done = 0;
    auto count = Bind(this, [&] { ++done; });
    // Coins without a target still call back at once, so whoever waits for them goes on. A booster
    // without one returns false and leaves the callback alone.
    EXPECT_FALSE(EffectMoveManager::ShowCoinAnimation(from, nullptr, true, count));
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(EffectMoveManager::ShowBoosterAnim(from, 1, from, true, count));
    EXPECT_EQ(done, 1);
    UIExtension::OpenUIForm(UIFormType::MainPageUI);
    Settle();
    EXPECT_FALSE(EffectMoveManager::ShowBoosterAnim(from, 1, from, true, count));
    to->SetTag("ThreeMatchEntrance");
    EXPECT_TRUE(EffectMoveManager::ShowBoosterAnim(from, 1, from, true, count));
}

TEST(BezierPathTest, CurvesBendAwayFromTheGround)
{
    EXPECT_EQ(BezierPath::GetControlPoint({0, 0, 0}, {4, 0, 0}, -2), Vec3(2, -2, 0));
    EXPECT_EQ(BezierPath::GetControlPoint({1, 0, 0}, {1, 4, 0}, -2), Vec3(1, 2, 0)); // a way straight up isn't bent
    // Two pieces make three points. The middle one is a quarter of each end plus half the control
    // point: x = 1 + 1 = 2 and y = 4 / 2 = 2.
    auto points = BezierPath::GetQuadraticPoints({0, 0, 0}, {2, 4, 0}, {4, 0, 0}, 2);
    EXPECT_EQ(points, (std::vector<Vec3>{{0, 0, 0}, {2, 2, 0}, {4, 0, 0}}));
}

} // namespace
} // namespace NerioGame
