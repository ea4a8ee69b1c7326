/*
 * A text that reads its words from the dictionary each time it is asked, and falls back on its own
 * when there is no dictionary, no key or localizing is off. It listens for a new language only
 * while active.
 */
#include "game/ui/widgets/text/localization_text.h"

#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(LocalizationText);

void LocalizationText::Activated()
{
    Text::Activated();
    listening.To(Constant::Event::LanguageChangeSuccess, Bind(this, &LocalizationText::OnLanguageChanged));
    OnLanguageChanged(); // the language may have changed while this was inactive
}

void LocalizationText::Deactivated()
{
    listening.End();
    Text::Deactivated();
}

const std::string& LocalizationText::GetText() const
{
    auto dictionary = GameEntry::Localization();
    if (!dictionary || !IsOpenLocalize || KeyString.empty()) return Text::GetText();
    // Kept in a member because a reference is returned.
    return localizedText = dictionary->Get(KeyString);
}

void LocalizationText::BuildMesh(Mesh& mesh)
{
    if (GetText() != shownText) WordingChanged(); // its key is another one
    Text::BuildMesh(mesh);
}

} // namespace NerioGame
