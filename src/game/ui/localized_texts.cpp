/*
 * Lets texts that consist of a key show the player's language. Words becomes the dictionary of
 * Text, and a change of language is passed on to Text as well.
 */
#include "game/ui/localized_texts.h"

#include <algorithm>

#include "engine/ui/text.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

static constexpr size_t keyLength = 5, storyKeyLength = 6;

// "90200" is a key; "9020" is too short, and "9020a" has a letter.
static bool IsKey(std::string_view text)
{
    bool isLongEnough = text.size() == keyLength || text.size() == storyKeyLength;
    return isLongEnough && std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
}

static std::optional<std::string> Words(std::string_view text)
{
    auto dictionary = IsKey(text) ? GameEntry::Localization() : nullptr;
    return dictionary ? std::optional(dictionary->Get(text)) : std::nullopt;
}

void LocalizeTemplates()
{
    Text::SetDictionary(&Words);
    EventManager::Instance().AddEventListener(Constant::Event::LanguageChangeSuccess, &Text::LanguageChanged);
}

} // namespace NerioGame
