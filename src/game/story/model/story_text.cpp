/*
 * Puts words in the player's language in place of text ids, either for one text with its id beside
 * it or throughout a part's JSON.
 */
#include "game/story/model/story_text.h"

#include "engine/core/text.h"
#include "engine/io/json.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

std::string StoryText(int32_t localizationId, const std::string& text)
{
    auto localization = GameEntry::Localization();
    return localization && localizationId > 0 ? localization->Get(std::to_string(localizationId)) : text;
}

std::string WithStoryTexts(std::string json)
{
    for (size_t at = json.find("\"{"); at != json.npos; at = json.find("\"{", at + 1)) {
        size_t end = json.find("}\"", at);
        int32_t id = 0;
        // A string may open with a brace and hold something else; without a number inside it stays
        // as it is.
        if (end == json.npos || !ReadNumber(std::string_view(json).substr(at + 2, end - at - 2), id)) continue;
        // WriteJson brings its own quotes and escapes, so the old quotes go along with the braces.
        json.replace(at, end + 2 - at, WriteJson(StoryText(id, {})));
    }
    return json;
}

} // namespace NerioGame
