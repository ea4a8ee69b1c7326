#pragma once

#include <string_view>

#include "app/localization.h"

namespace NerioGame {

struct LocalizationExtension
{
    static void LoadDictionary(app::Localization& localization, std::string_view dictionaryName, bool fromBytes,
                               engine::Any userData = {});
};

} // namespace NerioGame
