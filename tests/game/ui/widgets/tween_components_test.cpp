/*
 * Runs tweens for a given time and compares the values on the way with those their curves should
 * have. The objects come from XML, and their tweens start when they wake, except in the last test,
 * which starts fades by code. Tolerances leave room for time that passes in whole frames.
 */
#include "game/ui/widgets/tween/tween_components.h"

#include "engine/render/sprite_renderer.h"
#include "game/ui/widgets/tween/tween_fade_extension.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using namespace engine;

using TweenComponentsTest = WidgetsTest;

TEST_F(TweenComponentsTest, EachActivationBeginsAtTheStartValue)
{
    Object& object = Show(R"(<object><TweenScale startValue="1" endValue="2" duration="1" loops="2"/></object>)");
    // The start value is set on waking, before the first frame.
    EXPECT_EQ(object.LocalScale().x, 1);
    Run(0.5);
    EXPECT_NEAR(object.LocalScale().x, 1.5f, 0.03f);
    object.SetActive(false);
    float left = object.LocalScale().x;
    Run(0.3);
    EXPECT_EQ(object.LocalScale().x, left) << "it stays where it was stopped";
    object.SetActive(true);
    EXPECT_EQ(object.LocalScale().x, 1);
    // Two loops go up and back: after 1.1 seconds the scale is 0.1 down from 2, and after 2
    // seconds it rests at 1.
    Run(1.1);
    EXPECT_NEAR(object.LocalScale().x, 1.9f, 0.05f) << "on its way back";
    Run(1);
    EXPECT_EQ(object.LocalScale().x, 1);
}

TEST_F(TweenComponentsTest, AllImagesAndSpritesFadeTogether)
{
    Object& object = Show(R"(<object><Image/><TweenAlpha startValue="1" endValue="0" duration="1" loops="1"/>
                               <object name="a"><Image tint="#FF0000"/></object>
                               <object name="b"><SpriteRenderer/></object>
                               <object name="gone"><Image/></object></object>)");
    // One image goes away and another comes after the tween has begun. The first must do no harm,
    // and the second keeps its alpha, as it was not there at the start.
    object.Find("gone")->Destroy();
    object.AddChild("later").Add<Image>();
    Run(0.5);
    EXPECT_NEAR(object.Get<Image>()->Tint().a, 0.5f, 0.03f);
    EXPECT_NEAR(object.Find("a")->Get<Image>()->Tint().a, 0.5f, 0.03f);
    // With the alpha put aside the red must be unchanged.
    EXPECT_EQ(object.Find("a")->Get<Image>()->Tint().WithAlpha(1), (Color{1, 0, 0, 1}));
    EXPECT_NEAR(object.Find("b")->Get<SpriteRenderer>()->Tint().a, 0.5f, 0.03f);
    EXPECT_EQ(object.Find("later")->Get<Image>()->Tint().a, 1);
    Restart(object);
    EXPECT_EQ(object.Get<Image>()->Tint().a, 1);
}

TEST_F(TweenComponentsTest, PlacesAndTurnsFollowTheirSettings)
{
    Object& moved =
        Show(R"(<object size="10"><TweenAnchorPos startValue="10 0 0" endValue="30 8 0" duration="1"/></object>)");
    Object& local = Show(R"(<object><TweenPosition startValue="0 0 5" endValue="0 20 5" duration="1"
                                                   loops="1" ease="InQuad"/></object>)");
    Object& turned = Show("<object><TweenRotation/></object>");
    Run(0.5);
    // Half of the way from 10 to 30, at an even speed.
    EXPECT_NEAR(moved.Rect()->Position().x, 20, 0.5f);
    // The square of 0.5 is 0.25, and a quarter of 20 is 5.
    EXPECT_NEAR(local.LocalPosition().y, 5, 0.3f);
    EXPECT_EQ(local.LocalPosition().z, 5);
    EXPECT_NEAR(ToAngles(turned.LocalRotation()).z, 270, 5) << "a quarter to the right in half a second";
}

TEST_F(TweenComponentsTest, AFadeWithoutDurationIsThereAtOnce)
{
    Image& image = *root->Add<Image>();
    TweenFadeExtension::DOFadeEase(image, 0, 0);
    EXPECT_EQ(image.Tint().a, 0);
    TweenFadeExtension::DOFadeEase(image, 1, 1);
    Run(0.5);
    // At half time this curve has reached 1 - cos(45°) = 0.29, where an even fade would be at 0.5.
    EXPECT_NEAR(image.Tint().a, 1 - 0.7071f, 0.03f);
}

} // namespace
} // namespace NerioGame
