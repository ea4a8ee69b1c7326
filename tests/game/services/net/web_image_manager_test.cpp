/*
 * Tests the store of web pictures: shared requests, the limit on requests at a time, retries, and
 * files on disk with their age. The fixture notes each requested address and answers with a
 * picture made on the spot. Loads move on when a test calls AdvanceLoads after a step, so the
 * number of frames decides how far a download gets.
 */
#include "game/services/net/web_image_manager.h"

#include <gmock/gmock.h>

#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "game/framework/per_player.h"
#include "game/services/net/web_image_loader.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using testing::ElementsAre;

class WebImageManagerTest : public EngineTest
{
protected:
    WebImageManagerTest()
    {
        // The store writes its ImageCache folder below the data folder, so this must be set before
        // a test uses the store.
        Files::SetDataFolder(folder.path);
        Http::SetStandIn(Bind(this, [this](const HttpRequest& request) {
            asked.push_back(request.url);
            return answer;
        }));
        // The picture is 3 wide, so WidthOn gives 3 when it is shown and 0 while there is no
        // texture.
        auto png = Texture(3, 2).ToPng();
        picture = {.status = 200, .body = {png.begin(), png.end()}};
        answer = picture;
    }
    static Ref<UIWebImageLoader> Loader()
    {
        auto& object = Object::Create("Picture");
        object.Add<RawImage>();
        return object.Add<UIWebImageLoader>();
    }
    static int WidthOn(UIWebImageLoader& loader)
    {
        auto texture = loader.Get<RawImage>()->GetTexture();
        return texture ? texture->Width() : 0;
    }
    void Frames(int count)
    {
        for (; count > 0; --count) {
            Step();
            WebImageManager::AdvanceLoads();
        }
    }

    TestFolder folder;
    std::vector<std::string> asked;
    HttpAnswer picture, answer;
};

TEST_F(WebImageManagerTest, EachAddressIsFetchedOnceAndComesBackFromItsFile)
{
    WebImageManager::Init(8);
    auto first = Loader(), second = Loader();
    first->Load("https://a.example/1");
    second->Load("https://a.example/1");
    Frames(3);
    EXPECT_EQ(WidthOn(*first), 3);
    EXPECT_EQ(WidthOn(*second), 3);
    WebImageManager::SaveCachedImages();
    // The file name must stay the same for the same address, or a later run wouldn't find the
    // picture.
    EXPECT_THAT(Files::List(folder / "ImageCache"), ElementsAre("289744d4b3e42e5de8ca3b2ac5a61098024d47d8"));

    PlayersMemory::Forget(); // as after a restart
    WebImageManager::Init(8);
    auto third = Loader();
    third->Load("https://a.example/1");
    // No frame has passed since Load, so the picture came straight from the file. The count of one
    // request covers all three loaders.
    EXPECT_EQ(WidthOn(*third), 3);
    EXPECT_EQ(asked.size(), 1u);
}

TEST_F(WebImageManagerTest, SoManyAreFetchedAtATime)
{
    WebImageManager::Init(3);
    for (int i = 0; i < 5; ++i) WebImageManager::Preload("https://a.example/" + std::to_string(i));
    // Of five addresses three start at once; the other two wait until requests have finished.
    WebImageManager::AdvanceLoads();
    EXPECT_EQ(asked.size(), 3u);
    Frames(3);
    EXPECT_EQ(asked.size(), 5u);
}

TEST_F(WebImageManagerTest, WhatFailsIsTriedAgainButNoFilm)
{
    std::vector<DownloadStatus> failures;
    auto loader = Loader();
    auto load = [&] {
        loader->Load("https://a.example/1", {},
                     Bind(this, [&failures](const WebImageManager::Picture&, DownloadStatus status) {
                         failures.push_back(status);
                     }));
    };
    // A page with status 200 is no picture. It is reported as an error after one request.
    answer = {.status = 200, .body = "<html>"};
    load();
    Frames(3);
    EXPECT_THAT(failures, ElementsAre(DownloadStatus::Error));
    EXPECT_EQ(asked.size(), 1u);
    answer = {.status = 200, .body = "GIF89a"};
    // Nobody calls load again here: the retry comes by itself within these frames and meets the
    // new answer. That format is final, so the count stays at 2 for the rest of the 60 frames.
    Frames(60);
    EXPECT_THAT(failures, ElementsAre(DownloadStatus::Error, DownloadStatus::FormatNotSupported));
    EXPECT_EQ(asked.size(), 2u);
    answer = picture;
    // A new call may still ask again for an address that has failed for good.
    load();
    Frames(60);
    EXPECT_EQ(WidthOn(*loader), 3);
}

TEST_F(WebImageManagerTest, AfterAWeekAPictureIsFetchedAnew)
{
    WebImageManager::Preload("https://a.example/1");
    Frames(3);
    WebImageManager::SaveCachedImages();
    std::string file = folder / "ImageCache/" + Files::List(folder / "ImageCache").at(0);
    // The age is reckoned from the file's real write time, because the test's own clock shows
    // another date. Eight days are 691200 seconds, one day past the week.
    wallClock.utc = *Files::WriteTime(file) + TimeSpan::FromSeconds(8 * 86400);
    WebImageManager::SaveCachedImages();
    WebImageManager::SaveCachedImages();
    EXPECT_FALSE(Files::Exists(file));
    WebImageManager::Preload("https://a.example/1");
    Frames(3);
    // The second request shows that neither the file nor a copy in memory answered.
    EXPECT_EQ(asked.size(), 2u);
}

} // namespace
} // namespace NerioGame
