/*
 * Checks how markup is split into runs of letters, tags and pictures. Shown writes the runs out as
 * one string with the style of each, so that a test compares a text with a readable result. It
 * also checks that the runs cover the whole text without gaps.
 */
#include "engine/ui/type/markup.h"

#include <gtest/gtest.h>

#include "engine/core/fields.h"
#include "engine/core/format.h"
#include "engine/core/text.h"

namespace engine {
namespace {

// What the markup makes of a text: letters with their style, such as "ab{c #FF0000 20 b i}", and pictures as "[height
// aspect]".
std::string Shown(std::u16string_view text)
{
    std::vector<MarkupRun> runs;
    ReadMarkup(text, true, runs);
    std::string shown;
    int end = 0;
    for (const MarkupRun& run : runs) {
        EXPECT_EQ(run.first, end); // runs follow each other without gaps
        end = run.end;
        if (run.kind == MarkupRun::Kind::Picture) shown += Format("[{0} {1}]", run.size, run.aspect);
        // Tags show nothing, but end has already moved past them, so the count at the end still
        // comes out.
        if (run.kind != MarkupRun::Kind::Letters) continue;
        std::string look;
        if (run.color) look += " " + WriteLiteral(FromBytes(*run.color));
        if (run.size > 0) look += Format(" {0}", run.size);
        if (run.bold) look += " b";
        if (run.italic) look += " i";
        auto letters = ToUtf8(text.substr(run.first, run.end - run.first));
        shown += look.empty() ? letters : "{" + letters + look + "}";
    }
    EXPECT_EQ(end, static_cast<int>(text.size()));
    return shown;
}

TEST(Markup, NestsAndMayOverlap)
{
    EXPECT_EQ(Shown(u"a<color=#FF0000>b<b>c<size=20>d</size></b></color>e"),
              "a{b #FF0000}{c #FF0000 b}{d #FF0000 20 b}e");
    // A closing tag brings back the colour outside it, not the plain one.
    EXPECT_EQ(Shown(u"<color=#FF0000>a<color=#00FF0080>b</color>c</color>"), "{a #FF0000}{b #00FF0080}{c #FF0000}");
    // </i> ends the italics even though the colour was opened later and is still open.
    EXPECT_EQ(Shown(u"<i>a<color=#FF0000>b</i>c</color>"), "{a i}{b #FF0000 i}{c #FF0000}");
    EXPECT_EQ(Shown(u"<quad name=ui/coin size=24 width=1.5 />x"), "[24 1.5]x");
}

TEST(Markup, WhatIsNoWholeTagShowsAsItStands)
{
    for (auto text : {u"a<b", u"a</b>", u"<b>a", u"1 < 2 > 1", u"<color=#FF>a</color>", u"<color=#12345G>a</color>",
                      u"<size=big>a</size>", u"<size=>a</size>", u"<u>a</u>", u"<>", u"<quad size=x />",
                      u"<color=#FF0000", u"<bold>a</bold>"}) {
        EXPECT_EQ(Shown(text), ToUtf8(text));
    }
    // Only "<a" is taken as letters; reading goes on at the next "<", so the whole tag after it
    // still counts.
    EXPECT_EQ(Shown(u"<a<b>c</b>"), "<a{c b}");
}

} // namespace
} // namespace engine
