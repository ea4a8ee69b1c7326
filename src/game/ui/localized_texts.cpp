#include "game/ui/localized_texts.h"

#include <algorithm>

#include "engine/ui/text.h"
#include "game/ui/widgets/text/localization_for_undeal.h"

namespace NerioGame {

static constexpr size_t keyLength = 5;

static bool IsKey(std::string_view text)
{
    return text.size() == keyLength && std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
}

void LocalizeTexts(Object& object)
{
    for (Text* text : object.GetAllBelow<Text>(true)) {
        std::string key = text->GetText();
        if (IsKey(key)) text->Owner().GetOrAdd<LocalizationForUndeal>()->SetLocalizationKey(key);
    }
}

} // namespace NerioGame
