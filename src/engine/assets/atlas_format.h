#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

// How pictures lie in the content folder. The content compiler writes these files, the game reads them.
//
//   Sprites.index      an AtlasIndex: every sprite and every texture
//   Textures/*.pixels  one texture each, packed by PackPixels
//
// No texture is larger than 4096 on a side. Colours are premultiplied with their alpha: blend with (one, one minus
// source alpha). Each sprite in a texture is surrounded by `atlasPadding` texels that repeat its edge, so neither
// linear filtering nor the first two smaller mipmaps show a neighbour.

inline constexpr int atlasPadding = 4;

// Change this whenever the files' format changes, so that older ones are made anew.
inline constexpr std::string_view atlasFormat = "NAI3";

// 8-bit RGBA, rows from top to bottom.
struct Pixels
{
    int width = 0, height = 0;
    std::vector<uint8_t> rgba;

    Pixels() = default;
    Pixels(int width, int height) : width(width), height(height), rgba(size_t(4) * width * height) {}
    uint8_t* Row(int y) { return rgba.data() + size_t(4) * width * y; }
    const uint8_t* Row(int y) const { return rgba.data() + size_t(4) * width * y; }
    bool operator==(const Pixels&) const = default;
};

enum class Packing
{
    Fast,
    Small // takes a hundred times as long; unpacking is as fast
};
std::string PackPixels(const Pixels& pixels, Packing packing);
Pixels UnpackPixels(std::string_view packed);

struct AtlasTexture
{
    std::string file; // below the content folder
    int width = 0, height = 0;
};

// All lengths are in texels, counted from the upper left. Transparent margins are cut off: the texture holds
// `width` x `height` of the drawing, `trimLeft` and `trimTop` inside its `fullWidth` x `fullHeight`.
struct AtlasSprite
{
    std::string name; // the drawing's path below assets/, without its ending: "Icons/coin"
    int texture = 0;
    int x = 0, y = 0, width = 0, height = 0;
    int trimLeft = 0, trimTop = 0, fullWidth = 0, fullHeight = 0;
    Edges border;              // for nine slices, from the full drawing's edges; all 0: it isn't sliced
    Vec2 pivot = {0.5f, 0.5f}; // 0 to 1 from the lower left of the full drawing
    float pixelsPerUnit = 3;   // full size / this = size on the 375 x 812 reference screen
    float unitsPerWorld = 100; // how many of these units make one unit of the world
};

struct AtlasIndex
{
    std::vector<AtlasTexture> textures;
    std::vector<AtlasSprite> sprites; // in order of their names

    std::string Write() const;
    static AtlasIndex Read(std::string_view bytes); // raises an Error on anything but a whole index
};

} // namespace engine
