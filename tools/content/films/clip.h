#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace content {

struct ClipFormat
{
    int width = 0, height = 0;
    int framesASecond = 0, frames = 0;
    int stride = 0; // bytes in a row of a frame
};

// A film without sound. `paint` gives one frame after the other, BGRA.
std::string EncodeClip(const ClipFormat& format, const std::function<const uint8_t*(int frame)>& paint);

} // namespace content
