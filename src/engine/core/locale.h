#pragma once

#include <string>

namespace engine {

// The language and the region that the player has set on the machine: "de_CH", "zh_Hant_TW", "eo".
std::string SystemLocale();
void SetSystemLocale(std::string locale); // for this run, in place of the machine's

} // namespace engine
