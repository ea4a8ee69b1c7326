/*
 * Computes a file's digest and logs the reason when there is none; callers get an empty optional
 * and have to check it.
 */
#include "game/levels/packs/file_md5_util.h"

#include "engine/core/log.h"
#include "engine/io/digest.h"
#include "engine/io/files.h"
#include "game/framework/prelude.h"

namespace NerioGame {

std::optional<std::string> FileMd5Util::BuildFileMd5(const std::string& filename)
{
    auto digest = Md5OfFile(filename);
    if (!digest) Log::Error("BuildFileMd5 {0}", Files::LastError());
    return digest;
}

} // namespace NerioGame
