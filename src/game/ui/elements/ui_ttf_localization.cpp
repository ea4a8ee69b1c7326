/*
 * Sets the text's font by language at creation and after each language change, going back to the
 * remembered one where FontFor names none.
 */
#include "game/ui/elements/ui_ttf_localization.h"

#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(UITTFLocalization);

std::string_view UITTFLocalization::FontFor(app::Language language)
{
    switch (language) {
    case app::Language::Thai: return thai;
    case app::Language::Japanese: return jap;
    case app::Language::Korean: return kr;
    default: return {};
    }
}

void UITTFLocalization::Created()
{
    targetText = Get<Text>();
    // Read before Refresh can replace it; otherwise a start in Thai would make the Thai font the
    // one to go back to.
    if (targetText) initialFont = targetText->Style().font;
    listening.To(Constant::Event::LanguageChangeSuccess, Bind(this, &UITTFLocalization::Refresh));
    Refresh();
}

void UITTFLocalization::Refresh()
{
    if (!targetText || !GameEntry::Localization()) return;
    std::string_view font = FontFor(GameEntry::Localization()->CurrentLanguage());
    targetText->SetFont(font.empty() ? std::string_view(initialFont) : font);
}

} // namespace NerioGame
