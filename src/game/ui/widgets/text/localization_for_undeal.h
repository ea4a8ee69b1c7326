#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct StrReplace
{
    FIELDS(StrReplace, void, holder, placement)

    std::string holder, placement;
};

// Writes what the dictionary has for a key into the text on the same object, anew whenever the language changes.
class LocalizationForUndeal : public Component
{
    FIELDS(LocalizationForUndeal, Component, localizationKey, replaceList)
public:
    void SetLocalizationKey(std::string_view key);

protected:
    void Created() override { uiText = Get<Text>(); }
    void Started() override;
    void Destroyed() override { listening.End(); }

private:
    void OnLanguageChanged() { Refresh(); }
    void Refresh();
    std::optional<std::string> GetLocalizedString(std::string_view key) const; // nothing before there is a dictionary

    std::string localizationKey;
    std::vector<StrReplace> replaceList; // one after the other
    Ref<Text> uiText;
    Listening listening;
};

} // namespace NerioGame
