#pragma once

#include <string_view>

namespace NerioGame::AdvertRecord {

// What became of a film in the unit. The banner isn't counted.
void Request(std::string_view unit); // it is being loaded
void ShouldShow(std::string_view unit);
void Shown(std::string_view unit);

} // namespace NerioGame::AdvertRecord
