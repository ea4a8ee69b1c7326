/*
 * Loads dictionaries and configurations from files that the tests write into a folder of their
 * own, and checks what can be looked up afterwards. The fixture turns the loaded and failed events
 * into notes such as "old-loaded", which Outcome() collects after the background work and a step.
 * The two kinds treat failure differently: a broken dictionary leaves the old texts as they were,
 * while a broken configuration keeps the entries read before the error.
 */
#include "app/framework.h"
#include "engine/core/main_thread.h"
#include "game/data/asset_utility.h"
#include "game/data/config_extension.h"
#include "game/data/csv_config_helper.h"
#include "game/data/csv_localization_helper.h"
#include "game/data/localization_extension.h"
#include "game/framework/game_entry.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

struct TextsTest : EngineTest
{
    TextsTest()
    {
        Assets::AddFolder(folder.path);
        // The slash binds more tightly than the plus, so the name is appended to a path that
        // already ends with a slash.
        for (auto name : {"DataTables", "Localization"}) Files::CreateFolder(folder / "GameMain/ArtResources/" + name);
        app::Framework::Add<app::Events>();
        app::Framework::Add<app::Resources>();
        app::Framework::Add<app::Config>();
        app::Framework::Add<app::Localization>();
        app::Framework::Add<CsvConfigHelper>();
        app::Framework::Add<CsvLocalizationHelper>();
        NoteEvent<app::ConfigLoaded>("loaded");
        NoteEvent<app::ConfigFailed>("failed");
        NoteEvent<app::DictionaryLoaded>("loaded");
        NoteEvent<app::DictionaryFailed>("failed");
    }
    template<class Args> void NoteEvent(const char* outcome)
    {
        GameEntry::Event()->Subscribe(Args::EventId(), Bind(this, [outcome](const app::EventArgs& args) {
                                          // The cast holds because the subscription is for the
                                          // event id of this very type.
                                          Note(std::string(static_cast<const Args&>(args).name) + "-" + outcome);
                                      }));
    }
    void Write(const std::string& path, std::string_view text)
    {
        Files::Write(folder / "GameMain/ArtResources/" + path, text);
    }
    std::string LoadDictionary(std::string_view name)
    {
        LocalizationExtension::LoadDictionary(*texts(), name, false);
        return Outcome();
    }
    std::string LoadConfig(std::string_view name, bool fromBytes = false)
    {
        ConfigExtension::LoadConfig(*GameEntry::Config(), name, fromBytes);
        return Outcome();
    }
    std::string Outcome()
    {
        Background::Finish();
        Step();
        return TakeNotes();
    }
    static Ref<app::Localization> texts() { return GameEntry::Localization(); }

    TestFolder folder;
};

TEST_F(TextsTest, ABrokenDictionaryKeepsTheOldTexts)
{
    // "007" becomes the key "7", and the written \n a line break. "abc" and the empty line are
    // reported and skipped, and the third column of "8" is ignored. The repeated 7 ends the
    // reading, so 9 is never reached and the first text of 7 stays. The errors are expected twice,
    // as the text is parsed directly and then loaded as "new".
    const std::string broken = "key|text\n007|Hello\\nWorld\nabc|x\n\n8|a|b\n7|again\n9|z\n";
    for (int reading = 0; reading < 2; ++reading) {
        ExpectError("CsvLocalizationHelper.ParseDictionary() ERROR, why key <=0,key=0");
        ExpectError("CsvLocalizationHelper.ParseDictionary() ERROR, why length < 2, length = 1");
    }

    app::Localization::Texts filled;
    CsvLocalizationHelper helper;
    EXPECT_FALSE(helper.ParseDictionary("a.csv", broken, filled));
    EXPECT_EQ(filled, (app::Localization::Texts{{"7", "Hello\nWorld"}, {"8", "a"}}));
    EXPECT_FALSE(helper.ParseDictionary("a.bytes", "key|text\n7|Hat", filled));

    // A lone \r ends a line just as \r\n does, "+7" is the key "7", and the blanks around a text
    // are dropped.
    Write("Localization/old.csv", "key|text\r\n+7| Hat \r8|Bag");
    Write("Localization/new.csv", broken);
    EXPECT_EQ(LoadDictionary("old"), "old-loaded");
    EXPECT_EQ(LoadDictionary("new"), "new-failed");
    // Had the broken file been taken over in part, this would be "Hello" and "World" on two lines.
    EXPECT_EQ(texts()->Get("7"), "Hat");
    EXPECT_EQ(texts()->Get("8"), "Bag");
}

TEST_F(TextsTest, WhatALanguageLacksIsEnglish)
{
    Write("Localization/uiText_English.csv", "key|text\n7|Hat {0}\n8|Bag");
    Write("Localization/uiText_Thai.csv", "key|text\n8|กระเป๋า");
    EXPECT_EQ(texts()->Get("7"), "<NoKey>7"); // no dictionary yet
    LoadDictionary("uiText_Thai");
    // Only Thai was asked for, yet the English text fills the gap, with its placeholder replaced.
    EXPECT_EQ(texts()->Get("7", 3), "Hat 3");
    EXPECT_EQ(texts()->Get("8"), "กระเป๋า");
    EXPECT_EQ(texts()->Get("9"), "<NoKey>9");
}

app::Localization::Texts ShippedTexts(std::string_view language)
{
    std::string path = AssetUtility::GetDictionaryAsset(Format("uiText_{0}", language), false);
    app::Localization::Texts texts;
    EXPECT_TRUE(CsvLocalizationHelper().ParseDictionary(path, *Files::Read(Assets::FileOf(path)), texts));
    return texts;
}

TEST_F(TextsTest, EveryTextIsTranslated)
{
    auto english = ShippedTexts("English");
    // An empty English dictionary would let the loop below pass without checking anything.
    EXPECT_TRUE(english.Contains("30019"));
    for (auto language :
         {"German", "French", "Russian", "Japanese", "Korean", "Spanish", "PortuguesePortugal", "Indonesian",
          "Vietnamese", "Turkish", "Italian", "Thai", "ChineseTraditional", "ChineseSimplified"}) {
        auto texts = ShippedTexts(language);
        for (auto& [key, text] : english) EXPECT_TRUE(texts.Contains(key)) << language << " has no " << key;
    }
}

TEST_F(TextsTest, ConfigurationsAreReadAsAnyType)
{
    // The name is in the third column and the value in the fourth; lines with # and empty lines
    // are skipped. Unlike in a dictionary, the blank before 0.5 is kept.
    Write("DataTables/a.csv", "#|note\r\n\r\n||Scene.StoryScene|3\r\n|x|IsNew|True\r|y|Scale| 0.5");
    EXPECT_EQ(LoadConfig("a"), "a-loaded");
    auto config = GameEntry::Config();
    EXPECT_EQ(config->GetInt("Scene.StoryScene"), 3);
    EXPECT_EQ(config->GetFloat("Scene.StoryScene"), 3);
    EXPECT_FALSE(config->GetBool("Scene.StoryScene", true));
    EXPECT_EQ(config->GetString("Scale"), " 0.5");
    EXPECT_TRUE(config->GetBool("IsNew"));
    // A default stands in for a missing entry only. "True" is there but is no number, so the
    // result is 0 and not 5.
    EXPECT_EQ(config->GetInt("IsNew", 5), 0);

    // Octal escapes are used because \x would take the letters a, b and c as further hex digits.
    Write("DataTables/b.bytes", "\1a\3Hat\1b\1c");
    EXPECT_EQ(LoadConfig("b", true), "b-loaded");
    EXPECT_EQ(config->GetString("a"), "Hat");
}

TEST_F(TextsTest, ABadConfigurationFailsAndKeepsWhatCameBefore)
{
    // Reading stops at "b", which has no value: "a" stays and "c" is never reached. The third file
    // then fails because "a" is already set, so it has to be loaded after the first.
    Write("DataTables/short.csv", "||a|1\n||b\n||c|1");
    Write("DataTables/long.csv", "||d|1|2");
    Write("DataTables/twice.csv", "||a|2");
    EXPECT_EQ(LoadConfig("short"), "short-failed");
    EXPECT_TRUE(GameEntry::Config()->Has("a"));
    EXPECT_FALSE(GameEntry::Config()->Has("c"));
    EXPECT_EQ(LoadConfig("long"), "long-failed");
    EXPECT_EQ(LoadConfig("twice"), "twice-failed");
    EXPECT_EQ(GameEntry::Config()->GetInt("a"), 1);
}

} // namespace
} // namespace NerioGame
