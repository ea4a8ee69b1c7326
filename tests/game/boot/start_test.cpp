/*
 * Takes the game through its start with a harness in place of player, disk and server, and tells
 * from the current procedure how far it has come. The first tests cover stored settings, the
 * preload and what stops it. The bundle tests add a scripted server: Offer() collects what it
 * announces, Update() sends the start back to the resource check, and downloads, files and the
 * stored record are then compared. Offers and failures must be set up before Update(), which
 * already runs the downloads.
 */
#include <gmock/gmock.h>

#include "device/desktop/desktop_browser.h"
#include "engine/assets/assets.h"
#include "engine/io/files.h"
#include "engine/io/http.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "engine/ui/text.h"
#include "game/boot/game_start.h"
#include "game/boot/new_version_dialog.h"
#include "game/boot/procedure_check_resources.h"
#include "game/boot/procedure_launch.h"
#include "game/boot/procedure_preload.h"
#include "game/boot/procedure_update_resources.h"
#include "game/data/res_bundle_info_store.h"
#include "game/framework/game_entry.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

using StartTest = GameTest;

TEST_F(StartTest, LanguageAndSoundAreAsThePlayerLeftThem)
{
    struct
    {
        const char *stored, *language, *variant;
    } cases[] = {
        {"Japanese", "Japanese", "zh-cn"},
        {"Korean", "Korean", "ko-kr"},
        {"PortugueseBrazil", "English", "en-us"},
        {"Klingon", "English", "en-us"},
    };
    Preferences::SetBool("Setting.MusicMuted", true);
    Start();
    auto launch = GameEntry::Procedure()->Get<ProcedureLaunch>();
    for (auto& each : cases) {
        // Each case begins from English, so that the language of the case before can't pass for
        // its result. An unknown name such as "Klingon" is also replaced in the stored setting.
        GameEntry::Localization()->SetLanguage(app::Language::English);
        Preferences::SetText("Setting.Language", each.stored);
        launch->InitLanguageSettings();
        launch->InitCurrentVariant();
        EXPECT_EQ(Preferences::GetText("Setting.Language"), each.language);
        EXPECT_EQ(NameOf(GameEntry::Localization()->CurrentLanguage()), each.language);
        EXPECT_EQ(GameEntry::Resource()->CurrentVariant(), each.variant);
    }
    EXPECT_TRUE(GameEntry::Sound()->IsMuted("Music"));
    EXPECT_FALSE(GameEntry::Sound()->IsMuted("Sound"));
    EXPECT_TRUE(Preferences::GetBool("Setting.UISoundMuted"));
    // Muting leaves the volume alone: Music is muted here and still reports 1.
    for (auto group : {"Music", "Sound", "UISound"}) EXPECT_EQ(GameEntry::Sound()->Volume(group), 1);
}

TEST_F(StartTest, PreloadTellsItsProgressWithEachLoad)
{
    std::vector<float> told;
    EventManager::Instance().AddEventListener(Constant::Event::LoadingProcess,
                                              Bind(this, [&](float progress) { told.push_back(progress); }));
    StartAtHome();
    ASSERT_EQ(told.size(), 31u);
    // The steps are added up in float and compared exactly: thirty times 0.1f gives 2.9999993f,
    // not 3. The last notice adds 0.2.
    EXPECT_EQ(told[0], 0.1f);
    EXPECT_EQ(told[29], 2.9999993f);
    EXPECT_EQ(told[30], 3.1999993f);
}

// A table may be damaged because its download ended early.
TEST_F(StartTest, ADamagedTableHoldsTheStartUntilItCanBeRead)
{
    const std::string folder = "GameMain/ArtResources/DataTables";
    TestFolder damaged;
    Files::CreateFolder(damaged / folder);
    std::string table = damaged / (folder + "/Tasks.bytes");
    // Read before the damaged folder is added, because FileOf() would find the damaged copy
    // afterwards.
    std::string whole = Files::Read(Assets::FileOf(folder + "/Tasks.bytes")).value();
    Files::Write(table, whole.substr(0, whole.size() / 2));
    Assets::AddFolder(damaged.path);
    for (int attempt = 0; attempt < 2; ++attempt) ExpectError("Can not load data table 'Tasks'");
    Preferences::SetBool(Constant::Setting::EULA, true);
    Start();
    RunUntil([] { return static_cast<bool>(Element("NetworkErrorUI/retryButton")); });
    // Ten more seconds show that the start waits for the player instead of going on without the
    // table.
    Run(10);
    EXPECT_TRUE(GameEntry::Procedure()->Is<ProcedurePreload>());

    Files::Write(table, whole);
    Tap("NetworkErrorUI/retryButton");
    RunUntil([] { return !GameEntry::Procedure()->Is<ProcedurePreload>(); });
    EXPECT_FALSE(Element("NetworkErrorUI/retryButton"));
}

TEST_F(StartTest, WhoPlaysOnAFullPhoneIsToldOnceAndKeepsAllFromThenOnThatThereIsRoom)
{
    TestFolder folder;
    // The folder "missing" doesn't exist, so writing fails as on a full disk. Creating it later
    // stands for room having been made.
    std::string stored = folder / "missing/preferences.json";
    Preferences::Open(stored);
    TolerateError("preferences can't be written");
    Start();
    RunUntil([] { return IsOpen(UIFormType::GlobalToast); });
    EXPECT_EQ(Element("GlobalToast/text")->Get<Text>()->GetText(), GameEntry::Localization()->Get("90015"));
    RunUntil([] { return !IsOpen(UIFormType::GlobalToast); });
    for (int i = 0; i < 20; ++i, Run(0.5)) EXPECT_FALSE(IsOpen(UIFormType::GlobalToast));

    Files::CreateFolder(folder / "missing");
    Run(6);
    // Opening the file again reads what is on the disk, which proves that values set while writing
    // failed were written later.
    Preferences::Open(stored);
    EXPECT_TRUE(Preferences::Has("UserProxy"));
}

TEST_F(StartTest, PagesHaveTheirWholeHeightOnWideScreens)
{
    // This screen is wider in shape than the design, 0.75 against 0.46. Fitting the width alone
    // would leave a height of 375 * 1024 / 768 = 500.
    Screen::SetSize(768, 1024);
    StartAtHome();
    EXPECT_FLOAT_EQ(Object::FindInScenes("MainCanvas-375*812")->Rect()->Height(), 812);
}

TEST_F(StartTest, WhereContentIsUpdatedTheServerIsAskedBeforeAnythingIsLoaded)
{
    GameStart::Launch();
    GameEntry::Resource()->mode = app::ResourceMode::Updatable;
    // The two waits are the test: the check has to be reached first, the preload after it.
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureCheckResources>(); });
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedurePreload>(); });
}

// The server answers with what was offered; a bundle's address ends with its true length.
class BundlesTest : public GameTest
{
protected:
    BundlesTest()
    {
        // All of this has to be in place before Start(). The record and the file agree that
        // version 3 of "one" is there, and the content "old" tells it from a download, which
        // consists of x's.
        Files::SetDataFolder(folder / "own");
        Http::SetStandIn(Bind(this, &BundlesTest::Answer));
        Preferences::SetText("RES_BUNDLE_INFO",
                             R"({"Items":[{"resource_id":1,"resource_filename":"one","version":3}]})");
        Files::Write(folder / "own/one", "old");
        Start();
    }

    HttpAnswer Answer(const HttpRequest& request)
    {
        if (request.url.ends_with("/app-resource/config"))
            return {.status = 200,
                    .body = Format(R"({{"error_code":0,"data":{{"recommended_app_version":{0},"data":[{1}]}}}})",
                                   version, offer)};
        if (!request.url.starts_with("https://cdn.example/")) return {};
        // Noted before the answer is chosen, so that failed downloads count too. The 20 characters
        // cut off are the scheme and the host, which leaves for example "one.4/30".
        downloads.push_back(request.url.substr(20));
        if (isBroken) return {.status = 404};
        return {.status = 200, .body = std::string(std::stoi(request.url.substr(request.url.rfind('/') + 1)), 'x')};
    }

    void Offer(int id, std::string_view name, int version, int size, int trueSize = 0)
    {
        // With a trueSize of 0 the announced size is the true one. Any other value makes the
        // server send a different length from the one announced.
        std::string url = Format("https://cdn.example/{0}.{1}/{2}", name, version, trueSize ? trueSize : size);
        if (!offer.empty()) offer += ",";
        offer += WriteJson(ResBundleInfo{id, url, "", std::string(name), version, size});
    }

    void Update()
    {
        auto procedures = GameEntry::Procedure();
        // Set before the change of procedure, so that the check finds it when it begins.
        procedures->Get<ProcedureCheckResources>()->m_EnableRemoteUpdate = true;
        procedures->ChangeTo<ProcedureCheckResources>();
        Run(0.5);
    }

    static std::string Record() { return Preferences::GetText("RES_BUNDLE_INFO"); }
    static bool IsDone() { return GameEntry::Procedure()->Is<ProcedurePreload>(); }

    TestFolder folder;
    std::string offer;
    std::vector<std::string> downloads;
    int version = 0; // the app's version that the server recommends
    bool isBroken = false;
};

TEST_F(BundlesTest, NewerOnesAreFetchedOnceAndRemembered)
{
    // Version 3 of "one" is already stored, so the first offer is passed over. "two" is unknown
    // and taken in version 1; its second offer is ignored although it is newer. Version 4 of "one"
    // is newer than 3. That makes 100 + 30 = 130 bytes, fetched in the order of the offers.
    Offer(1, "one", 3, 10);
    Offer(2, "two", 1, 100);
    Offer(2, "two", 2, 50);
    Offer(1, "one", 4, 30);
    Update();
    EXPECT_TRUE(IsDone());
    EXPECT_THAT(downloads, testing::ElementsAre("two.1/100", "one.4/30"));
    EXPECT_EQ(GameEntry::Procedure()->Get<ProcedureUpdateResources>()->TotalSize(), 130);
    EXPECT_EQ(Files::Size(folder / "own/one"), 30);
    EXPECT_EQ(Files::Size(folder / "own/two"), 100);

    auto& store = ResBundleInfoStore::Instance();
    EXPECT_EQ(store.GetStoredVersion("one"), 4);
    EXPECT_EQ(store.GetStoredVersion("two"), 1);
    EXPECT_THAT(Record(), testing::HasSubstr(R"("resource_filename":"two","version":1,"resource_size":100)"));
}

TEST_F(BundlesTest, ANewVersionIsOfferedAndWhateverThePlayerSaysTheStartGoesOn)
{
    GameEntry::Localization()->SetLanguage(app::Language::German);
    version = 1'000'000;
    Update();
    EXPECT_FALSE(IsDone());
    EXPECT_EQ(Element("NewVersionDialog/title")->Get<Text>()->GetText(), "Eine neue Version!");
    Tap("NewVersionDialog/later");
    Step(3);
    EXPECT_TRUE(IsDone());
    // This is 22:00 UTC, two hours behind midnight at home: the day is stored, not the moment of
    // the tap.
    EXPECT_EQ(Preferences::GetText("kLastClickCancelTimeStamp"), "1715637600"); // midnight at home

    auto& browser = device::DesktopBrowser::Current();
    int hidden = 0;
    // "closeButton" has to come first, as each round begins by checking that the browser hasn't
    // been called yet.
    for (auto button : {"closeButton", "update"}) {
        EXPECT_TRUE(browser.calls.empty());
        NewVersionDialog::Instance()->HideBlock = Bind(this, [&hidden] { ++hidden; });
        NewVersionDialog::Instance()->Show();
        Step();
        Tap("NewVersionDialog/" + std::string(button));
        NewVersionDialog::Instance()->Hide();
    }
    // One call for each showing, although Hide() follows the tap.
    EXPECT_EQ(hidden, 2);
    EXPECT_EQ(browser.calls.size(), 1u);
}

TEST_F(BundlesTest, NamesThatLeadElsewhereAndOpenAddressesAreRefused)
{
    ExpectError("The bundle \"../x\" from https://cdn.example/../x.1/5 is refused");
    ExpectError("The bundle \"plain\" from http://cdn.example/plain is refused");
    Offer(3, "../x", 1, 5);
    offer += R"(,{"resource_id":4,"resource_url":"http://cdn.example/plain","resource_filename":"plain","version":1})";
    Update();
    EXPECT_TRUE(IsDone());
    EXPECT_TRUE(downloads.empty());
    // From inside "own", the name "../x" would lead to a second entry here.
    EXPECT_THAT(Files::List(folder.path), testing::ElementsAre("own"));
}

TEST_F(BundlesTest, AfterAFailureThePlayerTriesAgainOrPlaysOn)
{
    isBroken = true;
    Offer(1, "one", 4, 30);
    std::string before = Record();
    Update();
    EXPECT_FALSE(IsDone());
    Tap("NetworkErrorUI/retryButton");
    Run(0.5);
    // One download from Update() and one from the retry, which asks the server again.
    EXPECT_EQ(downloads.size(), 2u);
    Tap("NetworkErrorUI/goOnButton");
    Run(0.5);
    EXPECT_TRUE(IsDone());
    EXPECT_EQ(Record(), before);
    EXPECT_EQ(Files::Read(folder / "own/one"), "old");
}

TEST_F(BundlesTest, OneThatIsCutShortDoesntTakeThePlaceOfTheOld)
{
    ExpectError("came with 20 bytes instead of 30");
    Offer(1, "one", 4, 30, 20);
    Update();
    EXPECT_EQ(Files::Read(folder / "own/one"), "old");
    // The record has to stay behind together with the file. At 4, the same offer would no longer
    // count as newer and the old file would stay in use.
    EXPECT_EQ(ResBundleInfoStore::Instance().GetStoredVersion("one"), 3);
}

} // namespace
} // namespace NerioGame
