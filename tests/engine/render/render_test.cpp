/*
 * Checks rendering helpers without drawing a frame: camera projection, sprite meshes, pixel
 * storage with PNG, and curves read from text. Each test builds its own objects and compares them
 * with numbers that can be worked out by hand.
 */
#include "engine/core/error.h"
#include "engine/render/camera.h"
#include "engine/render/curve.h"
#include "engine/render/screen.h"
#include "engine/render/sprite_mesh.h"
#include "tests/harness/engine_test.h"

namespace engine {

using RenderTest = EngineTest;

static void ExpectNear(Vec3 a, Vec3 b)
{
    for (int axis = 0; axis < 3; ++axis) EXPECT_NEAR(a[axis], b[axis], 1e-3f) << "axis " << axis;
}

TEST_F(RenderTest, CameraTurnsPointsIntoPixelsAndBack)
{
    Screen::SetSize(1000, 2000);
    auto camera = Object::Create("Camera").Add<Camera>();
    camera->Owner().SetPosition({1, 2, -10});
    camera->viewSize = 10;
    ExpectNear(camera->ToScreen({1, 2, 0}), {500, 1000, 10});
    // viewSize is half the visible height, so 20 units fill 2000 pixels at 100 pixels each. The
    // point lies 1 unit right of the camera and 5 above it: 500 + 100 and 1000 + 500.
    ExpectNear(camera->ToScreen({2, 7, 0}), {600, 1500, 10});
    ExpectNear(camera->ToWorld({600, 1500, 10}), {2, 7, 0});

    camera->isPerspective = true;
    camera->fieldOfView = 90; // 10 units away it sees 20 units of height
    ExpectNear(camera->ToScreen({2, 7, 0}), {600, 1500, 10});
    ExpectNear(camera->ToWorld({600, 1500, 10}), {2, 7, 0});
    // This plane is 5 units away, where 10 units fill the height at 200 pixels each. So 100 / 200
    // and 500 / 200 are added to (1, 2).
    ExpectNear(camera->ToWorldOnPlane({600, 1500}, -5), {1.5f, 4.5f, -5});
    camera->Owner().SetLocalAngles({0, 0, 90});
    // The camera's right now points along y, so 100 pixels to the right are 1 unit of y.
    ExpectNear(camera->ToWorldOnPlane({600, 1000}, 0), {1, 3, 0});
}

TEST_F(RenderTest, SpritesKeepTheirBordersAndTrimmedMargins)
{
    Sprite sprite;
    sprite.size = {30, 20};
    sprite.drawn = {5, 0, 25, 20}; // 5 units on the left are empty
    sprite.uv = {0.5f, 0, 0.25f, 0.25f};
    sprite.borders = {10, 10, 10, 0};

    // Gives the left edge of the first quad, then the right edge of each quad in the bottom row.
    // It relies on four vertices a quad and on the bottom row coming first.
    auto rightEdges = [&](SpriteMode mode, float width) {
        Mesh mesh;
        AddSprite(mesh, sprite, {100, 0, width, 20}, {}, mode);
        std::vector<float> edges{mesh.vertices[0].position.x};
        for (size_t i = 3; i < mesh.vertices.size() && mesh.vertices[i].position.y == 0; i += 4) {
            edges.push_back(mesh.vertices[i].position.x);
        }
        return edges;
    };
    EXPECT_EQ(rightEdges(SpriteMode::Simple, 60), (std::vector<float>{110, 160}));
    // The side borders keep their width of 10, and the empty 5 units stay 5, while Simple
    // stretches them to 10.
    EXPECT_EQ(rightEdges(SpriteMode::Sliced, 60), (std::vector<float>{105, 110, 150, 160}));
    EXPECT_EQ(rightEdges(SpriteMode::Sliced, 10), (std::vector<float>{102.5f, 105, 110})); // no room for the middle
    // A tile is 30 - 10 - 10 = 10 wide, so the middle of 25 takes two whole tiles and half of a
    // third.
    EXPECT_EQ(rightEdges(SpriteMode::Tiled, 45), (std::vector<float>{105, 110, 120, 130, 135, 145}));

    Mesh mesh;
    AddSprite(mesh, sprite, {0, 0, 30, 20}, {});
    EXPECT_EQ(mesh.vertices[1].uv, Vec2(0.5f, 0)); // upper left
    EXPECT_EQ(mesh.vertices[3].uv, Vec2(0.75f, 0.25f));
}

TEST_F(RenderTest, TexturesGoThroughPngAndKeepTheirPixels)
{
    Texture texture(3, 2);
    EXPECT_EQ(texture.Pixel(2, 1), (Color32{255, 255, 255, 255}));
    texture.SetPixel(1, 0, {10, 200, 30, 40});
    EXPECT_EQ(texture.Pixel(3, 0), (Color32{0, 0, 0, 0}));
    auto read = Texture::FromPng(texture.ToPng());
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Pixels(), texture.Pixels());
    EXPECT_FALSE(Texture::FromPng({1, 2, 3}));

    Texture small(2, 1, {.format = Texture::Format::Rgba16});
    small.SetPixel(1, 0, {0x12, 0x34, 0x56, 0xf0});
    // Four bits a channel: the upper half of each byte is kept and repeated, so 0xf0 comes back as
    // 0xff.
    EXPECT_EQ(small.Pixel(1, 0), (Color32{0x11, 0x33, 0x55, 0xff}));
    EXPECT_THROW(Texture(0, 5), Error);
}

TEST_F(RenderTest, CurvesAreReadAndRunStraightBetweenTheirKeys)
{
    Curve curve;
    ASSERT_TRUE(ReadLiteral("0 1, 0.5 3, 1 0", curve));
    EXPECT_FLOAT_EQ(curve.At(0.25f), 2);
    EXPECT_FLOAT_EQ(curve.At(2), 0);
    ASSERT_TRUE(ReadLiteral("7", curve));
    EXPECT_FLOAT_EQ(curve.At(0.3f), 7);
    for (const char* broken : {"", "0 1, x", "0.5 1, 0 2"}) EXPECT_FALSE(ReadLiteral(broken, curve)) << broken;
    // A failed read leaves the curve as it was.
    EXPECT_FLOAT_EQ(curve.At(0.3f), 7);

    ColorCurve colors;
    ASSERT_TRUE(ReadLiteral("0 #FF0000, 1 #0000FF", colors));
    EXPECT_EQ(colors.At(0.5f), (Color{0.5f, 0, 0.5f, 1}));
}

} // namespace engine
