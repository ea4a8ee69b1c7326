#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/text.h"

namespace NerioGame {

struct StrReplace
{
    FIELDS(StrReplace, void, holder, placement)

    std::string holder, placement;
};

// Puts a text of the dictionary, with some of it replaced, into the element beside it, also after the player chose
// another language.
class LocalizationForUndeal : public engine::Component
{
    FIELDS(LocalizationForUndeal, Component, localizationKey, replaceList)
public:
    std::vector<StrReplace> replaceList; // one after the other

    void SetLocalizationKey(std::string_view key);
    void Refresh();

    // For all texts from there down that name a key, as in text="90301".
    static void AddBelow(engine::Object& object);

protected:
    void Created() override;
    void Started() override;
    void Destroyed() override;

private:
    void OnLanguageChanged() { Refresh(); }
    std::string GetLocalizedString() const;

    std::string localizationKey;
    engine::Ref<engine::Text> uiText;
    bool listening = false;
};

} // namespace NerioGame
