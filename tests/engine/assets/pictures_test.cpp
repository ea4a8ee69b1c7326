#include <climits>

#include "engine/assets/assets.h"
#include "engine/assets/atlas_format.h"
#include "engine/assets/template.h"
#include "engine/core/error.h"
#include "engine/core/main_thread.h"
#include "engine/core/scene.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "tests/engine/assets/content_folder.h"
#include "tests/engine/render/picture_test.h"

namespace engine {
namespace {

class AtlasTest : public PictureTest
{
protected:
    void Release()
    {
        Step(2);
        Assets::ReleaseUnused();
        while (Assets::IsReleasing()) Step();
    }

    Ptr<Sprite> circle = Assets::Load<Sprite>("UI/circle"); // white
};

TEST_F(AtlasTest, APictureLeavesTheCardWhileNobodyDrawsIt)
{
    MakeCamera();
    SpriteRenderer& shown = MakeBox({0, 0, 20, 10}, white);
    shown.SetSprite(circle);
    EXPECT_EQ(Draw()[5], std::string(20, 'w'));
    Release();
    EXPECT_TRUE(circle->texture->IsReady());
    shown.SetEnabled(false);
    Release();
    EXPECT_FALSE(circle->texture->IsReady());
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
    canvas->Owner().AddChild("Picture").Add<Image>()->SetSprite(river);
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
    EXPECT_EQ(window->Held(), 1) << "the last frame stays instead of one with a hole";
    Background::Finish();
    Step();
    window->Show();
    EXPECT_EQ(window->Held(), 0);
    EXPECT_TRUE(river->texture->IsReady());

    show(false, true);
    EXPECT_EQ(window->Held(), 0) << "all else goes on while a canvas comes";
    Background::Finish();
    Step(5);
    EXPECT_TRUE(river->texture->IsReady());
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
    Release();
    EXPECT_TRUE(circle->texture->IsReady());
    Run(10);
    Release();
    EXPECT_FALSE(circle->texture->IsReady());
}

TEST_F(AtlasTest, ATemplateThatLoadsInTheBackgroundBringsItsPicturesEachTime)
{
    ContentFolder folder;
    Assets::AddFolder(folder.Path());
    folder.Write("Round.xml", R"xml(<object><SpriteRenderer sprite="UI/circle"/></object>)xml");
    for (int time = 0; time < 2; ++time) {
        Run(10);
        Release();
        ASSERT_FALSE(circle->texture->IsReady());
        bool isReady = false;
        Assets::LoadLater<Template>(
            "Round", Bind(this, [&](Ptr<Template>, const AssetAnswer&) { isReady = circle->texture->IsReady(); }));
        for (int i = 0; i < 2; ++i) {
            Background::Finish();
            Step();
        }
        EXPECT_TRUE(isReady);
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
    EXPECT_FALSE(Scenes::IsLoaded("Round"));
    Background::Finish();
    Run(0.5); // they reach the card bit by bit
    EXPECT_TRUE(Scenes::IsLoaded("Round"));
    EXPECT_TRUE(circle->texture->IsReady());
}

class DamagedAtlasTest : public EngineTest
{
protected:
    DamagedAtlasTest() { index.textures.push_back({"Textures/a.pixels", 8, 8}); }

    void Add() const
    {
        folder.Write("Sprites.index", index.Write());
        Assets::AddFolder(folder.Path());
    }

    ContentFolder folder;
    AtlasIndex index;
    AtlasSprite sprite{.name = "UI/damaged", .width = 8, .height = 8, .fullWidth = 8, .fullHeight = 8};
};

TEST_F(DamagedAtlasTest, AnIndexThatPointsOutsideIsRefusedAsAWhole)
{
    AtlasSprite beyond = sprite, trimmed = sprite, vast = sprite;
    beyond.x = 1;
    trimmed.trimTop = INT_MAX;
    vast.fullWidth = vast.fullHeight = INT_MAX;
    for (const AtlasSprite& damaged : {beyond, trimmed, vast}) {
        index.sprites = {sprite, damaged};
        EXPECT_THROW(AtlasIndex::Read(index.Write()), Error);
    }
    Add();
    ExpectError("lies outside of its texture");
    EXPECT_FALSE(Assets::Load<Sprite>("UI/damaged"));
    EXPECT_TRUE(Assets::Load<Sprite>("UI/circle")) << "which another folder brings";
}

TEST_F(DamagedAtlasTest, ATextureOfAnotherSizeThanItsIndexSaysGivesNoPicture)
{
    index.sprites = {sprite};
    folder.Write("Textures/a.pixels", PackPixels(Pixels(8, 4), Packing::Fast));
    Add();
    ExpectError("another size");
    EXPECT_FALSE(Assets::Load<Texture>("UI/damaged"));
}

} // namespace
} // namespace engine
