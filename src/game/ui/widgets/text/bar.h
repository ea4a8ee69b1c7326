#pragma once

#include "engine/render/vertex.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A box among letters: its corners come in the same order, so that effects treat it alike.
inline void AddBar(Mesh& mesh, Box box, Box uv, Color32 color)
{
    auto corner = [&](float x, float y) {
        Vertex vertex;
        vertex.position = {box.x + x * box.width, box.y + y * box.height, 0};
        vertex.uv = {uv.x + x * uv.width, uv.y + (1 - y) * uv.height};
        vertex.color = color;
        return vertex;
    };
    mesh.AddQuad({corner(0, 1), corner(1, 1), corner(1, 0), corner(0, 0)});
}

} // namespace NerioGame
