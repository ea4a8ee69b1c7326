#include "game/framework/common/string_utility.h"

#include <gmock/gmock.h>

#include "engine/core/error.h"

namespace NerioGame {
namespace {

using testing::ElementsAre;
using Util = StringUtility;

TEST(StringUtilityTest, SplitsAtDelimitersOutsideOfQuotes)
{
    EXPECT_THAT(Util::Split("a(b,(c,d),e),f", ",", false, false, "()"), ElementsAre("a(b,(c,d),e)", "f"));
    EXPECT_THAT(Util::Split("a;b,c", ",;"), ElementsAre("a", "b", "c"));
    EXPECT_THAT(Util::Split("a， b", "，", true), ElementsAre("a", "b"));
    EXPECT_THAT(Util::Split("a,,b,", ","), ElementsAre("a", "", "b", ""));
    EXPECT_THAT(Util::Split("a,,b,", ",", false, true), ElementsAre("a", "b"));
    EXPECT_THAT(Util::Split("", ","), ElementsAre(""));
    EXPECT_THAT(Util::Split("a,b", ""), ElementsAre("a,b"));
    EXPECT_THAT(Util::SplitCommaList(R"(x,"y",z)"), ElementsAre("x", R"("y",z)"));
    EXPECT_THAT(Util::SplitQuoted(R"(x, "y,z" ,,w,)", '"', ',', true), ElementsAre("x", R"("y,z")", "", "w"));
}

TEST(StringUtilityTest, JoinsWhatIsThere)
{
    using Texts = std::vector<std::string>;
    EXPECT_EQ(Util::JoinWithComma(Texts{"a", "b", "c"}), "a,b,c");
    EXPECT_EQ(Util::JoinWithComma(Texts()), "");
    EXPECT_EQ(Util::JoinWithComma(std::optional<Texts>()), "null");
    EXPECT_EQ(Util::Join(std::vector<std::optional<int>>{1, std::nullopt, 3}, "-"), "1--3");
}

TEST(StringUtilityTest, RewritesTexts)
{
    EXPECT_EQ(Util::StripEnds("(ab)"), "ab");
    EXPECT_EQ(Util::StripEnds("()"), "");
    EXPECT_EQ(Util::CamelCaseToWords("MaxLiveCount"), "Max live count");
    EXPECT_EQ(Util::InsertSpacing("123456", 3), "123 456 ");
    EXPECT_EQ(Util::InsertSpacing("1234", 3), "1 234 ");
    EXPECT_EQ(Util::NullIfBlank(" \t"), std::nullopt);
    EXPECT_EQ(Util::NullIfBlank(" a "), " a ");
}

TEST(StringUtilityTest, ReadsAndWritesCounts)
{
    struct Case
    {
        const char* text;
        bool isRead;
        const char* value;
        int count;
    };
    for (const Case& c : std::initializer_list<Case>{
             {"gold", true, "gold", 1},
             {"gold=5", true, "gold", 5},
             {"gold=5=6", true, "gold", 5},
             {"gold=x", false, "gold", 0},
             {"", false, "", 0},
         }) {
        std::string value = "?";
        int32_t count = -1;
        EXPECT_EQ(Util::TryParseValueCount(c.text, value, count), c.isRead) << c.text;
        EXPECT_EQ(value, c.value) << c.text;
        EXPECT_EQ(count, c.count) << c.text;
    }
    EXPECT_EQ(Util::ValueCountText("gold", 5), "gold=5");
    EXPECT_EQ(Util::ValueCountText("gold", 1), "gold");
}

TEST(StringUtilityTest, TurnsEscapesIntoSigns)
{
    EXPECT_EQ(Util::UnicodeRegexToString(R"(hé \U0001F600\u0001f601!)"), "hé 😀😁!");
    EXPECT_EQ(Util::UnicodeRegexToString(R"(\u1F600 \u00110000)"), R"(\u1F600 \u00110000)");
    EXPECT_EQ(Util::UnescapeControls(R"(a\tb\\n\x\r\n)"), "a\tb\\n\\x\r\n");
    EXPECT_THROW(Util::UnescapeControls(R"(a\)"), engine::Error);
}

} // namespace
} // namespace NerioGame
