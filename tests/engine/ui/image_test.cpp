/*
 * Builds the mesh of one image, 100 x 50, without drawing it, and compares where the corners lie.
 * A mesh consists of pieces with four corners, which for an upright piece run clockwise from the
 * lower left. So `corners[2]` is the upper right of the first piece, and the fourth from the end
 * is where the last piece starts. Changes to the image or its sprite are seen the next time
 * `Corners` builds the mesh.
 */
#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

class ImageTest : public UiTest
{
protected:
    ImageTest() : image(*Element(*root, "image", {0, 0, 100, 50}).Add<Image>()) {}

    std::vector<Vec2> Corners()
    {
        Mesh mesh;
        image.BuildMesh(mesh);
        std::vector<Vec2> corners;
        // Rounded to thousandths, as the angles of the radial fills leave small errors that an
        // exact comparison would trip over.
        for (const Vertex& vertex : mesh.vertices)
            corners.push_back(glm::round(Vec2(vertex.position) * 1000.0f) / 1000.0f);
        return corners;
    }

    Image& image;
};

using Points = std::vector<Vec2>;

TEST_F(ImageTest, FillsInEveryWay)
{
    using Fill = Image::FillMethod;
    struct Case
    {
        Fill method;
        // Its meaning depends on the method: 1 is the right side for a horizontal fill and the top
        // for a vertical one.
        int origin;
        bool clockwise;
        float amount;
        // A slice with only three corners repeats its last one, to keep to four for a piece.
        Points expected;
    } cases[] = {
        {Fill::Horizontal, 0, true, 0.25f, {{0, 0}, {0, 50}, {25, 50}, {25, 0}}},
        {Fill::Horizontal, 1, true, 0.25f, {{75, 0}, {75, 50}, {100, 50}, {100, 0}}},
        {Fill::Vertical, 1, true, 0.5f, {{0, 25}, {0, 50}, {100, 50}, {100, 25}}},
        // A hand that turns round the lower left corner, from the left side on. Half-way, it points to the upper right
        // corner.
        {Fill::Radial90, 0, true, 0.5f, {{0, 0}, {0, 50}, {100, 50}, {100, 50}}},
        {Fill::Radial90, 0, false, 1, {{0, 0}, {100, 0}, {100, 50}, {0, 50}}},
        // A hand that turns round the middle of the lower side
        {Fill::Radial180, 0, true, 0.5f, {{50, 0}, {0, 0}, {0, 50}, {50, 50}}},
        // A clock's hand from the top on. After an eighth it points to the corner, also in a picture that isn't square.
        {Fill::Radial360, 2, true, 0.125f, {{50, 25}, {50, 50}, {100, 50}, {100, 50}}},
        {Fill::Radial360, 2, false, 0.25f, {{50, 25}, {50, 50}, {0, 50}, {0, 25}}},
        {Fill::Radial360, 2, true, 0, {}},
    };
    for (auto& [method, origin, clockwise, amount, expected] : cases) {
        image.SetFill(method, origin, clockwise);
        image.SetFillAmount(amount);
        EXPECT_EQ(Corners(), expected) << NameOf(method) << " " << origin << " " << amount;
    }
    image.SetFillAmount(1);
    // The last case left the image on a full turn, which is made of four quarters with four
    // corners each.
    EXPECT_EQ(Corners().size(), 16u);
}

TEST_F(ImageTest, APieceThatStretchesInWidthIsScaledToItsHeightFirst)
{
    auto sprite = Sprite::FromTexture(std::make_shared<Texture>(120, 70));
    // Above and below, 34 + 35 leaves just 1 of the 70 rows, so the piece counts as one that
    // stretches only in width. At 140 high it is scaled by 2, and the end becomes 34 * 2 = 68
    // wide.
    sprite->borders = {34, 34, 34, 35};
    image.SetSprite(sprite);
    image.Rect()->SetSize({200, 140});
    Points corners = Corners();
    EXPECT_EQ(corners[2].x, 68) << "twice as high, twice as wide an end";

    // Now 30 + 32 leaves 8 rows to stretch, so the borders stay at their own size.
    sprite->borders = {30, 30, 30, 32};
    EXPECT_EQ(Corners()[2].x, 30) << "what stretches both ways keeps its borders";
    // Half of the 62 that the upper and lower borders need, so they are halved, and the end goes
    // from 30 to 15.
    image.Rect()->SetSize({200, 31});
    EXPECT_EQ(Corners()[2].x, 15) << "but is never shorter than they are";
}

TEST_F(ImageTest, ABarFillsUpWithBothItsEnds)
{
    auto sprite = Sprite::FromTexture(std::make_shared<Texture>(40, 50));
    // The upper and lower borders use up all 50 rows, so only the width stretches. The image is 50
    // high as well, and the ends keep their 10 units.
    sprite->borders = {10, 25, 10, 25};
    image.SetSprite(sprite);
    image.SetFillAmount(0.5f);
    for (auto [origin, start] : {std::pair(0, 0.0f), std::pair(1, 50.0f)}) {
        image.SetFill(Image::FillMethod::Horizontal, origin);
        Points corners = Corners();
        EXPECT_EQ(corners[0].x, start);
        EXPECT_EQ(corners[2].x, start + 10) << "the first end";
        // Half of 100 is a bar 50 wide. Its last end starts 10 before that, so the far end moves
        // with the fill and isn't cut off.
        EXPECT_EQ(corners[corners.size() - 4].x, start + 40) << "the last";
        EXPECT_EQ(corners.back().x, start + 50);
    }
    image.SetFillAmount(0);
    // An empty bar has no corners at all, not two ends pushed together.
    EXPECT_EQ(Corners(), Points());
}

TEST_F(ImageTest, KeepsItsProportions)
{
    image.SetSprite(Sprite::FromTexture(std::make_shared<Texture>(10, 10)));
    image.SetKeepsAspect(true);
    image.Rect()->SetPivot({0.5f, 0.5f});
    // The largest square in 100 x 50 is 50 x 50, and the pivot in the middle puts it at -25 to 25.
    EXPECT_EQ(Corners(), Points({{-25, -25}, {-25, 25}, {25, 25}, {25, -25}}));
    image.SetNativeSize();
    EXPECT_EQ(image.Rect()->Size(), Vec2(10, 10));
}

} // namespace
} // namespace engine
