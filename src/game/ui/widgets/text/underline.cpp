#include "game/ui/widgets/text/underline.h"

#include "engine/core/log.h"
#include "game/ui/widgets/text/bar.h"

namespace NerioGame {

REGISTER_TYPE(Underline);

void Underline::Created()
{
    text = Get<Text>();
    if (!text) Destroy();
}

// A solid spot of the letters' texture
Vec2 Underline::GetUnderlineCharUV() const
{
    Box uv = text->SignOf(u'*').uv;
    if (uv.width == 0) Log::Warning("GetCharacterInfo failed");
    return uv.Centre();
}

void Underline::ModifyMesh(Mesh& mesh)
{
    if (mesh.vertices.size() < 4) return;
    // An effect before this one may have left 6 vertices for each letter.
    bool isStream = IsStream(mesh);
    Vec2 first = mesh.vertices[isStream ? 4 : 3].position;
    Vec2 last = mesh.vertices[mesh.vertices.size() - (isStream ? 4 : 2)].position;
    float top = (first.y + last.y) / 2 - LineOffset;
    Vec2 spot = GetUnderlineCharUV();
    Box bar{first.x, top - LineThickness, last.x - first.x, LineThickness};
    AddBar(mesh, bar, {spot.x, spot.y, 0, 0}, ToBytes(UnderlineColor));
}

} // namespace NerioGame
