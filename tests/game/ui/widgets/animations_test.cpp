/*
 * Shows small animated objects written as markup and reads their scale, angle and colour at chosen
 * times. Show builds an object, Run and Step move the clock, and Restart or SetActive interrupts
 * an animation. The times lie close to a turning point, and the tolerances leave room for single
 * frames.
 */
#include "engine/ui/canvas.h"
#include "game/ui/widgets/tween/entrances.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using namespace engine;

using AnimationsTest = WidgetsTest;

TEST_F(AnimationsTest, ACurveDrivesSizeOrAlphaAfterEachRest)
{
    Object& grows = Show(R"(<object><ScaleOrAlphaCurve curve="0 0 1 1, 2 1 1 1" curveOffset="1" curveMultiple="0.2"
                                                       duration="0.5" interval="0.5"/></object>)");
    Object& fades = Show(R"(<object><Image/><ScaleOrAlphaCurve isAlpha="true" curve="0 0.25, 1 0.25"/></object>)");
    Object& still = Show(R"(<object scale="3"><ScaleOrAlphaCurve curve="0 1"/></object>)");
    Run(0.4);
    EXPECT_EQ(grows.LocalScale().x, 1) << "it rests first";
    float greatest = 0;
    for (int i = 0; i < 30; ++i) {
        Step();
        greatest = std::max(greatest, grows.LocalScale().x);
    }
    // The curve rises to 1, so the largest scale is 1 + 0.2 * 1 = 1.2. It is gathered frame by
    // frame because a single look could miss the peak.
    EXPECT_NEAR(greatest, 1.2f, 0.01f);
    EXPECT_EQ(fades.Get<Image>()->Tint().a, 0.25f);
    EXPECT_EQ(still.LocalScale().x, 3);

    grows.SetActive(false);
    float left = grows.LocalScale().x;
    Run(2);
    EXPECT_EQ(grows.LocalScale().x, left);
}

TEST_F(AnimationsTest, AStarTwinklesWithItsPicture)
{
    Object& bare = Show(R"(<object><StarTwinkle starImage=""/></object>)");
    Object& lit = Show(R"(<object><StarTwinkle/><object name="starImage"><Image/></object></object>)");
    Object& star = *lit.Find("starImage");
    EXPECT_EQ(bare.LocalScale().x, 0.5f);
    EXPECT_EQ(star.Get<Image>()->Tint().a, 0.5f);
    Run(2.05);
    EXPECT_NEAR(bare.LocalScale().x, 1, 0.01f);
    EXPECT_NEAR(star.LocalScale().x, 1, 0.01f);
    EXPECT_NEAR(star.Get<Image>()->Tint().a, 1, 0.01f);
    // Where the star has a picture as a child, that child is scaled and the parent keeps its size.
    EXPECT_EQ(lit.LocalScale().x, 1);
    Run(1);
    EXPECT_NEAR(bare.LocalScale().x, 0.5f, 0.01f);
}

TEST_F(AnimationsTest, ButtonsBreatheAndInvite)
{
    Object& breathing =
        Show(R"(<object><BreathingButton/><object name="Light"><Image tint="1 1 1 0.1"/></object></object>)");
    Object& inviting = Show("<object><NerioGame.ButtonScale/></object>");
    Run(0.53);
    EXPECT_NEAR(breathing.LocalScale().x, 1.15f, 0.01f);
    EXPECT_NEAR(breathing.Find("Light")->Get<Image>()->Tint().a, 0, 0.02f);
    EXPECT_NEAR(inviting.LocalScale().x, 0.9f, 0.03f);
    inviting.SetActive(false);
    // Unlike ScaleOrAlphaCurve, which keeps its last size, this one returns to 1 at once when it
    // is switched off.
    EXPECT_EQ(inviting.LocalScale().x, 1);
    Run(0.5);
    EXPECT_NEAR(breathing.LocalScale().x, 1, 0.05f);
    EXPECT_NEAR(breathing.Find("Light")->Get<Image>()->Tint().a, 0.1f, 0.02f);
}

TEST_F(AnimationsTest, ABubbleShownAgainWaitsItsWholeSecond)
{
    Object& bubble = Show("<object><ScaleImage/></object>");
    Run(0.9);
    Restart(bubble);
    Run(0.9);
    // 1.8 s have passed in all, but only 0.9 s since the restart, so the bubble must still be
    // hidden.
    EXPECT_EQ(bubble.LocalScale().x, 0);
    Run(0.35);
    EXPECT_NEAR(bubble.LocalScale().x, 1, 0.02f);
    Run(0.6);
    EXPECT_NEAR(bubble.LocalScale().x, 0.93f, 0.01f);
}

TEST_F(AnimationsTest, EntrancesBeginOutOfSightAndEndAtRest)
{
    Object& close = Show("<object><CloseButton/></object>");
    Object& vine = Show(R"(<object><VineBounce/><Image tint="#00FF00"/></object>)");
    Object& panel = Show(R"(<object><CanvasGroup/><ScaleAndFade delayTime="0.2" scaleTime="0.3" fadeTime="0.4"
                                                                scaleCurve="0 0, 0.6 1.2, 1 1"/></object>)");
    panel.Get<ScaleAndFade>()->Show();
    EXPECT_EQ(close.LocalScale(), Vec3(0, 0, 1));
    EXPECT_EQ(close.LocalAngles().z, 180);
    EXPECT_EQ(vine.LocalScale(), Vec3(1, 1.1f, 1));
    EXPECT_EQ(vine.Get<Image>()->Tint(), Color::white.WithAlpha(0));
    EXPECT_EQ(panel.LocalScale().x, 0.01f);
    EXPECT_EQ(panel.Get<CanvasGroup>()->Alpha(), 0);
    // Both parts start after the delay of 0.2 s. At 0.42 s the scaling is 0.22 / 0.3 = 73%
    // through, just past the curve's top of 1.2 at 60%, and the fading is 0.22 / 0.4 = 55%
    // through.
    Run(0.42);
    EXPECT_GT(panel.LocalScale().x, 1.1f) << "beyond its size, as its curve says";
    EXPECT_NEAR(panel.Get<CanvasGroup>()->Alpha(), 0.5f, 0.06f);
    Run(1.5);
    for (Object* object : {&close, &vine, &panel}) {
        EXPECT_EQ(object->LocalScale(), Vec3(1));
        // A quaternion and its negative are the same rotation, so w may end as 1 or as -1.
        EXPECT_NEAR(std::abs(object->LocalRotation().w), 1, 1e-5f) << "upright";
    }
    EXPECT_EQ(vine.Get<Image>()->Tint(), Color::white);
    EXPECT_EQ(panel.Get<CanvasGroup>()->Alpha(), 1);
}

} // namespace
} // namespace NerioGame
