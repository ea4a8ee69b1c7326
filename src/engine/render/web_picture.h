#pragma once

#include <memory>
#include <string_view>

#include "engine/render/texture.h"

namespace engine {

// A picture as the web has them: PNG, JPEG or WebP. Null when it is none, or too large to be shown.
std::shared_ptr<Texture> ReadWebPicture(std::string_view bytes);

} // namespace engine
