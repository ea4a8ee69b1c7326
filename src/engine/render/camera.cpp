/*
 * Works out how a camera's object and lens turn the world into pixels and back, and keeps the list
 * of running cameras. A camera joins that list when it is activated and leaves it when
 * deactivated; who asks for the list gets it sorted first. World to screen goes through the
 * matrix, screen to world through a ray built straight from the same fields, so a change to the
 * lens must be made in both.
 */
#include "engine/render/camera.h"

#include <algorithm>
#include <bit>
#include <cmath>

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>

#include "engine/core/text.h"
#include "engine/render/drawables.h"
#include "engine/render/graphics.h"
#include "engine/render/screen.h"

namespace engine {

REGISTER_TYPE(Camera);

bool ReadLiteral(std::string_view text, Layers& layers)
{
    constexpr std::string_view inverse = "not ";
    bool isInverse = text.starts_with(inverse);
    if (isInverse) text.remove_prefix(inverse.size());
    uint32_t bits = 0;
    for (std::string_view part : Split(text, ' ')) {
        int layer = 0;
        if (!ReadNumber(part, layer) || layer < 0 || layer > 31) return false;
        bits |= 1u << layer;
    }
    // "not 5 6" gathers 0x60 and stores 0xffffff9f. `layers` is written only here, so a text that
    // can't be read leaves it as it was.
    layers.bits = isInverse ? ~bits : bits;
    return true;
}

std::string WriteLiteral(const Layers& layers)
{
    bool isInverse = std::popcount(layers.bits) > 16;
    std::vector<std::string> parts;
    if (isInverse) parts.push_back("not");
    for (int layer = 0; layer < 32; ++layer) {
        // When inverse, this picks the layers that are missing: with 30 of them set, the two
        // others are listed after "not".
        if (layers.Has(layer) != isInverse) parts.push_back(std::to_string(layer));
    }
    return Join(parts, " ");
}

std::vector<Camera*> Camera::All()
{
    // `depth` is a plain field that can change at any time, so the order is renewed on request.
    // The caller gets its own copy of the list.
    Drawables::Get().SortCameras();
    return Drawables::Get().cameras;
}

Ref<Camera> Camera::Main()
{
    Drawables::Get().SortCameras();
    for (Camera* camera : Drawables::Get().cameras) {
        if (camera->Owner().Tag() == "MainCamera") return camera;
    }
    return nullptr;
}

void Camera::Activated()
{
    Drawables::Get().cameras.push_back(this);
}

void Camera::Deactivated()
{
    std::erase(Drawables::Get().cameras, this);
}

void Camera::SetTarget(std::shared_ptr<Texture> target)
{
    m_target = std::move(target);
}

Vec2 Camera::TargetSize() const
{
    return m_target ? m_target->Size() : Screen::Size();
}

Mat4 Camera::ViewProjection() const
{
    Vec2 size = TargetSize();
    float aspect = size.x / size.y;
    Mat4 projection = isPerspective ? glm::perspectiveLH_NO(glm::radians(fieldOfView), aspect, nearPlane, farPlane)
                                    : glm::orthoLH_NO(-viewSize * aspect, viewSize * aspect, -viewSize, viewSize,
                                                      nearPlane, farPlane);
    Mat4 place = glm::mat4_cast(Owner().Rotation()); // its scale doesn't count
    place[3] = Vec4(Owner().Position(), 1);
    return projection * glm::inverse(place);
}

Vec3 Camera::ToScreen(Vec3 world) const
{
    Vec4 at = ViewProjection() * Vec4(world, 1);
    // Dividing by w gives -1 to 1, which becomes 0 to the target's size: 0 on a target 800 wide is
    // pixel 400.
    Vec2 place = (Vec2(at) / at.w * 0.5f + 0.5f) * TargetSize();
    Vec3 forward = Owner().Rotation() * Vec3(0, 0, 1);
    // The depth is measured along the view, not along the line to the point, as `ToWorld` expects
    // it.
    return {place, glm::dot(world - Owner().Position(), forward)};
}

// The ray through a point of the screen, from the camera's own plane one unit forwards.
static void FindRay(const Camera& camera, Vec2 screen, Vec3& from, Vec3& along)
{
    Vec2 size = camera.TargetSize(), place = (screen / size * 2.0f - 1.0f) * Vec2(size.x / size.y, 1);
    Quat rotation = camera.Owner().Rotation();
    from = camera.Owner().Position();
    along = Vec3(0, 0, 1);
    // With perspective the rays fan out from one point; otherwise they are parallel and start side
    // by side. The forward part stays 1 in both cases, so `along` must not be normalized: its
    // multiples are depths.
    if (camera.isPerspective)
        along += Vec3(place * std::tan(glm::radians(camera.fieldOfView) / 2), 0);
    else
        from += rotation * Vec3(place * camera.viewSize, 0);
    along = rotation * along;
}

Vec3 Camera::ToWorld(Vec3 screen) const
{
    Vec3 from, along;
    FindRay(*this, screen, from, along);
    return from + along * screen.z;
}

Vec3 Camera::ToWorldOnPlane(Vec2 screen, float z) const
{
    Vec3 from, along;
    FindRay(*this, screen, from, along);
    if (std::abs(along.z) < 1e-6f) return from; // it looks along the plane
    // From z -10 with a slope of 1, the plane at 0 is 10 steps away. The factor is negative if the
    // plane lies behind.
    return from + along * ((z - from.z) / along.z);
}

Texture& Camera::Seen()
{
    Vec2 size = TargetSize();
    if (!m_seen || m_seen->Size() != size) {
        m_seen = std::make_shared<Texture>(static_cast<int>(size.x), static_cast<int>(size.y),
                                           Texture::Options{.keepsPixels = false});
    }
    return *m_seen;
}

void Camera::DrawNow()
{
    Graphics::Draw(*this);
}

} // namespace engine
