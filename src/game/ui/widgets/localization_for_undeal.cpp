/*
 * Looks up the key, applies the replacements and writes the result to the text found in `Created`.
 * That happens at the start, for a new key and on each language event; without a text or a
 * dictionary a refresh does nothing, and the key waits for the next one.
 */
#include "game/ui/widgets/localization_for_undeal.h"

#include <algorithm>

#include "engine/core/text.h"
#include "game/boot/game_entry.h"
#include "game/framework/event_manager.h"

namespace NerioGame {

using namespace engine;

REGISTER_TYPE(LocalizationForUndeal);

static constexpr size_t keyLength = 5;

void LocalizationForUndeal::Created()
{
    uiText = Get<Text>();
}

void LocalizationForUndeal::Started()
{
    EventManager::Instance().AddEventListener(Constant::Event::LanguageChangeSuccess,
                                              Bind(this, &LocalizationForUndeal::OnLanguageChanged));
    listening = true;
    Refresh();
}

void LocalizationForUndeal::Destroyed()
{
    // An object destroyed before `Started` never subscribed; the flag also keeps a second call
    // from removing twice.
    if (!std::exchange(listening, false)) return;
    EventManager::Instance().RemoveEventListener(Constant::Event::LanguageChangeSuccess,
                                                 Bind(this, &LocalizationForUndeal::OnLanguageChanged));
}

void LocalizationForUndeal::SetLocalizationKey(std::string_view key)
{
    localizationKey = key;
    Refresh();
}

void LocalizationForUndeal::Refresh()
{
    if (uiText && GameEntry::Localization()) uiText->SetText(GetLocalizedString());
}

std::string LocalizationForUndeal::GetLocalizedString() const
{
    std::string text = GameEntry::Localization()->Get(localizationKey);
    // Each pass works on the result of the last, so an inserted text can itself be changed by a
    // later entry.
    for (auto& replace : replaceList) text = Replace(text, replace.holder, replace.placement);
    return text;
}

void LocalizationForUndeal::AddBelow(Object& object)
{
    for (Text* text : object.GetAllBelow<Text>(true)) {
        const std::string& key = text->GetText();
        bool isKey = key.size() == keyLength && std::ranges::all_of(key, [](char c) { return c >= '0' && c <= '9'; });
        // Elements that have the component keep their own key, so a repeated call leaves them
        // alone.
        if (isKey && !text->Get<LocalizationForUndeal>())
            text->Owner().Add<LocalizationForUndeal>()->SetLocalizationKey(std::string(key));
    }
}

} // namespace NerioGame
