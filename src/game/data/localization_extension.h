/*
 * Declares one call that loads a dictionary by name, from its text or its binary form.
 */
#pragma once

#include <string_view>

#include "app/localization.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct LocalizationExtension
{
    static void LoadDictionary(app::Localization& localization, std::string_view dictionaryName, bool fromBytes,
                               Any userData = {});
};

} // namespace NerioGame
