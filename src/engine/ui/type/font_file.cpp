/*
 * Reads a font from a file, shapes text with HarfBuzz and draws glyphs with FreeType. Shape fills
 * one ShapedUnit per UTF-16 unit with its advance, offset and glyph key; Draw later turns such a
 * key into a distance field. The key carries the font's number, by which Numbered finds the font
 * again in the list that the constructor and destructor maintain. Measures are shares of the font
 * size until Draw turns them into texels. The HarfBuzz buffer and some static lists are reused
 * from call to call, so calls to Shape must not overlap.
 */
#include "engine/ui/type/font_file.h"

#include <cmath>

#include <hb-ot.h>
#include <hb.h>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include "engine/core/error.h"

namespace engine {

namespace {

FT_Library Library()
{
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw Error("the font library doesn't start");
        return made;
    }();
    return library;
}

std::vector<FontFile*>& Files()
{
    static auto& files = *new std::vector<FontFile*>{nullptr}; // 0 is "nothing to draw"; fonts may outlive statics
    return files;
}

bool IsDigit(char16_t unit)
{
    return unit >= '0' && unit <= '9';
}

// Turns off ligatures. It also keeps a dot or a comma between two digits apart from them, or 9.99 would read as 999.
const std::vector<hb_feature_t>& FeaturesFor(std::u16string_view text)
{
    static std::vector<hb_feature_t> features{{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END},
                                              {HB_TAG('c', 'l', 'i', 'g'), 0, 0, HB_FEATURE_GLOBAL_END}};
    // Drops the kerning ranges of the previous text and keeps the two entries for ligatures. The
    // list returned is good until the next call.
    features.resize(2);
    // Starts at 1 and stops one short of the end, so both neighbours exist; an empty text skips
    // the loop. In 9.99 the dot is unit 1, and kerning goes off for units 0 and 1, as the end is
    // exclusive.
    for (unsigned i = 1; i + 1 < text.size(); ++i) {
        if ((text[i] == '.' || text[i] == ',') && IsDigit(text[i - 1]) && IsDigit(text[i + 1]))
            features.push_back({HB_TAG('k', 'e', 'r', 'n'), 0, i - 1, i + 1});
    }
    return features;
}

} // namespace

struct FontFile::Handles
{
    hb_blob_t* bytes = nullptr; // the file itself, mapped: memory holds only what somebody reads of it
    FT_Face face = nullptr;
    hb_font_t* font = nullptr;
    hb_buffer_t* buffer = hb_buffer_create();

    ~Handles()
    {
        hb_buffer_destroy(buffer);
        hb_font_destroy(font);
        // The face reads straight from the mapped bytes, so it has to go before the blob.
        FT_Done_Face(face);
        hb_blob_destroy(bytes);
    }
};

FontFile::FontFile(const std::string& path) : m_handles(std::make_unique<Handles>())
{
    m_handles->bytes = hb_blob_create_from_file(path.c_str());
    unsigned size = 0;
    const char* data = hb_blob_get_data(m_handles->bytes, &size);
    // On failure m_handles already exists and frees what was opened; the font has no number yet,
    // so the list stays as it was.
    if (FT_New_Memory_Face(Library(), reinterpret_cast<const FT_Byte*>(data), size, 0, &m_handles->face))
        throw Error("the font " + path + " can't be read");
    FT_Set_Pixel_Sizes(m_handles->face, 0, static_cast<FT_UInt>(DistanceField::texelsPerEm));

    hb_face_t* face = hb_face_create(m_handles->bytes, 0);
    m_handles->font = hb_font_create(face);
    // The font holds its own reference to the face, so this one can be given up.
    hb_face_destroy(face);

    m_number = static_cast<uint16_t>(Files().size());
    Files().push_back(this);
}

FontFile::~FontFile()
{
    // The slot is emptied but not removed, as the numbers of the later fonts are their places in
    // the list.
    Files()[m_number] = nullptr;
}

const FontFile& FontFile::Numbered(uint16_t number)
{
    // The number must belong to a living font. Slot 0 is null, which is why GlyphAtlas::Find deals
    // with 0 before asking for a drawing.
    return *Files()[number];
}

bool FontFile::Has(char32_t sign) const
{
    return FT_Get_Char_Index(m_handles->face, sign) != 0;
}

float FontFile::CapitalHeight() const
{
    hb_position_t height = 0;
    hb_ot_metrics_get_position_with_fallback(m_handles->font, HB_OT_METRICS_TAG_CAP_HEIGHT, &height);
    return static_cast<float>(height) / static_cast<float>(m_handles->face->units_per_EM);
}

void FontFile::Shape(std::u16string_view text, size_t first, std::span<ShapedUnit> units) const
{
    hb_buffer_t* buffer = m_handles->buffer;
    hb_buffer_clear_contents(buffer);
    // Keeps clusters from being merged, so that each glyph still names the unit it came from.
    hb_buffer_set_cluster_level(buffer, HB_BUFFER_CLUSTER_LEVEL_CHARACTERS);
    // HarfBuzz gets the whole text as context but shapes only the part for `units`. Clusters
    // therefore count from the start of the text, like the ranges of FeaturesFor, and `first` is
    // subtracted below.
    hb_buffer_add_utf16(buffer, reinterpret_cast<const uint16_t*>(text.data()), static_cast<int>(text.size()),
                        static_cast<unsigned>(first), static_cast<int>(units.size()));
    hb_buffer_guess_segment_properties(buffer);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    auto& features = FeaturesFor(text);
    hb_shape(m_handles->font, buffer, features.data(), static_cast<unsigned>(features.size()));

    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    float scale = 1.0f / static_cast<float>(m_handles->face->units_per_EM);
    // Adds up, since several glyphs may share a unit; the caller must hand in units with no
    // advance and no glyph. The second half of a surrogate pair gets no glyph and stays at 0.
    for (unsigned i = 0; i < count; ++i) units[glyphs[i].cluster - first].advance += places[i].x_advance * scale;

    // The glyphs stand in drawing order, which is not that of the units where a Thai vowel slips under a tone mark.
    float pen = 0;
    static std::vector<float> cursors;
    cursors.clear();
    for (const ShapedUnit& unit : units) {
        cursors.push_back(pen);
        pen += unit.advance;
    }
    pen = 0;
    for (unsigned i = 0; i < count; ++i) {
        size_t at = glyphs[i].cluster - first;
        ShapedUnit& unit = units[at];
        // The glyph's place in drawing order, seen from where its unit starts in text order. Where
        // both orders agree, pen and cursor cancel out and only the shaper's offset remains.
        Vec2 offset(pen + places[i].x_offset * scale - cursors[at], places[i].y_offset * scale);
        pen += places[i].x_advance * scale;
        auto glyph = static_cast<uint16_t>(glyphs[i].codepoint);
        if (unit.glyph.file == 0) {
            unit.glyph = {.file = m_number, .glyph = glyph};
            unit.offset = offset;
        } else {
            unit.glyph.second = glyph;
            // The second glyph is placed relative to the first, in thousandths of the size: 0.12
            // further right is stored as 120.
            unit.glyph.secondX = static_cast<int16_t>(std::lround((offset.x - unit.offset.x) * 1000));
            unit.glyph.secondY = static_cast<int16_t>(std::lround((offset.y - unit.offset.y) * 1000));
        }
    }
}

DistanceField FontFile::Draw(GlyphKey key) const
{
    std::vector<Coverage> parts{Render(key.glyph, Vec2(0))};
    if (key.second) parts.push_back(Render(key.second, Vec2(key.secondX, key.secondY) / 1000.0f));
    // The stroke is in thousandths of the size too: 100 becomes 4.8 texels.
    return {parts, key.stroke * DistanceField::texelsPerEm / 1000};
}

Coverage FontFile::Render(uint16_t glyph, Vec2 offset) const
{
    FT_Face face = m_handles->face;
    // Hinting would fit the shape to this one pixel size, though the picture serves all sizes. A
    // glyph that fails to load gives an empty coverage, which DistanceField skips.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
    constexpr float fine = DistanceField::texelsPerEm * 64;
    // FreeType's outlines count in 64ths of a pixel, so a shift of 0.1 is 307 of them.
    FT_Outline_Translate(&face->glyph->outline, std::lround(offset.x * fine), std::lround(offset.y * fine));
    if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL)) return {};
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    Coverage coverage{.left = face->glyph->bitmap_left,
                      .top = face->glyph->bitmap_top,
                      .width = static_cast<int>(bitmap.width),
                      .height = static_cast<int>(bitmap.rows)};
    for (int y = 0; y < coverage.height; ++y) {
        // Rows may be padded, so they are stepped by pitch and packed to the width that
        // DistanceField expects. The copy is needed because the next glyph loaded reuses the
        // bitmap.
        const uint8_t* row = bitmap.buffer + y * bitmap.pitch;
        coverage.pixels.insert(coverage.pixels.end(), row, row + coverage.width);
    }
    return coverage;
}

} // namespace engine
