/*
 * Each draw works on a copy of the mesh, placed in the world and tinted there, so the stored one
 * stays in object units.
 */
#include "engine/render/mesh_renderer.h"

namespace engine {

REGISTER_TYPE(MeshRenderer);

void MeshRenderer::Draw(DrawList& list)
{
    const Mat4& place = Owner().ToWorld();
    m_placed = m_mesh.vertices;
    for (Vertex& vertex : m_placed) {
        vertex.position = Vec3(place * Vec4(vertex.position, 1));
        if (Tint() != Color::white) vertex.color = ToBytes(FromBytes(vertex.color) * Tint());
    }
    list.Add({.texture = m_texture.get(), .material = GetMaterial().Get()}, m_placed, m_mesh.indices);
}

} // namespace engine
