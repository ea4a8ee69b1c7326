#pragma once

#include <string>
#include <string_view>

#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Where portraits are kept, and how large they are.
struct PictureCaptureUtil
{
    static IVec2 GetScreenScaledSize(int maxSize); // as the screen is now; the longer side is that long
    static std::string GetPicturePath(std::string_view folder, std::string_view name); // never outside the folder
};

} // namespace NerioGame
