#include "game/ui/widgets/effects/vertex_stream.h"

#include <utility>

#include "game/ui/widgets/effects/list_pool.h"

namespace NerioGame {

using namespace engine;

VertexStream& TakeStream(const Mesh& mesh)
{
    VertexStream& stream = ListPool<Vertex>::Get();
    for (uint16_t index : mesh.indices) stream.push_back(mesh.vertices[index]);
    return stream;
}

void GiveStream(Mesh& mesh, VertexStream& stream)
{
    constexpr size_t mostVertices = 65536 / 6 * 6; // as far as indices reach
    size_t excess = stream.size() > mostVertices ? stream.size() - mostVertices : 0;
    mesh.vertices.assign(stream.begin() + static_cast<ptrdiff_t>(excess), stream.end()); // what lies in front stays
    mesh.indices.resize(mesh.vertices.size());
    for (size_t i = 0; i < mesh.indices.size(); ++i) mesh.indices[i] = static_cast<uint16_t>(i);
    ListPool<Vertex>::Release(stream);
}

} // namespace NerioGame
