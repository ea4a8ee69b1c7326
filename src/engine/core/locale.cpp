/*
 * Answers with the locale set for this run, or else with what the environment names, or else with
 * "en_US".
 */
#include "engine/core/locale.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/per_run.h"

namespace engine {

static PerRun<std::string> given;

std::string SystemLocale()
{
    if (!given->empty()) return *given;
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        if (!value || !*value) continue;
        std::string locale = value;
        locale.resize(std::min(locale.find_first_of(".@"), locale.size())); // "de_CH.UTF-8", "ca_ES@valencia"
        if (locale != "C" && locale != "POSIX") return locale;
        // The first variable that isn't empty decides: if it says "C", the later ones are not
        // asked.
        break;
    }
    return "en_US";
}

void SetSystemLocale(std::string locale)
{
    *given = std::move(locale);
}

} // namespace engine
