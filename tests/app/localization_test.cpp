/*
 * Checks that the system's locale is matched by its whole language code, with script or region
 * choosing between variants of one language.
 */
#include "app/localization.h"

#include "engine/core/locale.h"
#include "tests/harness/engine_test.h"

namespace app {
namespace {

using namespace engine;

struct LocalizationTest : EngineTest
{
};

TEST_F(LocalizationTest, TheComputersLanguageIsKnownByItsCode)
{
    struct Case
    {
        const char* locale;
        Language language;
    };
    // "fil" starts with "fi" and "kok" with "ko", so comparing two letters alone would give wrong
    // languages here. "ko" shows that a region may be absent.
    constexpr Case cases[] = {
        {"zh_Hant_TW", Language::ChineseTraditional},
        {"zh_CN", Language::ChineseSimplified},
        {"pt_BR", Language::PortugueseBrazil},
        {"pt_PT", Language::PortuguesePortugal},
        {"fi_FI", Language::Finnish},
        {"fil_PH", Language::Unspecified}, // not Finnish
        {"ko", Language::Korean},
        {"kok_IN", Language::Unspecified}, // not Korean
    };
    for (auto& [locale, language] : cases) {
        SetSystemLocale(locale);
        EXPECT_EQ(Localization::SystemLanguage(), language) << locale;
    }
}

} // namespace
} // namespace app
