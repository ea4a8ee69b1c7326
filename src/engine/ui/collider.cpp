/*
 * Finds the shapes in the world that lie under a point, topmost first. Running colliders stand in
 * a list for the run; a search tests each of them and sorts those hit by where their drawables
 * come in the drawing order. The base class brings the point into the object's units, so that a
 * shape only has to judge a point relative to its own centre.
 */
#include "engine/ui/collider.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/core/per_run.h"
#include "engine/render/camera.h"
#include "engine/render/drawable.h"

namespace engine {

REGISTER_TYPE(BoxCollider);
REGISTER_TYPE(CircleCollider);
REGISTER_TYPE(PolygonCollider);

namespace {

PerRun<std::vector<Collider2D*>> colliders;

struct Hit
{
    Collider2D* collider;
    DrawingPlace place;
};

// A collider lies where the thing that it belongs to is drawn.
DrawingPlace PlaceOf(const Collider2D& collider)
{
    auto drawable = collider.GetBelow<Drawable>();
    if (!drawable) drawable = collider.GetAbove<Drawable>();
    DrawingPlace place = drawable ? drawable->Place() : DrawingPlace();
    // The collider's own rank, so that several which share one drawable still have an order among
    // themselves.
    place.treeRank = collider.Owner().TreeRank();
    return place;
}

template<class PointFor> std::vector<Collider2D*> FindHits(PointFor pointFor)
{
    std::vector<Hit> hits;
    for (Collider2D* collider : *colliders) {
        if (collider->Contains(pointFor(*collider))) hits.push_back({collider, PlaceOf(*collider)});
    }
    // The highest place comes first; equal ones stay in the order in which they were activated.
    std::ranges::stable_sort(hits, std::greater(), &Hit::place);
    std::vector<Collider2D*> found;
    for (const Hit& hit : hits) found.push_back(hit.collider);
    return found;
}

} // namespace

bool Collider2D::Contains(Vec2 world) const
{
    Vec3 scale = Owner().WorldScale();
    // A flattened object has no way back from world to local units.
    if (scale.x == 0 || scale.y == 0) return false;
    return Covers(Vec2(Owner().ToLocal(Vec3(world, Owner().Position().z))) - offset);
}

std::vector<Collider2D*> Collider2D::HitsAt(Vec2 world)
{
    return FindHits([world](Collider2D&) { return world; });
}

std::vector<Collider2D*> Collider2D::HitsAt(Vec2 screen, const Camera& camera)
{
    auto hits = FindHits(
        [&](Collider2D& collider) { return Vec2(camera.ToWorldOnPlane(screen, collider.Owner().Position().z)); });
    std::erase_if(hits, [&](Collider2D* hit) { return !camera.layers.Has(hit->Owner().Layer()); });
    return hits;
}

void Collider2D::Activated()
{
    colliders->push_back(this);
}

void Collider2D::Deactivated()
{
    std::erase(*colliders, this);
}

bool BoxCollider::Covers(Vec2 local) const
{
    return std::abs(local.x) <= size.x / 2 && std::abs(local.y) <= size.y / 2;
}

bool CircleCollider::Covers(Vec2 local) const
{
    return local.x * local.x + local.y * local.y <= radius * radius;
}

// Inside when a ray to the right crosses an odd number of sides.
bool PolygonCollider::Covers(Vec2 local) const
{
    bool inside = false;
    for (size_t i = 0; i < points.size(); ++i) {
        Vec2 a = points[i], b = points[(i + 1) % points.size()];
        // Only one end of a side counts as above, so a corner at the point's height isn't crossed
        // twice. Level sides are skipped, which also keeps the division below from dividing by
        // zero. In a square from (0, 0) to (2, 2) the point (1, 1) crosses just the right side, so
        // it is inside.
        if ((a.y > local.y) == (b.y > local.y)) continue;
        if (local.x < a.x + (b.x - a.x) * (local.y - a.y) / (b.y - a.y)) inside = !inside;
    }
    return inside;
}

} // namespace engine
