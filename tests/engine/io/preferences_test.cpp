/*
 * Checks that stored preferences survive restarts, damage, failed writes and a killed process.
 * Preferences is reached through static calls, so opening a file again stands in for a new start
 * of the game. Setting a value changes what later reads return, while the disk follows through
 * Flush and a frame step, through FlushAndWait, or by itself as time passes. Tests that damage the
 * file announce the expected error before they open it. The last test uses real processes and ends
 * them in the middle of their work.
 */
#include "engine/io/preferences.h"

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <optional>
#include <thread>

#include <sys/resource.h>
#include <unistd.h>

#include "engine/core/error.h"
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
    // The members below are initialised before this body runs, so the path is ready.
    PreferencesTest() { Preferences::Open(file); }

    // As when the process is killed: nothing is written at the end.
    void KillAndRestart()
    {
        // Work that has already begun may end, but no flush is asked for. What had not been handed
        // over for writing is therefore lost when the file is opened anew.
        Background::Finish();
        Preferences::Open(file);
    }

    TestFolder folder;
    std::string file = folder / "preferences.json";
};

TEST_F(PreferencesTest, KeepEveryKindExactly)
{
    // The limits show lost precision: INT64_MAX has more digits than a double can hold. Neither
    // 0.1f nor a third is exact in decimal, so enough digits must be written to get the same bits
    // back.
    Preferences::SetInt("int", INT32_MIN);
    Preferences::SetLong("long", INT64_MAX);
    Preferences::SetFloat("float", 0.1f);
    Preferences::SetDouble("double", 1.0 / 3);
    Preferences::SetBool("bool", true);
    // Besides characters that JSON must escape, this holds half of a surrogate pair, written as
    // three bytes, and a byte that UTF-8 never uses. Each of the two comes back as one replacement
    // character.
    Preferences::SetText("text", "\"中\\\n\x01 \xED\xA0\xBD half \xFF broken");
    Preferences::SetText("a \"key\"", "");
    Preferences::Flush();
    Step();
    KillAndRestart();

    EXPECT_EQ(Preferences::GetInt("int"), INT32_MIN);
    EXPECT_EQ(Preferences::GetLong("long"), INT64_MAX);
    EXPECT_EQ(Preferences::GetFloat("float"), 0.1f);
    EXPECT_EQ(Preferences::GetDouble("double"), 1.0 / 3);
    EXPECT_TRUE(Preferences::GetBool("bool"));
    EXPECT_EQ(Preferences::GetText("text"), "\"中\\\n\x01 \uFFFD half \uFFFD broken");
    // The keys come sorted, not in the order in which they were set.
    EXPECT_EQ(Preferences::Keys(),
              (std::vector<std::string>{"a \"key\"", "bool", "double", "float", "int", "long", "text"}));
}

TEST_F(PreferencesTest, ConvertBetweenKinds)
{
    Preferences::SetDouble("real", -2.9);
    // The fraction is cut off towards zero; rounding down would give -3.
    EXPECT_EQ(Preferences::GetInt("real"), -2);
    EXPECT_EQ(Preferences::GetText("real"), "-2.9");
    Preferences::SetLong("long", 5'000'000'000);
    // Too large for 32 bits, so the nearest limit is given. Mere truncation of the bits would give
    // 705032704.
    EXPECT_EQ(Preferences::GetInt("long"), INT32_MAX);
    EXPECT_EQ(Preferences::GetFloat("long"), 5e9f);
    Preferences::SetText("digits", "12");
    EXPECT_EQ(Preferences::GetInt("digits"), 12);
    Preferences::SetText("word", "abc");
    // Text that is no number gives the caller's default, as a missing key does.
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
    // Puts b on the disk first, so that the second write has something to take away.
    Preferences::FlushAndWait();
    Preferences::DeleteAll();
    Preferences::FlushAndWait();
    KillAndRestart();
    EXPECT_TRUE(Preferences::Keys().empty());
}

TEST_F(PreferencesTest, AreWrittenEveryFewSecondsAndWhenTheGamePauses)
{
    Preferences::SetInt("coins", 5);
    // Nobody calls Flush here; the passing of time alone must bring about the write.
    Run(6);
    KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("coins"), 5);

    Preferences::SetInt("coins", 6);
    Frame::Pause(true);
    // Opened at once, without waiting for background work, so the pause must have finished the
    // write before it returned.
    Preferences::Open(file);
    EXPECT_EQ(Preferences::GetInt("coins"), 6);
}

TEST_F(PreferencesTest, AFlushDuringAWriteIsNotLost)
{
    // With a flush in each frame, some are asked for while an earlier write may still be running.
    // The last value has to reach the disk all the same.
    for (int i = 1; i <= 50; ++i) {
        Preferences::SetInt("coins", i);
        Preferences::Flush();
        Step();
    }
    Background::Finish();
    Step(); // the write that was under way has ended, the next one begins
    KillAndRestart();
    EXPECT_EQ(Preferences::GetInt("coins"), 50);
}

TEST_F(PreferencesTest, FlushAndWaitAlsoWaitsForAWriteThatHasNotBegun)
{
    for (int i = 1; i <= 20; ++i) {
        Preferences::SetInt("coins", i);
        Preferences::Flush();
        Step();
        // The step may have left a write waiting or running. The file is opened right after this
        // call, so an older write must not be what is found there.
        Preferences::FlushAndWait();
        Preferences::Open(file);
        ASSERT_EQ(Preferences::GetInt("coins"), i);
    }
}

TEST_F(PreferencesTest, WhoFlushesHearsWhenAllOfThatFrameIsOnTheDisk)
{
    std::string onDisk;
    // Notes what the file holds at the moment of the call, which shows both when the callback
    // comes and what was saved by then.
    auto saved = Bind(this, [&] { onDisk += Files::Read(file).value_or("nothing"); });
    for (int i = 0; i < 2; ++i) { // the second time, nothing is left to write
        Preferences::Flush(saved);
        // Set after the flush but in the same frame, and still part of what the callback vouches
        // for.
        Preferences::SetInt("coins", 5);
        Step();
        // The step hands the write over, but the callback comes only in a step after the write has
        // ended.
        EXPECT_EQ(onDisk, "");
        Background::Finish();
        Step();
        // The exchange empties the text for the second round.
        EXPECT_TRUE(std::exchange(onDisk, "").ends_with(",\n\"coins\": 5\n}\n"));
    }
}

TEST_F(PreferencesTest, ADamagedFileCostsNothing)
{
    Preferences::SetInt("coins", 5);
    // Empty, cut off, of the wrong kind, no JSON at all, and two that are well-formed. Even the
    // last one, with its readable 7, must not win over the saved 5.
    for (const char* damaged : {"", "{\"coins\": 7, \"li", "[]", "\x01\x02", "{}", "{\"coins\": 7}"}) {
        // A new value in each round gives the flush something to write, and shows that the latest
        // state comes back, not one from an earlier round.
        Preferences::SetText("damage", damaged);
        Preferences::FlushAndWait();
        Files::Write(file, damaged);
        ExpectError("preferences can't be read");
        Preferences::Open(file);
        EXPECT_EQ(Preferences::GetInt("coins"), 5) << damaged;
        EXPECT_EQ(Preferences::GetText("damage"), damaged);
    }
    // The second damaged text is still here after all rounds, so later ones didn't overwrite it.
    EXPECT_EQ(Files::Read(folder / "preferences.json.unreadable-2"), "{\"coins\": 7, \"li");

    Preferences::FlushAndWait(); // the good values replace the unreadable file
    Preferences::Open(file);
    EXPECT_EQ(Preferences::GetInt("coins"), 5);
}

TEST_F(PreferencesTest, AnyChangedByteShows)
{
    Preferences::SetInt("coins", 5);
    Preferences::FlushAndWait();
    std::string whole = *Files::Read(file);
    for (size_t at = 0; at < whole.size(); ++at) {
        std::string damaged = whole;
        // Flips the lowest bit. The digit 5 becomes 4, for example, which is still good JSON, so
        // parsing alone would not notice.
        damaged[at] ^= 1;
        Files::Write(file, damaged);
        ExpectError("preferences can't be read");
        Preferences::Open(file);
        ASSERT_EQ(Preferences::GetInt("coins"), 5) << damaged;
    }
}

TEST_F(PreferencesTest, FilesOfEarlierVersionsHaveNoChecksum)
{
    // Both files lack the checksum here. That sets this apart from the damaged case above, where
    // only the main file was replaced.
    for (auto& old : {file, file + ".copy"}) Files::Write(old, "{\n\"coins\": 5\n}\n");
    Preferences::Open(file);
    EXPECT_EQ(Preferences::GetInt("coins"), 5);
}

TEST_F(PreferencesTest, TheGameStartsWithDefaultsWhenTheCopyIsDamagedToo)
{
    // One error is expected for the main file and one for its copy.
    for (auto& damaged : {file, file + ".copy"}) {
        Files::Write(damaged, "{\"coins\": 5, \"li");
        ExpectError("preferences can't be read");
    }
    Preferences::Open(file);
    EXPECT_EQ(Preferences::GetInt("coins"), 0);
    EXPECT_EQ(Files::Read(file + ".unreadable"), "{\"coins\": 5, \"li");
}

TEST_F(PreferencesTest, WhatTheSystemRefusesToReadIsLeftAlone)
{
    Preferences::SetInt("coins", 5);
    Preferences::FlushAndWait();
    rlimit files;
    getrlimit(RLIMIT_NOFILE, &files);
    // With no descriptors allowed, opening a file fails for a reason that says nothing about its
    // contents. The hard limit stays as it was, so the soft one can be raised again.
    rlimit none{0, files.rlim_max};
    setrlimit(RLIMIT_NOFILE, &none);
    // Throws instead of starting with defaults, which a later write could put in place of good
    // values.
    EXPECT_THROW(Preferences::Open(file), Error);
    setrlimit(RLIMIT_NOFILE, &files);
    Preferences::Open(file);
    EXPECT_EQ(Preferences::GetInt("coins"), 5);
}

TEST_F(PreferencesTest, WhatCouldNotBeWrittenIsTriedAgain)
{
    // The folder doesn't exist yet, so the first write has to fail.
    Preferences::Open(folder / "later/preferences.json");
    Preferences::SetInt("coins", 3);
    EXPECT_TRUE(Preferences::CanSave());
    ExpectError("can't be written");
    Preferences::FlushAndWait();
    EXPECT_FALSE(Preferences::CanSave());
    Files::CreateFolder(folder / "later");
    // No value is set and no flush is called after the failure, so the retry must come by itself.
    Run(6);
    Background::Finish();
    EXPECT_TRUE(Preferences::CanSave());
    Preferences::Open(folder / "later/preferences.json");
    EXPECT_EQ(Preferences::GetInt("coins"), 3);
}

// Plays until the process is killed some milliseconds after something was saved, without any tidying up.
void BuyBoosters(const std::string& file, int milliseconds)
{
    Preferences::Open(file);
    // The countdown starts once the file exists. In the first round that is after the first save,
    // in later rounds at once.
    std::jthread killer([=] {
        while (!Files::Exists(file)) std::this_thread::yield();
        std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
        kill(getpid(), SIGKILL);
    });
    while (true) {
        // One coin buys one booster, so the two always add up to 1000 after a purchase. The flush
        // in between asks for a save at 999 and 0, yet only the state of a whole frame may reach
        // the disk.
        Preferences::SetInt("coins", Preferences::GetInt("coins", 1000) - 1);
        Preferences::Flush();
        Preferences::SetInt("boosters", Preferences::GetInt("boosters") + 1);
        Preferences::Flush();
        Frame::Step(0.02);
    }
}

TEST(KilledGameTest, KeepsWhatWasPaidTogetherWithWhatItBought)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // each time, a new process runs this test until it is killed
    constexpr const char* place = "NERIO_KILLED_GAME";
    std::optional<TestFolder> folder;
    // The new process inherits the variable and so works in the folder of the first one. Only the
    // process that finds it unset creates the folder and owns it.
    if (!std::getenv(place)) setenv(place, folder.emplace().path.c_str(), true);
    std::string file = std::string(std::getenv(place)) + "/preferences.json";
    // Different delays let the kill fall on different moments of a write.
    for (int milliseconds : {1, 2, 3, 5, 8, 13, 21, 34}) {
        EXPECT_EXIT(BuyBoosters(file, milliseconds), testing::KilledBySignal(SIGKILL), "");
        Preferences::Open(file);
        ASSERT_EQ(Preferences::GetInt("coins", 1000) + Preferences::GetInt("boosters"), 1000);
    }
    // Without this, a game that never saved would pass too, as 1000 and 0 also give the right sum.
    EXPECT_GT(Preferences::GetInt("boosters"), 0);
    unsetenv(place);
}

} // namespace
} // namespace engine
