#pragma once

#include <string>
#include <string_view>

#include "engine/assets/atlas_format.h"
#include "picture.h"

namespace content {

// A drawn picture without its transparent margins.
struct Drawing
{
    int fullWidth = 0, fullHeight = 0;
    int left = 0, top = 0; // of the pixels in the full picture
    engine::Pixels pixels;

    std::string Write() const;
    static Drawing Read(std::string_view bytes);
};

Drawing Draw(const Picture& picture);

} // namespace content
