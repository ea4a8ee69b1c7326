#pragma once

#include "engine/core/fields.h"
#include "engine/render/curve.h"
#include "engine/ui/mesh_modifier.h"
#include "game/framework/prelude.h"
#include "game/ui/widgets/effects/vertex_stream.h"

namespace NerioGame {

// Runs through several colours over each letter by itself.
class TextGradientColor : public MeshModifier
{
    FIELDS(TextGradientColor, MeshModifier, gradientColor, isVertical, isMultiplyTextColor)
public:
    void ModifyMesh(Mesh& mesh) override { ApplyGradient(mesh); }

    ColorCurve gradientColor; // from the top or the left; with less than two keys nothing changes
    bool isVertical = true;
    bool isMultiplyTextColor = false; // with the graphic's own colours, instead of replacing them

private:
    void ApplyGradient(Mesh& mesh) const;
    void AddLetter(const Vertex* corners, VertexStream& cut) const;
    void TintVertex(Vertex& vertex, const Color& color) const;
    Vertex LerpVertex(const Vertex& a, const Vertex& b, float share) const;
};

} // namespace NerioGame
