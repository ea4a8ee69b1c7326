/*
 * Replaces the quad of each letter with a strip of quads, one between each two neighbouring keys,
 * so that vertices lie wherever the gradient bends. ApplyGradient reads the mesh as one stream and
 * has AddLetter write the strips into a second list from the pool. Both lists go back to the pool:
 * the first directly, the second through GiveStream.
 */
#include "game/ui/widgets/effects/text_gradient_color.h"

#include <algorithm>

#include "game/ui/widgets/effects/list_pool.h"

namespace NerioGame {

REGISTER_TYPE(TextGradientColor);

void TextGradientColor::ApplyGradient(Mesh& mesh) const
{
    if (gradientColor.keys.size() < 2) return;
    VertexStream& whole = TakeStream(mesh);
    VertexStream& cut = ListPool<Vertex>::Get();
    // With 3 keys the 6 vertices of a letter become 12.
    for (size_t i = 0; i + 6 <= whole.size(); i += 6) AddLetter(&whole[i], cut);
    ListPool<Vertex>::Release(whole);
    GiveStream(mesh, cut);
}

// A strip of quads, cut where the keys lie. The first and the last key belong to the edges, wherever they are.
void TextGradientColor::AddLetter(const Vertex* corners, VertexStream& cut) const
{
    struct Edge
    {
        Vertex first, second;
    };
    // By the stream's order, corners[4] is the lower left and corners[2] and corners[3] are both
    // the lower right. A vertical gradient therefore runs from the upper edge to the lower one,
    // the other from left to right.
    const Edge start{corners[0], isVertical ? corners[1] : corners[4]};
    const Edge end{isVertical ? corners[4] : corners[1], isVertical ? corners[3] : corners[2]};
    const auto& keys = gradientColor.keys;

    // Only copies of the two edges are tinted. LerpVertex needs the letter's own colours in start
    // and end, or multiplying would bring in the outer keys a second time.
    Edge from = start;
    TintVertex(from.first, keys.front().color);
    TintVertex(from.second, keys.front().color);
    for (size_t i = 1; i < keys.size(); ++i) {
        Edge to = end;
        if (i + 1 < keys.size()) {
            to = {LerpVertex(start.first, end.first, keys[i].at), LerpVertex(start.second, end.second, keys[i].at)};
        } else {
            TintVertex(to.first, keys[i].color);
            TintVertex(to.second, keys[i].color);
        }
        for (const Vertex* corner : {&from.first, &from.second, &to.second, &to.second, &to.first, &from.first}) {
            cut.push_back(*corner);
        }
        from = to;
    }
}

void TextGradientColor::TintVertex(Vertex& vertex, const Color& color) const
{
    vertex.color = isMultiplyTextColor ? vertex.color * ToBytes(color) : ToBytes(color);
}

Vertex TextGradientColor::LerpVertex(const Vertex& a, const Vertex& b, float share) const
{
    share = std::clamp(share, 0.0f, 1.0f);
    Vertex between;
    between.position = Lerp(a.position, b.position, share);
    between.uv = Lerp(a.uv, b.uv, share);
    between.uv1 = Lerp(a.uv1, b.uv1, share);
    between.color = ToBytes(Lerp(FromBytes(a.color), FromBytes(b.color), share));
    TintVertex(between, gradientColor.At(share));
    return between;
}

} // namespace NerioGame
