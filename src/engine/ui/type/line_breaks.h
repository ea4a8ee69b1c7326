#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

enum class BreakRule : uint8_t
{
    Never,   // not before this unit, whatever happens: it belongs to the one before
    AtNeed,  // only when the word alone is wider than the line
    Within,  // the same within a Japanese phrase, where it harms less
    Allowed, // between words
};

// One rule a unit: may a line begin with it? Thai breaks between words, Chinese between signs, Japanese rather between
// phrases, but no line begins with a closing sign or ends with an opening one.
void FindLineBreaks(std::u16string_view text, std::vector<BreakRule>& rules);

bool IsBlank(char16_t unit); // hangs over the end of a line instead of widening it
bool IsMark(char16_t unit);  // sits on the letter before it

} // namespace engine
