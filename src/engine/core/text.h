#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Text is stored as UTF-8 and indexed in UTF-16 units. Broken input turns into U+FFFD, a lone half of a pair stays.
std::u16string ToUnits(std::string_view utf8);
std::string ToUtf8(std::u16string_view units);

std::string_view Trim(std::string_view text);
std::vector<std::string_view> Split(std::string_view text, char separator);
std::string Join(const std::vector<std::string>& parts, std::string_view separator);
std::string Replace(std::string_view text, std::string_view what, std::string_view with);
std::string ToLower(std::string_view text); // A to Z only
std::string ToUpper(std::string_view text);

// False unless the whole text is one number.
bool ReadNumber(std::string_view text, int32_t& value);
bool ReadNumber(std::string_view text, int64_t& value);
bool ReadNumber(std::string_view text, float& value);
bool ReadNumber(std::string_view text, double& value);

} // namespace engine
