/*
 * Draws small scenes and compares the result with rows of letters, one letter for each pixel. The
 * picture is 20 wide and 10 high; world y points up while rows count down, so row 9 shows y from 0
 * to 1. Letters stand for plain colours, a dot for the black background and a question mark for a
 * mixture. Tests place cameras and boxes through the fixture, or draw into the list with Drawer,
 * and then call Draw or Step. Some also count draw calls, since pieces must be joined without
 * changing what is seen.
 */
#include "engine/render/line_renderer.h"
#include "engine/render/mesh_renderer.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "tests/engine/render/picture_test.h"
#include "tests/harness/allocations.h"

namespace engine {

namespace {

// Lets a test draw straight into the list.
struct Drawer : Drawable
{
    Action<DrawList&> draw;
    void Draw(DrawList& list) override { draw(list); }
};

// One box with the whole texture across it. Without a colour it shows white, which the mask tests
// rely on.
struct Quad : Mesh
{
    Quad(Box box, Color32 color = {}) { AddQuad(box, {0, 0, 1, 1}, color); }
};

} // namespace

TEST_F(PictureTest, KindsAreSortedTogetherBySortingLayerOrderAndPlaceInTheTree)
{
    Camera& camera = MakeCamera();
    SpriteRenderer& sprite = MakeBox({0, 0, 6, 10}, red, 2);
    auto line = Object::Create("Line").Add<LineRenderer>();
    line->SetPoints({{0, 5, 0}, {20, 5, 0}});
    line->width = 2;
    line->SetTint(green);
    line->SetOrder(1);
    auto mesh = Object::Create("Mesh").Add<MeshRenderer>();
    mesh->SetMesh(Quad({3, 0, 9, 10}));
    mesh->SetTint(blue);
    // Red has order 2 and covers the first six pixels, the line has order 1 and fills the rest.
    // The mesh lies below both and isn't seen.
    EXPECT_EQ(Draw()[5], "rrrrrrgggggggggggggg");

    line->SetOrder(2); // with equal orders, the later one in the tree lies above
    EXPECT_EQ(Draw()[5], "gggggggggggggggggggg");
    sprite.Owner().SetAsLastSibling();
    EXPECT_EQ(Draw()[5], "rrrrrrgggggggggggggg");
    mesh->SetSortingLayer(1); // layers count more than orders
    // Only the mesh has moved to a higher sorting layer, so it covers x from 3 to 12 despite its
    // lower order.
    EXPECT_EQ(Draw()[5], "rrrbbbbbbbbbgggggggg");
    mesh->Owner().SetLayer(5); // only says which cameras see it
    // All layers but the fifth, so the mesh disappears and the others stay.
    camera.layers = {~(1u << 5)};
    EXPECT_EQ(Draw()[5], "rrrrrrgggggggggggggg");
}

TEST_F(PictureTest, MasksNestAndEnd)
{
    MakeCamera();
    Object::Create("Drawer").Add<Drawer>()->draw = [](DrawList& list) {
        Quad outer({2, 0, 14, 10}), inner({0, 0, 12, 10}), hole({4, 0, 4, 10});
        Quad everything({0, 0, 20, 10}, {0, 0, 255, 255}), white({0, 0, 20, 10}), red({0, 0, 20, 2}, {255, 0, 0, 255});
        list.BeginMask({}, outer.vertices, outer.indices);
        list.Add({}, everything.vertices, everything.indices);
        list.BeginMask({}, inner.vertices, inner.indices);
        // The last argument turns the shape into a hole: what follows is drawn only outside it.
        list.BeginMask({}, hole.vertices, hole.indices, true);
        list.Add({}, white.vertices, white.indices);
        list.EndMask();
        list.EndMask();
        // Two masks have ended and the outer one still holds, so the red bar is cut to x from 2 to
        // 16.
        list.Add({}, red.vertices, red.indices);
        list.EndMask();
        Quad corner({0, 0, 20, 1}, {0, 255, 0, 255});
        list.Add({}, corner.vertices, corner.indices);
    };
    auto rows = Draw();
    // White needs the outer mask, the inner one and a place outside the hole. That leaves 2 to 4
    // and 8 to 12; blue, drawn under the outer mask alone, shows in the rest of 2 to 16.
    EXPECT_EQ(rows[0], "..wwbbbbwwwwbbbb....");
    EXPECT_EQ(rows[8], "..rrrrrrrrrrrrrr....");
    EXPECT_EQ(rows[9], "gggggggggggggggggggg");
}

TEST_F(PictureTest, AMaskWithoutAShapeHidesAll)
{
    MakeCamera();
    Object::Create("Drawer").Add<Drawer>()->draw = [](DrawList& list) {
        Quad white({0, 0, 20, 10}), corner({0, 0, 20, 1}, {0, 255, 0, 255});
        // No vertices mean that nothing lies inside the mask, not that there is no mask. The green
        // bar afterwards shows that its end is handled too.
        list.BeginMask({}, {}, {});
        list.Add({}, white.vertices, white.indices);
        list.EndMask();
        list.Add({}, corner.vertices, corner.indices);
    };
    auto rows = Draw();
    EXPECT_EQ(rows[8], "....................");
    EXPECT_EQ(rows[9], "gggggggggggggggggggg");
}

TEST_F(PictureTest, SpriteMasksCutOnlyThoseWhoWantIt)
{
    MakeCamera();
    MakeBox({0, 0, 20, 4}, red).SetMaskMode(MaskMode::Inside);
    MakeBox({0, 4, 20, 3}, green).SetMaskMode(MaskMode::Outside);
    MakeBox({0, 7, 20, 3}, blue);
    for (float x : {2.0f, 10.0f}) {
        // The box is transparent, so it affects the picture only through the mask that takes over
        // its sprite.
        SpriteRenderer& shape = MakeBox({x, 0, 4, 10}, Color::clear);
        shape.Owner().Add<SpriteMask>()->SetSprite(shape.GetSprite());
    }
    auto rows = Draw();
    EXPECT_EQ(rows[0], "bbbbbbbbbbbbbbbbbbbb");
    // The masks cover 2 to 6 and 10 to 14. Green is missing exactly there, red in row 8 shows only
    // there, and blue ignores them.
    EXPECT_EQ(rows[4], "gg....gggg....gggggg");
    EXPECT_EQ(rows[8], "..rrrr....rrrr......");
}

// As on a board: each piece has a mask of its own and a second picture that isn't seen.
TEST_F(PictureTest, PiecesSlideInBetweenRestingOnesInAFewCalls)
{
    MakeCamera();
    Sprite* shape = MakeBox({0, 0, 20, 10}, green).GetSprite().Get(); // the ground
    for (int column = 0; column < 9; ++column) {
        for (int row = 0; row < 9; ++row) {
            // True for the corner piece and for those whose column and row add up to 9, which
            // makes nine of the 81.
            bool slides = (column + row) % 9 == 0;
            float x = static_cast<float>(column * 2), y = static_cast<float>(row);
            // Pieces are slightly larger than their cells and overlap their neighbours, so the
            // order matters: lower rows lie above higher ones. A sliding piece is two high, more
            // than its cell.
            SpriteRenderer& piece = MakeBox({x, y, 2.2f, slides ? 2 : 1.1f}, slides ? blue : red, 12 - row);
            SpriteRenderer& unseen = MakeBox({x, y, 2, 1}, Color::clear, 13 - row);
            if (!slides) continue;
            piece.SetMaskMode(MaskMode::Inside);
            unseen.SetMaskMode(MaskMode::Inside);
            // The mask has the size of the unseen box, one high, and so cuts the sliding piece to
            // its cell.
            unseen.Owner().Add<SpriteMask>()->SetSprite(shape);
        }
    }
    auto rows = Draw();
    // There are 163 boxes, so this holds only if pieces are joined across cells in spite of masks
    // and overlaps.
    EXPECT_LT(Graphics::LastFrame().drawCalls, 20);
    // The blue piece of the bottom left corner would reach into this row if its mask didn't cut
    // it.
    EXPECT_EQ(rows[8], "rrrrrrrrrrrrrrrrbbgg");
    EXPECT_EQ(rows[9], "bbrrrrrrrrrrrrrrrrgg");
}

TEST_F(PictureTest, ClipsAndSoftMasksAreGivenInTheWorld)
{
    MakeCamera();
    auto gradient = std::make_shared<Texture>(2, 1);
    // The other texel is left as it was created, white and opaque, so the mask goes from nothing
    // to everything.
    gradient->SetPixel(0, 0, {0, 0, 0, 0});
    gradient->Apply();
    auto drawer = Object::Create("Drawer").Add<Drawer>();
    // Both are handed to the list by address, so they must live until the drawing is done.
    Box clip{3, 0, 5, 10};
    SoftMask soft{.texture = gradient.get(), .area = {10, 0, 8, 10}};
    drawer->draw = Bind(drawer.Get(), [&clip, &soft](DrawList& list) {
        Quad white({0, 0, 20, 10});
        list.Add({.clip = &clip}, white.vertices, white.indices);
        list.Add({.softMask = &soft}, white.vertices, white.indices);
    });
    // The mask fades in evenly from the centre of one texel to that of the next.
    EXPECT_EQ(Draw()[5], "...wwwww....????ww..");
}

TEST_F(PictureTest, ColoursBlend)
{
    MakeCamera().background = {0.2f, 0.2f, 0.2f, 1};
    struct Case
    {
        const char* what;
        BlendMode blend;
        Color color;
        float fade;
        Color32 result;
    };
    // The background is 51 in each channel. Half-transparent red gives 0.5 + 0.1 = 0.6, or 153;
    // additive gives 0.2 + 0.5 = 0.7, or 179; multiply takes green to 0.2 * 0.5 = 0.1, or 26.
    // Fading opaque red by half has to equal the first case.
    Case cases[] = {{"alpha", BlendMode::Alpha, {1, 0, 0, 0.5f}, 1, {153, 26, 26, 255}},
                    {"faded", BlendMode::Alpha, {1, 0, 0, 1}, 0.5f, {153, 26, 26, 255}},
                    {"additive", BlendMode::Additive, {1, 0.4f, 0, 0.5f}, 1, {179, 102, 51, 255}},
                    {"multiply", BlendMode::Multiply, {1, 0.5f, 0, 1}, 1, {51, 26, 0, 255}},
                    {"opaque", BlendMode::Opaque, {1, 0, 0, 1}, 1, {255, 0, 0, 255}}};
    SpriteRenderer& box = MakeBox({0, 0, 20, 10}, Color::white);
    for (const Case& one : cases) {
        box.SetTint(one.color);
        box.OwnMaterial().SetBlend(one.blend);
        box.OwnMaterial().SetFloat("_AllAlpha", one.fade);
        Step();
        Color32 seen = Graphics::Screenshot()->Pixel(3, 3);
        for (auto channel : {&Color32::r, &Color32::g, &Color32::b}) {
            // Leaves room for rounding on the way through the card.
            EXPECT_NEAR(seen.*channel, one.result.*channel, 2) << one.what;
        }
    }
}

TEST_F(PictureTest, EveryLookDraws)
{
    MakeCamera();
    auto texture = std::make_shared<Texture>(20, 10);
    for (int x = 0; x < 20; ++x) {
        for (int y = 0; y < 10; ++y) texture->SetPixel(x, y, x < 10 ? Color32{255, 0, 0, 255} : Color32{0, 0, 0, 0});
    }
    texture->Apply();
    SpriteRenderer& picture = MakeBox({0, 0, 20, 10}, Color::white);
    picture.SetSprite(Sprite::FromTexture(texture));
    // At this scale one texel covers one pixel, so the edge between red and nothing lies at x =
    // 10.
    picture.Owner().SetLocalScale(100);

    struct Case
    {
        const char* shader;
        std::vector<std::pair<const char*, Vec4>> values;
        Color32 left, middle; // the colours in the shape's middle and just left of it
    };
    // Green emission turns red into yellow but leaves empty pixels alone. Grey weighs red at about
    // 0.3, which gives 76. The outline fills the first empty pixel, the strong glow covers both
    // places, and a blur with radius 0 changes nothing.
    Case cases[] = {
        {"sprite", {{"_Emission2", {0, 1, 0, 1}}}, {255, 255, 0, 255}, {0, 0, 0, 255}},
        {"grey", {}, {76, 76, 76, 255}, {0, 0, 0, 255}},
        {"outline", {{"_OutlineColor", {0, 0, 1, 1}}}, {255, 0, 0, 255}, {0, 0, 255, 255}},
        {"glow", {{"_GlowColor", {0, 1, 0, 1}}, {"_GlowStrength", Vec4(9)}}, {0, 255, 0, 255}, {0, 255, 0, 255}},
        {"blur", {{"_Radius", Vec4(0)}}, {255, 0, 0, 255}, {0, 0, 0, 255}},
        {"emoji", {}, {255, 0, 0, 255}, {0, 0, 0, 255}}};
    for (const Case& one : cases) {
        auto material = std::make_shared<Material>(one.shader);
        for (auto& [name, value] : one.values) material->SetVector(name, value);
        picture.SetMaterial(material);
        Step();
        auto screen = Graphics::Screenshot();
        EXPECT_EQ(screen->Pixel(4, 5), one.left) << one.shader;
        // The first column right of the edge, where the texture is empty.
        EXPECT_EQ(screen->Pixel(10, 5), one.middle) << one.shader;
    }
}

TEST_F(PictureTest, AnOutlineLiesAroundATrimmedPictureWithoutItsNeighbours)
{
    MakeCamera();
    auto texture = std::make_shared<Texture>(12, 4);
    for (int x = 0; x < 12; ++x) {
        // The red third in the middle is the sprite; the green ones play its neighbours in a
        // shared texture and must never show.
        Color32 color = x >= 4 && x < 8 ? Color32{255, 0, 0, 255} : Color32{0, 255, 0, 255};
        for (int y = 0; y < 4; ++y) texture->SetPixel(x, y, color);
    }
    texture->Apply();
    auto sprite = Sprite::FromTexture(texture);
    sprite->uv = {4 / 12.0f, 0, 4 / 12.0f, 1};
    sprite->size = {4, 4};
    sprite->drawn = {0, 0, 4, 4};
    SpriteRenderer& picture = MakeBox({8, 3, 1, 1}, Color::white);
    picture.Owner().SetPosition({10, 5, 0});
    picture.SetSprite(sprite);
    auto material = std::make_shared<Material>("outline");
    material->SetColor("_OutlineColor", blue);
    // Holds the left and right edges, 4/12 and 8/12, whereas uv above holds the left edge and the
    // width.
    material->SetVector("_Rect", {4 / 12.0f, 0, 8 / 12.0f, 1});
    picture.SetMaterial(material);
    // Without a margin the drawn area ends with the picture, so there is no room for an outline.
    EXPECT_EQ(Draw()[5], "........rrrr........");
    picture.margin = 1;
    auto rows = Draw();
    // One unit of margin widens the area from 8 to 12 to 7 to 13. The new pixels are blue, not the
    // green that lies there in the texture.
    EXPECT_EQ(rows[5], ".......brrrrb.......");
    EXPECT_EQ(rows[7], ".......bbbbbb.......");
    EXPECT_EQ(rows[8], "....................");
}

TEST_F(PictureTest, CameraDrawsIntoATextureThatIsReadBack)
{
    Camera& camera = MakeCamera();
    camera.SetTarget(std::make_shared<Texture>(20, 10));
    camera.background = Color::clear;
    camera.SetEnabled(false); // it draws only when it is asked to
    MakeBox({0, 0, 5, 2}, red);
    MakeBox({0, 8, 5, 2}, {0, 0, 1, 0.5f});
    // The camera is disabled and nothing else draws to the screen, so it stays black.
    EXPECT_EQ(Draw()[9], "....................");

    camera.DrawNow();
    Texture& target = *camera.Target();
    // Brings the pixels back from the card, before Read and Pixel look at them.
    target.ReadBack();
    auto rows = Read(target);
    // A space is a transparent pixel, here the clear background between the two boxes.
    EXPECT_EQ(rows[5], "                    ");
    EXPECT_EQ(rows[9], "rrrrr               ");
    EXPECT_EQ(target.Pixel(2, 0), (Color32{0, 0, 255, 128})); // as it was, not as it is stored on the card

    // What was drawn into it shows upright.
    MakeCamera();
    SpriteRenderer& shown = MakeBox({0, 0, 20, 10}, Color::white, 1);
    shown.SetSprite(Sprite::FromTexture(camera.Target()));
    shown.Owner().SetLocalScale(100);
    EXPECT_EQ(Draw()[9], "rrrrr...............");
}

TEST_F(PictureTest, WhatACameraTookLooksTheSameWhenDrawnSmall)
{
    Camera& camera = MakeCamera();
    camera.background = red;
    auto taken = std::make_shared<Texture>(80, 40, Texture::Options{.shrinks = true});
    camera.SetTarget(taken);
    camera.DrawNow();
    taken->ReadBack();
    // The camera draws to the screen again, with black, so red can now come only from the texture.
    camera.SetTarget(nullptr);
    camera.background = Color::black;
    SpriteRenderer& shown = MakeBox({0, 0, 20, 10}, white);
    // A quarter of the scale that maps texels to pixels one to one: 80 by 40 texels fill 20 by 10
    // pixels.
    shown.Owner().SetLocalScale({25, 25, 1});
    shown.SetSprite(Sprite::FromTexture(taken));
    EXPECT_EQ(Draw()[5], std::string(20, 'r'));
}

TEST_F(PictureTest, CameraIsBlurredInTwoPasses)
{
    struct Blur : Component, CameraEffect
    {
        // The passes depend on each other: the first leaves its result in half, and the second
        // reads it from there and writes the target.
        void Process(const Texture& seen, Texture* target) override
        {
            material.SetFloat("_Radius", 2);
            Graphics::Copy(&seen, &half, &material, 0);
            Graphics::Copy(&half, target, &material, 1);
        }
        Material material{"blur"};
        Texture half{20, 10, {.keepsPixels = false}};
    };
    MakeCamera().background = blue;
    Camera& second = MakeCamera(1);
    // If it cleared, the effect would find an empty picture instead of the blue of the first
    // camera.
    second.clears = false; // it sees what the first has drawn
    auto effect = second.Owner().Add<Blur>();
    MakeBox({0, 0, 10, 5}, white);
    auto rows = Draw();
    EXPECT_EQ(rows[0], "bbbbbbbbbbbbbbbbbbbb");
    EXPECT_EQ(rows[4].substr(0, 8), "????????"); // down
    // The white box ends at 10 and the radius is 2, so the pixels from 8 to 12 are mixed. Row 4
    // lies just above the top of the box and is mixed for the same reason.
    EXPECT_EQ(rows[9], "wwwwwwww????bbbbbbbb");  // across
    // Without the effect the edges are sharp again, so the mixing came from it alone.
    effect->SetEnabled(false);
    EXPECT_EQ(Draw()[9], "wwwwwwwwwwbbbbbbbbbb");
}

TEST_F(PictureTest, PiecesOfOneLookAreDrawnTogetherWhereNothingLiesBetween)
{
    MakeCamera();
    auto other = Sprite::FromTexture(std::make_shared<Texture>(1, 1));
    // The groups are 4 apart and 3 wide, so they don't touch, and a piece can be drawn along with
    // its counterparts in other groups without changing what covers what.
    for (int i = 0; i < 5; ++i) {
        float x = static_cast<float>(i) * 4;
        MakeBox({x, 0, 3, 9}, red).OwnMaterial().SetFloat("_AllAlpha", 0.9f); // fading doesn't keep them apart
        MakeBox({x + 1, 1, 1, 1}, white).SetSprite(other);
        MakeBox({x + 1, 1, 1, 0.5f}, red); // on top again: each layer of the five goes together
    }
    Step();
    // Fifteen boxes in three layers: the large red ones, the white ones and the small red ones.
    EXPECT_EQ(Graphics::LastFrame().drawCalls, 3);
    MakeBox({30, 0, 5, 5}, blue).SetSprite(Sprite::FromTexture(std::make_shared<Texture>(1, 1))); // out of sight
    MakeBox({0, 0, 20, 10}, blue).SetSprite(Sprite::FromTexture(std::make_shared<Texture>(1, 1)));
    MakeBox({0, 0, 3, 9}, red); // above the blue one, so it can't go with the other red ones
    EXPECT_EQ(Draw()[5], "rrrbbbbbbbbbbbbbbbbb");
    // The three from before, one for the large blue box and one for the red box above it. The box
    // out of sight costs none.
    EXPECT_EQ(Graphics::LastFrame().drawCalls, 5);
}

TEST_F(PictureTest, PiecesThatShineAlikeAreDrawnTogether)
{
    MakeCamera();
    for (int i = 0; i < 5; ++i) {
        auto& box = MakeBox({static_cast<float>(i) * 4, 0, 4, 10}, red);
        // Box 0 shines green, boxes 1, 3 and 4 blue, and box 2 not at all.
        if (i != 2) box.OwnMaterial().SetColor("_Emission2", i == 0 ? green : blue);
    }
    EXPECT_EQ(Draw()[5], "????????rrrr????????");
    // One call for each kind of shine. Box 2 lies between the blue ones but overlaps none, so it
    // doesn't split them.
    EXPECT_EQ(Graphics::LastFrame().drawCalls, 3);
}

TEST_F(PictureTest, PicturesComeBackWithANewContext)
{
    MakeCamera();
    MakeBox({0, 0, 20, 10}, red);
    Step();
    // Takes the drawing context away while the scene lives on. The step without one must do no
    // harm, and the box must show again in the new context though nobody touches it.
    TearDownTestSuite();
    Step(); // nothing to draw on
    SetUpTestSuite();
    EXPECT_EQ(Draw()[0], "rrrrrrrrrrrrrrrrrrrr");
}

TEST_F(PictureTest, FrameInWhichNothingChangedAllocatesNothing)
{
    Camera& camera = MakeCamera();
    // Three orders and two mask modes mixed, so that sorting and splitting have real work to do.
    for (int i = 0; i < 20; ++i)
        MakeBox({0, 0, 1, 1}, red, i % 3).SetMaskMode(i % 2 ? MaskMode::Inside : MaskMode::None);
    Object& root = Object::Create("Interface");
    root.Add<Canvas>()->SetCamera(camera);
    root.AddChild("picture").Add<Image>();
    // The first frames may allocate what later ones use again, so counting starts after them.
    Step(3);
    int64_t before = Allocations();
    Step(3);
    EXPECT_EQ(Allocations(), before);
}

TEST_F(PictureTest, TexturesShowWhatWasWrittenAfterApply)
{
    MakeCamera();
    // Both pixel formats have to show the same, including the white of a new texture.
    for (auto format : {Texture::Format::Rgba32, Texture::Format::Rgba16}) {
        auto texture = std::make_shared<Texture>(20, 10, Texture::Options{.format = format});
        SpriteRenderer& box = MakeBox({0, 0, 20, 10}, Color::white);
        box.SetSprite(Sprite::FromTexture(texture));
        box.Owner().SetLocalScale(100);
        EXPECT_EQ(Draw()[3], "wwwwwwwwwwwwwwwwwwww");
        texture->SetPixel(4, 3, {0, 0, 255, 255});
        // The new pixel has been written but not applied, so the picture must not change yet.
        EXPECT_EQ(Draw()[3], "wwwwwwwwwwwwwwwwwwww");
        texture->Apply();
        // Texel (4, 3) appears in column 4 of row 3: rows of a texture count from the top, like
        // those of the picture.
        EXPECT_EQ(Draw()[3], "wwwwbwwwwwwwwwwwwwww");
        // Removes the box before the next format gets its own in the same place.
        box.Owner().Destroy();
    }
}

} // namespace engine
