#include "engine/io/preferences.h"

#include "engine/core/frame.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace engine {
namespace {

class PreferencesTest : public EngineTest
{
protected:
    PreferencesTest() { Preferences::Open(file); }

    // Nothing is written on the way out, as when the process is killed.
    void KillAndRestart()
    {
        Background::Finish();
        Preferences::Open(file);
    }

    TestFolder folder;
    std::string file = folder / "preferences.json";
};

TEST_F(PreferencesTest, KeepEveryKindExactly)
{
    Preferences::SetInt("int", INT32_MIN);
    Preferences::SetLong("long", INT64_MAX);
    Preferences::SetFloat("float", 0.1f);
    Preferences::SetDouble("double", 1.0 / 3);
    Preferences::SetBool("bool", true);
    Preferences::SetText("text", "\"中\\\n\x01 \xED\xA0\xBD half \xFF broken");
    Preferences::SetText("a \"key\"", "");
    Preferences::Flush();
    KillAndRestart();

    EXPECT_EQ(Preferences::GetInt("int"), INT32_MIN);
    EXPECT_EQ(Preferences::GetLong("long"), INT64_MAX);
    EXPECT_EQ(Preferences::GetFloat("float"), 0.1f);
    EXPECT_EQ(Preferences::GetDouble("double"), 1.0 / 3);
    EXPECT_TRUE(Preferences::GetBool("bool"));
    EXPECT_EQ(Preferences::GetText("text"), "\"中\\\n\x01 \uFFFD half \uFFFD broken");
    EXPECT_EQ(Preferences::Keys(),
              (std::vector<std::string>{"a \"key\"", "bool", "double", "float", "int", "long", "text"}));
}

TEST_F(PreferencesTest, ConvertBetweenKinds)
{
    Preferences::SetDouble("real", -2.9);
    EXPECT_EQ(Preferences::GetInt("real"), -2);
    EXPECT_EQ(Preferences::GetText("real"), "-2.9");
    Preferences::SetLong("long", 5'000'000'000);
    EXPECT_EQ(Preferences::GetInt("long"), INT32_MAX);
    EXPECT_EQ(Preferences::GetFloat("long"), 5e9f);
    Preferences::SetText("digits", "12");
    EXPECT_EQ(Preferences::GetInt("digits"), 12);
    Preferences::SetText("word", "abc");
    EXPECT_EQ(Preferences::GetInt("word", 7), 7);
    Preferences::SetBool("bool", true);
    EXPECT_EQ(Preferences::GetInt("bool"), 1);
    EXPECT_EQ(Preferences::GetText("nothing", "fallback"), "fallback");
}

TEST_F(PreferencesTest, ForgetOneKeyOrAll)
{
    Preferences::SetInt("a", 1);
    Preferences::SetInt("b", 2);
    Preferences::Delete("a");
    EXPECT_FALSE(Preferences::Has("a"));
    EXPECT_TRUE(Preferences::Has("b"));
    Preferences::FlushAndWait();
    Preferences::DeleteAll();
    Preferences::FlushAndWait();
    KillAndRestart();
    EXPECT_TRUE(Preferences::Keys().empty());
}

TEST_F(PreferencesTest, AreWrittenEveryFewSecondsAndWhenTheGamePauses)
{
    Preferences::SetInt("coins", 5);
    Run(6);
    KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("coins"), 5);

    Preferences::SetInt("coins", 6);
    Frame::Pause(true);
    Preferences::Open(file);
    EXPECT_EQ(Preferences::GetInt("coins"), 6);
}

TEST_F(PreferencesTest, AFlushDuringAWriteIsNotLost)
{
    for (int i = 1; i <= 50; ++i) {
        Preferences::SetInt("coins", i);
        Preferences::Flush();
    }
    Background::Finish();
    Step(); // the write that was under way answers, the next one begins
    KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("coins"), 50);
}

TEST_F(PreferencesTest, AnUnreadableFileIsKeptAndTheGameStartsWithDefaults)
{
    for (const char* name : {"preferences.json.unreadable", "preferences.json.unreadable-2"}) {
        Files::Write(file, "{\"coins\": 5, \"li");
        ExpectError("preferences start anew");
        Preferences::Open(file);
        EXPECT_EQ(Preferences::GetInt("coins"), 0);
        EXPECT_EQ(Files::Read(folder / name), "{\"coins\": 5, \"li");
    }
    Preferences::SetInt("coins", 1);
    Preferences::FlushAndWait();
    KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("coins"), 1);
}

TEST_F(PreferencesTest, WhatCouldNotBeWrittenIsTriedAgain)
{
    Preferences::Open(folder / "later/preferences.json");
    Preferences::SetInt("coins", 3);
    ExpectError("can't be written");
    Preferences::FlushAndWait();
    Files::CreateFolder(folder / "later");
    Run(6);
    Background::Finish();
    Preferences::Open(folder / "later/preferences.json");
    EXPECT_EQ(Preferences::GetInt("coins"), 3);
}

} // namespace
} // namespace engine
