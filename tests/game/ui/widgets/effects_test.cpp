/*
 * Checks effects that rewrite a graphic's mesh or drive a renderer's material. The mesh effects
 * need no frames: a test builds quads with Letters(), hands them to ModifyMesh() and reads the
 * vertices back. The effects on renderers and lines work through activation and passing time, so
 * their tests bind the components first and then advance the clock with Step() or Run(). Indices
 * into the vertices depend on the effect: a fresh letter has four vertices, while effects that cut
 * or copy it leave six, two full triangles.
 */
#include <gmock/gmock.h>

#include "engine/core/rectangle.h"
#include "game/ui/widgets/effects/flash.h"
#include "game/ui/widgets/effects/gradients.h"
#include "game/ui/widgets/effects/image_color_reseter.h"
#include "game/ui/widgets/effects/kq_uv_aniamtion.h"
#include "game/ui/widgets/effects/list_pool.h"
#include "game/ui/widgets/effects/outlines.h"
#include "game/ui/widgets/effects/sprite_outline.h"
#include "game/ui/widgets/effects/text_gradient_color.h"
#include "game/ui/widgets/text/bar.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;
using testing::ElementsAre;

struct GraphicEffectsTest : EngineTest
{
    GraphicEffectsTest() : object(Object::Create("effects")) {}

    template<class T> T& Add() { return *object.Add<T>(); }

    // Quads 10 wide and 20 high, side by side.
    static Mesh Letters(int count, Color32 color = {})
    {
        Mesh mesh;
        // A bar's four vertices run clockwise from the upper left. The expected values in the
        // tests rely on that order.
        for (int i = 0; i < count; ++i) AddBar(mesh, {static_cast<float>(10 * i), 0, 10, 20}, {0, 0, 1, 1}, color);
        return mesh;
    }
    // The red of each corner, in the order in which they are drawn
    static std::vector<int> Reds(const Mesh& mesh, size_t first = 0, size_t count = 4)
    {
        std::vector<int> reds;
        // The range isn't checked, so first + count must not exceed the number of vertices.
        for (size_t i = first; i < first + count; ++i) reds.push_back(mesh.vertices[i].color.r);
        return reds;
    }

    Object& object;
};

// Lists

TEST_F(GraphicEffectsTest, ListsAreLentOutEmptyAndKeepTheirRoom)
{
    auto& list = ListPool<int>::Get();
    list.assign(1000, 7);
    ListPool<int>::Release(list);
    // The error is announced before the call that raises it. The second Release() must report it
    // and leave the pool as it was.
    ExpectError("already released to pool");
    ListPool<int>::Release(list);
    EXPECT_EQ(&ListPool<int>::Get(), &list);
    EXPECT_TRUE(list.empty());
    EXPECT_GE(list.capacity(), 1000u);
    // Had the second Release() put the list into the pool twice, this Get() would lend it out
    // again while it is still in use.
    EXPECT_NE(&ListPool<int>::Get(), &list);
}

// Gradients

TEST_F(GraphicEffectsTest, AGradientRunsOverTheWholeGraphicOrEachLetter)
{
    Mesh mesh = Letters(2);
    auto& whole = Add<Gradient>();
    whole.ModifyMesh(mesh);
    EXPECT_THAT(Reds(mesh), ElementsAre(255, 255, 0, 0)); // from the upper left, clockwise
    whole.IsLeftToRight = true;
    // The second run replaces the colors of the first instead of multiplying them: the lower right
    // corner of the first letter goes from 0 to 127. Both letters together are 20 wide, so their
    // seam at x = 10 gets half of 255, 127.5, stored as 127.
    whole.ModifyMesh(mesh);
    // Fractions are cut off, not rounded.
    EXPECT_THAT(Reds(mesh, 0, 8), ElementsAre(0, 127, 127, 0, 127, 255, 255, 127));

    Add<UGuiGradient>().ModifyMesh(mesh);
    // The letters now have six vertices each, so 6 to 11 are the second letter: upper left, upper
    // right, lower right twice, lower left, upper left. It runs through the whole gradient by
    // itself.
    EXPECT_THAT(Reds(mesh, 6, 6), ElementsAre(255, 255, 0, 0, 0, 255));

    Mesh picture;
    // This quad starts at another corner than a bar does, which shows that the colors follow the
    // vertices' positions and not their order.
    picture.AddQuad(Box{0, 0, 10, 20}, {0, 0, 1, 1}, {}); // from its lower left
    Add<UGuiGradient>().ModifyMesh(picture);
    for (const Vertex& vertex : picture.vertices) EXPECT_EQ(vertex.color.r, vertex.position.y > 0 ? 255 : 0);

    Mesh empty;
    whole.ModifyMesh(empty);
    EXPECT_TRUE(empty.IsEmpty());
}

TEST_F(GraphicEffectsTest, ALetterIsCutWhereTheKeysOfItsGradientLie)
{
    auto& gradient = Add<TextGradientColor>();
    // The two inner keys cut a letter into three strips, at a quarter and at three quarters of its
    // height from the top. The reds 0.2 and 0.4 become 51 and 102.
    gradient.gradientColor = {{0, Color::black}, {0.25f, {0.2f, 0, 0}}, {0.75f, {0.4f, 0, 0}}, {1, Color::white}};
    Mesh mesh = Letters(2);
    gradient.ModifyMesh(mesh);
    ASSERT_EQ(mesh.indices.size(), 2 * 3 * 6u);
    // Six values for each strip, from the top down: 0 to 51, 51 to 102, 102 to 255. Neighboring
    // strips repeat the color of their common edge, so no step is seen there.
    EXPECT_THAT(Reds(mesh, 0, 18),
                ElementsAre(0, 0, 51, 51, 51, 0, 51, 51, 102, 102, 102, 51, 102, 102, 255, 255, 255, 102));
    // A letter is 20 high, so the cut at 0.25 lies at 20 - 5 = 15 and the one at 0.75 at 20 - 15 =
    // 5. The texture coordinates are cut at the same fractions.
    EXPECT_EQ(mesh.vertices[6].position, Vec3(0, 15, 0));
    EXPECT_EQ(mesh.vertices[12].position, Vec3(0, 5, 0));
    EXPECT_EQ(mesh.vertices[6].uv, Vec2(0, 0.25f));
    EXPECT_EQ(mesh.vertices[18].position, Vec3(10, 20, 0)); // the second letter

    gradient.isVertical = false;
    gradient.isMultiplyTextColor = true;
    mesh = Letters(1, {100, 100, 100});
    gradient.ModifyMesh(mesh);
    EXPECT_EQ(mesh.vertices[6].position, Vec3(2.5f, 20, 0));
    // Multiplying shifts by 8 bits instead of dividing by 255, so 100 * 51 gives 19 and even a
    // white key darkens 100 to 99.
    EXPECT_EQ(mesh.vertices[6].color.r, 100 * 51 >> 8);
    EXPECT_EQ(mesh.vertices[14].color.r, 100 * 255 >> 8);
}

// Outlines

// Where the outline's copies lie, and at last the graphic itself
std::vector<Vec2> Places(ModifiedShadow& outline, Mesh mesh)
{
    outline.ModifyMesh(mesh);
    std::vector<Vec2> places;
    // An outline leaves six vertices for each quad, so with a single letter every sixth vertex is
    // the upper left corner of the next copy.
    for (size_t i = 0; i < mesh.vertices.size(); i += 6) places.push_back(mesh.vertices[i].position);
    // The last place is the origin for the others and is reached last. Only then does it become
    // zero, so the earlier ones are measured from its real value.
    for (Vec2& place : places) place -= places.back();
    return places;
}

TEST_F(GraphicEffectsTest, OutlinesLieBehindOnAllSides)
{
    auto around = ElementsAre(Vec2(-1, 1), Vec2(-1, 0), Vec2(-1, -1), Vec2(0, 1), Vec2(0, -1), Vec2(1, 1), Vec2(1, 0),
                              Vec2(1, -1), Vec2(0, 0));
    EXPECT_THAT(Places(Add<Outline8>(), Letters(1)), around);
    EXPECT_THAT(Places(Add<BoxOutline>(), Letters(1)), around);

    auto& rings = Add<CircleOutline>();
    rings.SetEffectDistance({4, 4});
    // Two rings and the graphic: 4 + 6 + 1 = 11. The inner ring has half the distance, 2. The
    // outer one starts at places[4] and goes on in steps of 60 degrees, so places[5] is 4 * sin
    // 60° = 3.4641 up.
    auto places = Places(rings, Letters(1));
    ASSERT_EQ(places.size(), 11u);
    EXPECT_NEAR(places[0].x, 1.41421f, 1e-4f); // 2 units away at 45 degrees
    EXPECT_NEAR(places[0].y, 1.41421f, 1e-4f);
    EXPECT_NEAR(places[4].x, 4, 1e-4f);
    EXPECT_NEAR(places[5].y, 3.46410f, 1e-4f);
}

TEST_F(GraphicEffectsTest, OutlinesFadeWithWhatTheyCopy)
{
    auto& outline = Add<Outline8>();
    outline.SetEffectColor({1, 0, 0, 0.5f}); // 128
    auto colorOfCopy = [&](uint8_t alpha) {
        Mesh mesh = Letters(1, {0, 0, 255, alpha});
        outline.ModifyMesh(mesh);
        // The graphic comes after its copies, so it is drawn over them, and its own color must
        // stay untouched.
        EXPECT_EQ(mesh.vertices.back().color, (Color32{0, 0, 255, alpha}));
        return mesh.vertices[0].color;
    };
    // The alphas are multiplied: 128 * 100 / 255 is 50 after the fraction is cut off. Without the
    // graphic's alpha the copy keeps its 128, even behind an invisible letter.
    EXPECT_EQ(colorOfCopy(100), (Color32{255, 0, 0, 50}));
    EXPECT_EQ(colorOfCopy(0).a, 0);
    outline.SetUseGraphicAlpha(false);
    EXPECT_EQ(colorOfCopy(0).a, 128);
}

TEST_F(GraphicEffectsTest, SampleCountsAreHeldToTheirBounds)
{
    auto& box = Add<BoxOutline>();
    // Only the first pair spells out its type, the others are converted to it. 0 is raised to 1,
    // 25 is lowered to 20 and 7 stays.
    for (auto [given, kept] : {std::pair(0, 1), {25, 20}, {7, 7}}) {
        box.SetHalfSampleCountX(given);
        EXPECT_EQ(box.HalfSampleCountX(), kept);
    }
    auto& rings = Add<CircleOutline>();
    rings.SetCircleCount(0);
    rings.SetFirstSample(0);
    rings.SetSampleIncrement(-1);
    EXPECT_EQ(rings.CircleCount(), 1);
    EXPECT_EQ(rings.FirstSample(), 2);
    EXPECT_EQ(rings.SampleIncrement(), 1);
}

TEST_F(GraphicEffectsTest, AnOutlineThatIsTooMuchForOneMeshLosesItsFarthestCopies)
{
    auto& box = Add<BoxOutline>();
    box.SetHalfSampleCountX(20);
    box.SetHalfSampleCountY(20);
    Mesh mesh = Letters(10, {0, 0, 255});
    // There are 41 * 41 = 1681 places, the graphic's own among them, and 1681 * 60 = 100860
    // vertices are more than 16-bit indices can reach. 65532 is the largest multiple of six below
    // that limit, so no quad is torn apart. The graphic's own 60 vertices must survive at the end.
    box.ModifyMesh(mesh); // 1681 times 60 vertices
    EXPECT_EQ(mesh.vertices.size(), 65532u);
    EXPECT_EQ(mesh.indices.back(), 65531);
    EXPECT_EQ(mesh.vertices.back().color.b, 255);
    EXPECT_EQ(mesh.vertices[65532 - 60].position, Vec3(0, 20, 0));
}

// Renderers

struct LightningTest : GraphicEffectsTest
{
    LightningTest()
    {
        object.SetPosition({10, 0, 0});
        object.SetActive(false); // until all are bound
        line = object.Add<LineRenderer>();
        piece = object.Add<SpriteRenderer>();
        glow = object.Add<ChangeOutline>();
        flash = object.Add<Flash>();
        // The tests read the first and the last key of this curve, so it needs keys from the
        // start.
        line->alpha = {{0, 1}, {1, 1}};
        glow->renderer = piece;
        glow->brightColor = {0.5f, 0.5f, 0};
        flash->lineRenderer = line;
        flash->tileOutline = glow;
        // Both ends are relative to the object at x = 10, so the bolt runs from 12 to 6 in the
        // world.
        flash->startPos = {2, 0, 0};
        flash->endPos = {-4, 0, 0};
        object.SetActive(true);
    }
    // The piece may have no material yet, which counts as not glowing.
    bool Glows() const { return piece->GetMaterial() && piece->GetMaterial()->GetColor("_Emission2").r > 0; }

    Ref<LineRenderer> line;
    Ref<SpriteRenderer> piece;
    Ref<ChangeOutline> glow;
    Ref<Flash> flash;
};

TEST_F(LightningTest, ABoltGrowsStrikesAndFades)
{
    flash->Show();
    Run(0.08);
    EXPECT_EQ(line->Count(), 0); // it starts after a delay
    Run(0.05);
    EXPECT_GE(line->Count(), 2);
    // A full bolt has seven points: its two ends and five between them. Here it is still growing,
    // and its last alpha key is 0, so the tip is transparent.
    EXPECT_LT(line->Count(), 7);
    EXPECT_EQ(line->Point(0), Vec3(12, 0, 0));
    EXPECT_EQ(line->alpha.keys.back().value, 0);
    EXPECT_FALSE(Glows());
    // The moment of the strike isn't fixed here, so the test steps until the glow appears. The
    // limit of 20 frames keeps a bolt that never strikes from hanging it.
    for (int i = 0; i < 20 && !Glows(); ++i) Step();
    ASSERT_TRUE(Glows());
    EXPECT_EQ(line->Count(), 7);
    EXPECT_EQ(line->Point(6), Vec3(6, 0, 0));
    for (int i = 1; i <= 5; ++i) { // the points stand a sixth of the way apart, and stray a little
        Vec3 stray = line->Point(i) - Vec3(12 - i, 0, 0);
        EXPECT_GE(stray.x, -0.3751f);
        EXPECT_LE(stray.x, -0.1249f);
        EXPECT_LE(std::abs(stray.y), 0.0501f);
    }
    // A frame lasts 1/45 of a second, so this is 15 frames at full width and alpha. Within three
    // more the points are gone, while the width and alpha stay at their last faded values.
    Run(15 / 45.0);
    EXPECT_FLOAT_EQ(line->widthFactor, 1);
    EXPECT_FLOAT_EQ(line->alpha.keys[0].value, 1);
    Run(3 / 45.0);
    EXPECT_EQ(line->Count(), 0);
    EXPECT_FLOAT_EQ(line->widthFactor, 0.25f);
    EXPECT_EQ(line->alpha.keys[0].value, 0.5f);
}

TEST_F(LightningTest, ABoltWithoutPointsStrikesAtOnceAndEndsWithItsObject)
{
    flash->pointNumber = 0;
    flash->normalPhaseCount = 1;
    flash->tileOutline = nullptr;
    flash->Show();
    Run(0.1);
    Step(2);
    EXPECT_EQ(line->Count(), 2);
    EXPECT_EQ(line->Point(1), Vec3(6, 0, 0));
    EXPECT_FLOAT_EQ(line->widthFactor, 1); // this phase has a single step
    // Switching the object off in the middle of a bolt must remove its points, or the line would
    // still be there when the object is shown again.
    object.SetActive(false);
    EXPECT_EQ(line->Count(), 0);
}

TEST_F(GraphicEffectsTest, ASpritesOutlineStaysInItsPartOfTheTexture)
{
    auto& renderer = Add<SpriteRenderer>();
    auto sprite = Sprite::FromTexture(std::make_shared<Texture>(8, 8));
    sprite->uv = {0.25f, 0.5f, 0.25f, 0.5f};
    renderer.SetSprite(sprite);
    auto& outline = Add<SpriteOutline>();
    auto value = [&](const char* name) { return renderer.GetMaterial()->GetVector(name); };
    // The sprite's part is given as corner and size, the material gets two corners: 0.25 + 0.25 =
    // 0.5 and 0.5 + 0.5 = 1.
    EXPECT_EQ(value("_Rect"), Vec4(0.25f, 0.5f, 0.5f, 1));
    EXPECT_EQ(value("_Outline").x, 1);
    // The field is set directly, so the new size reaches the material only in a later frame.
    // Disabling the effect clears the switch and leaves the size alone.
    outline.outlineSize = 3;
    Step(2);
    EXPECT_EQ(value("_OutlineSize").x, 3);
    outline.SetEnabled(false);
    EXPECT_EQ(value("_Outline").x, 0);
    EXPECT_EQ(value("_OutlineSize").x, 3);
}

TEST_F(GraphicEffectsTest, ATextureMovesByOneFixedStepAFrame)
{
    auto& renderer = Add<SpriteRenderer>();
    auto& motion = Add<KQ_Uv_Aniamtion>();
    motion.x1speed = 0.5f;
    motion.y1speed = -1;
    Step(2);
    Vec2 offset = renderer.GetMaterial()->GetTextureOffset("_MainTexture");
    // Two frames at speed 0.5 add up to one fixed step, at speed -1 to minus two.
    EXPECT_FLOAT_EQ(offset.x, Clock::FixedStep());
    EXPECT_FLOAT_EQ(offset.y, -2 * Clock::FixedStep());
}

TEST_F(GraphicEffectsTest, AnImageThatWasNeverFinishedIsReported)
{
    Add<ImageColorReseter>();
    // The message ends with the name of the object that the fixture created.
    ExpectError("没有被初始化的Image: effects");
    Step(2);
}

} // namespace
} // namespace NerioGame
