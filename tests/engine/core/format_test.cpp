/*
 * Holds Format to the placeholder rules known from .NET: index, width, and standard or custom
 * number formats. What can't be understood is left in the text instead of raising an error, and a
 * run of random formats checks that no input throws or makes the result explode.
 */
#include "engine/core/format.h"

#include <random>

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Format, FillsPlaceholders)
{
    // Halves round away from zero, 2.25 to 2.3, and -0.4 loses its sign when it becomes 0. A mask
    // like 00 is a minimum, so 125 keeps its digits. Widths count characters and not bytes: the
    // two Chinese ones get two spaces to reach 4.
    struct Case
    {
        std::string text, expected;
    } cases[] = {
        {Format("{0}/{1}", 3, 10), "3/10"},
        {Format("{1} {0} {1}", "a", "b"), "b a b"},
        {Format("{}-{}", 1, 2), "1-2"},
        {Format("{0:00}:{1:00}", 5, 125), "05:125"},
        {Format("{0:D2}", -7), "-07"},
        {Format("{0:F}", 0.125f), "0.13"},
        {Format("{0:F1}", 2.25), "2.3"},
        {Format("{0:F0}", -0.4), "0"},
        {Format("{0:F2}", 9.999), "10.00"},
        {Format("{0:N0}", 1234567), "1,234,567"},
        {Format("{0:###,###}", 1234567), "1,234,567"},
        {Format("{0:###,###}", 999), "999"},
        {Format("{0:#,##0}", 0), "0"},
        {Format("{0:0.##}", 1.5), "1.5"},
        {Format("x{0:0.00}!", 1), "x1.00!"},
        {Format("{0:+0 pt}", 5), "+5 pt"},
        {Format("{0:X2}", 10), "0A"},
        {Format("{0:x}", -1), "ffffffff"},
        {Format("[{0,5}|{1,-5}]", 42, "ab"), "[   42|ab   ]"},
        {Format("[{0,4}]", "中文"), "[  中文]"},
        {Format("{0}", true), "True"},
        {Format("{0}", 'c'), "c"},
        {Format("{0} {1}", INT64_MIN, UINT64_MAX), "-9223372036854775808 18446744073709551615"},
        {Format("{0} {1}", 0.1f, 0.1), "0.1 0.1"},
        {Format("{0} {1}", 100000.0, 1e20), "100000 1E+20"},
        {Format("{0:0} {1}", NAN, -INFINITY), "NaN -Infinity"},
    };
    for (auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(Format, WhatMakesNoSenseStaysAsItStands)
{
    EXPECT_EQ(Format("{0} {1}", 5), "5 {1}");
    EXPECT_EQ(Format("{} {}", 5), "5 {}");
    EXPECT_EQ(Format("50% { off } {", 5), "50% { off } {");
    // Doubled braces stand for single ones, and a placeholder that is never closed stays.
    EXPECT_EQ(Format("{{0}} }} {0", 5), "{0} } {0");
    // A width like this would ask for almost a billion spaces, so the placeholder is not filled at
    // all.
    EXPECT_EQ(Format("{0,999999999} {-1} {99999999999999999999}", 5), "{0,999999999} {-1} {99999999999999999999}");
    EXPECT_EQ(Format("{0:D999999999}", 5), "5");
}

TEST(Format, NeverRaises)
{
    // The fixed seed gives the same formats on each run, so a failure can be repeated.
    std::mt19937 random(12);
    // Braces are repeated to make placeholders likely, and the last byte begins a UTF-8 character
    // that never ends.
    constexpr std::string_view letters = "{{{{}}}}0123,,::##00..DFNXxG-+ e\xE4";
    for (int round = 0; round < 20000; ++round) {
        std::string format;
        for (int i = random() % 24; i > 0; --i) format += letters[random() % letters.size()];
        ASSERT_LT(Format(format, -12.5, int64_t(random()), "text", 'c').size(), 20000u) << format;
    }
}

} // namespace
} // namespace engine
