/*
 * Turns a styled text into placed units and lines. Read comes first and keeps one letter for each
 * unit, tags included, so that an index means the same in the text, the letters and the laid out
 * units. Arrange then breaks the letters into lines for a box and places them, while Measure
 * breaks them in a similar way and returns just the size. UnitAt and CursorAt answer from the last
 * Arrange. Many steps reuse static buffers shared by all layouts, so two threads must not lay out
 * text at once.
 */
#include "engine/ui/type/text_layout.h"

#include <algorithm>

#include "engine/ui/type/line_breaks.h"
#include "engine/ui/type/markup.h"

namespace engine {

namespace {

constexpr float tolerance = 0.01f; // a box of exactly the measured size must do

float FractionOf(TextAlign align)
{
    // The alignment counts in rows of three: the remainder is the column and the quotient, used in
    // Arrange, the row. A value of 4 gives column 1, so half of the free room is on the left.
    return static_cast<float>(static_cast<int>(align) % 3) / 2; // of the free room, left of the line
}

// Whether letters stand as close as if there were no tag between the two runs: at most the colour changes.
bool AreJoined(std::u16string_view text, const MarkupRun& before, const MarkupRun& after)
{
    char16_t last = text[before.end - 1];
    // A mark or half of a surrogate pair can't be shaped again without the units before it. Sizes
    // are compared as the markup gives them, so a tag that names the text's own size still
    // separates.
    return before.size == after.size && before.bold == after.bold && !IsMark(last) && (last & 0xF800) != 0xD800;
}

// Whether a sentence ends before that unit
bool IsAfterSentence(const std::vector<TextLayout::Letter>& letters, int first, int unit)
{
    constexpr std::u16string_view ends = u".!?…。！？";
    // Blanks are skipped backwards: in "Yes. No" the unit 5 follows a blank and then the full
    // stop, so a sentence ends before it.
    int last = unit - 1;
    while (last > first && IsBlank(letters[last].unit)) --last;
    return ends.find(letters[last].unit) != ends.npos;
}

// Where the last sentence between those units begins, or `first`
int LastSentence(const std::vector<TextLayout::Letter>& letters, int first, int end)
{
    for (int i = end - 1; i > first; --i) {
        // A break must be allowed there too, which keeps the point in "3.5" from counting as the
        // end of a sentence.
        if (letters[i].rule == BreakRule::Allowed && IsAfterSentence(letters, first, i)) return i;
    }
    return first;
}

} // namespace

void TextLayout::Read(std::u16string_view text, const TextStyle& style, const Font& font)
{
    m_size = style.size;
    m_leastSize = std::min(style.leastSize, style.size);
    m_lineSpacing = style.lineSpacing;
    m_capitalHeight = font.CapitalHeight();
    m_align = style.align;
    // Centred text is evened even if its style doesn't ask for it.
    m_isEven = style.even || FractionOf(m_align) == 0.5f;
    m_wraps = style.wraps;
    m_cuts = style.cuts;
    m_bestFit = style.bestFit;

    static std::vector<MarkupRun> runs;
    ReadMarkup(text, style.markup, runs);
    m_letters.clear();
    const MarkupRun* before = nullptr;
    for (const MarkupRun& run : runs) {
        ReadRun(text, run, font);
        // `before` stays as it is over a tag, so the letters on both sides of it can be compared.
        if (run.kind == MarkupRun::Kind::Tag) continue;
        bool isText = run.kind == MarkupRun::Kind::Letters;
        if (before && isText && AreJoined(text, *before, run)) {
            static std::vector<ShapedUnit> pair;
            (run.bold ? font.Bold() : font).Shape(std::u16string{text[before->end - 1], text[run.first]}, pair);
            Letter& letter = m_letters[before->end - 1];
            // The runs were shaped apart, so the last letter doesn't know its neighbour yet.
            // Shaping the two together gives the advance with kerning; the rest of the letter
            // stays.
            letter.advance = pair[0].advance * letter.size;
        }
        before = isText ? &run : nullptr;
    }
    FindBreaks();
}

void TextLayout::ReadRun(std::u16string_view text, const MarkupRun& run, const Font& font)
{
    float size = run.size > 0 ? run.size : m_size;
    auto units = text.substr(run.first, run.end - run.first);
    static std::vector<ShapedUnit> shapes;
    if (run.kind == MarkupRun::Kind::Letters)
        (run.bold ? font.Bold() : font).Shape(units, shapes);
    else
        shapes.assign(units.size(), {});

    for (size_t i = 0; i < units.size(); ++i) {
        Letter& letter = m_letters.emplace_back();
        letter.shape = shapes[i];
        letter.unit = units[i];
        letter.size = size;
        letter.advance = shapes[i].advance * size;
        // The line's height is shared out so that capitals stand in its middle. With size 20, line
        // height 1.2 and capitals of 0.7, `above` is 19 and `below` 5: together 24, with 5 free on
        // either side of the 14 of the capitals.
        letter.above = size * (shapes[i].lineHeight + m_capitalHeight) / 2;
        letter.below = letter.above - size * m_capitalHeight;
        letter.hasColor = run.color.has_value();
        letter.color = run.color.value_or(Color32());
        letter.isItalic = run.italic;
        letter.isTag = run.kind != MarkupRun::Kind::Letters;
    }
    if (run.kind == MarkupRun::Kind::Picture) {
        // The first unit of the tag becomes the picture; the others stay tags and are skipped when
        // lines are broken.
        Letter& picture = m_letters[m_letters.size() - units.size()];
        picture.isTag = false;
        picture.isPicture = true;
        picture.advance = size * run.aspect;
        // The picture is centred on the capitals of the text's own size. With a text of 20,
        // capitals of 0.7 and a picture of 40, the centre is at 7, and the picture reaches from
        // -13 to 27 around the baseline. The offset is a share of the picture's size, here -0.325.
        float centre = m_size * m_capitalHeight / 2;
        picture.shape.offset.y = centre / size - 0.5f;
        picture.above = std::max(centre + m_size * shapes[0].lineHeight / 2, centre + size / 2);
        picture.below = picture.above - 2 * centre;
    }
}

void TextLayout::FindBreaks()
{
    constexpr char16_t pictureStandsFor = u'一'; // lines may break on both of its sides
    static std::u16string shown;
    static std::vector<BreakRule> rules;
    shown.clear();
    for (const Letter& letter : m_letters) {
        // Leaving the tags out makes the letters around them neighbours, so a tag within a word
        // opens no break. Tags keep the rule Never.
        if (!letter.isTag) shown += letter.isPicture ? pictureStandsFor : letter.unit;
    }
    FindLineBreaks(shown, rules);
    size_t next = 0;
    for (Letter& letter : m_letters) {
        if (!letter.isTag) letter.rule = rules[next++];
    }
}

Vec2 TextLayout::Measure(float greatestWidth) const
{
    static std::vector<Broken> lines;
    float width = m_wraps ? greatestWidth : 0;
    Break(width, lines);
    // The same repair as in Arrange, but lines aren't evened first.
    MoveWordsDown(width, lines);
    return SizeOf(lines);
}

void TextLayout::Arrange(Box box)
{
    static std::vector<Broken> lines;
    m_scale = m_bestFit ? BestScale(box.Size()) : 1;
    // Lines are broken in sizes before best fit, so the box is widened instead: 300 at a scale of
    // 0.75 counts as 400.
    float width = m_wraps ? box.width / m_scale : 0;
    Break(m_isEven ? EvenWidth(width) : width, lines);
    // Words are moved with the full width, not the evened one, so a line may use the room that
    // evening left free.
    MoveWordsDown(width, lines);
    // Lines are dropped from the end until the rest fits; the first one stays even if it is too
    // high.
    if (m_cuts) {
        while (lines.size() > 1 && SizeOf(lines).y * m_scale > box.height + tolerance) lines.pop_back();
    }

    m_units.clear();
    m_lines.clear();
    // Negative when the text is higher than the box: it then sticks out below, on both sides or
    // above, depending on the row.
    float free = box.height - SizeOf(lines).y * m_scale;
    float top = box.Top() - free * static_cast<float>(static_cast<int>(m_align) / 3) / 2;
    for (const Broken& line : lines) {
        Place(line, box, top);
        top -= (line.above + line.below) * m_lineSpacing * m_scale;
    }
}

// The least width that needs no more lines and breaks no word.
float TextLayout::EvenWidth(float width) const
{
    static std::vector<Broken> lines;
    Break(width, lines);
    size_t count = lines.size();
    if (count == 1 || width == 0) return width;
    auto isWhole = [this](const Broken& line) {
        bool isLast = line.end == static_cast<int>(m_letters.size());
        return isLast || EndsParagraph(line) || m_letters[line.end].rule == BreakRule::Allowed;
    };
    // Each narrower width is kept if it passes, then the step is halved. From 400 it tries 300,
    // then 250 or 350; all steps together take away less than half the width.
    for (float step = width / 4; step > 1; step /= 2) {
        Break(width - step, lines);
        if (lines.size() == count && std::all_of(lines.begin(), lines.end(), isWhole)) width -= step;
    }
    return width;
}

// What stands badly at a line's end goes on to the next one, unless that leaves too little before it.
void TextLayout::MoveWordsDown(float width, std::vector<Broken>& lines) const
{
    for (size_t i = 1; i < lines.size(); ++i) {
        Broken &before = lines[i - 1], &next = lines[i];
        if (EndsParagraph(before)) continue;
        bool isLast = i + 1 == lines.size() || EndsParagraph(next);
        // The last line of a paragraph is alone when it has a single word that fills less than
        // half the width.
        bool isAlone = isLast && LastWordOf(next) == next.first && next.width * 2 < width;
        int from = BadEndOf(before, isAlone);
        if (from == before.first) continue;
        // Both lines are measured anew. At a width of 300, moving a word of 70 and a blank of 8
        // from a line of 280 to a last line of 60 gives 202 and 138, which is accepted. The next
        // line must still fit, so the number of lines doesn't change.
        Broken shorter = LineOf(before.first, from, width), longer = LineOf(from, next.end, width);
        if (longer.width > width + tolerance || shorter.width * 2 < longer.width) continue;
        before = shorter;
        next = longer;
    }
}

int TextLayout::BadEndOf(const Broken& line, bool leavesWordAlone) const
{
    int word = LastWordOf(line), sentence = LastSentence(m_letters, line.first, line.end);
    bool isTorn = !IsAfterSentence(m_letters, line.first, line.end);
    // Evened text may give up the whole beginning of a sentence, as its lines have room to spare.
    if (m_isEven && sentence > line.first && (isTorn || leavesWordAlone)) return sentence;
    if (isTorn && sentence == word) return sentence; // other lines are filled: only a single word is moved
    return leavesWordAlone ? word : line.first;
}

bool TextLayout::EndsParagraph(const Broken& line) const
{
    return line.end > line.first && m_letters[line.end - 1].unit == u'\n';
}

int TextLayout::LastWordOf(const Broken& line) const
{
    int word = line.end - 1;
    while (word > line.first && m_letters[word].rule != BreakRule::Allowed) --word;
    // An empty line has its end at `first`, which would put the word one unit before it.
    return std::max(word, line.first);
}

void TextLayout::Place(const Broken& line, Box box, float top)
{
    float x = box.x + (box.width - line.width * m_scale) * FractionOf(m_align);
    m_lines.push_back({.firstUnit = line.first,
                       .left = x,
                       .top = top,
                       .width = line.width * m_scale,
                       .height = (line.above + line.below) * m_scale,
                       .baseline = top - line.above * m_scale});
    for (int i = line.first; i < line.end; ++i) {
        float width = m_letters[i].advance * m_scale;
        // Lines follow each other without gaps from unit 0, so the place in this list is the
        // unit's index.
        m_units.push_back({{x, top}, width});
        x += width;
    }
}

// The greatest size in steps of half a unit.
float TextLayout::BestScale(Vec2 room) const
{
    static std::vector<Broken> lines;
    auto fits = [&](float scale) {
        Break(m_wraps ? room.x / scale : 0, lines);
        // A size at which a word must be split doesn't fit, even if the box is large enough. A
        // break within a Japanese phrase doesn't count as a split.
        bool splits = std::any_of(lines.begin(), lines.end(), [](const Broken& line) { return line.splitsWord; });
        Vec2 size = SizeOf(lines) * scale;
        return !splits && size.x <= room.x + tolerance && size.y <= room.y + tolerance;
    };
    // A size of 20 and a least size of 14 give 12 steps. The first try is step 6, a size of 17.
    // The search relies on smaller sizes fitting wherever a larger one does; if none fits, it ends
    // at the last step.
    int most = static_cast<int>((m_size - m_leastSize) * 2); // steps below the full size
    int least = 0;
    while (least < most) {
        int middle = (least + most) / 2;
        if (fits((m_size - static_cast<float>(middle) / 2) / m_size))
            most = middle;
        else
            least = middle + 1;
    }
    return (m_size - static_cast<float>(least) / 2) / m_size;
}

// Breaks the text into lines no wider than `greatestWidth`; 0 = unbounded.
void TextLayout::Break(float greatestWidth, std::vector<Broken>& lines) const
{
    lines.clear();
    int count = static_cast<int>(m_letters.size());
    int first = 0;
    while (first < count) {
        bool splitsWord = false;
        int end = EndOfLine(first, greatestWidth, splitsWord);
        lines.push_back(LineOf(first, end, greatestWidth));
        lines.back().splitsWord = splitsWord;
        first = end;
    }
    // An empty text, or one that ends with a newline, gets an empty last line, where the cursor
    // can stand.
    bool endsOpen = count > 0 && (m_letters.back().unit != u'\n' || m_letters.back().isTag);
    if (!endsOpen) lines.push_back(LineOf(count, count, greatestWidth));
}

int TextLayout::EndOfLine(int first, float greatestWidth, bool& splitsWord) const
{
    int count = static_cast<int>(m_letters.size());
    // A value of `first` means that no such place was found yet.
    int lastBreak = first, lastWithin = first, lastSplit = first;
    bool isEmpty = true;
    float width = 0;
    for (int i = first; i < count; ++i) {
        const Letter& letter = m_letters[i];
        if (letter.isTag) continue;
        if (letter.unit == u'\n') return i + 1;
        // A line takes at least one visible letter before it may break, which keeps Break from
        // running forever in a box narrower than a letter. The place is noted before the width
        // grows, so the letter that overflows can itself begin the next line.
        if (!isEmpty && letter.rule == BreakRule::Allowed) lastBreak = i;
        if (!isEmpty && letter.rule == BreakRule::Within) lastWithin = i;
        if (!isEmpty && letter.rule == BreakRule::AtNeed) lastSplit = i;
        width += letter.advance;
        bool overflows = greatestWidth > 0 && width > greatestWidth + tolerance && !IsBlank(letter.unit);
        // The best kind of break wins even if a poorer one lies further right. If none was found,
        // the line grows past its width until one turns up.
        if (overflows && lastBreak > first) return lastBreak;
        if (overflows && lastWithin > first) return lastWithin;
        if (overflows && lastSplit > first) return splitsWord = true, lastSplit;
        isEmpty = false;
    }
    return count;
}

TextLayout::Broken TextLayout::LineOf(int first, int end, float greatestWidth) const
{
    Broken line{.first = first, .end = end};
    float width = 0;
    for (int i = first; i < end; ++i) {
        const Letter& letter = m_letters[i];
        if (letter.isTag) continue;
        width += letter.advance;
        if (!IsBlank(letter.unit)) line.width = width;
        line.above = std::max(line.above, letter.above);
        line.below = std::max(line.below, letter.below);
    }
    // Blanks at the end of a paragraph keep their room, as far as there is any; where a line was wrapped they hang.
    bool wasWrapped = end < static_cast<int>(m_letters.size()) && end > first && m_letters[end - 1].unit != u'\n';
    if (!wasWrapped) line.width = std::max(line.width, greatestWidth > 0 ? std::min(width, greatestWidth) : width);
    // A line without letters, or with tags alone, takes its height from the text's own size.
    if (line.above == 0) {
        line.above = m_size * (ShapedUnit().lineHeight + m_capitalHeight) / 2;
        line.below = line.above - m_size * m_capitalHeight;
    }
    return line;
}

Vec2 TextLayout::SizeOf(const std::vector<Broken>& lines) const
{
    Vec2 size{0};
    for (const Broken& line : lines) {
        float height = line.above + line.below;
        size.x = std::max(size.x, line.width);
        // Spacing counts between lines, not after the last: two lines of 24 at a spacing of 1.5
        // are 36 + 24 = 60 high.
        size.y += &line == &lines.back() ? height : height * m_lineSpacing;
    }
    return size;
}

int TextLayout::UnitAt(Vec2 point) const
{
    if (m_lines.empty()) return 0;
    size_t line = 0;
    while (line + 1 < m_lines.size() && point.y < m_lines[line + 1].top) ++line;
    // Before a line that follows, the last unit is left out: the gap after it is already the
    // beginning of the next line.
    int end = line + 1 < m_lines.size() ? m_lines[line + 1].firstUnit - 1 : static_cast<int>(m_units.size());
    for (int i = m_lines[line].firstUnit; i < end; ++i) {
        // The left half of a letter means the gap before it, the right half the one after it.
        if (point.x < m_units[i].cursor.x + m_units[i].width / 2) return i;
    }
    return end;
}

Vec2 TextLayout::CursorAt(int unit) const
{
    if (unit < static_cast<int>(m_units.size())) return m_units[std::max(unit, 0)].cursor;
    const TextLine& last = m_lines.back();
    // After a final newline the last line begins past the last unit, so the cursor goes to its
    // left end. Otherwise it stands right of the last unit. Lines must have been arranged before.
    bool startsAnew = m_units.empty() || last.firstUnit == static_cast<int>(m_units.size());
    if (!startsAnew) return m_units.back().cursor + Vec2(m_units.back().width, 0);
    return {last.left, last.top};
}

} // namespace engine
