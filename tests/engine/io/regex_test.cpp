/*
 * Checks regular expressions on UTF-16 text: positions, groups, empty matches, case and broken
 * patterns.
 */
#include "engine/io/regex.h"

#include <gtest/gtest.h>

#include "engine/core/error.h"

namespace engine {
namespace {

TEST(Regex, FindsAllMatchesWithGroupsInUnits)
{
    Regex links("<a href=([^>\\n\\s]+)>(.*?)(</a>)");
    auto matches = links.FindAll(u"😀<a href=x>one\ntwo</a> <a href=中>b</a>");
    ASSERT_EQ(matches.size(), 2u);
    EXPECT_EQ(matches[0][0].begin, 2u); // the emoji is two units
    EXPECT_EQ(matches[0][2].text, u"one\ntwo");
    // The emoji takes units 0 and 1 and the opening tag the ten from 2 to 11. The seven units of
    // text then end before 19, and the dot has matched the line break.
    EXPECT_EQ(matches[0][2].begin, 12u);
    EXPECT_EQ(matches[0][2].End(), 19u);
    EXPECT_EQ(matches[1][1].text, u"中");
}

TEST(Regex, TellsGroupsThatTookNoPart)
{
    auto match = Regex("(a)|(b)|(c)").Find(u"b");
    ASSERT_TRUE(match);
    // The whole match comes first, then one entry for each group, even an unused one.
    ASSERT_EQ(match->size(), 4u);
    EXPECT_FALSE((*match)[1].found);
    EXPECT_TRUE((*match)[2].found);
    EXPECT_FALSE((*match)[3].found);
}

TEST(Regex, EmptyMatchesEnd)
{
    // Empty at 0, the x at 1, empty before the b at 2 and empty at the end, 3.
    EXPECT_EQ(Regex("x*").FindAll(u"axb").size(), 4u);
}

TEST(Regex, IgnoresCaseOnRequestAndRaisesOnNonsense)
{
    EXPECT_FALSE(Regex("abc").Find(u"ABC"));
    EXPECT_TRUE(Regex("abc", Regex::Letters::AnyCase).Find(u"ABC"));
    EXPECT_THROW(Regex("(a"), Error);
}

} // namespace
} // namespace engine
