#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Lower-case hexadecimal digits.
std::string Md5(std::string_view bytes);
std::optional<std::string> Md5OfFile(const std::string& path); // `Files::LastError` says why there is none
std::string Sha1(std::string_view text);

std::string NewGuid(); // "6f9619ff-8b86-4d01-b42d-00c04fc964ff", from the game's own random source

} // namespace engine
