#include "game/ui/widgets/text/localization_text.h"

#include "game/boot/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(LocalizationText);

const std::string& LocalizationText::GetText() const
{
    auto dictionary = GameEntry::Localization();
    if (!dictionary || !IsOpenLocalize || KeyString.empty()) return Text::GetText();
    return localizedText = dictionary->Get(KeyString);
}

void LocalizationText::BuildMesh(Mesh& mesh)
{
    if (GetText() != shownText) WordingChanged(); // the language is another one
    Text::BuildMesh(mesh);
}

} // namespace NerioGame
