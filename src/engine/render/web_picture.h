#pragma once

#include <memory>
#include <string_view>

#include "engine/render/texture.h"

namespace engine {

// Reads a picture from the web: PNG, JPEG or WebP. Null if it is none of them, or too large to be shown.
std::shared_ptr<Texture> ReadWebPicture(std::string_view bytes);

} // namespace engine
