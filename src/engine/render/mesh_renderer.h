#pragma once

#include "engine/render/drawable.h"

namespace engine {

// Any triangles, in units of its object.
class MeshRenderer : public Renderer
{
    FIELDS(MeshRenderer, Renderer)
public:
    void SetMesh(Mesh mesh) { m_mesh = std::move(mesh); }
    void SetTexture(std::shared_ptr<Texture> texture) { m_texture = std::move(texture); }
    void Draw(DrawList& list) override;

private:
    Mesh m_mesh;
    std::vector<Vertex> m_placed;
    std::shared_ptr<Texture> m_texture;
};

} // namespace engine
