#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/math.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Where the picture with all emojis has which of them.
class EmojiAtlasInfo : public LazySingleton<EmojiAtlasInfo>
{
public:
    static constexpr char16_t PlaceholderChar = 0x2001; // a blank as wide as it is high

    using Rects = std::map<std::u16string, Box, std::less<>>; // shares of the picture, from its lower left
    const Rects& GetEmojiRects();

    // How many units at this place are one emoji: 4 (a flag), 2, 1 or none.
    size_t EmojiAt(std::u16string_view text, size_t at);

private:
    friend LazySingleton;
    EmojiAtlasInfo() = default;

    // A line for each: "1f1fa-1f1f8 0 0.75 0.25 0.25". The first one that is empty ends the list.
    void ParseEmojiInfo(std::string_view info);
    static std::u16string DecodeEmojiKey(std::string_view field);

    Rects emojiRects;
    bool isRead = false;
};

} // namespace NerioGame
