#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/main_thread.h"
#include "engine/core/scene.h"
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

TEST_F(AtlasTest, ATemplateThatLoadsInTheBackgroundBringsItsPictures)
{
    ContentFolder folder;
    Assets::AddFolder(folder.Path());
    folder.Write("Round.xml", R"xml(<object><SpriteRenderer sprite="UI/circle"/></object>)xml");
    Release();
    bool isReady = false;
    Assets::LoadLater<Template>(
        "Round", Bind(this, [&](Ptr<Template>, const AssetAnswer&) { isReady = circle->texture->IsReady(); }));
    for (int i = 0; i < 2; ++i) {
        EXPECT_FALSE(isReady);
        Background::Finish();
        Step();
    }
    EXPECT_TRUE(isReady);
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
    Step();
    EXPECT_TRUE(Scenes::IsLoaded("Round"));
    EXPECT_TRUE(circle->texture->IsReady());
}

} // namespace
} // namespace engine
