/*
 * Works out the pixel size of a portrait from the screen's present shape, and the path of the PNG
 * it is kept in.
 */
#include "game/dressup/portraits/picture_capture_util.h"

#include <algorithm>
#include <cmath>

#include "engine/core/format.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/render/screen.h"

namespace NerioGame {

IVec2 PictureCaptureUtil::GetScreenScaledSize(int maxSize)
{
    auto scaled = [maxSize](int shorter, int longer) {
        return static_cast<int>(std::nearbyint(static_cast<float>(maxSize) * shorter / longer));
    };
    int width = Screen::Width(), height = Screen::Height();
    // With a maxSize of 960, a 1920 by 1080 screen gives 960 by 540, and an upright one 540 by
    // 960.
    return height < width ? IVec2(maxSize, scaled(height, width)) : IVec2(scaled(width, height), maxSize);
}

std::string PictureCaptureUtil::GetPicturePath(std::string_view folder, std::string_view name)
{
    std::string plain(name);
    std::erase_if(plain, [](char letter) { return letter == '/' || letter == '\\'; });
    // The dots go after the separators, because taking a slash out of "./." is what first makes a
    // "..".
    return Format("{0}/{1}/{2}.png", Files::DataFolder(), folder, engine::Replace(plain, "..", ""));
}

} // namespace NerioGame
