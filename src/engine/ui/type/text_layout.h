#pragma once

#include <string>
#include <vector>

#include "engine/ui/font.h"
#include "engine/ui/text_style.h"
#include "engine/ui/type/line_breaks.h"

namespace engine {

struct MarkupRun;

// One UTF-16 unit as it was laid out, tags included.
struct LaidOutUnit
{
    Vec2 cursor{0};  // where it begins, at the top of its line
    float width = 0; // 0 for tags and for marks on a letter
};

struct TextLine
{
    int firstUnit = 0;
    float left = 0, top = 0;
    float width = 0, height = 0;
    float baseline = 0;
};

// Sets a text into lines. Lengths are canvas units, y points up.
class TextLayout
{
public:
    // Does what doesn't depend on the box: reads markup, finds letters and where lines may break.
    void Read(std::u16string_view text, const TextStyle& style, const Font& font);
    void Arrange(Box box);
    // The size it has if no line is wider than `greatestWidth` (0 = unbounded). Best fit counts with the full size.
    Vec2 Measure(float greatestWidth) const;

    const std::vector<LaidOutUnit>& Units() const { return m_units; } // fewer than the text has when lines were cut
    const std::vector<TextLine>& Lines() const { return m_lines; }
    float Scale() const { return m_scale; } // below 1 when best fit made it smaller
    int UnitAt(Vec2 point) const;           // the gap between letters next to it
    Vec2 CursorAt(int unit) const;          // also after the last one

    // What to draw for one unit; sizes are those before best fit.
    struct Letter
    {
        ShapedUnit shape;
        float size = 0;
        float advance = 0;
        float above = 0, below = 0; // what it asks of its line, from the baseline
        Color32 color;
        bool hasColor = false; // of its own
        bool isItalic = false;
        bool isPicture = false;
        bool isTag = false;
        BreakRule rule = BreakRule::Never;
        char16_t unit = 0;
    };
    const std::vector<Letter>& Letters() const { return m_letters; }

private:
    struct Broken
    {
        int first = 0, end = 0; // units
        float width = 0, above = 0, below = 0;
        bool splitsWord = false; // whether it ends within a word
    };
    void ReadRun(std::u16string_view text, const MarkupRun& run, const Font& font);
    void FindBreaks();
    void Break(float greatestWidth, std::vector<Broken>& lines) const;
    int EndOfLine(int first, float greatestWidth, bool& splitsWord) const;
    Broken LineOf(int first, int end, float greatestWidth) const;
    Vec2 SizeOf(const std::vector<Broken>& lines) const;
    float BestScale(Vec2 room) const;
    float EvenWidth(float width) const; // in which the lines share the words evenly
    void MoveWordsDown(float width, std::vector<Broken>& lines) const;
    // Where a sentence begins that goes on below, or the word that a short last line needs for company; otherwise the
    // line's beginning
    int BadEndOf(const Broken& line, bool leavesWordAlone) const;
    bool EndsParagraph(const Broken& line) const;
    int LastWordOf(const Broken& line) const; // where it begins
    void Place(const Broken& line, Box box, float top);

    std::vector<Letter> m_letters;
    std::vector<LaidOutUnit> m_units;
    std::vector<TextLine> m_lines;
    float m_scale = 1;
    float m_size = 0, m_leastSize = 0, m_lineSpacing = 1, m_capitalHeight = 0;
    TextAlign m_align = TextAlign::UpperLeft;
    bool m_isEven = false, m_wraps = true, m_cuts = false, m_bestFit = false;
};

} // namespace engine
