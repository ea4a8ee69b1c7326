#include "engine/render/vertex.h"

namespace engine {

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
    auto first = static_cast<uint16_t>(vertices.size());
    vertices.insert(vertices.end(), corners, corners + 4);
    for (int corner : {0, 1, 2, 2, 3, 0}) indices.push_back(static_cast<uint16_t>(first + corner));
}

} // namespace engine
