/*
 * Parses dictionary text into numbered entries for the localization. Created registers the parser
 * and names the English dictionary as fallback. ParseDictionary then cuts the text line by line
 * with TakeLine and lets AddLine store each.
 */
#include "game/data/csv_localization_helper.h"

#include "engine/core/log.h"
#include "engine/core/text.h"
#include "game/data/asset_utility.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(CsvLocalizationHelper);

static std::string_view TakeLine(std::string_view& text)
{
    size_t end = std::min(text.find_first_of("\r\n"), text.size());
    std::string_view line = text.substr(0, end);
    text.remove_prefix(end);
    // Drops one line ending: "\r\n" counts as one, so "a\r\nb" leaves "b" and no empty line
    // between. At the end of the text there is nothing to drop.
    text.remove_prefix(text.starts_with("\r\n") ? 2 : text.empty() ? 0 : 1);
    return line;
}

// False when the key is there already.
static bool AddLine(std::string_view line, app::Localization::Texts& texts)
{
    auto pieces = Split(Trim(line), '|');
    // Pieces after the second are ignored: "5|Hi|note" stores "Hi" under "5".
    if (pieces.size() < 2) {
        Log::Error("CsvLocalizationHelper.ParseDictionary() ERROR, why length < 2, length = {0}", pieces.size());
        return true;
    }
    int32_t key = 0;
    // A key that is no number becomes 0 and so fails the same check as one that is too small.
    if (!ReadNumber(Trim(pieces[0]), key)) key = 0;
    if (key <= 0) {
        Log::Error("CsvLocalizationHelper.ParseDictionary() ERROR, why key <=0,key={0}", key);
        return true;
    }
    std::string name = std::to_string(key);
    if (texts.Contains(name)) return false;
    // A backslash followed by an n in the file becomes a real line break.
    texts[name] = Replace(Trim(pieces[1]), "\\n", "\n");
    return true;
}

void CsvLocalizationHelper::Created()
{
    GameEntry::Localization()->SetParser(Bind(this, &CsvLocalizationHelper::ParseDictionary));
    GameEntry::Localization()->SetFallback(AssetUtility::GetDictionaryAsset("uiText_English", false));
}

bool CsvLocalizationHelper::ParseDictionary(const std::string& path, const std::string& data,
                                            app::Localization::Texts& texts)
{
    if (path.ends_with(".bytes")) return false;
    std::string_view rest = data;
    // The header is dropped unread, so a file without one would lose its first entry.
    TakeLine(rest);
    while (!rest.empty()) {
        if (!AddLine(TakeLine(rest), texts)) return false;
    }
    return true;
}

} // namespace NerioGame
