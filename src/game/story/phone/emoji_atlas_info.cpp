/*
 * Reads the list of emojis at the first request, then tells where each lies in the picture and
 * whether one begins at a given place in a text. Keys are kept as UTF-16 units, the same form in
 * which texts are searched.
 */
#include "game/story/phone/emoji_atlas_info.h"

#include <algorithm>
#include <utility>

#include "engine/assets/assets.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "game/framework/common/string_utility.h"

namespace NerioGame {

const EmojiAtlasInfo::Rects& EmojiAtlasInfo::GetEmojiRects()
{
    // The flag is set before the reading, so a list that is missing or throws isn't tried again;
    // lines read before the error stay.
    if (std::exchange(isRead, true)) return emojiRects;
    if (auto info = Assets::Load<BytesAsset>("EmojiInfo/info")) ParseEmojiInfo(info->Text());
    return emojiRects;
}

void EmojiAtlasInfo::ParseEmojiInfo(std::string_view info)
{
    std::string text = Replace(Replace(info, "\r\n", "\n"), "\r", "\n");
    for (std::string_view line : Split(text, '\n')) {
        if (line.size() < 2) return;
        auto fields = Split(line, ' ');
        Box box;
        bool isWhole = fields.size() >= 5 && ReadNumber(fields[1], box.x) && ReadNumber(fields[2], box.y) &&
                       ReadNumber(fields[3], box.width) && ReadNumber(fields[4], box.height);
        if (!isWhole) throw Error(Format("The list of emojis has a line that makes no sense: \"{0}\"", line));
        emojiRects[DecodeEmojiKey(fields[0])] = box;
    }
}

std::u16string EmojiAtlasInfo::DecodeEmojiKey(std::string_view field)
{
    std::string key;
    for (std::string_view part : Split(field, '-')) {
        constexpr size_t digits = 8; // of an escape
        // "1f1fa" becomes "\U0001f1fa". The min keeps the subtraction from wrapping round when a
        // part has more than eight digits.
        std::string escape = "\\U" + std::string(digits - std::min(digits, part.size()), '0') + std::string(part);
        std::string sign = StringUtility::UnicodeRegexToString(escape);
        // An escape that comes back unchanged was not understood.
        if (sign == escape) throw Error(Format("The list of emojis names none: \"{0}\"", field));
        key += sign;
    }
    return ToUnits(key);
}

size_t EmojiAtlasInfo::EmojiAt(std::u16string_view text, size_t at)
{
    // The longest comes first, or a pair would be taken for its first half where that is listed
    // too.
    for (size_t length : {4, 2, 1}) {
        // Near the end substr returns less than asked for; without the first test a match could
        // report more units than are left.
        if (at + length <= text.size() && GetEmojiRects().contains(text.substr(at, length))) return length;
    }
    return 0;
}

} // namespace NerioGame
