#include "game/framework/spare/transform_utility.h"

#include "tests/engine/ui/ui_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct TransformUtilityTest : UiTest
{
    TransformUtilityTest()
    {
        camera->Owner().SetPosition({0, 0, -10}); // 812 pixels show 10 units
        TransformUtility::SetCameras(camera, camera);
        board.Add<Canvas>()->SetInWorld(true);
        board.SetPosition({1, 2, 0});
    }

    Ref<Camera> camera = Object::Create("Camera").Add<Camera>();
    Object& board = Object::Create("Board");
};

TEST_F(TransformUtilityTest, APointOfTheScreenMeetsThePlaneOfARectangle)
{
    Vec2 centre = Screen::Size() / 2.0f, right = centre + Vec2(81.2f, 0);
    EXPECT_FLOAT_EQ(TransformUtility::WorldToScreenPoint({1, 0, 0}).x, right.x);
    EXPECT_NEAR(TransformUtility::ScreenPointToLocalPointInRectangle(*board.Rect(), right)->x, 0, 1e-4);
    EXPECT_NEAR(TransformUtility::ScreenPointToLocalPointInRectangle(*board.Rect(), right)->y, -2, 1e-4);

    board.SetRotation(FromAngles({0, 45, 0}));
    EXPECT_NEAR(TransformUtility::ScreenPointToWorldPointInRectangle(*board.Rect(), centre)->z, 1, 1e-4);
    board.SetRotation(FromAngles({0, 90, 0}));
    EXPECT_FALSE(TransformUtility::ScreenPointToWorldPointInRectangle(*board.Rect(), centre)) << "seen from its edge";
    board.SetRotation({1, 0, 0, 0});
    board.SetPosition({0, 0, -20});
    EXPECT_FALSE(TransformUtility::ScreenPointToWorldPointInRectangle(*board.Rect(), centre)) << "behind the camera";
}

TEST_F(TransformUtilityTest, CornersAreInPixelsWhenACameraDrawsTheCanvas)
{
    Object& cell = Picture(*root, "cell", {10, 20, 30, 40});
    EXPECT_EQ(ScreenUtil::GetCorners(*cell.Rect(), true)[2], Vec3(40, 60, 0));
    canvas->SetCamera(camera);
    Step();
    EXPECT_NEAR(ScreenUtil::GetCorners(*cell.Rect(), true)[2].x, 40, 0.01);
    EXPECT_NEAR(ScreenUtil::GetCorners(*cell.Rect(), false)[2].x, (40 - 187.5f) / 81.2f, 0.01);
}

} // namespace
} // namespace NerioGame
