/*
 * Checks the conversion between UTF-8 and UTF-16 units and the small helpers for splitting,
 * joining and reading numbers. Conversion never fails: what cannot be decoded becomes U+FFFD.
 * ReadNumber instead refuses a text as a whole.
 */
#include "engine/core/text.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Text, CountsUnitsAndKeepsLoneHalvesOfPairs)
{
    EXPECT_EQ(ToUnits("aé中😀"), u"aé中😀");
    EXPECT_EQ(ToUnits("😀").size(), 2u);
    // The bar keeps the two surrogates from forming a pair, so each has to survive the way to
    // bytes and back alone.
    EXPECT_EQ(ToUnits(ToUtf8(u"\xD83D|\xDE00")), u"\xD83D|\xDE00");
}

TEST(Text, BrokenBytesTurnIntoReplacementCharacters)
{
    EXPECT_EQ(ToUnits("a\xFFz"), u"a\xFFFDz");
    EXPECT_EQ(ToUnits("\xE4\xB8"), u"\xFFFD");     // cut short
    EXPECT_EQ(ToUnits("\xE0\x80\xAF"), u"\xFFFD"); // overlong
    // The bracket cannot continue the sequence begun by C3, so it is kept as a character between
    // two broken bytes.
    EXPECT_EQ(ToUnits("\xC3(\x80"), u"\xFFFD(\xFFFD");
}

TEST(Text, SplitsTrimsJoinsAndReplaces)
{
    EXPECT_EQ(Split("a,,b,", ','), (std::vector<std::string_view>{"a", "", "b", ""}));
    EXPECT_EQ(Split("", ','), (std::vector<std::string_view>{""}));
    EXPECT_EQ(Trim(" \t a b\r\n"), "a b");
    EXPECT_EQ(Trim("  "), "");
    EXPECT_EQ(Join({"a", "", "b"}, ", "), "a, , b");
    // The result is not searched again: two matches give "aa", which is not shortened to "a".
    EXPECT_EQ(Replace("aaaa", "aa", "a"), "aa");
    EXPECT_EQ(Replace("abc", "", "x"), "abc");
}

TEST(Text, AWholeTextIsOneNumberOrNone)
{
    int32_t whole = 7;
    for (const char* text : {"", "+", "1 ", " 1", "1.0", "0x1", "2147483648", "+-1", "1,000"}) {
        EXPECT_FALSE(ReadNumber(text, whole)) << text;
    }
    // A refused text leaves the target untouched. Among them is 2147483648, one more than an
    // int32_t holds.
    EXPECT_EQ(whole, 7);
    EXPECT_TRUE(ReadNumber("+12", whole));
    EXPECT_EQ(whole, 12);

    double real = 7;
    for (const char* text : {"", "nan", "inf", "1e999", "1.5f", "1,5"}) EXPECT_FALSE(ReadNumber(text, real)) << text;
    EXPECT_TRUE(ReadNumber("-1.5e2", real));
    EXPECT_EQ(real, -150);
}

} // namespace
} // namespace engine
