/*
 * Adds up a reading time per UTF-16 unit: 15 letters or 6 Chinese signs take 1.5 s, an empty text
 * 0.5 s.
 */
#include "game/ui/reading_time.h"

#include "engine/core/text.h"

namespace NerioGame {

float ReadingTime(std::string_view text)
{
    constexpr float untilNoticed = 0.5f, letter = 1 / 15.0f, sign = 1 / 6.0f; // s
    constexpr char16_t firstSign = 0x2E80;                                    // Chinese, Japanese and Korean
    float seconds = untilNoticed;
    for (char16_t unit : engine::ToUnits(text)) seconds += unit < firstSign ? letter : sign;
    return seconds;
}

} // namespace NerioGame
