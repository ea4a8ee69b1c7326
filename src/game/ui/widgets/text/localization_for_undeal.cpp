/*
 * Looks up the key, fills in the replacements and writes the result, at the start, for a new key
 * and after a change of language.
 */
#include "game/ui/widgets/text/localization_for_undeal.h"

#include "engine/core/text.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(LocalizationForUndeal);

void LocalizationForUndeal::Started()
{
    listening.To(Constant::Event::LanguageChangeSuccess, Bind(this, &LocalizationForUndeal::OnLanguageChanged));
    Refresh();
}

void LocalizationForUndeal::SetLocalizationKey(std::string_view key)
{
    localizationKey = key;
    Refresh();
}

void LocalizationForUndeal::Refresh()
{
    auto text = GetLocalizedString(localizationKey);
    // Without a dictionary the text keeps what it shows.
    if (uiText && text) uiText->SetText(*text);
}

std::optional<std::string> LocalizationForUndeal::GetLocalizedString(std::string_view key) const
{
    auto dictionary = GameEntry::Localization();
    if (!dictionary) return std::nullopt;
    std::string text = dictionary->Get(key);
    // Each works on the result of the one before: with "a" to "b" and then "b" to "c", an "a" ends
    // as "c".
    for (const StrReplace& each : replaceList) text = Replace(text, each.holder, each.placement);
    return text;
}

} // namespace NerioGame
