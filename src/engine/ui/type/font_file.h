#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

#include "engine/ui/font.h"
#include "engine/ui/type/distance_field.h"

namespace engine {

// One font file: its letters, their widths and how they sit beside each other.
class FontFile
{
public:
    explicit FontFile(const std::string& path);
    ~FontFile();

    bool Has(char32_t sign) const;
    float CapitalHeight() const; // share of the size
    // The units from `first` on; ligatures stay apart, so that each keeps its own place.
    void Shape(std::u16string_view text, size_t first, std::span<ShapedUnit> units) const;
    DistanceField Draw(GlyphKey key) const;

    static const FontFile& Numbered(uint16_t number); // as glyph keys have it

private:
    Coverage Render(uint16_t glyph, Vec2 offset) const;

    struct Handles;
    std::unique_ptr<Handles> m_handles;
    uint16_t m_number = 0;
};

} // namespace engine
