/*
 * Checks the way of a drawing into the atlas: packing onto pages, scaling and trimming, padding,
 * sharing, recolouring, joining, and the format of the finished files. Most tests write an SVG and
 * a pictures.json, compile them, find the sprite in the index and then read single texels from the
 * unpacked texture. A sprite's x and y are places in its texture, so a texel is found by adding an
 * offset to them. The first and the last test need no assets and call the code directly.
 */
#include "content_test.h"

#include "engine/core/error.h"
#include "pictures/packing.h"

namespace {

using namespace engine;

TEST(Packing, PutsNothingOverAnother)
{
    std::vector<content::Place> places;
    // The remainders spread the sizes from 9 to 319 in width and 9 to 298 in height, and give the
    // same ones in every run.
    for (int i = 0; i < 400; ++i) places.push_back({9 + i * 37 % 311, 9 + i * 53 % 290});
    places.push_back({content::largestPage, content::largestPage});
    std::vector<content::Page> pages = content::Pack(places);

    for (size_t i = 0; i < places.size(); ++i) {
        const content::Place& a = places[i];
        EXPECT_TRUE(a.x % 4 == 0 && a.y % 4 == 0);
        // This has to end the test, since the page is used as an index right after.
        ASSERT_LT(a.page, static_cast<int>(pages.size()));
        EXPECT_LE(a.x + a.width, pages[a.page].width);
        EXPECT_LE(a.y + a.height, pages[a.page].height);
        for (size_t k = 0; k < i; ++k) {
            const content::Place& b = places[k];
            // Two rectangles are apart if one ends before the other begins in either direction.
            // Touching is allowed.
            bool apart = a.page != b.page || a.x + a.width <= b.x || b.x + b.width <= a.x || a.y + a.height <= b.y ||
                         b.y + b.height <= a.y;
            ASSERT_TRUE(apart) << i << " lies over " << k;
        }
    }
    // The 2.4 pages need at least 3, and the full one fits with nothing else, so 4 is the fewest
    // possible.
    EXPECT_LE(pages.size(), 4); // 2.4 pages of area, and one that is full
}

TEST_F(ContentTest, SpritesKnowTheirPlaceAndScale)
{
    // Both patterns fit "piece". The border comes from "pi*", while the pivot of the exact name
    // wins over that of the pattern.
    Write("Board/pictures.json", R"({"drawn": 32, "shown": 16, "density": 2,
                                     "pictures": {"pi*": {"border": [4, 8, 4, 8], "pivot": [1, 1]}, "piece": {"pivot": [0.5, 0]}}})");
    // 3 texels a unit: the drawing is 96 x 48, the red box 24 x 12 at 12, 24.
    Write("Board/piece.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="-4 0 32 16">
                                <rect x="0" y="8" width="8" height="4" fill="red" opacity=".5"/></svg>)");
    Compile();

    AtlasSprite sprite = Sprite("Board/piece");
    EXPECT_EQ(std::tuple(sprite.fullWidth, sprite.fullHeight), std::tuple(96, 48));
    // Trimming leaves one clear texel around the red box: it begins at 11 instead of 12 and is 26
    // wide instead of 24.
    EXPECT_EQ(std::tuple(sprite.trimLeft, sprite.trimTop, sprite.width, sprite.height), std::tuple(11, 23, 26, 14));
    // The drawing is 32 units wide but shown as 16, so its 96 texels make 6 for each unit shown.
    EXPECT_EQ(sprite.pixelsPerUnit, 6);
    // The border is given in units of the drawing and stored in texels, 3 for each.
    EXPECT_EQ(sprite.border, (Edges{12, 24, 12, 24}));
    EXPECT_EQ(sprite.pivot, Vec2(0.5f, 0));

    AtlasTexture texture = Index().textures[sprite.texture];
    Pixels pixels = UnpackPixels(Read(texture.file));
    EXPECT_EQ(std::tuple(pixels.width, pixels.height), std::tuple(texture.width, texture.height));
    // Five texels in from the corner is past the clear rim and inside the red.
    const uint8_t* red = pixels.Row(sprite.y + 5) + 4 * (sprite.x + 5);
    EXPECT_THAT(std::vector(red, red + 4), testing::ElementsAre(128, 0, 0, 128)); // premultiplied
}

TEST_F(ContentTest, EdgesGoOnIntoThePadding)
{
    Write("UI/pictures.json", "{}");
    Write(
        "UI/tile.svg",
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><rect width="8" height="8" fill="#00f"/></svg>)");
    Compile();
    AtlasSprite sprite = Sprite("UI/tile");
    Pixels pixels = UnpackPixels(Read(Index().textures[0].file));
    // The outermost texel of the padding, diagonally off the corner. It must be blue as well, or
    // filtering at the edge would mix in something clear.
    const uint8_t* corner = pixels.Row(sprite.y - atlasPadding) + 4 * (sprite.x - atlasPadding);
    EXPECT_THAT(std::vector(corner, corner + 4), testing::ElementsAre(0, 0, 255, 255));
}

TEST_F(ContentTest, WhatLooksTheSameIsStoredOnceAndABackgroundAlone)
{
    Write("UI/pictures.json", "{}");
    // Games shares the atlas of UI, and its garden is joined from the single part UI/garden. It
    // therefore looks the same and needs no second copy.
    Write("Games/pictures.json", R"({"atlas": "UI", "joined": {"in": "UI", "garden": ["garden"]}})");
    std::string small = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0H8V8Z"/></svg>)";
    for (auto name : {"UI/tile", "UI/twin"}) Write(std::string(name) + ".svg", small);
    // Left open, so that the two endings give different pictures: a full square for the garden and
    // a triangle for the room.
    std::string large = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 500 500"><path d="M0 0H500V500)";
    Write("UI/garden.svg", large + R"(H0Z"/></svg>)");
    Write("UI/room.svg", large + R"(Z"/></svg>)");
    Compile();
    // One for the small drawings, and one each for the garden and the room.
    EXPECT_EQ(Index().textures.size(), 3);
    EXPECT_EQ(Sprite("Games/garden").texture, Sprite("UI/garden").texture);
    AtlasSprite tile = Sprite("UI/tile"), twin = Sprite("UI/twin");
    EXPECT_EQ(std::tuple(tile.texture, tile.x, tile.y), std::tuple(twin.texture, twin.x, twin.y));
}

TEST_F(ContentTest, OneDrawingGivesAllColours)
{
    // The second colour of the drawing is also the first one of the result. Red must become green
    // and stay so, though green itself turns into blue.
    Write("Hair/pictures.json", R"({"colours": {"of": ["bob"], "from": ["#FF0000", "#00FF00"],
                                                "to": {"other": ["#00FF00", "#0000FF"]}}})");
    std::string svg =
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><rect width="8" height="8" fill="#FF0000"/></svg>)";
    Write("Hair/bob.svg", svg);
    Write("Hair/clip.svg", svg);
    Compile();

    // bob, bob-other and clip: the clip has the same red, but isn't named in "of" and gets no
    // second colour.
    ASSERT_EQ(Index().sprites.size(), 3);
    AtlasSprite sprite = Sprite("Hair/bob-other");
    Pixels pixels = UnpackPixels(Read(Index().textures[0].file));
    const uint8_t* colour = pixels.Row(sprite.y) + 4 * sprite.x;
    EXPECT_THAT(std::vector(colour, colour + 4), testing::ElementsAre(0, 255, 0, 255)); // not swapped on to blue
}

TEST_F(ContentTest, PartsOfOneCanvasAreJoined)
{
    // Both use the same id.
    std::string back = R"svg(<svg xmlns="http://www.w3.org/2000/svg" viewBox="10 10 8 8">
        <defs><linearGradient id="a"><stop stop-color="#f00"/></linearGradient></defs>
        <path d="M10 10H18V18H10Z" fill="url(#a)"/></svg>)svg";
    std::string front = R"svg(<svg xmlns="http://www.w3.org/2000/svg" viewBox="14 14 8 8">
        <defs><linearGradient id="a"><stop stop-color="#00f"/></linearGradient></defs>
        <path d="M14 14H22V22H14Z" fill="url(#a)"/></svg>)svg";
    Write("Parts/pictures.json", "{}");
    Write("Parts/back.svg", back);
    Write("Parts/front.svg", front);
    Write("Whole/pictures.json", R"({"joined": {"in": "Parts", "both": ["back", "front"]}})");
    Compile();

    AtlasSprite both = Sprite("Whole/both");
    EXPECT_EQ(std::tuple(both.fullWidth, both.fullHeight), std::tuple(36, 36)); // 10 to 22, 3 texels each
    Pixels pixels = UnpackPixels(Read(Index().textures[both.texture].file));
    // Gives red, blue and alpha, which is enough to tell the two parts apart. Nothing is trimmed
    // here, as the parts reach all four sides, so x and y count from the corner of the canvas.
    auto colourAt = [&](int x, int y) {
        const uint8_t* colour = pixels.Row(both.y + y) + 4 * (both.x + x);
        return std::tuple(colour[0], colour[2], colour[3]);
    };
    // Texel 6 is unit 12, where only the back lies. Were the two gradients mixed up by their id,
    // it would be blue.
    EXPECT_EQ(colourAt(6, 6), std::tuple(255, 0, 255));
    // Unit 16. The front is named later in the list and covers the back.
    EXPECT_EQ(colourAt(18, 18), std::tuple(0, 255, 255)); // where both lie
    // Unit 21 across and 11 down, a corner that neither part reaches.
    EXPECT_EQ(colourAt(33, 3), std::tuple(0, 0, 0));
}

TEST(AtlasFormat, RefusesDamagedFiles)
{
    Pixels pixels(20, 10);
    // Squares, cut to a byte, give the packing uneven data to work on.
    for (size_t i = 0; i < pixels.rgba.size(); ++i) pixels.rgba[i] = static_cast<uint8_t>(i * i);
    std::string packed = PackPixels(pixels, Packing::Fast), small = PackPixels(pixels, Packing::Small);
    EXPECT_EQ(UnpackPixels(packed), pixels);
    EXPECT_EQ(UnpackPixels(small), pixels);

    std::string index = AtlasIndex{{{"a", 8, 8}}, {{.name = "b"}}}.Write();
    EXPECT_EQ(AtlasIndex::Read(index).sprites[0].name, "b");
    std::string lost = AtlasIndex{{}, {{.name = "b"}}}.Write(); // its texture is missing
    // Nothing at all, one byte short, a file of the other kind, and an index whose sprite points
    // to no texture.
    for (const std::string& bytes : {std::string(), index.substr(0, index.size() - 1), packed, lost}) {
        EXPECT_THROW(AtlasIndex::Read(bytes), Error);
    }
    for (const std::string& bytes :
         {std::string(), packed.substr(0, packed.size() - 1), small.substr(0, small.size() / 2), index}) {
        EXPECT_THROW(UnpackPixels(bytes), Error);
    }
}

} // namespace
