/*
 * Checks how SystemLocale picks the language from the environment: LC_ALL goes before LANG, and
 * what follows a dot or an @ is cut off. With nothing set, or with the plain C locale, it is
 * en_US.
 */
#include "engine/core/locale.h"

#include <cstdlib>
#include <map>

#include "tests/harness/engine_test.h"

namespace engine {
namespace {

// Changes the machine's variables for the language, and puts them back.
struct LocaleTest : EngineTest
{
    LocaleTest()
    {
        SetSystemLocale("");
        for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
            // The value is copied before the variable is removed, since the pointer from getenv
            // need not outlive that.
            if (const char* value = std::getenv(name)) before[name] = value;
            unsetenv(name);
        }
    }
    ~LocaleTest() override
    {
        // Clearing comes first, so that a variable which wasn't set before the test isn't left
        // behind.
        for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) unsetenv(name);
        for (auto& [name, value] : before) setenv(name.c_str(), value.c_str(), 1);
    }

    std::map<std::string, std::string> before;
};

TEST_F(LocaleTest, TheMostGeneralSettingWinsAndCountsWithoutItsEncoding)
{
    EXPECT_EQ(SystemLocale(), "en_US");
    setenv("LANG", "de_CH.UTF-8", 1);
    setenv("LC_MESSAGES", "", 1);
    EXPECT_EQ(SystemLocale(), "de_CH");
    setenv("LC_ALL", "ca_ES@valencia", 1);
    EXPECT_EQ(SystemLocale(), "ca_ES");
    setenv("LC_ALL", "C.UTF-8", 1);
    EXPECT_EQ(SystemLocale(), "en_US");
}

} // namespace
} // namespace engine
