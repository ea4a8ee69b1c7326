#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace engine {

class Camera;

// A flat shape in the world that takes hits: a piece of the board, a piece of furniture.
class Collider2D : public Component
{
    FIELDS(Collider2D, Component, offset)
public:
    bool Contains(Vec2 world) const;
    // Every running one at the point: drawn on top first, and always in the same order.
    static std::vector<Collider2D*> HitsAt(Vec2 world);
    // The point is taken in the plane of each.
    static std::vector<Collider2D*> HitsAt(Vec2 screen, const Camera& camera);

    Vec2 offset{0}; // of the shape, in the object's units

protected:
    void Activated() override;
    void Deactivated() override;
    virtual bool Covers(Vec2 local) const = 0; // a point relative to the shape's centre
};

class BoxCollider : public Collider2D
{
    FIELDS(BoxCollider, Collider2D, size)
public:
    Vec2 size{1};

protected:
    bool Covers(Vec2 local) const override;
};

class CircleCollider : public Collider2D
{
    FIELDS(CircleCollider, Collider2D, radius)
public:
    float radius = 0.5f;

protected:
    bool Covers(Vec2 local) const override;
};

class PolygonCollider : public Collider2D
{
    FIELDS(PolygonCollider, Collider2D, points)
public:
    std::vector<Vec2> points;

protected:
    bool Covers(Vec2 local) const override;
};

} // namespace engine
