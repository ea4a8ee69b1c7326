#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A text that shows what the dictionary has for its key, whatever was written to it.
class LocalizationText : public Text
{
    FIELDS(LocalizationText, Text, KeyString, IsOpenLocalize)
public:
    const std::string& GetText() const override;
    void BuildMesh(Mesh& mesh) override;

    std::string KeyString;
    bool IsOpenLocalize = true; // off: it shows its own text

protected:
    void Activated() override;
    void Deactivated() override;
    std::string Wording() const override { return shownText = GetText(); }

private:
    void OnLanguageChanged() { WordingChanged(); }

    mutable std::string localizedText, shownText;
    Listening listening;
};

} // namespace NerioGame
