/*
 * Works out an interface box's place and size from the parent's box. The setters store their input
 * and call `Refresh`, which writes the place into the owner's local position and, when the size
 * changed, refreshes the children and then calls the `SizeChanged` hooks. `Moved` goes the other
 * way, from the local position back to `m_position`. `m_size` is only a result: change it through
 * the size delta or the anchors, or the next `Refresh` overwrites it.
 */
#include "engine/core/rectangle.h"

#include <cmath>
#include <limits>

#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>

namespace engine {

REGISTER_TYPE(Rectangle);

void Rectangle::SetAnchors(Vec2 min, Vec2 max)
{
    m_anchorMin = min;
    m_anchorMax = max;
    Refresh();
}

void Rectangle::SetPivot(Vec2 pivot)
{
    if (pivot == m_pivot) return;
    m_pivot = pivot;
    // NaN equals nothing, so `Refresh` can't take its early return.
    m_size = Vec2(NAN); // so that all that lies in the box is refreshed, as after a change of its size
    Refresh();
}

void Rectangle::SetPosition(Vec2 position)
{
    m_position = position;
    Refresh();
}

void Rectangle::SetSizeDelta(Vec2 delta)
{
    m_sizeDelta = delta;
    Refresh();
}

void Rectangle::SetSize(Vec2 size)
{
    // With anchors 0 and 1 in a parent 800 wide, a width of 300 stores -500, and `Refresh` adds
    // the 800 again.
    SetSizeDelta(size - (m_anchorMax - m_anchorMin) * ParentBox().Size());
}

void Rectangle::Stretch(Edges margins)
{
    Vec2 lowerLeft(margins.left, margins.bottom), upperRight(-margins.right, -margins.top);
    m_anchorMin = Vec2(0);
    m_anchorMax = Vec2(1);
    m_sizeDelta = upperRight - lowerLeft;
    // With left 10, right 20 and pivot 0.5, the delta is -30 and the position 10 - 15 = -5;
    // `Margins` turns this back.
    m_position = lowerLeft + m_sizeDelta * m_pivot;
    Refresh();
}

Edges Rectangle::Margins() const
{
    Vec2 lowerLeft = m_position - m_sizeDelta * m_pivot, upperRight = lowerLeft + m_sizeDelta;
    return {lowerLeft.x, -upperRight.y, -upperRight.x, lowerLeft.y};
}

std::array<Vec3, 4> Rectangle::LocalCorners() const
{
    Box box = Local();
    return {Vec3(box.Left(), box.Bottom(), 0), Vec3(box.Left(), box.Top(), 0), Vec3(box.Right(), box.Top(), 0),
            Vec3(box.Right(), box.Bottom(), 0)};
}

std::array<Vec3, 4> Rectangle::WorldCorners() const
{
    auto corners = LocalCorners();
    for (Vec3& corner : corners) corner = Owner().ToWorld(corner);
    return corners;
}

// If `other` lies above the object, the point is taken up step by step instead of through the world: a dialog that
// springs in is scaled to 0 there at first.
static Vec3 PointIn(const Object& other, const Object& object, Vec3 point)
{
    if (!object.IsBelow(other)) return other.ToLocal(object.ToWorld(point));
    for (Ref<Object> at = const_cast<Object&>(object); at != &other; at = at->Parent())
        point = at->LocalPosition() + at->LocalRotation() * (at->LocalScale() * point);
    return point;
}

Box Rectangle::BoundsIn(const Rectangle& other) const
{
    Vec2 least(std::numeric_limits<float>::max()), most(std::numeric_limits<float>::lowest());
    for (Vec3 corner : LocalCorners()) {
        Vec2 point(PointIn(other.Owner(), Owner(), corner));
        least = glm::min(least, point);
        most = glm::max(most, point);
    }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

Box Rectangle::ParentBox() const
{
    Object* parent = Owner().m_parent;
    return parent && parent->m_rect ? parent->m_rect->Local() : Box();
}

Vec2 Rectangle::AnchorPoint() const
{
    Box box = ParentBox();
    return box.Position() + glm::mix(m_anchorMin, m_anchorMax, m_pivot) * box.Size();
}

// `Moved` comes first: it takes the object's present place as the position, where `Refresh` would
// move the object to the stored one. The children are refreshed even if the size stayed the same,
// since the box they follow is a new one.
void Rectangle::TakeOver()
{
    Owner().m_rect = this;
    Moved();
    Refresh();
    RefreshBelow();
}

void Rectangle::Moved()
{
    m_position = Vec2(Owner().m_localPosition) - AnchorPoint();
}

void Rectangle::Refresh()
{
    Object& owner = Owner();
    Vec2 place = AnchorPoint() + m_position;
    if (place != Vec2(owner.m_localPosition)) {
        owner.m_localPosition = Vec3(place, owner.m_localPosition.z);
        owner.PlaceChanged();
    }

    Vec2 size = m_sizeDelta + (m_anchorMax - m_anchorMin) * ParentBox().Size();
    // The children's places depend on this box's size and pivot, not on where it lies, so a mere
    // move ends here.
    if (size == m_size) return;
    m_size = size;
    RefreshBelow();
    for (Component* component : owner.Components()) {
        if (component->m_stage == Stage::Created) CallHook(*component, "SizeChanged", &Component::SizeChanged);
    }
}

void Rectangle::RefreshBelow()
{
    // By index: a hook may change the list.
    auto& children = Owner().m_children;
    for (size_t i = 0; i < children.size(); ++i) {
        if (children[i]->m_rect) children[i]->m_rect->Refresh();
    }
}

} // namespace engine
