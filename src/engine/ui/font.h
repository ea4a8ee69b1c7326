#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/math.h"

namespace engine {

class FontFile;

// Names the picture of a letter: a glyph of a font file, in a few Thai cases with a second one on it, and the stroke
// around it. Lengths are 1/1000 of the size.
struct GlyphKey
{
    uint16_t file = 0; // 0 = nothing to draw
    uint16_t glyph = 0, second = 0;
    int16_t secondX = 0, secondY = 0;
    uint16_t stroke = 0;

    bool operator==(const GlyphKey&) const = default;
};

// What one UTF-16 unit of a text turns into. Lengths are shares of the size.
struct ShapedUnit
{
    GlyphKey glyph;
    float advance = 0;
    Vec2 offset{0}; // from the pen to the glyph's origin
    float lineHeight = 1.4f;
};

// A typeface, followed by those that are used for the letters it lacks.
class Font : public Tracked
{
public:
    struct Face
    {
        std::shared_ptr<const FontFile> file;
        float stroke = 0; // in the text's own colour: makes titles plump
        float lineHeight = 1.4f;
        std::string language; // the only one that it is for; empty = for all
    };

    Font() = default;
    explicit Font(std::vector<Face> faces) : m_faces(std::move(faces)) {}

    // As faces name it. Texts that are there already follow with `Text::LanguageChanged`.
    static void SetLanguage(std::string_view language);

    // Gives one entry for each unit. There is nothing to draw for control characters, for a lone half of a surrogate
    // pair, and for the second half of a whole one.
    virtual void Shape(std::u16string_view text, std::vector<ShapedUnit>& units) const;
    virtual float CapitalHeight() const; // lines are centred on it
    const Font& Bold() const { return m_bold ? *m_bold : *this; }
    void SetBold(const Font* bold) { m_bold = bold; }

private:
    size_t FaceFor(char32_t sign, size_t preferred) const;

    std::vector<Face> m_faces;
    const Font* m_bold = nullptr;
};

// The fonts of UI/type.xml: "Fonts/title" or "title".
template<> struct AssetLoader<Font>
{
    static Font* Load(std::string_view path);
};

} // namespace engine
