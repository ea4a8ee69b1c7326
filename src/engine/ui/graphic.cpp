/*
 * Keeps a graphic's mesh in two stages: as built in the element's own units, and as shown, with
 * world positions, tint and fading applied. Setters and size changes merely mark the first stage
 * stale; `Prepare` rebuilds it when needed and renews the second if place, tint or alpha differ.
 * The tint normally enters in the second stage, but mesh modifiers need to see tinted colours, so
 * with them it is baked into the first.
 */
#include "engine/ui/graphic.h"

#include <span>

#include "engine/core/fields.h"
#include "engine/ui/canvas.h"
#include "engine/ui/mesh_modifier.h"
#include "engine/ui/running.h"
#include "engine/ui/screen_points.h"

namespace engine {

REGISTER_TYPE(HitArea);

namespace {

Color32 Multiply(Color32 a, Color32 b)
{
    // Adding 127 rounds to the nearest: 128 * 128 = 16384 gives 64.
    auto channel = [](int x, int y) { return static_cast<uint8_t>((x * y + 127) / 255); };
    return {channel(a.r, b.r), channel(a.g, b.g), channel(a.b, b.b), channel(a.a, b.a)};
}

void TintVertices(std::span<Vertex> vertices, const Color& tint)
{
    if (tint == Color::white) return;
    Color32 bytes = ToBytes(tint);
    for (Vertex& vertex : vertices) vertex.color = Multiply(vertex.color, bytes);
}

} // namespace

void CanvasPart::Activated()
{
    Canvas::PartsChanged(Owner());
}

void CanvasPart::Deactivated()
{
    Canvas::PartsChanged(Owner());
}

void Graphic::SetTint(const Color& color)
{
    if (color == m_tint) return;
    m_tint = color;
    // Without a baked tint no rebuild is needed, as `Prepare` notices the new tint and recolours
    // its copy.
    if (m_meshHasTint) MeshChanged();
}

void Graphic::SetMaterial(Ptr<Material> material)
{
    m_material = material;
    m_ownsMaterial = false;
}

void Graphic::SetMaterial(std::shared_ptr<Material> material)
{
    // The other overload also clears `m_ownsMaterial`, so a material handed in from outside is
    // copied before `OwnMaterial` lets anyone change it.
    SetMaterial(Ptr<Material>(material.get()));
    m_keptMaterial = std::move(material);
}

Material& Graphic::OwnMaterial()
{
    if (!m_ownsMaterial) {
        SetMaterial(m_material ? m_material->Copy() : std::make_shared<Material>());
        // Set after `SetMaterial`, which resets it.
        m_ownsMaterial = true;
    }
    return *m_material;
}

Ref<Canvas> Graphic::GetCanvas() const
{
    return GetAbove<Canvas>();
}

bool Graphic::IsHit(Vec2 screen) const
{
    auto canvas = GetCanvas();
    return canvas && IsInside(*Rect(), screen, canvas->GetCamera(), hitMargin);
}

void Graphic::MeshChanged()
{
    m_meshIsStale = true;
}

void Graphic::Created()
{
    if (!Rect()) Owner().Add<Rectangle>();
}

void Graphic::Activated()
{
    if (!Rect()) Owner().Add<Rectangle>(); // a subclass may have overridden `Created` without calling it
    // `Deactivated` threw the mesh away, so it can't be reused.
    m_meshIsStale = true;
    CanvasPart::Activated();
}

void Graphic::Deactivated()
{
    if (m_drawnBy) m_drawnBy->PartsChanged();
    m_mesh = {}; // frees its memory, as there are many closed screens; it is built anew when it is shown again
    m_shown = std::vector<Vertex>();
}

void Graphic::ParentChanged()
{
    // After a move the canvas that drew it last may not be the one now above it, so both sides are
    // told.
    if (m_drawnBy) m_drawnBy->PartsChanged();
    Canvas::PartsChanged(Owner());
}

void Graphic::Build()
{
    m_mesh.Clear();
    m_meshHasTint = false;
    BuildMesh(m_mesh);
    m_meshIsStale = false; // a modifier may yet find that it has to be built again
    ForEachRunning<MeshModifier>(Owner(), [this](MeshModifier& modifier) {
        // Tinted once, before the first modifier; the flag keeps later modifiers from multiplying
        // the tint in again.
        if (!m_meshHasTint) TintVertices(m_mesh.vertices, m_tint);
        m_meshHasTint = true;
        modifier.ModifyMesh(m_mesh);
    });
    if (const Mesh* backing = Backing()) PutBehind(*backing);
}

void Graphic::PutBehind(const Mesh& backing)
{
    // The backing's vertices go to the end, so existing indices stay valid, while its indices go
    // to the front, so it is drawn first. With 8 vertices present, its indices 0 to 3 become 8 to
    // 11.
    size_t first = m_mesh.vertices.size();
    if (first + backing.vertices.size() > 65536) return; // as far as indices reach
    m_mesh.vertices.insert(m_mesh.vertices.end(), backing.vertices.begin(), backing.vertices.end());
    m_mesh.indices.insert(m_mesh.indices.begin(), backing.indices.begin(), backing.indices.end());
    for (size_t i = 0; i < backing.indices.size(); ++i) m_mesh.indices[i] += static_cast<uint16_t>(first);
    if (m_meshHasTint) TintVertices(std::span(m_mesh.vertices).subspan(first), m_tint);
}

void Graphic::Prepare(float alpha)
{
    bool isNew = m_meshIsStale;
    if (isNew) Build();
    // A baked tint must not be applied twice, so only the fading is left to do. Otherwise a tint
    // alpha of 0.8 under an alpha of 0.5 shows as 0.4.
    Color tint = m_meshHasTint ? Color::white : m_tint;
    tint.a *= alpha;
    uint32_t place = Owner().PlaceVersion();
    if (!isNew && place == m_shownPlace && tint == m_shownTint) return;

    // Starts again from the untouched mesh, as the old copy already holds world positions and
    // multiplied colours.
    m_shown = m_mesh.vertices;
    const Mat4& toWorld = Owner().ToWorld();
    for (Vertex& vertex : m_shown) vertex.position = Vec3(toWorld * Vec4(vertex.position, 1));
    TintVertices(m_shown, tint);
    m_shownBounds = BoundsOf(m_shown);
    m_shownPlace = place;
    m_shownTint = tint;
}

} // namespace engine
