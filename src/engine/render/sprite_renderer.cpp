/*
 * Turns sprites into textured quads in world space, for drawing and for masking. `Draw` lays a
 * sprite out around its pivot and applies the object's matrix itself, so the list gets finished
 * world positions. Simple sprites need just four corners; sliced and tiled ones are built by
 * `AddSprite` in a mesh that all renderers share. Masks enter a global list while active and hand
 * over their quad in `AddTo`.
 */
#include "engine/render/sprite_renderer.h"

#include "engine/render/batches.h"
#include "engine/render/drawables.h"

namespace engine {

REGISTER_TYPE(SpriteRenderer);
REGISTER_TYPE(SpriteMask);

namespace {

constexpr uint16_t quadIndices[] = {0, 1, 2, 2, 3, 0};

// The corners of a box in an object's units, in the world.
void PlaceQuad(const Mat4& place, Box box, Box uv, Color32 color, Vertex (&corners)[4])
{
    // The matrix's first two columns are the object's axes and its fourth is its position, so sums
    // of vectors do for all four corners.
    Vec3 across = Vec3(place[0]) * box.width, up = Vec3(place[1]) * box.height;
    Vec3 first = Vec3(place[0]) * box.x + Vec3(place[1]) * box.y + Vec3(place[3]);
    corners[0].position = first;
    corners[1].position = first + up;
    corners[2].position = first + up + across;
    corners[3].position = first + across;
    corners[0].uv = {uv.x, uv.y + uv.height};
    corners[1].uv = {uv.x, uv.y};
    corners[2].uv = {uv.x + uv.width, uv.y};
    corners[3].uv = {uv.x + uv.width, uv.y + uv.height};
    for (Vertex& corner : corners) corner.color = color;
}

// Where the drawn part lies around the pivot, in world units.
Box DrawnPart(const Sprite& sprite)
{
    // A drawing of 200 x 100 with its pivot in the middle, trimmed to start at (20, 10), at 100
    // units per world: (20 - 100, 10 - 50) / 100 puts the corner at (-0.8, -0.4).
    float scale = 1 / sprite.unitsPerWorld;
    Vec2 from = (sprite.drawn.Position() - sprite.pivot * sprite.size) * scale;
    return {from.x, from.y, sprite.drawn.width * scale, sprite.drawn.height * scale};
}

// Larger by that share of its size on every side.
Box Grown(Box box, Vec2 share)
{
    return Box::Around(box.Centre(), box.Size() * (1.0f + 2.0f * share));
}

} // namespace

void SpriteRenderer::SetSprite(Ptr<Sprite> sprite)
{
    m_sprite = sprite;
    m_keptSprite = nullptr;
    if (sprite && sprite->texture) sprite->texture->Ask();
}

void SpriteRenderer::SetSprite(std::shared_ptr<Sprite> sprite)
{
    // Taken before the move, which leaves `sprite` null.
    m_sprite = sprite.get();
    m_keptSprite = std::move(sprite);
}

Vec2 SpriteRenderer::Size() const
{
    if (m_mode != SpriteMode::Simple && m_size != Vec2(0)) return m_size;
    return m_sprite ? m_sprite->size / m_sprite->unitsPerWorld : Vec2(0);
}

void SpriteRenderer::Draw(DrawList& list)
{
    if (!m_sprite || m_tint.a <= 0) return;
    const Sprite& sprite = *m_sprite;
    Look look{.texture = sprite.texture.get(), .material = m_material.Get()};
    Mat4 place = Owner().ToWorld();
    // Turning an axis round mirrors the sprite about its pivot, which lies at the object's origin.
    if (m_flipX) place[0] = -place[0];
    if (m_flipY) place[1] = -place[1];

    if (m_mode == SpriteMode::Simple) {
        Box part = DrawnPart(sprite), uv = sprite.uv;
        if (margin > 0) {
            // Box and uv grow by the same share, so the picture keeps its scale: 5 texels around a
            // part 50 wide are 0.1 of it, and both become 1.2 times as wide.
            Vec2 share = margin / (uv.Size() * sprite.texture->Size());
            part = Grown(part, share);
            uv = Grown(uv, share);
        }
        Vertex corners[4];
        PlaceQuad(place, part, uv, ToBytes(m_tint), corners);
        list.Add(look, corners, quadIndices);
        return;
    }
    // Keeps its memory from call to call, and its old contents too until they are cleared.
    static Mesh mesh;
    mesh.Clear();
    Vec2 size = Size(), from = -sprite.pivot * size;
    AddSprite(mesh, sprite, {from.x, from.y, size.x, size.y}, ToBytes(m_tint), m_mode, 1 / sprite.unitsPerWorld);
    for (Vertex& vertex : mesh.vertices) vertex.position = Vec3(place * Vec4(vertex.position, 1));
    list.Add(look, mesh.vertices, mesh.indices);
}

void SpriteMask::Activated()
{
    Drawables::Get().masks.push_back(this);
}

void SpriteMask::Deactivated()
{
    std::erase(Drawables::Get().masks, this);
}

void SpriteMask::AddTo(Batches& batches) const
{
    if (!m_sprite) return;
    Vertex corners[4];
    PlaceQuad(Owner().ToWorld(), DrawnPart(*m_sprite), m_sprite->uv, {}, corners);
    batches.AddSpriteMask(m_sprite->texture.get(), corners, quadIndices);
}

} // namespace engine
