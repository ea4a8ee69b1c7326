/*
 * Takes the mesh as a vertex stream, lets ModifyVertices add copies to it and gives it back. The
 * setters store their value and then report the graphic as changed.
 */
#include "game/ui/widgets/effects/modified_shadow.h"

namespace NerioGame {

REGISTER_TYPE(ModifiedShadow);

void ModifiedShadow::SetEffectColor(const Color& color)
{
    effectColor = color;
    GraphicChanged();
}

void ModifiedShadow::SetEffectDistance(Vec2 distance)
{
    effectDistance = distance;
    GraphicChanged();
}

void ModifiedShadow::SetUseGraphicAlpha(bool use)
{
    useGraphicAlpha = use;
    GraphicChanged();
}

void ModifiedShadow::ModifyMesh(Mesh& mesh)
{
    VertexStream& vertices = TakeStream(mesh);
    ModifyVertices(vertices);
    GiveStream(mesh, vertices);
}

void ModifiedShadow::AddCopy(VertexStream& vertices, size_t size, Vec2 shift) const
{
    Color32 color = ToBytes(effectColor);
    for (size_t i = vertices.size() - size, end = vertices.size(); i < end; ++i) {
        // The original moves to the end and its old place becomes the copy, so the next call again
        // finds the graphic in the last `size` vertices.
        vertices.push_back(Vertex(vertices[i]));
        // Taken only after push_back, which may move the storage.
        Vertex& copy = vertices[i];
        copy.position += Vec3(shift, 0);
        // Two alphas of 128 give 128 * 128 / 255 = 64.
        int alpha = useGraphicAlpha ? color.a * copy.color.a / 255 : color.a;
        copy.color = {color.r, color.g, color.b, static_cast<uint8_t>(alpha)};
    }
}

} // namespace NerioGame
