/*
 * Measures the box around vertices and appends quads to a mesh, where both forms of `AddQuad` end
 * in the one that takes finished corners.
 */
#include "engine/render/vertex.h"

#include <algorithm>

namespace engine {

Box BoundsOf(std::span<const Vertex> vertices)
{
    if (vertices.empty()) return {};
    // Starts at the first vertex, as starting at zero would always take in the origin. Depth is
    // ignored.
    Vec2 least = vertices[0].position, most = least;
    for (const Vertex& vertex : vertices) {
        least = {std::min(least.x, vertex.position.x), std::min(least.y, vertex.position.y)};
        most = {std::max(most.x, vertex.position.x), std::max(most.y, vertex.position.y)};
    }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

void Mesh::AddQuad(Box box, Box uv, Color32 color)
{
    auto corner = [&](float x, float y, float u, float v) {
        Vertex vertex;
        vertex.position = {x, y, 0};
        vertex.color = color;
        vertex.uv = {u, v};
        return vertex;
    };
    AddQuad({corner(box.Left(), box.Bottom(), uv.x, uv.y + uv.height), corner(box.Left(), box.Top(), uv.x, uv.y),
             corner(box.Right(), box.Top(), uv.x + uv.width, uv.y),
             corner(box.Right(), box.Bottom(), uv.x + uv.width, uv.y + uv.height)});
}

void Mesh::AddQuad(const Vertex (&corners)[4])
{
    // With 4 vertices there already, the indices are 4, 5, 6, 6, 7, 4. They have 16 bits, so a
    // mesh must stay within 65536 vertices.
    auto first = static_cast<uint16_t>(vertices.size());
    vertices.insert(vertices.end(), corners, corners + 4);
    for (int corner : {0, 1, 2, 2, 3, 0}) indices.push_back(static_cast<uint16_t>(first + corner));
}

} // namespace engine
