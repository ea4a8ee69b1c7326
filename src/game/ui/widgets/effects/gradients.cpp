/*
 * Recolours the vertices of a UI mesh between two colours. Gradient measures the whole mesh along
 * one axis and blends by position, with bottomColor at the lower or left end. UGuiGradient goes
 * through the mesh as a vertex stream and picks the colour by the corner of the quad, so it
 * measures nothing.
 */
#include "game/ui/widgets/effects/gradients.h"

#include <algorithm>

#include "game/ui/widgets/effects/vertex_stream.h"

namespace NerioGame {

REGISTER_TYPE(Gradient);
REGISTER_TYPE(UGuiGradient);

namespace {

Color32 Blend(Color32 from, Color32 to, float share)
{
    auto channel = [share](uint8_t a, uint8_t b) { return static_cast<uint8_t>(Lerp(a, b, share)); }; // rounded down
    return {channel(from.r, to.r), channel(from.g, to.g), channel(from.b, to.b), channel(from.a, to.a)};
}

} // namespace

void Gradient::ModifyMesh(Mesh& mesh)
{
    if (IsLeftToRight)
        meshLeftToRight(mesh);
    else
        meshTopToBottom(mesh);
}

void Gradient::Spread(Mesh& mesh, int axis) const
{
    if (mesh.vertices.empty()) return;
    auto place = [axis](const Vertex& vertex) { return vertex.position[axis]; };
    auto [first, last] = std::ranges::minmax_element(mesh.vertices, {}, place);
    float least = place(*first), span = place(*last) - least;
    Color32 bottom = ToBytes(bottomColor), top = ToBytes(topColor);
    for (Vertex& vertex : mesh.vertices) {
        // A mesh without extent along the axis gets topColor throughout, which also avoids a
        // division by zero.
        vertex.color = Blend(bottom, top, span > 0 ? (place(vertex) - least) / span : 1);
    }
}

void UGuiGradient::ModifyMesh(Mesh& mesh)
{
    VertexStream& vertices = TakeStream(mesh);
    Color32 top = ToBytes(topColor), bottom = ToBytes(bottomColor);
    for (size_t i = 0; i < vertices.size(); ++i) {
        // In the order 0, 1, 2, 2, 3, 0 the places 2 to 4 hold the two lower corners.
        size_t corner = i % 6;
        vertices[i].color = corner >= 2 && corner <= 4 ? bottom : top;
    }
    GiveStream(mesh, vertices);
}

} // namespace NerioGame
