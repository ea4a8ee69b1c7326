#pragma once

#include <string>
#include <string_view>

#include "app/config.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Says how the framework reads configurations: a value a row, "|note|name|value", or pairs of name and value in files
// that end with ".bytes".
class CsvConfigHelper : public Component
{
    FIELDS(CsvConfigHelper, Component)
public:
    // False at the first row that is wrong or names a value a second time.
    bool ParseConfig(const std::string& path, const std::string& data, app::Config& config);

protected:
    void Created() override;
};

} // namespace NerioGame
