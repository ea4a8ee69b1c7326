/*
 * Shows widgets on screens of several shapes and checks how they are scaled and inset. A test sets
 * up the screen where it matters, shows a small tree from XML, steps a frame if the widgets need
 * one to react, and compares scales, sizes and margins with numbers worked out by hand.
 */
#include "game/ui/widgets/layout/screen_fit.h"

#include "engine/render/screen.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using namespace engine;

class ScreenFitTest : public WidgetsTest
{
protected:
    // The safe area starts at y 0 and spans the full width, so the height minus `safeHeight` is
    // the notch at the top.
    void SetUpScreen(int width, int height, float safeHeight)
    {
        Screen::SetSize(width, height);
        Screen::SetSafeArea({0, 0, static_cast<float>(width), safeHeight});
        scaler = root->GetOrAdd<CanvasScaler>();
        scaler->SetReference({1080, 2160});
        Step();
    }

    Ref<CanvasScaler> scaler;
};

TEST_F(ScreenFitTest, TheCanvasMakesRoomForTheNotch)
{
    SetUpScreen(1080, 2400, 2320);
    Object& page = Show(R"(<object name="page" rect="stretch"/>)");
    auto adjust = root->Add<CanvasScalerAdjust>();
    adjust->enableScreenMarginTop = true;
    adjust->root = page.Rect();
    Step();
    // The notch of 80 pixels makes 80 * 2160 / 2400 = 72 units, and 2160 + 72 = 2232.
    EXPECT_EQ(scaler->Match(), 0);
    EXPECT_EQ(scaler->Reference(), Vec2(1080, 2232));
    EXPECT_EQ(page.Rect()->Margins(), (Edges{0, 72, 0, 0}));
}

TEST_F(ScreenFitTest, WideScreensAreFittedByTheirHeight)
{
    SetUpScreen(1080, 1920, 1920);
    Object& bar = Show(R"(<object scale="2"><TopbarScale/></object>)");
    root->Add<CanvasScalerAdjust>();
    Step();
    EXPECT_EQ(scaler->Match(), 1);
    EXPECT_EQ(scaler->Reference(), Vec2(1080, 2160));
    // The screen is 2160 / 1920 = 1.125 times too short for the reference, and 2 * 1.125 = 2.25.
    EXPECT_FLOAT_EQ(bar.LocalScale().x, 2.25f);

    Screen::SetSize(1080, 2400);
    Step();
    EXPECT_EQ(bar.LocalScale().x, 2);
    EXPECT_EQ(scaler->Match(), 0);
}

TEST_F(ScreenFitTest, WhatFillsAWideScreenStillFillsANarrowerOne)
{
    Object& page = Show(R"(<object size="750 1000"><object name="all" rect="stretch"><WideZoom/></object></object>)");
    Ref<Object> all = page.Find("all");
    // No frame has passed since `Show`, so the zoom must be there already. Scaled, the object
    // fills the page: 1.25 * 600 = 750 and 1.25 * 800 = 1000.
    EXPECT_EQ(all->LocalScale().x, 1.25f);
    EXPECT_EQ(all->Rect()->Size(), Vec2(600, 800));
    page.Rect()->SetSize({375, 800});
    Step();
    EXPECT_EQ(all->LocalScale().x, 1);
    EXPECT_EQ(all->Rect()->Size(), Vec2(375, 800));
}

TEST_F(ScreenFitTest, ElementsKeepClearOfTheNotchOrFillIt)
{
    SetUpScreen(1080, 2400, 2320);
    Object& below = Show(R"(<object rect="stretch" margins="10 0 0 30"><AdjustTopMargin/></object>)");
    Object& behind =
        Show(R"(<object anchor="stretch top" size="0 100"><AdjustTopMargin includeMarginTop="true"/></object>)");
    Step();
    EXPECT_EQ(below.Rect()->Margins(), (Edges{10, 72, 0, 30}));
    // It grows upwards by the notch's 72, so its lower edge stays where it was: 172 - 72 = 100.
    EXPECT_EQ(behind.Rect()->Height(), 172);
    EXPECT_EQ(behind.Rect()->Margins().top, -72);
}

TEST_F(ScreenFitTest, EffectsKeepTheirShareOfTheScreen)
{
    SetUpScreen(812, 1624, 1624);
    scaler->SetReference({812, 1624});
    Object& wipe = Show(R"(<object scale="3"><ParticleSystem/><WipesAdapter/></object>)");
    Step();
    EXPECT_FLOAT_EQ(wipe.LocalScale().x, 1.5f);
    // Waking again must not halve the scale once more, to 0.75.
    Restart(wipe);
    Step();
    EXPECT_FLOAT_EQ(wipe.LocalScale().x, 1.5f) << "from its designed size, not from the last";
}

} // namespace
} // namespace NerioGame
