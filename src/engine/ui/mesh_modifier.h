#pragma once

#include "engine/core/component.h"
#include "engine/render/vertex.h"

namespace engine {

// Changes the mesh of the graphic on the same object. Several modifiers run in the order of the components, and see the
// colours with the graphic's tint. Indexed quads have 4 vertices each. A modifier that writes a stream (6 vertices a
// quad: corners 0, 1, 2, 2, 3, 0 from the upper left, clockwise) leaves the mesh as a stream for the modifiers after
// it.
class MeshModifier : public Component
{
public:
    virtual void ModifyMesh(Mesh& mesh) = 0;

protected:
    void Activated() override; // a subclass that overrides them calls these
    void Deactivated() override;
    void GraphicChanged(); // to be called when the modifier's own settings have changed
};

bool IsStream(const Mesh& mesh); // no vertex is shared
void ToStream(Mesh& mesh);

} // namespace engine
