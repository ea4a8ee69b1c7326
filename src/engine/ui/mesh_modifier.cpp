/*
 * Passes a modifier's changes on to the graphic beside it, if there is one, and unshares the
 * vertices of indexed meshes.
 */
#include "engine/ui/mesh_modifier.h"

#include "engine/ui/graphic.h"

namespace engine {

void MeshModifier::Activated()
{
    GraphicChanged();
}

void MeshModifier::Deactivated()
{
    GraphicChanged();
}

void MeshModifier::GraphicChanged()
{
    if (auto graphic = Get<Graphic>()) graphic->MeshChanged();
}

bool IsStream(const Mesh& mesh)
{
    return mesh.indices.size() == mesh.vertices.size();
}

void ToStream(Mesh& mesh)
{
    if (IsStream(mesh)) return;
    std::vector<Vertex> stream;
    stream.reserve(mesh.indices.size());
    for (uint16_t index : mesh.indices) stream.push_back(mesh.vertices[index]);
    mesh.vertices = std::move(stream);
    // A quad of 4 vertices and 6 indices ends with 6 vertices and the indices 0 to 5.
    for (size_t i = 0; i < mesh.indices.size(); ++i) mesh.indices[i] = static_cast<uint16_t>(i);
}

} // namespace engine
