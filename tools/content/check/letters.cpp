/*
 * Puts the letters of the fonts that Fonts/fonts.json lists into one set, then holds the lines of
 * texts, stories and tasks against it. A letter passes as soon as one of the fonts has it. A line
 * brings one fault at most, for its first missing letter, and lines that start with # are skipped.
 */
#include <set>

#include <ft2build.h>
#include FT_FREETYPE_H

#include "../tables/lines.h"
#include "check.h"
#include "engine/core/text.h"

namespace content {

namespace {

using Letters = std::set<FT_ULong>;

void AddLettersOf(const std::string& font, Letters& letters)
{
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    FT_Init_FreeType(&library);
    if (FT_New_Face(library, font.c_str(), 0, &face) == 0) {
        FT_UInt glyph = 0;
        FT_ULong letter = FT_Get_First_Char(face, &glyph);
        // FreeType sets the glyph to 0 when the font has no further letter, which ends the loop.
        for (; glyph != 0; letter = FT_Get_Next_Char(face, letter, &glyph)) letters.insert(letter);
    }
    // This also frees the face, which therefore needs no call of its own.
    FT_Done_FreeType(library);
}

// The first letter that players would see as a box; empty: there is none
std::string MissingIn(std::string_view text, const Letters& letters)
{
    std::u16string units = engine::ToUnits(text);
    for (size_t i = 0; i < units.size(); ++i) {
        bool isPair = (units[i] & 0xFC00) == 0xD800 && i + 1 < units.size();
        // Each half of a pair carries ten bits: D83D DE00 gives 0x10000 + (0x3D << 10) + 0x200 =
        // 0x1F600.
        FT_ULong letter = isPair ? 0x10000 + ((units[i] & 0x3FFu) << 10) + (units[i + 1] & 0x3FFu) : units[i];
        // Tabs and other control characters lie below the space and need no letter.
        if (letter >= ' ' && !letters.contains(letter)) return engine::ToUtf8(units.substr(i, isPair ? 2 : 1));
        if (isPair) ++i;
    }
    return {};
}

} // namespace

void CheckLetters(const Names& names, Faults& faults)
{
    const Source* fonts = names.File("Fonts/fonts.json");
    if (!fonts) return;
    Letters letters;
    const Json list = ReadJson(*fonts);
    for (const Json& font : list.at("files")) AddLettersOf(font.get<std::string>(), letters);
    letters.erase(0xFFFD); // what is no UTF-8 is read as this one
    for (const auto& [path, source] : names.Files()) {
        bool hasWords = path.starts_with("Texts/") || path.starts_with("Story/") || path.starts_with("Tasks/");
        if (!hasWords || (!path.ends_with(".txt") && !path.ends_with(".csv"))) continue;
        for (const Line& line : ReadLines(*source)) {
            std::string letter = line.text.starts_with('#') ? "" : MissingIn(line.text, letters);
            if (letter.empty()) continue;
            bool isBroken = letter == "\uFFFD";
            faults.push_back(source->Blame(line.offset, isBroken ? "the file isn't saved as UTF-8"
                                                                 : "no font has the letter \"" + letter + "\""));
        }
    }
}

} // namespace content
