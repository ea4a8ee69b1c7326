/*
 * Offers the MD5 digest of a file, or nothing on failure.
 */
#pragma once

#include <optional>
#include <string>

namespace NerioGame {

struct FileMd5Util
{
    static std::optional<std::string> BuildFileMd5(const std::string& filename); // lower-case digits
};

} // namespace NerioGame
