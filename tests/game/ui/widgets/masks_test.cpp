/*
 * Checks masks that dim the screen and leave part of it open. MultiRect is tested through hits,
 * asking which points of the interface block a touch, and through the mesh it builds. MaskView
 * draws its hole into a texture, so its tests read the pixels back. The screen's size has to be
 * set before such a view is shown, because the expected numbers are pixels of that screen.
 */
#include "engine/render/camera.h"
#include "game/ui/widgets/masks/mask_view.h"
#include "game/ui/widgets/masks/multi_rect.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using namespace engine;

class MasksTest : public WidgetsTest
{
protected:
    // A world unit is a pixel, the world's origin the middle of the screen.
    void SetUpScreen(int width, int height)
    {
        Screen::SetSize(width, height);
        auto camera = Object::Create("Main Camera").Add<Camera>();
        // viewSize is half of the visible height, so a screen 2000 high gets 1000 and one unit
        // covers one pixel.
        camera->viewSize = static_cast<float>(height) / 2;
        camera->Owner().SetPosition({0, 0, -10});
        Step();
    }
};

TEST_F(MasksTest, TouchesPassThroughTheWindowsAlone)
{
    SetUpScreen(1000, 2000);
    Object& guide = Show(R"(<object rect="stretch"><MultiRect/></object>)");
    auto windows = guide.Get<MultiRect>();
    EXPECT_EQ(EventSystem::InterfaceHitsAt({250, 500}).size(), 1) << "without windows it blocks everything";

    // Windows are given in fractions of the screen. The circle's center is (500, 1750) and its
    // radius a fraction of the height, 0.0625 * 2000 = 125 pixels. The rectangle spans 250 to 750
    // and 500 to 1500.
    windows->AddCircle({0.5f, 0.875f}, 0.0625f);
    windows->AddRect({0.25f, 0.25f, 0.5f, 0.5f});
    const struct
    {
        Vec2 point;
        // The points lie next to the edges. A rectangle's left and lower edges belong to it, its
        // right and upper ones don't: (250, 500) is open, (750, 700) is blocked. The circle is
        // open at 124 pixels from its center and blocked at 125.
        bool isBlocked;
    } cases[] = {{{250, 500}, false}, {{749, 1499}, false}, {{750, 700}, true},  {{300, 1500}, true},
                 {{249, 500}, true},  {{624, 1750}, false}, {{625, 1750}, true}, {{500, 1626}, false}};
    for (auto& one : cases)
        EXPECT_EQ(EventSystem::InterfaceHitsAt(one.point).size(), one.isBlocked) << one.point.x << " " << one.point.y;

    Mesh mesh;
    windows->BuildMesh(mesh);
    // Four corners, the circle's center and 36 points on its rim make 41. Two triangles and 36
    // make 38.
    ASSERT_EQ(mesh.vertices.size(), 41);
    ASSERT_EQ(mesh.indices.size(), 38 * 3);
    EXPECT_EQ(mesh.vertices[0].position, Vec3(-250, -500, 0)) << "rectangles come first";
    EXPECT_EQ(mesh.vertices[2].position, Vec3(250, 500, 0));
    EXPECT_EQ(mesh.vertices[4].position, Vec3(0, 750, 0));
    EXPECT_EQ(mesh.vertices[5].position, Vec3(125, 750, 0));
    // The last triangle joins the last rim point, 40, to the first, 5. Without it the circle would
    // have a gap.
    EXPECT_EQ(std::vector(mesh.indices.end() - 3, mesh.indices.end()), (std::vector<uint16_t>{4, 5, 40}));

    windows->Clear();
    EXPECT_EQ(EventSystem::InterfaceHitsAt({250, 500}).size(), 1);
}

TEST_F(MasksTest, TheDimLayerShowsOutsideOfTheWindows)
{
    // No Image is named here, yet one is found on both objects, so it comes with RevertMask.
    // Beside a Mask it must not be cut by the mode for the dim layer.
    Object& dims = Show(R"(<object><object name="dim"><RevertMask/></object>
                             <object name="mask"><RevertMask/><Mask/></object></object>)");
    EXPECT_EQ(dims.Find("dim")->Get<Image>()->GetMaskMode(), MaskMode::Outside);
    EXPECT_EQ(dims.Find("mask")->Get<Image>()->GetMaskMode(), MaskMode::None);
}

TEST_F(MasksTest, AWindowIsFoundForAPlaceInTheWorld)
{
    SetUpScreen(1000, 2000);
    // With the camera at x = 100 the screen shows -400 to 600, so x = 100 lies at 500 / 1000 =
    // 0.5. In height it shows -1000 to 1000, so -500 lies at 500 / 2000 = 0.25.
    Object::FindInScenes("Main Camera")->SetPosition({100, 0, -10});
    Box window = MultiRect::WorldSpaceRectToMaskRelateveSpace({100, -500, 250, 500});
    EXPECT_EQ(window, (Box{0.5f, 0.25f, 0.25f, 0.25f}));
}

// Shows a view over a small screen and measures its hole. The view starts inactive, so ShowArea()
// and its relatives have to switch it on. The target stands at the world's origin, pixel (64, 96).
class SpotlightTest : public MasksTest
{
protected:
    SpotlightTest()
    {
        SetUpScreen(128, 192);
        view =
            Show(R"(<object rect="stretch" active="false"><RawImage/><MaskView bgImg="." placeHolder1=""/></object>)")
                .Get<MaskView>();
        target = Object::Create("target");
        target->Add<Rectangle>();
        target->Rect()->SetSize({400, 300}); // 40 x 30 pixels
    }
    // The first and the last clear pixel of the row or column through this pixel, counted from the lower left: "10-49".
    std::string Hole(int axis, Vec2 through)
    {
        auto& texture = *view->bgImg->GetTexture();
        int first = -1, last = -1;
        for (int i = 0; i < (axis == 0 ? texture.Width() : texture.Height()); ++i) {
            // Only the other coordinate of the point matters, since this one is overwritten.
            // Callers pass 0 for it.
            through[axis] = static_cast<float>(i);
            // The texture's rows are counted from the top and the points from below, hence the
            // flip. A pixel with any alpha is covered and is skipped.
            if (texture.Pixel(static_cast<int>(through.x), texture.Height() - 1 - static_cast<int>(through.y)).a)
                continue;
            if (first < 0) first = i;
            last = i;
        }
        // Without a clear pixel both numbers stay -1, which reads "-1--1". A gap inside the hole
        // would not be noticed.
        return std::to_string(first) + "-" + std::to_string(last);
    }

    Ref<MaskView> view;
    Ref<Object> target;
};

TEST_F(SpotlightTest, TheHoleLiesOverTheElement)
{
    // The arguments after the target are a shift to the left, extra width, and extra height. 40 +
    // 4 wide around 54 gives 32 to 76. The outermost rows and columns are shorter by 6 at either
    // end: 38 to 70.
    view->ShowArea(*target, 10, 4, 2); // 44 x 32 around (54, 96), corners of 6
    EXPECT_TRUE(view->Owner().IsActive());
    EXPECT_EQ(view->bgImg->Tint(), Color::black.WithAlpha(0.7f));
    EXPECT_EQ(Hole(0, {0, 96}), "32-76");
    EXPECT_EQ(Hole(1, {54, 0}), "80-112");
    EXPECT_EQ(Hole(0, {0, 112}), "38-70") << "rounded";
    EXPECT_EQ(Hole(1, {32, 0}), "86-106");

    // 45 is odd, so the hole reaches from 73.5 to 118.5, and the pixels 74 to 118 are clear.
    view->ShowAreaForPlay(*target); // 26 x 45 around (57, 96)
    EXPECT_EQ(Hole(0, {0, 96}), "44-70");
    EXPECT_EQ(Hole(1, {57, 0}), "74-118");

    view->ShowBlock({-64, 0, 0}); // 14 x 14, half of it beyond the screen
    EXPECT_EQ(Hole(0, {0, 96}), "0-7");
    EXPECT_EQ(Hole(1, {7, 0}), "89-103") << "sharp corners";

    view->placeHolder1 = target;
    view->Show(); // 48 x 30
    EXPECT_EQ(Hole(0, {0, 96}), "40-88");

    // 40 - 41 leaves a negative width, which must give no hole at all.
    view->ShowArea(*target, 0, -41, 0);
    EXPECT_EQ(Hole(0, {0, 96}), "-1--1") << "nothing is left of it";
    // The hole is 10 wide, too narrow for two corners of 6, so their radius has to shrink to 5.
    // The middle row keeps its full width.
    view->ShowArea(*target, 0, -30, 50); // 10 x 80, with room for half of its corners
    EXPECT_EQ(Hole(0, {0, 96}), "59-69");

    view->ShowArea(Show(R"(<object anchor="0 0 0 0" pos="30 50" size="200 200"/>)"), 0, 0, 0);
    EXPECT_EQ(Hole(0, {0, 50}), "20-40") << "the interface has its own camera";
}

TEST_F(SpotlightTest, ItFadesOutFromBlackAndIsHidden)
{
    view->ShowArea(*target, 0, 0, 0);
    view->Close(true);
    EXPECT_FLOAT_EQ(view->bgImg->Tint().a, 0.7f);
    Step();
    // The fade starts from full black, not from the 0.7 it was shown with: one frame of 1/45 s in
    // a fade of 0.3 s leaves about 0.93. The tolerance still excludes 0.7.
    EXPECT_NEAR(view->bgImg->Tint().a, 1 - 1 / 45.0f / 0.3f, 0.08f);
    Run(0.35);
    EXPECT_FALSE(view->Owner().IsActive());

    // After a fade the view has to come back at its usual 0.7, not with the alpha the fade ended
    // on.
    view->ShowArea(*target, 0, 0, 0);
    EXPECT_FLOAT_EQ(view->bgImg->Tint().a, 0.7f);
    view->Close(false);
    EXPECT_FALSE(view->Owner().IsActive());
}

TEST_F(MasksTest, ADimImageFadesInEachTime)
{
    Object& dim = Show(R"(<object><Image tint="#000000"/><MaskFadeIn/></object>)");
    // The second round shows that the fade starts from 0 again after a restart and doesn't stay at
    // 0.39.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(dim.Get<Image>()->Tint().a, 0);
        Run(0.45);
        EXPECT_FLOAT_EQ(dim.Get<Image>()->Tint().a, 0.39f);
        Restart(dim);
    }
}

} // namespace
} // namespace NerioGame
