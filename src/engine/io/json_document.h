#pragma once

#include <string>
#include <string_view>

#include <nlohmann/json.hpp>

namespace engine {

// For JSON whose members aren't known beforehand. It keeps their order and the kinds of their numbers. Include this in
// .cpp files only.
using JsonDocument = nlohmann::ordered_json;

JsonDocument ParseJson(std::string_view text); // raises with the position
std::string WriteJson(const JsonDocument& document, int indent = -1);

} // namespace engine
