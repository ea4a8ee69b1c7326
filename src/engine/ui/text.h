#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/ui/graphic.h"
#include "engine/ui/layout.h"
#include "engine/ui/text_style.h"
#include "engine/ui/type/glyph_atlas.h"
#include "engine/ui/type/text_layout.h"

namespace engine {

// A text in a named style. What the template or the code sets beside the style overrides it; its tint is the colour of
// the letters.
class Text : public Graphic, public LayoutSource, private GlyphUser
{
    FIELDS(Text, Graphic, m_text, m_key, m_style, m_font, m_size, m_color, m_outlineColor, m_align, m_even,
           m_lineSpacing, m_wraps, m_bestFit, m_markup)
public:
    virtual const std::string& GetText() const { return m_text; }
    void SetText(std::string_view text);

    // A template may name words of a dictionary by a key alone, as in text="90200". `lookUp` finds them, or gives
    // nothing if the text isn't a key. The words change with the language until `SetText` is called.
    static void SetDictionary(Func<std::optional<std::string>, std::string_view> lookUp);
    static void LanguageChanged();
    static std::string WordsOf(std::string_view key); // any other text stays as it is

    const TextStyle& Style() const; // with what overrides it
    void SetStyle(std::string_view name);
    void SetFont(std::string_view name); // "title", "Fonts/title"; empty = the style's
    void SetSize(float size);
    const std::optional<Color>& OutlineColor() const { return m_outlineColor; } // none = the style's
    void SetOutlineColor(const std::optional<Color>& color);
    void SetAlign(TextAlign align);
    void SetWraps(bool wraps);
    void SetBestFit(bool bestFit);
    void SetMarkup(bool markup);
    Color Tint() const override;
    void SetTint(const Color& color) override;

    // The size that a text would have in this style, if no line is wider than `greatestWidth`; 0 = unbounded.
    Vec2 SizeOf(std::string_view text, float greatestWidth = 0) const;
    // Where every unit lies, around the pivot. Lengths are canvas units; `pixelsPerUnit` is for code that expects
    // pixels.
    const TextLayout& LaidOut() const;
    static constexpr float pixelsPerUnit = 1;
    int LetterCount() const;         // units laid out, without tags
    void SetShownLetters(int count); // the rest keeps its room; -1 = all

    // Four vertices for each unit laid out, tags included, in the order of the text: upper left, upper right, lower
    // right, lower left.
    void BuildMesh(Mesh& mesh) override;
    const Mesh* Backing() const override { return &m_backing; } // outline and shadow
    const Texture* MainTexture() const override;
    float PreferredSize(int axis) const override;

    // For code that draws with the texture of the letters.
    struct Sign
    {
        Box uv; // from its upper left
        float advance = 0;
    };
    Sign SignOf(char16_t unit) const; // in its font and size

    Action<> onChanged; // its text, style or box

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;
    void Destroyed() override;
    void SizeChanged() override;
    virtual std::string Wording() const { return GetText(); } // what is laid out in place of the text
    virtual void WordingChanged();                            // lays out anew before the next drawing
    virtual bool HasBacking(int /*unit*/) const { return true; }

private:
    struct Layer
    {
        bool isBehind = false;
        float stroke = 0; // 0 = that of the font
        Vec2 shift{0};
        Color color;
    };
    template<class T, class U> void Override(std::optional<T>& value, const U& with);
    void StyleChanged();
    void AddLayer(Mesh& mesh, const Layer& layer) const;
    void LookUp();
    void GlyphsMoved() override { MeshChanged(); }

    std::string m_text;
    std::string m_key; // the text's key in the dictionary, or empty
    std::string m_style = "text";
    std::optional<std::string> m_font;
    std::optional<float> m_size, m_lineSpacing;
    std::optional<Color> m_color, m_outlineColor;
    std::optional<TextAlign> m_align;
    std::optional<bool> m_even, m_wraps, m_bestFit, m_markup;
    int m_shownLetters = -1;
    Mesh m_backing;

    mutable TextStyle m_look;
    mutable TextLayout m_layout;
    mutable bool m_lookIsStale = true, m_textIsStale = true, m_boxIsStale = true;
};

} // namespace engine
