#pragma once

#include <vector>

namespace content {

struct Place
{
    int width = 0, height = 0;  // given
    int page = 0, x = 0, y = 0; // found
};

struct Page
{
    int width = 0, height = 0;
};

// The largest side of a texture that holds several pictures. Few large ones serve better than many small ones: parts
// of a figure lie over one another in turn, and each change of texture is a draw call.
inline constexpr int largestPage = 4096;

// A picture of more texels is a background: it gets a texture of its own, for no two are shown at a time.
inline constexpr int largestShared = 2'000'000;

// Places lie in blocks of 4 x 4: a texel of the second smaller mipmap never belongs to two of them.
inline int WholeBlocks(int length)
{
    return (length + 3) / 4 * 4;
}

// Puts rectangles on as few pages as it can, none over another. None may be larger than a page.
std::vector<Page> Pack(std::vector<Place>& places);

} // namespace content
