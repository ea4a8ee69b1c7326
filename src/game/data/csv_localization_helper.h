#pragma once

#include <string>

#include "app/localization.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Says how the framework reads dictionaries: a header, then "key|text" lines whose keys are numbers above 0.
class CsvLocalizationHelper : public Component
{
    FIELDS(CsvLocalizationHelper, Component)
public:
    // Bad lines are skipped with a word in the log; false at the first key that is there already.
    bool ParseDictionary(const std::string& path, const std::string& data, app::Localization::Texts& texts);

protected:
    void Created() override;
};

} // namespace NerioGame
