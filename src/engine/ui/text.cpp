/*
 * Draws a string as one quad for each letter, with glyphs from a shared atlas. Setters only mark
 * what is stale: `Style` merges the named style with the text's own overrides, and `LaidOut` reads
 * and arranges the words, both when next asked. `BuildMesh` then writes the letters into the
 * graphic's mesh, and shadow and outline into a backing mesh of their own. Texts with a key take
 * their words from a dictionary shared by all texts, and are looked up again when the language
 * changes.
 */
#include "engine/ui/text.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/assets.h"
#include "engine/core/error.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/ui/type/glyph_atlas.h"

namespace engine {

REGISTER_TYPE(Text);

namespace {

const Font& FontNamed(std::string_view name)
{
    auto font = Assets::Load<Font>(name);
    if (!font) throw Error("there is no font \"" + std::string(name) + "\"");
    return *font;
}

constexpr float slant = 0.2f;
// A quad is still added at this count, which makes 65536 vertices with 65535 as the highest index,
// the last that 16 bits hold.
constexpr size_t greatestVertexCount = 65536 - 4; // as far as indices reach

// Clockwise from the upper left. What has no glyph is a point on the baseline.
void AddQuad(Mesh& mesh, bool isItalic, Box box, Box uv, float baseline, Color32 color)
{
    // The indices come before the vertices, while the vertex count is still the number of the
    // quad's first corner.
    for (int corner : {0, 1, 2, 2, 3, 0}) {
        mesh.indices.push_back(static_cast<uint16_t>(mesh.vertices.size() + corner));
    }
    auto add = [&](float x, float y, float u, float v) {
        Vertex& vertex = mesh.vertices.emplace_back();
        // Leans around the baseline: a corner 10 above it moves 2 to the right, one below it moves
        // to the left.
        vertex.position = {isItalic ? x + (y - baseline) * slant : x, y, 0};
        vertex.color = color;
        vertex.uv = {u, v};
    };
    add(box.Left(), box.Top(), uv.x, uv.y);
    add(box.Right(), box.Top(), uv.x + uv.width, uv.y);
    add(box.Right(), box.Bottom(), uv.x + uv.width, uv.y + uv.height);
    add(box.Left(), box.Bottom(), uv.x, uv.y + uv.height);
}

struct Dictionary
{
    Func<std::optional<std::string>, std::string_view> lookUp;
    std::vector<Text*> users;
};
PerRun<Dictionary> dictionary;

} // namespace

// Style

const TextStyle& Text::Style() const
{
    // The merged style is kept until `StyleChanged`. Callers get a reference to the same object,
    // so its contents change with the next merge.
    if (!m_lookIsStale) return m_look;
    m_look = TextStyle::Named(m_style);
    m_lookIsStale = false;
    m_look.font = m_font.value_or(m_look.font);
    m_look.size = m_size.value_or(m_look.size);
    m_look.color = m_color.value_or(m_look.color);
    m_look.outlineColor = m_outlineColor.value_or(m_look.outlineColor);
    m_look.align = m_align.value_or(m_look.align);
    m_look.even = m_even.value_or(m_look.even);
    m_look.lineSpacing = m_lineSpacing.value_or(m_look.lineSpacing);
    m_look.wraps = m_wraps.value_or(m_look.wraps);
    m_look.bestFit = m_bestFit.value_or(m_look.bestFit);
    m_look.markup = m_markup.value_or(m_look.markup);
    return m_look;
}

template<class T, class U> void Text::Override(std::optional<T>& value, const U& with)
{
    if (value == with) return;
    value = with;
    StyleChanged();
}

void Text::StyleChanged()
{
    m_lookIsStale = true;
    WordingChanged();
}

void Text::SetStyle(std::string_view name)
{
    if (name == m_style) return;
    m_style = name;
    StyleChanged();
}

void Text::SetFont(std::string_view name)
{
    // An empty name removes the override, and the font of the named style applies again.
    Override(m_font, name.empty() ? std::nullopt : std::optional<std::string>(name));
}

void Text::SetSize(float size)
{
    Override(m_size, size);
}

void Text::SetOutlineColor(const std::optional<Color>& color)
{
    Override(m_outlineColor, color);
}

void Text::SetAlign(TextAlign align)
{
    Override(m_align, align);
}

void Text::SetWraps(bool wraps)
{
    Override(m_wraps, wraps);
}

void Text::SetBestFit(bool bestFit)
{
    Override(m_bestFit, bestFit);
}

void Text::SetMarkup(bool markup)
{
    Override(m_markup, markup);
}

// The canvas multiplies the whole mesh by `m_tint`, coloured words included. So that only holds the alpha.
Color Text::Tint() const
{
    return Style().color.WithAlpha(m_tint.a);
}

void Text::SetTint(const Color& color)
{
    // The colour is split: alpha goes to the tint, the rest to the letters, whose own alpha stays.
    // Half transparent red on an opaque style gives a tint alpha of 0.5 and opaque red letters.
    Graphic::SetTint(m_tint.WithAlpha(color.a));
    Color letters = color.WithAlpha(Style().color.a);
    // A mere fade ends here, without a new mesh from this method.
    if (letters == Style().color) return;
    m_color = letters;
    // A colour doesn't move letters, so the merged style is patched instead of marked stale, which
    // would lay out the text again. `Style()` above has just brought it up to date.
    m_look.color = letters;
    MeshChanged();
}

// Text

void Text::SetText(std::string_view text)
{
    // Cleared even if the words are the same: from now on the text is fixed, and a change of
    // language no longer replaces it.
    m_key.clear();
    if (text == m_text) return;
    m_text = text;
    WordingChanged();
}

int Text::LetterCount() const
{
    const TextLayout& layout = LaidOut();
    // Covers the same letters as `AddLayer` and leaves out tags as it does, so the result fits
    // `SetShownLetters`.
    auto end = layout.Letters().begin() + static_cast<ptrdiff_t>(layout.Units().size());
    return static_cast<int>(std::count_if(layout.Letters().begin(), end, [](auto& letter) { return !letter.isTag; }));
}

void Text::SetShownLetters(int count)
{
    if (count == m_shownLetters) return;
    m_shownLetters = count;
    MeshChanged();
}

void Text::WordingChanged()
{
    m_textIsStale = true;
    MeshChanged();
    if (auto rectangle = Rect()) Layout::Changed(*rectangle);
    onChanged();
}

void Text::SizeChanged()
{
    // A new size only needs the lines arranged again; the words stay read.
    m_boxIsStale = true;
    MeshChanged();
    onChanged();
}

void Text::SetDictionary(Func<std::optional<std::string>, std::string_view> lookUp)
{
    // Texts that exist already don't change yet: those with a key take the new words at the next
    // `LanguageChanged`.
    dictionary->lookUp = std::move(lookUp);
}

void Text::LanguageChanged()
{
    std::vector<Ref<Text>> all(dictionary->users.begin(), dictionary->users.end()); // some may come or go meanwhile
    for (auto& text : all) {
        if (!text) continue;
        text->LookUp();
        text->WordingChanged(); // the same words may be drawn in another face
    }
}

std::string Text::WordsOf(std::string_view key)
{
    auto words = dictionary->lookUp ? dictionary->lookUp(key) : std::nullopt;
    return words.value_or(std::string(key));
}

void Text::LookUp()
{
    auto words = m_key.empty() || !dictionary->lookUp ? std::nullopt : dictionary->lookUp(m_key);
    // Without an entry the present words stay, whereas `WordsOf` falls back to the key.
    if (words) m_text = *words;
}

void Text::Created()
{
    Graphic::Created();
    dictionary->users.push_back(this);
    // Words that are themselves an entry in the dictionary become the key, so a text can be set up
    // with the key as its wording.
    if (m_key.empty() && dictionary->lookUp && dictionary->lookUp(m_text)) m_key = m_text;
    LookUp();
}

void Text::Destroyed()
{
    // The list holds plain pointers, so a text has to leave it before it is gone.
    std::erase(dictionary->users, this);
    Graphic::Destroyed();
}

void Text::Activated()
{
    Graphic::Activated();
    GlyphAtlas::Join(*this);
}

void Text::Deactivated()
{
    GlyphAtlas::Leave(*this);
    m_backing = {};
    Graphic::Deactivated();
}

// Measuring

const TextLayout& Text::LaidOut() const
{
    if (m_textIsStale) m_layout.Read(ToUnits(Wording()), Style(), FontNamed(Style().font));
    // Reading depends on words and style, arranging also on the box, so new words need both steps
    // and a new size only this one.
    if (m_textIsStale || m_boxIsStale) m_layout.Arrange(Rect()->Local());
    m_textIsStale = m_boxIsStale = false;
    return m_layout;
}

Vec2 Text::SizeOf(std::string_view text, float greatestWidth) const
{
    // A scratch layout shared by all texts: measuring other words leaves the text's own layout
    // alone, but two threads mustn't do it at once.
    static TextLayout layout;
    layout.Read(ToUnits(text), Style(), FontNamed(Style().font));
    return layout.Measure(greatestWidth);
}

float Text::PreferredSize(int axis) const
{
    // The height is measured at the rectangle's present width, so the width has to be settled
    // first.
    return LaidOut().Measure(axis == 0 ? 0 : Rect()->Width())[axis];
}

Text::Sign Text::SignOf(char16_t unit) const
{
    std::vector<ShapedUnit> units;
    FontNamed(Style().font).Shape({&unit, 1}, units);
    return {GlyphAtlas::Find(units[0].glyph).uv, units[0].advance * Style().size};
}

// Drawing

const Texture* Text::MainTexture() const
{
    return GlyphAtlas::Picture().get();
}

void Text::BuildMesh(Mesh& mesh)
{
    const TextStyle& style = Style();
    // A new letter may make the atlas grow, and the others move in it. It does so a few times at most; a text with more
    // different letters than it holds is drawn as it comes.
    constexpr int mostTries = 4;
    uint32_t version = 0;
    for (int i = 0; i < mostTries && version != GlyphAtlas::Version(); ++i) {
        // Noted before the letters are looked up. If the version goes from 5 to 6 meanwhile, the
        // quads already written may point to old places, and the next pass writes all layers anew.
        version = GlyphAtlas::Version();
        mesh.Clear();
        m_backing.Clear();
        AddLayer(mesh, {.color = style.color});
        // The shadow comes first in the backing mesh, so that the outline is drawn over it. It is
        // widened by the same stroke.
        if (style.shadow != Vec2(0)) AddLayer(m_backing, {true, style.outline, style.shadow, style.shadowColor});
        if (style.outline > 0) AddLayer(m_backing, {true, style.outline, {0, -style.outlineDrop}, style.outlineColor});
    }
}

void Text::AddLayer(Mesh& mesh, const Layer& layer) const
{
    const TextLayout& layout = LaidOut();
    Color32 layerColor = ToBytes(layer.color);
    size_t line = 0;
    int letters = 0;
    for (size_t i = 0; i < layout.Units().size() && mesh.vertices.size() <= greatestVertexCount; ++i) {
        while (line + 1 < layout.Lines().size() && layout.Lines()[line + 1].firstUnit <= static_cast<int>(i)) ++line;
        const TextLayout::Letter& letter = layout.Letters()[i];
        if (!letter.isTag) ++letters;
        bool isShown = m_shownLetters < 0 || letters <= m_shownLetters;
        // A hidden letter still gets a quad in the front layer, without extent. There, unit i thus
        // keeps its vertices from 4 * i on, however many letters are shown.
        GlyphKey key = isShown ? letter.shape.glyph : GlyphKey();
        if (layer.isBehind && (key.file == 0 || !HasBacking(static_cast<int>(i)))) continue;
        // The stroke is part of the key, in thousandths of the letter's size: 0.05 becomes 50. A
        // widened glyph is thereby looked up apart from the plain one.
        if (layer.stroke > 0) key.stroke = static_cast<uint16_t>(std::lround(layer.stroke * 1000));

        GlyphAtlas::Glyph glyph = GlyphAtlas::Find(key);
        if (isShown && letter.isPicture) glyph.box = {0, 0, letter.advance / letter.size, 1};
        // Glyph boxes, offsets and shifts are shares of the letter's size: at size 40 and scale
        // 0.5, a shift of -0.1 is 2 units down.
        float size = letter.size * layout.Scale(), baseline = layout.Lines()[line].baseline;
        Vec2 origin = Vec2(layout.Units()[i].cursor.x, baseline) + (letter.shape.offset + layer.shift) * size;
        Box box{origin.x + glyph.box.x * size, origin.y + glyph.box.y * size, glyph.box.width * size,
                glyph.box.height * size};

        Color32 color = layerColor;
        if (letter.hasColor && !layer.isBehind) color = letter.color;
        // A coloured word keeps the common colour of shadow and outline but fades them with it:
        // alpha 200 under a letter of alpha 128 becomes 100.
        if (letter.hasColor && layer.isBehind) color.a = static_cast<uint8_t>(color.a * letter.color.a / 255);
        AddQuad(mesh, letter.isItalic, box, glyph.uv, baseline, color);
    }
}

} // namespace engine
