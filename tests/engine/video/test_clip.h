#pragma once

#include <string>

namespace engine {

// Writes a video of 1 s: 10 pictures of 96 x 32, red, green and blue side by side and each green brighter by 10 than
// the one before (from 100), with two sound tracks as long as the pictures.
void WriteTestClip(const std::string& path);

} // namespace engine
