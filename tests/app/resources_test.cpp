/*
 * Checks how asset bundles listed in an index are taken into use, and how downloads report their
 * outcome. Bundles are real zip archives written to a temporary data folder, and a text inside
 * them shows which archive is being read. Downloads get canned HTTP answers, so no network is
 * needed. Both finish their work in a later frame, so the tests step before they look for
 * callbacks or events.
 */
#include "app/resources.h"

#include "app/framework.h"
#include "engine/core/main_thread.h"
#include "engine/io/http.h"
#include "engine/io/zip.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace app {
namespace {

using namespace engine;

struct ResourcesTest : EngineTest
{
    ResourcesTest() { Files::SetDataFolder(data.path); }

    static void Pack(const std::string& path, std::string_view text)
    {
        ZipWriter archive(path);
        archive.AddFile("Story/one.txt", text);
        // ASSERT_TRUE leaves only this function when it fails, and needs it to return void. The
        // test itself would run on.
        ASSERT_TRUE(archive.Close()) << archive.Error();
    }
    void Init(std::string_view index, Func<bool, const std::string&> usesShipped = {})
    {
        Files::Write(data / "AssetsRelation.dat", index);
        resources->InitResources(data / "AssetsRelation.dat", usesShipped, Bind(this, [] { Note("done"); }));
        Background::Finish();
        // The work is finished in the background, but the callback waits for the main thread's
        // next frame.
        EXPECT_EQ(TakeNotes(), "");
        Step();
        EXPECT_EQ(TakeNotes(), "done");
    }
    static std::string Story()
    {
        auto text = Assets::Load<BytesAsset>("Story/one.txt");
        // Answers "none" when nothing provides the text, so a failed load shows up as a plain
        // mismatch.
        return text ? text->Text() : "none";
    }

    TestFolder data;
    Ref<Resources> resources = Framework::Add<Resources>();
};

TEST_F(ResourcesTest, DownloadedBundlesComeOverWhatShips)
{
    Pack(data / "story.dat", "first");
    std::string index = R"({"bundles":[{"name":"story.dat","version":3},{"name":"levels.dat","version":1}]})";
    // levels.dat is not in the data folder. It still counts as loaded because this answers that
    // the shipped one is to be used.
    Init(index, [](const std::string& bundle) { return bundle == "levels.dat"; });
    EXPECT_EQ(Story(), "first");
    EXPECT_EQ(resources->LoadedBundles(), (std::vector<std::string>{"story.dat", "levels.dat"}));
    EXPECT_EQ(resources->ShippedVersion("story.dat"), -1);
}

TEST_F(ResourcesTest, ANewVersionTakesThePlaceOfTheOldOne)
{
    Pack(data / "story.dat", "first");
    Init(R"({"bundles":[{"name":"story.dat","version":3}]})");
    // Written under the plain name again, as a fresh download would be, while version 3 is in use.
    Pack(data / "story.dat", "second");
    Init(R"({"bundles":[{"name":"story.dat","version":4}]})");
    EXPECT_FALSE(Files::Exists(data / "story.dat-3"));
    EXPECT_EQ(Story(), "second");
}

TEST_F(ResourcesTest, ABadBundleIsRefusedAndTheRestGoesOn)
{
    // Lies beside the data folder and not in it, which is why the test deletes it by hand at the
    // end.
    std::string outside = data / "../" + "outside.dat";
    Pack(outside, "outside");
    Pack(data / "story.dat", "inside");
    Files::Write(data / "torn.dat", "no archive");
    ExpectError("\"../outside.dat\" would lead out of the data folder");
    ExpectError("\"torn.dat\" can't be used: it is no archive");
    ExpectError("\"missing.dat\" can't be used");
    // The good bundle comes first and three bad ones follow. "done" must still arrive, which Init
    // checks.
    Init(R"({"bundles":[{"name":"story.dat"},{"name":"../outside.dat"},{"name":"torn.dat"},{"name":"missing.dat"}]})");
    EXPECT_EQ(Story(), "inside");
    Files::Delete(outside);
}

struct DownloadsTest : EngineTest
{
    DownloadsTest()
    {
        Files::SetDataFolder(data.path);
        Hear<DownloadSucceeded>("succeeded");
        Hear<DownloadFailed>("failed");
    }
    template<class Args> void Hear(std::string_view outcome)
    {
        // The outcome is captured as a view, so callers have to pass text that outlives the
        // subscription, such as a literal.
        auto note = [outcome](const EventArgs& args) {
            Note(std::to_string(args.userData.As<int>()) + "-" + std::string(outcome));
        };
        Framework::Add<Events>()->Subscribe(Args::EventId(), Bind(this, note));
    }

    TestFolder data;
    Ref<Downloads> downloads = Framework::Add<Downloads>();
};

TEST_F(DownloadsTest, AFailureIsToldOnceAndTheFileCanBeAskedForAgain)
{
    // An empty answer has no status of success and so counts as a failure.
    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer(); });
    downloads->Add(data / "a", "https://example.org/a", 0, 1);
    EXPECT_EQ(TakeNotes(), "");
    // One outcome is expected in these three frames, and a repeated one would show as a second
    // note.
    Step(3);
    EXPECT_EQ(TakeNotes(), "1-failed");
    EXPECT_FALSE(Files::Exists(data / "a"));

    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer{.status = 200, .body = "content"}; });
    // Same file and address as before, so a failed download must not block a new one. Only the
    // number in the user data differs.
    downloads->Add(data / "a", "https://example.org/a", 0, 2);
    Step(3);
    EXPECT_EQ(TakeNotes(), "2-succeeded");
    EXPECT_EQ(Files::Read(data / "a"), "content");
}

TEST_F(DownloadsTest, NothingIsWrittenOutsideTheDataFolder)
{
    // The answer would succeed, so the failures below can only come from the target paths: one
    // climbs out with "..", the other is absolute.
    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer{.status = 200, .body = "content"}; });
    downloads->Add(data / "../escaped", "https://example.org/a", 0, 1);
    downloads->Add("/tmp/escaped", "https://example.org/a", 0, 2);
    Step(3);
    EXPECT_EQ(TakeNotes(), "1-failed 2-failed");
    EXPECT_FALSE(Files::Exists(data / "../escaped"));
}

TEST_F(DownloadsTest, AfterCancellingAllNothingIsHeard)
{
    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer{.status = 200, .body = "content"}; });
    downloads->Add(data / "a", "https://example.org/a", 0, 1);
    downloads->Add(data / "b", "https://example.org/b", 0, 2);
    downloads->RemoveAll();
    Step(3);
    // Cancelled downloads are told neither as succeeded nor as failed.
    EXPECT_EQ(TakeNotes(), "");
}

} // namespace
} // namespace app
