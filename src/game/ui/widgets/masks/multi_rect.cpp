/*
 * Turns the windows into a mesh and decides whether a touch hits the cover or passes through a
 * window. Both read the same two lists, but the picture takes them as fractions of the element's
 * own rectangle and touches as fractions of the screen, so the two agree when the element fills
 * the screen.
 */
#include "game/ui/widgets/masks/multi_rect.h"

#include <algorithm>
#include <cmath>

#include "engine/core/fields.h"
#include "engine/render/camera.h"
#include "engine/render/screen.h"
#include "game/ui/widgets/masks/window_glow.h"

namespace NerioGame {

REGISTER_TYPE(MultiRect);

namespace {

void AddDisc(Mesh& mesh, Vec2 centre, float radius)
{
    constexpr int corners = 36;
    auto first = static_cast<uint16_t>(mesh.vertices.size());
    auto add = [&mesh](Vec2 place) {
        Vertex vertex;
        vertex.position = Vec3(place, 0);
        mesh.vertices.push_back(vertex);
    };
    add(centre);
    for (int i = 0; i < corners; ++i) {
        float angle = static_cast<float>(i) * 2 * pi / corners;
        add(centre + Vec2(std::cos(angle), std::sin(angle)) * radius);
    }
    for (int i = 0; i < corners; ++i) {
        // The remainder closes the fan: after the last corner, 36, comes corner 1.
        for (int corner : {0, 1 + (i + 1) % corners, 1 + i})
            mesh.indices.push_back(static_cast<uint16_t>(first + corner));
    }
}

} // namespace

void MultiRect::Clear()
{
    m_RectList.clear();
    m_CircleList.clear();
}

void MultiRect::Refresh()
{
    MeshChanged();
    // The rims read these lists when they are built, so they have to be rebuilt too.
    for (WindowGlow* glow : Owner().GetAllBelow<WindowGlow>()) glow->MeshChanged();
}

Box MultiRect::WorldSpaceRectToMaskRelateveSpace(Box world)
{
    auto camera = Object::FindInScenes("Main Camera")->Get<Camera>();
    float height = 2 * camera->viewSize;
    Vec2 seen(height * Screen::Size().x / Screen::Size().y, height);
    // Half the view is added since the camera stands in its middle: with 5 x 10 in view, 1 to the
    // right of it becomes 3.5 / 5 = 0.7.
    Vec2 place = (world.Position() - Vec2(camera->Owner().Position()) + seen / 2.0f) / seen;
    return {place.x, place.y, world.width / seen.x, world.height / seen.y};
}

void MultiRect::BuildMesh(Mesh& mesh)
{
    Box box = Rect()->Local();
    for (const Box& rect : m_RectList) {
        Vec2 corner = box.Position() + rect.Position() * box.Size(), size = rect.Size() * box.Size();
        // A rectangle 100 x 20 with a corner of 12 gets 10, so no quad has a negative side.
        float radius = std::min({cornerRadius, size.x / 2, size.y / 2});
        mesh.AddQuad({corner.x, corner.y + radius, size.x, size.y - 2 * radius}, {0, 0, 1, 1}, Color32());
        if (radius == 0) continue;
        mesh.AddQuad({corner.x + radius, corner.y, size.x - 2 * radius, size.y}, {0, 0, 1, 1}, Color32());
        for (float x : {radius, size.x - radius}) {
            for (float y : {radius, size.y - radius}) AddDisc(mesh, corner + Vec2(x, y), radius);
        }
    }
    for (Vec3 circle : m_CircleList) AddDisc(mesh, box.Position() + Vec2(circle) * box.Size(), circle.z * box.height);
}

bool MultiRect::TakesHit(Vec2 screen) const
{
    Vec2 size = Screen::Size();
    auto isInRect = [&](const Box& rect) { return rect.Contains(screen / size); };
    // Measured in pixels; in fractions the circle would be an ellipse on a screen that isn't
    // square.
    auto isInCircle = [&](Vec3 circle) { return glm::distance(Vec2(circle) * size, screen) < circle.z * size.y; };
    return std::ranges::none_of(m_RectList, isInRect) && std::ranges::none_of(m_CircleList, isInCircle);
}

} // namespace NerioGame
