#pragma once

#include <string>
#include <string_view>

#include "engine/core/fields.h"

namespace engine {

enum class TextAlign
{
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
ENUM_NAMES(TextAlign, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
           LowerRight)

// Everything that decides how a text looks and breaks. Sizes are canvas units; outline and shadow are shares of the
// size, so that they grow with it.
struct TextStyle
{
    FIELDS(TextStyle, void, font, size, color, align, even, lineSpacing, wraps, cuts, markup, bestFit, leastSize,
           outline, outlineDrop, outlineColor, shadow, shadowColor)

    std::string font = "text";
    float size = 14;
    Color color{0.231f, 0.137f, 0.314f, 1};
    TextAlign align = TextAlign::MiddleCenter;
    bool even = false; // lines share the words evenly, as centred ones always do
    float lineSpacing = 1;
    bool wraps = true;    // off: lines end only where the text says so
    bool cuts = false;    // lines that don't fit the height are left out; the first one always shows
    bool markup = true;   // see `ReadMarkup`
    bool bestFit = false; // the greatest size from `leastSize` to `size` that fits the box without splitting words
    float leastSize = 8;
    float outline = 0; // width of a stroke behind the text; 0.2 on coloured bodies
    float outlineDrop = 0.05f;
    Color outlineColor{0.325f, 0.188f, 0.498f, 1};
    Vec2 shadow{0};
    Color shadowColor{0, 0, 0, 0.5f};

    static const TextStyle& Named(std::string_view name); // from UI/type.xml; raises when there is none
};

} // namespace engine
