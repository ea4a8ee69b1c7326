#pragma once

#include <string>

#include "mix.h"

namespace content {

// An Ogg Vorbis file of exactly as many samples.
std::string EncodeOgg(const Sound& sound);

} // namespace content
