#pragma once

#include <string>

namespace engine {

// Writes a video of 1 s: 10 pictures of 96 x 32, with red, green and blue side by side. The green is 100 in the first
// picture and 10 more in each further one. Two sound tracks are as long as the pictures.
void WriteTestClip(const std::string& path);

} // namespace engine
