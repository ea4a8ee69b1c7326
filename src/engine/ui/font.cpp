/*
 * Cuts a text into stretches that one face can draw, and has that face's file shape each of them
 * into one entry per UTF-16 unit. Faces are tried in their order, except that a preferred one wins
 * if it has the sign. The spoken language is shared by all fonts and shuts out faces meant for
 * another one, so it has to be set before a text is shaped.
 */
#include "engine/ui/font.h"

#include <cmath>

#include "engine/core/per_run.h"
#include "engine/ui/type/font_file.h"
#include "engine/ui/type/line_breaks.h"

namespace engine {

namespace {

struct Sign
{
    char32_t code;
    size_t units;
};

Sign SignAt(std::u16string_view text, size_t at)
{
    char16_t unit = text[at];
    if ((unit & 0xF800) != 0xD800) return {unit, 1};
    // The pair D83D DE00 gives 0x10000 + (0x3D << 10) + 0x200 = 0x1F600. A lone half becomes code
    // 0, which `Shape` treats like a control character.
    bool isPair = (unit & 0xFC00) == 0xD800 && at + 1 < text.size() && (text[at + 1] & 0xFC00) == 0xDC00;
    if (!isPair) return {0, 1};
    return {static_cast<char32_t>(0x10000 + ((unit & 0x3FF) << 10) + (text[at + 1] & 0x3FF)), 2};
}

bool IsChinese(char16_t unit)
{
    return unit >= 0x3400 && unit <= 0x9FFF;
}

PerRun<std::string> spoken;

} // namespace

void Font::SetLanguage(std::string_view language)
{
    *spoken = language;
}

void Font::Shape(std::u16string_view text, std::vector<ShapedUnit>& units) const
{
    // Units that no stretch covers keep this empty entry, whose file 0 draws nothing.
    units.assign(text.size(), {});
    size_t first = 0, face = 0; // of the stretch that one face covers
    auto shape = [&](size_t end) {
        if (first == end) return;
        std::span<ShapedUnit> stretch(&units[first], end - first);
        m_faces[face].file->Shape(text, first, stretch);
        for (ShapedUnit& unit : stretch) {
            unit.lineHeight = m_faces[face].lineHeight;
            unit.glyph.stroke = static_cast<uint16_t>(std::lround(m_faces[face].stroke * 1000));
        }
    };
    // Marks stay with their letter. Chinese signs side by side share a face, or names would look patched.
    auto preferredAt = [&](size_t at) {
        if (IsMark(text[at]) || (at > 0 && IsChinese(text[at - 1]) && IsChinese(text[at]))) return face;
        size_t preferred = 0;
        // Looks ahead through the whole run, moving on whenever the face chosen so far lacks a
        // sign.
        for (size_t i = at; i < text.size() && IsChinese(text[i]); ++i) preferred = FaceFor(text[i], preferred);
        return preferred;
    };
    for (size_t at = 0; at < text.size();) {
        Sign sign = SignAt(text, at);
        bool isShown = sign.code >= 0x20 && sign.code != 0x7F;
        size_t next = isShown ? FaceFor(sign.code, preferredAt(at)) : face;
        if (!isShown || next != face) {
            // The finished stretch has to be shaped before `first` and `face` change, as the
            // lambda reads both by reference.
            shape(at);
            first = isShown ? at : at + sign.units;
            face = next;
        }
        at += sign.units;
    }
    shape(text.size());
}

// Needs at least one face, and `preferred` must be a valid index.
size_t Font::FaceFor(char32_t sign, size_t preferred) const
{
    auto has = [sign](const Face& face) {
        return (face.language.empty() || face.language == *spoken) && face.file->Has(sign);
    };
    if (has(m_faces[preferred])) return preferred;
    for (size_t i = 0; i < m_faces.size(); ++i) {
        if (has(m_faces[i])) return i;
    }
    return 0; // its glyph for missing letters
}

float Font::CapitalHeight() const
{
    return m_faces.front().file->CapitalHeight();
}

} // namespace engine
