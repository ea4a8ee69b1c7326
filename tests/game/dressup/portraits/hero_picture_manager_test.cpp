/*
 * Takes pictures of characters and follows them from the camera to the disk and back. The manager
 * answers with an outline until a picture has been taken, then with the picture, also after it has
 * been destroyed and made anew. Below it, PersistedPicture keeps a texture and writes it in the
 * background, so tests wait for Background::Finish before they read a file again. Every file goes
 * to a temporary data folder.
 */
#include "game/dressup/portraits/hero_picture_manager.h"

#include "engine/core/main_thread.h"
#include "engine/io/files.h"
#include "engine/render/screen.h"
#include "engine/render/sprite_renderer.h"
#include "engine/render/window.h"
#include "game/dressup/portraits/persisted_picture.h"
#include "game/dressup/portraits/picture_capture_util.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

struct HeroPictureManagerTest : DressingFixture
{
    HeroPictureManagerTest()
    {
        Files::SetDataFolder(folder.path);
        DRCharacters mila, juna;
        mila.Id = 2001, juna.Id = 2002;
        mila.CharacDirSysName = "Mila/..", juna.CharacDirSysName = "Juna";
        // Only one of the two has an outline, so the other has no picture at all before she is
        // seen.
        mila.OutlinePicture = "Icons/coin";
        LoadTable<DRCharacters>({mila, juna});
    }

    TestFolder folder;
    HeroPictureManager& manager = HeroPictureManager::Instance();
};

TEST_F(HeroPictureManagerTest, PicturesHaveTheShapeOfTheScreenAndStayInTheirFolder)
{
    // The longer side becomes 1024 and the other follows in proportion: 1080 by 1920 gives 1024 *
    // 1080 / 1920 = 576 for the width. A square screen gets 1024 both ways.
    for (auto [screen, picture] : {std::pair(IVec2(1080, 1920), IVec2(576, 1024)),
                                   {IVec2(1920, 1080), IVec2(1024, 576)},
                                   {IVec2(800, 800), IVec2(1024, 1024)}}) {
        Screen::SetSize(screen.x, screen.y);
        EXPECT_EQ(PictureCaptureUtil::GetScreenScaledSize(1024), picture);
    }
    // Dots and slashes of both kinds are dropped from the name, so "../a\b" becomes "ab" and can't
    // lead out of the folder.
    EXPECT_EQ(PictureCaptureUtil::GetPicturePath("HeroPicture", "../a\\b"), folder.path + "/HeroPicture/ab.png");
}

// The character is a small red box in the middle.
TEST_F(HeroPictureManagerTest, WhoWasSeenOnceIsShownFromThenOn)
{
    Window window({.width = 100, .height = 200, .scale = 1, .offscreen = true});
    Screen::SetSize(100, 200);
    EXPECT_TRUE(manager.GetHeroPicture(2001).isOutline);
    EXPECT_TRUE(manager.GetHeroPicture(2001).picture);
    EXPECT_FALSE(manager.GetHeroPicture(2002).picture);

    auto eye = Object::Create("Main Camera").Add<Camera>();
    eye->Owner().SetTag("MainCamera");
    eye->Owner().SetPosition({0, 0, -10});
    auto she = Object::Create("She").Add<SpriteRenderer>();
    she->SetSprite(Sprite::FromTexture(std::make_shared<Texture>(100, 100)));
    she->SetTint({1, 0, 0, 1});
    manager.TakeAndApplyPicture(2001);
    auto seen = manager.GetHeroPicture(2001);
    EXPECT_FALSE(seen.isOutline);
    // A screen of 100 by 200 makes a picture of 512 by 1024, so this pixel is its centre, where
    // the box is. The one near the corner must be transparent, because nothing was drawn there.
    EXPECT_EQ(seen.picture->texture->Pixel(256, 512), (Color32{255, 0, 0, 255}));
    EXPECT_EQ(seen.picture->texture->Pixel(10, 10).a, 0);
    // The file must be complete before the manager goes, since the next one can only find the
    // picture there.
    Background::Finish();

    HeroPictureManager::DestroyInstance(); // as in the next run of the game
    // The fixture's reference belongs to the destroyed manager, so the new one has to be fetched.
    auto stored = HeroPictureManager::Instance().GetHeroPicture(2001);
    EXPECT_FALSE(stored.isOutline);
    EXPECT_EQ(stored.picture->texture->Pixel(256, 512), (Color32{255, 0, 0, 255}));
}

// The first picture is large, so packing it takes longer than the second one.
TEST_F(HeroPictureManagerTest, OfTwoPicturesTheLaterOneIsStored)
{
    std::string path = folder.path + "/HeroPicture/Mila.png";
    PersistedPicture picture(path);
    // If each picture were written as soon as it was packed, the small one would come first and
    // the large one would overwrite it. The stored width of 10 rules that out.
    for (int size : {1000, 10}) picture.Keep(std::make_shared<Texture>(size, size));
    Background::Finish();

    PersistedPicture later(path);
    auto stored = later.Get();
    ASSERT_TRUE(stored);
    EXPECT_EQ(stored->texture->Width(), 10);
}

// A picture must be freed on the main thread, which alone may use the graphics card. So the thread that writes it
// doesn't keep it.
TEST_F(HeroPictureManagerTest, APictureGoesWithItsOwnerWhileItIsWritten)
{
    auto texture = std::make_shared<Texture>(1000, 1000);
    std::weak_ptr left = texture;
    // The owner is a temporary and dies at the end of this statement, and the texture was moved
    // into it. If the writing thread held a share, the weak pointer would still be alive on the
    // next line.
    PersistedPicture(folder.path + "/HeroPicture/Mila.png").Keep(std::move(texture));
    EXPECT_TRUE(left.expired());
    Background::Finish();
}

} // namespace
} // namespace NerioGame
