/*
 * Checks when the pixels of pictures come to the graphics card and when they leave it again, and
 * what is shown in the meantime. Most tests first empty the card with Release, then let a
 * renderer, a canvas, a template or a scene ask for a picture, and look at IsReady before and
 * after the background work is finished. The rest give the engine damaged atlases, which must cost
 * an error and a picture but not the pictures of other folders.
 */
#include <climits>

#include <glm/gtc/quaternion.hpp>

#include "engine/assets/assets.h"
#include "engine/assets/atlas_format.h"
#include "engine/assets/build_ahead.h"
#include "engine/assets/template.h"
#include "engine/core/error.h"
#include "engine/core/input.h"
#include "engine/core/main_thread.h"
#include "engine/core/scene.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "tests/engine/assets/content_folder.h"
#include "tests/engine/render/picture_test.h"

namespace engine {
namespace {

class AtlasTest : public PictureTest
{
protected:
    // ReleaseUnused only begins the release, so this steps on until it is over. Looking at IsReady
    // earlier could still show the old state.
    void Release()
    {
        Step(2);
        Assets::ReleaseUnused();
        while (Assets::IsReleasing()) Step();
    }

    // The fixture holds the sprite all the time, so Release can take away its pixels while the
    // sprite and its texture object stay valid for the checks.
    Ptr<Sprite> circle = Assets::Load<Sprite>("UI/circle"); // white
};

TEST_F(AtlasTest, APictureLeavesTheCardWhileNobodyDrawsIt)
{
    MakeCamera();
    SpriteRenderer& shown = MakeBox({0, 0, 20, 10}, white);
    shown.SetSprite(circle);
    // Row 5 crosses the middle of a box 10 high, where the circle reaches over the full width of
    // 20.
    EXPECT_EQ(Draw()[5], std::string(20, 'w'));
    Release();
    EXPECT_TRUE(circle->texture->IsReady());
    shown.SetEnabled(false);
    Release();
    EXPECT_FALSE(circle->texture->IsReady());
    // The pixels are gone at this point, so drawing has to bring them back without further help
    // from the test.
    shown.SetEnabled(true);
    EXPECT_EQ(Draw()[5], std::string(20, 'w'));
}

TEST_F(AtlasTest, NoFrameWaitsForALargePicture)
{
    auto river = Assets::Load<Sprite>("UI/Race/river");
    MakeCamera();
    SpriteRenderer& shown = MakeBox({0, 0, 20, 10}, white);
    shown.SetSprite(river);
    auto canvas = Object::Create("Canvas").Add<Canvas>();
    auto picture = canvas->Owner().AddChild("Picture").Add<Image>();
    picture->SetSprite(river);
    picture->takesHits = true;
    int presses = 0;
    picture->Owner().Add<Button>()->click = Bind(this, [&] { ++presses; });
    // One press is the pointer going down and up at a point inside the picture, with a step for
    // each. The count is set back to 0 on return, so each call reports its own presses only.
    auto press = [&] {
        for (bool isDown : {true, false}) {
            Input::PointerMoved({10, 5});
            Input::PointerChanged(0, isDown);
            Step();
        }
        return std::exchange(presses, 0);
    };
    // Hides both users of the river, lets pending work end and empties the card, then shows the
    // wanted ones for a single frame. The background work is deliberately left unfinished, so the
    // picture is still missing when the caller looks. A failing ASSERT leaves only this lambda,
    // not the test.
    auto show = [&](bool inWorld, bool inCanvas) {
        shown.SetEnabled(false);
        canvas->Owner().SetActive(false);
        Background::Finish();
        Run(11);
        Release();
        ASSERT_FALSE(river->texture->IsReady());
        shown.SetEnabled(inWorld);
        canvas->Owner().SetActive(inCanvas);
        Step();
        window->Show();
        EXPECT_FALSE(river->texture->IsReady());
    };
    show(true, false);
    EXPECT_EQ(Graphics::HeldBack(), 1) << "the last frame stays instead of one with a hole";
    Background::Finish();
    Step();
    window->Show();
    // The count falls back to 0 once a complete frame is shown, so it tells how things stand now
    // and is no running total.
    EXPECT_EQ(Graphics::HeldBack(), 0);
    EXPECT_TRUE(river->texture->IsReady());

    show(false, true);
    EXPECT_EQ(Graphics::HeldBack(), 0) << "all else goes on while a canvas comes";
    EXPECT_EQ(press(), 0) << "nobody presses what they don't see yet";
    Background::Finish();
    // With its picture on the card the canvas appears within a few steps, and only then does the
    // same press reach the button.
    Step(5);
    EXPECT_TRUE(river->texture->IsReady());
    EXPECT_EQ(press(), 1);
}

TEST_F(AtlasTest, AScreenThatWaitsForAPictureKeepsTheOthers)
{
    MakeCamera();
    auto late = std::make_shared<Texture>(8, 8, Texture::Options{.keepsPixels = false});
    // Asking for this texture does nothing and it keeps no pixels, so it does not become ready and
    // the canvas goes on waiting. The circle on the same canvas is therefore not drawn either, yet
    // Release must not take it.
    late->ask = [] {};
    auto unseen = Sprite::FromTexture(late);
    auto canvas = Object::Create("Canvas").Add<Canvas>();
    for (Ptr<Sprite> sprite : {circle, Ptr<Sprite>(unseen.get())})
        canvas->Owner().AddChild("Picture").Add<Image>()->SetSprite(sprite);
    Step();
    Background::Finish();
    Run(10);
    Release();
    EXPECT_TRUE(circle->texture->IsReady());
}

TEST_F(AtlasTest, WhatAScreenCoversIsKeptButNotDrawn)
{
    MakeCamera();
    MakeBox({0, 0, 20, 10}, red).SetSprite(circle);
    Background::Finish();
    Step(2);
    auto canvas = Object::Create("Canvas").Add<Canvas>();
    auto image = canvas->Owner().AddChild("Picture").Add<Image>();
    image->Rect()->Stretch();
    // Two draw calls are the box in the world and the image above it, one means that the box was
    // skipped. An image that is slightly transparent, smaller than the screen or turned by 45
    // degrees leaves something of the world visible, while a scale of 1.08 covers even more than
    // needed.
    const struct
    {
        float alpha, scale, angle;
        int drawCalls;
    } cases[] = {{1, 1, 0, 1}, {0.99f, 1, 0, 2}, {1, 0.9f, 0, 2}, {1, 1, 45, 2}, {1, 1.08f, 0, 1}};
    for (auto& [alpha, scale, angle, drawCalls] : cases) {
        image->SetAlpha(alpha);
        image->Owner().SetLocalScale(scale);
        image->Owner().SetLocalRotation(glm::angleAxis(glm::radians(angle), Vec3(0, 0, 1)));
        Step();
        EXPECT_EQ(Graphics::LastFrame().drawCalls, drawCalls) << alpha << " " << scale << " " << angle;
    }
    // The box is not drawn now, but it is still enabled and uses the circle, which has to count as
    // use.
    Release();
    EXPECT_TRUE(circle->texture->IsReady()) << "it is there when the screen closes";
}

TEST_F(AtlasTest, ADamagedPictureIsReadOnceAndShowsNothing)
{
    ContentFolder folder;
    AtlasIndex index;
    index.textures.push_back({"Textures/a.pixels", 8, 8});
    index.sprites.push_back({.name = "UI/damaged", .width = 8, .height = 8, .fullWidth = 8, .fullHeight = 8});
    folder.Write("Sprites.index", index.Write());
    folder.Write("Textures/a.pixels", "nonsense");
    Assets::AddFolder(folder.Path());
    MakeCamera();
    // One error is expected for three drawn frames: a file that could not be read is not tried
    // again each time.
    ExpectError("no file of pictures");
    MakeBox({0, 0, 20, 10}, white).SetSprite(Assets::Load<Sprite>("UI/damaged"));
    for (int i = 0; i < 3; ++i) {
        Background::Finish();
        EXPECT_EQ(Draw()[5], std::string(20, '.'));
    }
}

TEST_F(AtlasTest, APictureThatCameAheadStaysForItsFirstDrawing)
{
    Assets::ReadAhead("UI/circle");
    Background::Finish();
    Step();
    // Nothing has drawn the circle yet, but having been read ahead protects it for a while. After
    // Run(10) that protection is over and the next release takes it.
    Release();
    EXPECT_TRUE(circle->texture->IsReady());
    Run(10);
    Release();
    EXPECT_FALSE(circle->texture->IsReady());
}

TEST_F(AtlasTest, ATemplateThatLoadsInTheBackgroundBringsThePicturesThatItShowsEachTime)
{
    ContentFolder folder;
    Assets::AddFolder(folder.Path());
    // Only the circle is visible when Round appears: one use of River replaces its sprite, the
    // other is inactive, and the particle system does not play at the start. So the river must not
    // be brought along.
    folder.Write("River.xml", R"xml(<object><SpriteRenderer sprite="UI/Race/river"/></object>)xml");
    folder.Write("Round.xml", R"xml(<object><SpriteRenderer sprite="UI/circle"/>
        <use template="River" sprite="UI/circle"/>
        <use template="River" active="false"/>
        <object name="effect"><ParticleSystem sprites="UI/Race/river" playsAtStart="false"/></object>
    </object>)xml");
    auto river = Assets::Load<Sprite>("UI/Race/river");
    BuildAhead("Round");
    Background::Finish();
    Step();
    EXPECT_FALSE(circle->texture->IsReady()) << "it may be long before somebody shows it";
    // In the second round the template is already loaded, but its picture has been released again
    // and must be brought back all the same.
    for (int time = 0; time < 2; ++time) {
        Run(10);
        Release();
        ASSERT_FALSE(circle->texture->IsReady());
        bool isReady = false;
        // IsReady is read inside the callback, because the picture has to be there when the answer
        // arrives and not some frames later.
        Assets::LoadLater<Template>(
            "Round", Bind(this, [&](Ptr<Template>, const AssetAnswer&) { isReady = circle->texture->IsReady(); }));
        for (int i = 0; i < 2; ++i) {
            Background::Finish();
            Step();
        }
        EXPECT_TRUE(isReady);
        EXPECT_FALSE(river->texture->IsReady()) << "nobody sees it yet";
    }
}

TEST_F(AtlasTest, ASceneWaitsForItsPictures)
{
    ContentFolder folder;
    Assets::AddFolder(folder.Path());
    folder.Write("Round.xml", R"xml(<scene><object><SpriteRenderer sprite="UI/circle"/></object></scene>)xml");
    Release();
    Scenes::Load("Round");
    Step();
    // The scene has been asked for and a step has passed, but it does not count as loaded while
    // the circle is still on its way.
    EXPECT_FALSE(Scenes::IsLoaded("Round"));
    Background::Finish();
    Run(0.5); // they reach the card bit by bit
    EXPECT_TRUE(Scenes::IsLoaded("Round"));
    EXPECT_TRUE(circle->texture->IsReady());
}

// Starts from an index with one texture of 8 x 8, to which each test adds its own sprites.
class DamagedAtlasTest : public EngineTest
{
protected:
    DamagedAtlasTest() { index.textures.push_back({"Textures/a.pixels", 8, 8}); }

    // Call this last: it writes the index as it stands and then makes the folder known.
    void Add() const
    {
        folder.Write("Sprites.index", index.Write());
        Assets::AddFolder(folder.Path());
    }

    ContentFolder folder;
    AtlasIndex index;
    // Fills the texture exactly, so moving it by a single pixel already leads outside.
    AtlasSprite sprite{.name = "UI/damaged", .width = 8, .height = 8, .fullWidth = 8, .fullHeight = 8};
};

TEST_F(DamagedAtlasTest, AnIndexThatPointsOutsideIsRefusedAsAWhole)
{
    AtlasSprite beyond = sprite, trimmed = sprite, vast = sprite;
    // 1 + 8 = 9 goes beyond the width of 8. The two others use INT_MAX, where adding a height or
    // another size as int would overflow, so the check must not rely on such a sum.
    beyond.x = 1;
    trimmed.trimTop = INT_MAX;
    vast.fullWidth = vast.fullHeight = INT_MAX;
    for (const AtlasSprite& damaged : {beyond, trimmed, vast}) {
        index.sprites = {sprite, damaged};
        EXPECT_THROW(AtlasIndex::Read(index.Write()), Error);
    }
    // The index still holds the last pair of the loop, an intact sprite and the vast one, both
    // called UI/damaged. Neither is found, because one bad entry rejects the whole index.
    Add();
    ExpectError("lies outside of its texture");
    EXPECT_FALSE(Assets::Load<Sprite>("UI/damaged"));
    EXPECT_TRUE(Assets::Load<Sprite>("UI/circle")) << "which another folder brings";
}

TEST_F(DamagedAtlasTest, ATextureOfAnotherSizeThanItsIndexSaysGivesNoPicture)
{
    index.sprites = {sprite};
    // The file itself is readable. Only its height of 4 contradicts the 8 in the index.
    folder.Write("Textures/a.pixels", PackPixels(Pixels(8, 4), Packing::Fast));
    Add();
    ExpectError("another size");
    EXPECT_FALSE(Assets::Load<Texture>("UI/damaged"));
}

} // namespace
} // namespace engine
