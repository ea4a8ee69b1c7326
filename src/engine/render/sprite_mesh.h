#pragma once

#include "engine/render/texture.h"
#include "engine/render/vertex.h"

namespace engine {

enum class SpriteMode
{
    Simple,
    Sliced, // the borders keep their size
    Tiled   // and what lies between them repeats
};
ENUM_NAMES(SpriteMode, Simple, Sliced, Tiled)

// The quads of a sprite whose whole drawing fills the box; what was trimmed off stays empty. `scale` is the size of a
// unit of the sprite in those of the box: borders and tiles keep it.
void AddSprite(Mesh& mesh, const Sprite& sprite, Box box, Color32 color, SpriteMode mode = SpriteMode::Simple,
               float scale = 1);

} // namespace engine
