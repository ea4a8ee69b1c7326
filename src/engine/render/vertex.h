#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/math.h"

namespace engine {

struct Vertex
{
    Vec3 position{0};
    Color32 color;
    Vec2 uv{0};
    Vec2 uv1{0}, uv2{0}, uv3{0}; // for materials that want them
};

Box BoundsOf(std::span<const Vertex> vertices); // upright; nothing lies in that of none

// Triangles over shared vertices.
struct Mesh
{
    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;

    void Clear()
    {
        vertices.clear();
        indices.clear();
    }
    bool IsEmpty() const { return indices.empty(); }
    void AddQuad(Box box, Box uv, Color32 color); // uv from the texture's upper left
    void AddQuad(const Vertex (&corners)[4]);     // bottom left, top left, top right, bottom right
};

} // namespace engine
