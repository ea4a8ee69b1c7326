#pragma once

#include <vector>

#include "engine/render/vertex.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The corners of all triangles one after the other, 6 for each quad: 0, 1, 2, 2, 3, 0 from its upper left, clockwise.
using VertexStream = std::vector<Vertex>;

VertexStream& TakeStream(const Mesh& mesh);        // on loan, until it is given back
void GiveStream(Mesh& mesh, VertexStream& stream); // the mesh shows this from now on

} // namespace NerioGame
