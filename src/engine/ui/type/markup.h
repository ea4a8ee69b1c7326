#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

// A stretch of text that looks the same throughout, or one tag.
struct MarkupRun
{
    enum class Kind
    {
        Letters,
        Tag,    // takes no room
        Picture // <quad/>: the first unit reserves a box, the others take no room
    };

    Kind kind = Kind::Letters;
    int first = 0, end = 0; // units
    float size = 0;         // 0 = the text's own; a picture's height
    float aspect = 1;       // a picture's width for a height of 1
    std::optional<Color32> color;
    bool bold = false, italic = false;
};

// Tags are <color=#RRGGBB> (or 8 digits, or a common name), <size=20>, <b>, <i> and <quad name= size= width= />. One
// applies up to the next closing tag of its kind that isn't taken; they nest and may overlap. What isn't such a tag,
// isn't finished or has no partner is shown as it stands.
void ReadMarkup(std::u16string_view text, bool hasMarkup, std::vector<MarkupRun>& runs);

} // namespace engine
