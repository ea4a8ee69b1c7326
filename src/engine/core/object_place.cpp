#include "engine/core/object.h"
#include "engine/core/rectangle.h"

#include <glm/gtc/quaternion.hpp>

namespace engine {

namespace {

Mat4 PlaceMatrix(Vec3 position, Quat rotation, Vec3 scale)
{
    Mat4 place = glm::mat4_cast(rotation);
    place[0] *= scale.x;
    place[1] *= scale.y;
    place[2] *= scale.z;
    place[3] = Vec4(position, 1);
    return place;
}

} // namespace

const Mat4& Object::ToWorld() const
{
    if (m_placeIsStale) {
        m_toWorld = PlaceMatrix(m_localPosition, m_localRotation, m_localScale);
        if (m_parent) m_toWorld = m_parent->ToWorld() * m_toWorld;
        m_placeIsStale = false;
    }
    return m_toWorld;
}

// Below a stale object everything is stale, so the first one found ends the walk.
void Object::PlaceChanged()
{
    if (m_placeIsStale) return;
    m_placeIsStale = true;
    ++m_placeVersion;
    for (auto& child : m_children) child->PlaceChanged();
}

uint32_t Object::PlaceVersion() const
{
    ToWorld(); // computes the place first, as the version only changes when a computed place becomes stale
    return m_placeVersion;
}

Vec3 Object::ToWorld(Vec3 local) const
{
    return Vec3(ToWorld() * Vec4(local, 1));
}

// Step by step, because something above may be scaled to 0 for a moment: a matrix could not be turned round then.
Vec3 Object::ToLocal(Vec3 world) const
{
    Vec3 point = glm::inverse(m_localRotation) * ((m_parent ? m_parent->ToLocal(world) : world) - m_localPosition);
    for (int axis = 0; axis < 3; ++axis) point[axis] = m_localScale[axis] == 0 ? 0 : point[axis] / m_localScale[axis];
    return point;
}

Vec3 Object::Position() const
{
    return Vec3(ToWorld()[3]);
}

void Object::SetPosition(Vec3 world)
{
    SetLocalPosition(m_parent ? m_parent->ToLocal(world) : world);
}

void Object::SetLocalPosition(Vec3 position)
{
    m_localPosition = position;
    if (m_rect) m_rect->Moved();
    PlaceChanged();
}

Quat Object::Rotation() const
{
    return m_parent ? m_parent->Rotation() * m_localRotation : m_localRotation;
}

void Object::SetRotation(Quat world)
{
    SetLocalRotation(m_parent ? glm::inverse(m_parent->Rotation()) * world : world);
}

void Object::SetLocalRotation(Quat rotation)
{
    m_localRotation = rotation;
    m_localAngles = ToAngles(rotation);
    PlaceChanged();
}

void Object::SetLocalAngles(Vec3 degrees)
{
    m_localAngles = degrees;
    m_localRotation = FromAngles(degrees);
    PlaceChanged();
}

void Object::SetLocalScale(Vec3 scale)
{
    m_localScale = scale;
    PlaceChanged();
}

Vec3 Object::WorldScale() const
{
    return m_parent ? m_parent->WorldScale() * m_localScale : m_localScale;
}

Ref<Rectangle> Object::Rect() const
{
    return m_rect;
}

} // namespace engine
