#include "game/ui/widgets/effects/vertex_stream.h"

#include <utility>

#include "game/ui/widgets/effects/list_pool.h"

namespace NerioGame {

namespace {

// Letters begin at their upper left already, pictures at their lower left.
void BeginAtUpperLeft(Vertex* quad)
{
    if (quad[0].position.y >= quad[1].position.y) return;
    const Vertex corners[] = {quad[1], quad[2], quad[4], quad[0]};
    for (int corner : {0, 1, 2, 2, 3, 0}) *quad++ = corners[corner];
}

} // namespace

VertexStream& TakeStream(const Mesh& mesh)
{
    VertexStream& stream = ListPool<Vertex>::Get();
    for (uint16_t index : mesh.indices) stream.push_back(mesh.vertices[index]);
    for (size_t i = 0; i + 6 <= stream.size(); i += 6) BeginAtUpperLeft(&stream[i]);
    return stream;
}

void GiveStream(Mesh& mesh, VertexStream& stream)
{
    constexpr size_t mostVertices = 65536 / 6 * 6; // as far as indices reach
    size_t excess = stream.size() > mostVertices ? stream.size() - mostVertices : 0;
    // The last ones stay, as they lie in front.
    mesh.vertices.assign(stream.begin() + static_cast<ptrdiff_t>(excess), stream.end());
    mesh.indices.resize(mesh.vertices.size());
    for (size_t i = 0; i < mesh.indices.size(); ++i) mesh.indices[i] = static_cast<uint16_t>(i);
    ListPool<Vertex>::Release(stream);
}

} // namespace NerioGame
