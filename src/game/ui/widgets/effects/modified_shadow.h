#pragma once

#include "engine/core/fields.h"
#include "engine/ui/mesh_modifier.h"
#include "game/framework/prelude.h"
#include "game/ui/widgets/effects/vertex_stream.h"

namespace NerioGame {

// Draws shifted copies in one colour behind the graphic on the same object. Subclasses say where.
class ModifiedShadow : public MeshModifier
{
    FIELDS(ModifiedShadow, MeshModifier, effectColor, effectDistance, useGraphicAlpha)
public:
    Color EffectColor() const { return effectColor; }
    void SetEffectColor(const Color& color);
    Vec2 EffectDistance() const { return effectDistance; }
    void SetEffectDistance(Vec2 distance);
    bool UseGraphicAlpha() const { return useGraphicAlpha; }
    void SetUseGraphicAlpha(bool use); // copies are as clear as what they copy

    void ModifyMesh(Mesh& mesh) override;
    virtual void ModifyVertices(VertexStream&) {}

protected:
    // The last `size` vertices are the graphic itself: a copy goes before them, and they stay on top.
    void AddCopy(VertexStream& vertices, size_t size, Vec2 shift) const;

private:
    Color effectColor{0, 0, 0, 0.5f};
    Vec2 effectDistance{1, -1};
    bool useGraphicAlpha = true;
};

} // namespace NerioGame
