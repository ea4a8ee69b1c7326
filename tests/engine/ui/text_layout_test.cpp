/*
 * Checks how a text is broken into lines, placed in its box, measured and shrunk, without a real
 * font. PlainFont gives letters one fixed width, so that expected numbers follow from counting
 * letters. A layout first reads text, style and font, and is then arranged in a box or measured
 * for a width; LaidOut does the first two steps, and Lines turns the result back into strings.
 * Positions count y upwards, so later lines have lower values.
 */
#include "engine/ui/type/text_layout.h"

#include <gmock/gmock.h>

#include "engine/core/text.h"

namespace engine {
namespace {

using testing::ElementsAre;

// At size 10, each letter is 5 wide and a line 14 high, with the baseline 10.5 below its top.
struct PlainFont : Font
{
    void Shape(std::u16string_view text, std::vector<ShapedUnit>& units) const override
    {
        units.assign(text.size(), {});
        // Advances are parts of the font size: 0.5 at size 10 is 5. A line end takes no room but
        // keeps its unit, so units and characters match one to one.
        for (size_t i = 0; i < text.size(); ++i) units[i].advance = text[i] == u'\n' ? 0 : 0.5f;
    }
    float CapitalHeight() const override { return 0.7f; }
};

TextStyle Style(float size = 10)
{
    TextStyle style;
    style.size = size;
    style.align = TextAlign::UpperLeft;
    return style;
}

TextLayout LaidOut(std::u16string_view text, const TextStyle& style, Box box)
{
    TextLayout layout;
    // The font is a temporary that is gone after this statement, so Arrange must manage with what
    // Read took from it.
    layout.Read(text, style, PlainFont());
    layout.Arrange(box);
    return layout;
}

std::vector<std::string> Lines(std::u16string_view text, float width)
{
    TextLayout layout = LaidOut(text, Style(), {0, 0, width, 100});
    std::vector<std::string> lines;
    for (size_t i = 0; i < layout.Lines().size(); ++i) {
        size_t first = layout.Lines()[i].firstUnit;
        // A line reaches to the first unit of the next, so blanks and line ends at its end belong
        // to it. The last one runs to the end of the text.
        size_t end = i + 1 < layout.Lines().size() ? layout.Lines()[i + 1].firstUnit : text.size();
        lines.push_back(ToUtf8(text.substr(first, end - first)));
    }
    return lines;
}

TEST(TextLayout, BreaksWhereTheScriptAllowsIt)
{
    EXPECT_THAT(Lines(u"one two three", 40), ElementsAre("one two ", "three"));
    // A line end as the last character opens one more line, which is empty.
    EXPECT_THAT(Lines(u"a\n\nb\n", 40), ElementsAre("a\n", "\n", "b\n", ""));
    EXPECT_THAT(Lines(u"abcdefgh", 20), ElementsAre("abcd", "efgh"));     // a word wider than the line
    EXPECT_THAT(Lines(u"ab\u00A0cd", 20), ElementsAre("ab\u00A0c", "d")); // no break at a hard blank
    EXPECT_THAT(Lines(u"well-known", 30), ElementsAre("well-", "known"));
    // Five letters fit, but a minus isn't parted from its number, unlike the hyphen above.
    EXPECT_THAT(Lines(u"you -50", 25), ElementsAre("you ", "-50"));
    EXPECT_THAT(Lines(u"ask — she stays", 30), ElementsAre("ask — ", "she ", "stays")); // no line begins with a dash
    // Four signs would fit, but 界 goes down with the full stop.
    EXPECT_THAT(Lines(u"你好世界。再见", 20), ElementsAre("你好世", "界。再见")); // no line begins with a full stop
    EXPECT_THAT(Lines(u"你好「世界」", 15), ElementsAre("你好", "「世", "界」")); // or ends with an opening sign
    // A small ィ can't begin a line either, so デ goes down with it.
    EXPECT_THAT(Lines(u"キャンディー", 20), ElementsAre("キャン", "ディー"));
    EXPECT_THAT(Lines(u"床板を、ひょいとまたぐ。足もとも見ずに。", 55), // between phrases
                ElementsAre("床板を、", "ひょいとまたぐ。", "足もとも見ずに。"));
    EXPECT_THAT(Lines(u"この町長さんのお荷物", 35), ElementsAre("この町長さんの", "お荷物"));
    EXPECT_THAT(Lines(u"한국어 문장", 25), ElementsAre("한국어 ", "문장"));
    EXPECT_THAT(Lines(u"สวัสดีครับ", 40), ElementsAre("สวัสดี", "ครับ"));
    EXPECT_THAT(Lines(u"มาโอเดตต์", 35), ElementsAre("มา", "โอเดตต์")); // a name of the story stays whole
}

TEST(TextLayout, AParagraphDoesNotEndInAShortWordAlone)
{
    // "one two three" takes 65 of 70 and would fit, but leaves "four" alone, so "three" goes down
    // too.
    EXPECT_THAT(Lines(u"one two three four", 70), ElementsAre("one two ", "three four"));
    // "ten" may stand alone, being a paragraph of its own.
    EXPECT_THAT(Lines(u"seven eight six\nten", 60), ElementsAre("seven ", "eight six\n", "ten"));
    // The break isn't after "a", which would stand alone.
    EXPECT_THAT(Lines(u"a wonderful day", 55), ElementsAre("a wonderful ", "day"));
}

TEST(TextLayout, BlanksHangOverWrappedLinesAndKeepTheirRoomElsewhere)
{
    auto layout = LaidOut(u"ab   cd ", Style(), {0, 0, 20, 100});
    ASSERT_EQ(layout.Lines().size(), 2u);
    // With its three blanks the line would be 25 wide. They hang over the edge and aren't counted,
    // while the one after "cd", where nothing wraps, is.
    EXPECT_EQ(layout.Lines()[0].width, 10);
    EXPECT_EQ(layout.Lines()[1].width, 15);
}

TEST(TextLayout, PlacesUnitsByAlignmentAroundTheBox)
{
    TextStyle style = Style();
    style.align = TextAlign::LowerRight;
    auto layout = LaidOut(u"abc\nd", style, {-50, -20, 100, 40});
    // Two lines are 28 high, so the first begins at -20 + 28 = 8, and "abc" at 50 - 15 = 35. The
    // cursor is a unit's upper left corner.
    EXPECT_EQ(layout.Units()[0].cursor, Vec2(35, 8));
    EXPECT_EQ(layout.Units()[0].width, 5);
    // Unit 3 is the line end, so d is unit 4.
    EXPECT_EQ(layout.Units()[4].cursor, Vec2(45, -6));
    EXPECT_EQ(layout.Lines()[1].baseline, -16.5f);
    // One past the last unit is a valid place, the end of the text.
    EXPECT_EQ(layout.CursorAt(5), Vec2(50, -6));

    style.align = TextAlign::MiddleCenter;
    style.lineSpacing = 1.5f; // 21 from line to line, 35 in all
    layout = LaidOut(u"abc\nd", style, {-50, -20, 100, 40});
    EXPECT_EQ(layout.Units()[0].cursor, Vec2(-7.5f, 17.5f));
    EXPECT_EQ(layout.Units()[4].cursor, Vec2(-2.5f, -3.5f));
}

TEST(TextLayout, CentredAndEvenLinesShareTheWords)
{
    TextStyle style = Style();
    style.align = TextAlign::UpperCenter;
    auto layout = LaidOut(u"one two three four", style, {0, 0, 75, 100});
    ASSERT_EQ(layout.Lines().size(), 2u);
    EXPECT_EQ(layout.Lines()[0].width, 35); // "one two"
    // "three four" is 50 wide, and (75 - 50) / 2 = 12.5.
    EXPECT_EQ(layout.Lines()[1].left, 12.5f);
    style.align = TextAlign::UpperLeft;
    EXPECT_EQ(LaidOut(u"aa bb cc dd ee ff g h", style, {0, 0, 75, 100}).Lines()[0].width, 70); // "aa bb cc dd ee"
    style.even = true;
    // Filled lines would be 70 and 30 wide; even ones are 55 and 45.
    EXPECT_EQ(LaidOut(u"aa bb cc dd ee ff g h", style, {0, 0, 75, 100}).Lines()[0].width, 55); // "aa bb cc dd"
    // A word that had to be split loses nothing.
    EXPECT_EQ(LaidOut(u"abcdefgh", style, {0, 0, 30, 100}).Lines()[0].width, 30);
}

TEST(TextLayout, ASentenceBeginsALineWhereThatLeavesEnoughAboveIt)
{
    auto firstLine = [](std::u16string_view text, TextAlign align) {
        TextStyle style = Style();
        style.align = align;
        return LaidOut(text, style, {0, 0, 80, 100}).Lines()[0].width;
    };
    using enum TextAlign;
    // "Come in. The sea" is exactly 80 wide and would fit, yet the line ends with the sentence.
    EXPECT_EQ(firstLine(u"Come in. The sea is calm", UpperCenter), 40); // "Come in."
    EXPECT_EQ(firstLine(u"Come in. Sit! Warm toast", UpperCenter), 65); // it ends there, too
    // "No." alone would be too little for a line, so the sentence is broken inside.
    EXPECT_EQ(firstLine(u"No. The sea isn't calm", UpperCenter), 55);   // "No. The sea"
    // Other lines are filled, and only a single word goes on.
    EXPECT_EQ(firstLine(u"Come in. It is warm in here", UpperLeft), 70); // "Come in. It is"
    // "Come in now. It" would fit with 75, but leaves a single word of the new sentence behind.
    EXPECT_EQ(firstLine(u"Come in now. It rains", UpperLeft), 60);       // "Come in now."
}

TEST(TextLayout, TagsTakeNoRoomAndKeepTheirPlaceInTheCount)
{
    auto layout = LaidOut(u"a<size=20>b</size>c", Style(), {0, 0, 100, 28});
    ASSERT_EQ(layout.Units().size(), 19u);
    EXPECT_EQ(layout.Units()[1].width, 0);
    EXPECT_EQ(layout.Units()[10].cursor, Vec2(5, 28));
    EXPECT_EQ(layout.Units()[10].width, 10);
    EXPECT_EQ(layout.Units()[18].cursor, Vec2(15, 28));
    EXPECT_EQ(layout.Lines()[0].height, 28);
}

TEST(TextLayout, AColourPartsNoLettersThatStandClose)
{
    struct CloseFont : PlainFont
    {
        void Shape(std::u16string_view text, std::vector<ShapedUnit>& units) const override
        {
            PlainFont::Shape(text, units);
            // The pair is only found if both letters reach Shape in one call. A colour must
            // therefore not part them (4 + 5 = 9), whereas bold letters are shaped on their own (5
            // + 5 = 10).
            if (size_t at = text.find(u"AV"); at != text.npos) units[at].advance = 0.4f;
        }
    };
    for (auto& [text, width] : {std::pair{u"AV", 9.0f}, {u"A<color=#FF0000>V</color>", 9}, {u"A<b>V</b>", 10}}) {
        TextLayout layout;
        layout.Read(text, Style(), CloseFont());
        EXPECT_FLOAT_EQ(layout.Measure(100).x, width) << ToUtf8(text);
    }
}

TEST(TextLayout, APictureReservesItsBox)
{
    auto layout = LaidOut(u"<quad name=star size=30 width=2 />b", Style(), {0, 0, 100, 100});
    EXPECT_EQ(layout.Units()[0].width, 60);
    // The tag is 34 units long; its first one carries the whole width, 30 * 2.
    EXPECT_EQ(layout.Units()[34].cursor.x, 60);
    EXPECT_EQ(layout.Lines()[0].height, 30); // centred on the capitals
    // The capitals are 7 high, so their middle is 3.5 above the baseline, and the picture reaches
    // 15 further up.
    EXPECT_EQ(layout.Lines()[0].baseline, 100 - 18.5f);
}

TEST(TextLayout, MeasuringEqualsWhatIsDrawn)
{
    const std::u16string text = u"some words, 世界 and <size=7>small ones</size>";
    for (float width : {0.0f, 31.0f, 60.0f, 1000.0f}) {
        TextLayout layout;
        layout.Read(text, Style(), PlainFont());
        Vec2 size = layout.Measure(width);
        layout.Arrange({0, 0, size.x, size.y});
        EXPECT_EQ(layout.Lines().front().top, size.y);
        // The last line ends at 0 only if arranging in the measured box breaks the text as
        // measuring did.
        EXPECT_NEAR(layout.Lines().back().top - layout.Lines().back().height, 0, 0.001f) << width;
    }
}

TEST(TextLayout, ATextIsAsWideAsItsLongestLineOnceWordsHaveMovedDown)
{
    TextStyle style = Style();
    style.align = TextAlign::UpperLeft;
    TextLayout layout;
    layout.Read(u"Come in now. It rains", style, PlainFont()); // "It" goes on to the second line
    // "Come in now. It" would have been 75 wide.
    EXPECT_EQ(layout.Measure(80).x, 60);
}

TEST(TextLayout, BestFitTakesTheGreatestSizeThatSplitsNoWord)
{
    TextStyle style = Style(20);
    style.bestFit = true;
    auto scale = [&](std::u16string_view text, Box box) { return LaidOut(text, style, box).Scale(); };
    EXPECT_EQ(scale(u"abcd", {0, 0, 40, 28}), 1);
    EXPECT_FLOAT_EQ(scale(u"abcd", {0, 0, 30, 28}), 0.75f);      // a single word shrinks, since it must not break
    EXPECT_FLOAT_EQ(scale(u"ab cd", {0, 0, 20, 42}), 0.75f);     // two lines of size 15
    EXPECT_FLOAT_EQ(scale(u"abcdefghij", {0, 0, 10, 10}), 0.4f); // it doesn't get smaller, though it doesn't fit
}

TEST(TextLayout, CutLinesAreNotLaidOut)
{
    TextStyle style = Style();
    EXPECT_EQ(LaidOut(u"ab\ncd\nef", style, {0, 0, 50, 30}).Units().size(), 8u);
    style.cuts = true;
    // Two lines take 28 of the 30, so "ef" is dropped; the line end after "cd" still counts.
    EXPECT_EQ(LaidOut(u"ab\ncd\nef", style, {0, 0, 50, 30}).Units().size(), 6u);
    EXPECT_EQ(LaidOut(u"ab\ncd\nef", style, {0, 0, 50, 5}).Units().size(), 3u); // the first line always shows
}

TEST(TextLayout, FindsTheUnitUnderAPoint)
{
    auto layout = LaidOut(u"abc\nde", Style(), {0, 0, 50, 28});
    // b reaches from 5 to 10. Left of its middle, 7.5, the point belongs to b, right of it to the
    // next unit.
    EXPECT_EQ(layout.UnitAt({7, 20}), 1);
    EXPECT_EQ(layout.UnitAt({8, 20}), 2);
    // Beyond the end of a line it is the line end, not the first unit of the next line.
    EXPECT_EQ(layout.UnitAt({50, 20}), 3);
    EXPECT_EQ(layout.UnitAt({-5, 5}), 4);
    // Below the text the last line counts, and its end is one past the last unit.
    EXPECT_EQ(layout.UnitAt({50, -5}), 6);
}

} // namespace
} // namespace engine
