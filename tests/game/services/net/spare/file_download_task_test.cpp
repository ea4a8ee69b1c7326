#include "game/services/net/spare/file_download_task.h"

#include "engine/io/files.h"
#include "game/services/net/prefs_string_list.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

using FileDownloadTaskTest = EngineTest;

TEST_F(FileDownloadTaskTest, TheAddressNamesTheFileAndNeverLeavesTheFolder)
{
    // The name is the last part of the path. In the second address the query has a slash of its
    // own, so it must be cut off before the name is looked for. Backslashes separate parts too.
    const char* cases[][2] = {
        {"https://a.example/b/pic.png", "cache/pic.png"},
        {"https://a.example/b/pic.old.png?size=2/3#top", "cache/pic.old.png"},
        {"https://a.example/..\\..\\pic", "cache/pic"},
    };
    for (auto& [url, path] : cases) EXPECT_EQ(FileDownloadTask(url, "cache").LocalPath(), path);
}

TEST_F(FileDownloadTaskTest, OnlyAWholeAnswerTakesThePlaceOfTheOldFile)
{
    TestFolder folder;
    HttpAnswer answer;
    Http::SetStandIn(Bind(this, [&answer](const HttpRequest&) { return answer; }));
    auto fetch = [&] {
        auto task = std::make_shared<FileDownloadTask>("https://a.example/pic.png", folder / "new");
        // A text that no callback gives, so that a callback that never came differs from the empty
        // path of a failure.
        std::string path = "nothing yet";
        task->Start(Bind(this, [&path](const std::string& where) { path = where; }));
        EXPECT_TRUE(task->IsDownloading());
        Step(2);
        EXPECT_FALSE(task->IsDownloading());
        return path;
    };
    answer = {.status = 200, .body = "first"};
    EXPECT_EQ(fetch(), folder / "new/pic.png");
    // Even 304, which is no error in HTTP, brings no new file here. The error page must not
    // replace "first".
    for (int status : {0, 304, 404, 500}) {
        answer = {.status = status, .body = "an error page"};
        EXPECT_EQ(fetch(), "");
        EXPECT_EQ(Files::Read(folder / "new/pic.png"), "first");
    }
    // Nothing half written may stay beside the picture.
    EXPECT_EQ(Files::List(folder / "new").size(), 1u);
}

TEST_F(FileDownloadTaskTest, AnEmptyListIsRememberedAsOne)
{
    // The fallback is for a list that was never saved; a saved empty list must come back empty.
    PrefsStringList::List fallback = {"x"};
    EXPECT_EQ(PrefsStringList::Load("list", fallback), fallback);
    for (auto& list : {PrefsStringList::List(), PrefsStringList::List{"a", "b"}}) {
        PrefsStringList::Save("list", list);
        EXPECT_EQ(PrefsStringList::Load("list", fallback), list);
    }
}

} // namespace
} // namespace NerioGame
