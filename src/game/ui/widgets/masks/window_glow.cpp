/*
 * Builds one closed band of light per window. `AddRim` walks round the outline, sets a point for
 * each ring in each direction and joins neighbouring directions with quads; the alpha of the
 * points makes the light fade. Windows are read from the `MultiRect` above at build time; without
 * one nothing is drawn.
 */
#include "game/ui/widgets/masks/window_glow.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/core/fields.h"
#include "game/ui/widgets/masks/multi_rect.h"

namespace NerioGame {

REGISTER_TYPE(WindowGlow);

namespace {

// From the window's edge outwards: the rim is wide enough to cover the corners that it rounds off.
constexpr struct
{
    float distance, alpha;
} rings[] = {{-1, 0}, {0, 1}, {5, 1}, {6, 0.5f}, {20, 0}};
constexpr int stepsACorner = 9;

void AddRim(Mesh& mesh, Vec2 centre, Vec2 half, float radius)
{
    constexpr int ringCount = std::size(rings), steps = 4 * (stepsACorner + 1);
    auto first = static_cast<int>(mesh.vertices.size());
    for (int i = 0; i < steps; ++i) {
        int corner = i / (stepsACorner + 1);
        // Each corner has ten directions, 0 to 90 degrees in steps of 10. Its last angle is the
        // next one's first, around another centre, and the quads between them are the straight
        // side.
        float angle = static_cast<float>(i - corner) * pi / 2 / stepsACorner;
        Vec2 side(corner == 0 || corner == 3 ? 1 : -1, corner < 2 ? 1 : -1);
        for (auto& ring : rings) {
            Vec2 way = Vec2(std::cos(angle), std::sin(angle)) * (radius + ring.distance);
            Vertex& vertex = mesh.vertices.emplace_back();
            vertex.position = Vec3(centre + side * (half - radius) + way, 0);
            vertex.color.a = static_cast<uint8_t>(std::lround(ring.alpha * 255));
        }
    }
    for (int i = 0; i < steps; ++i) {
        int here = first + i * ringCount, next = first + (i + 1) % steps * ringCount;
        for (int ring = 0; ring + 1 < ringCount; ++ring) {
            for (int corner : {here, here + 1, next + 1, next + 1, next, here})
                mesh.indices.push_back(static_cast<uint16_t>(corner + ring));
        }
    }
}

} // namespace

void WindowGlow::BuildMesh(Mesh& mesh)
{
    auto windows = GetAbove<MultiRect>();
    if (!windows) return;
    Box box = Rect()->Local();
    for (const Box& rect : windows->Rects()) {
        Vec2 half = rect.Size() * box.Size() / 2.0f;
        // A corner of 12 leaves a square window's tip 12 * 1.414 - 12 = 4.97 outside the arc,
        // within the full light that reaches 5.
        AddRim(mesh, box.Position() + rect.Position() * box.Size() + half, half,
               std::min({std::max(cornerRadius, windows->Corner()), half.x, half.y}));
    }
    for (Vec3 circle : windows->Circles()) {
        float radius = circle.z * box.height;
        // Half the size equals the radius, so all four corners turn round one centre and make a
        // circle.
        AddRim(mesh, box.Position() + Vec2(circle) * box.Size(), Vec2(radius), radius);
    }
}

} // namespace NerioGame
