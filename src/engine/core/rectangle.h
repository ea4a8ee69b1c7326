#pragma once

#include <array>

#include "engine/core/fields.h"

namespace engine {

// The box of an interface element. Its place follows from the parent's box: the anchors are fractions of it, the
// position is the way from the anchors to the pivot, the size adds to what lies between the anchors. y points up.
class Rectangle final : public Component
{
    FIELDS(Rectangle, void, m_anchorMin, m_anchorMax, m_pivot, m_position, m_sizeDelta)
public:
    Vec2 AnchorMin() const { return m_anchorMin; }
    Vec2 AnchorMax() const { return m_anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return m_pivot; }
    void SetPivot(Vec2 pivot);
    Vec2 Position() const { return m_position; } // "anchored position"
    void SetPosition(Vec2 position);
    Vec2 SizeDelta() const { return m_sizeDelta; }
    void SetSizeDelta(Vec2 delta);

    Vec2 Size() const { return m_size; }
    float Width() const { return m_size.x; }
    float Height() const { return m_size.y; }
    void SetSize(Vec2 size); // whatever the anchors are
    void SetWidth(float width) { SetSize({width, m_size.y}); }
    void SetHeight(float height) { SetSize({m_size.x, height}); }
    void Stretch(Edges margins = {}); // fills the parent but for the margins
    Edges Margins() const;            // from the parent's edges, for stretched ones

    Box Local() const { return {-m_pivot.x * m_size.x, -m_pivot.y * m_size.y, m_size.x, m_size.y}; }
    // Bottom left, top left, top right, bottom right.
    std::array<Vec3, 4> WorldCorners() const;
    std::array<Vec3, 4> LocalCorners() const;
    Box BoundsIn(const Rectangle& other) const; // upright box around it in the other's units

private:
    friend class Object;
    friend class TemplateBuilder;

    void Refresh(); // from the parent's box, and all below when it changed
    void RefreshBelow();
    void Moved();    // the object's position was set directly
    void TakeOver(); // becomes its object's rectangle
    Box ParentBox() const;
    Vec2 AnchorPoint() const; // where position 0 lies, in the parent's units

    Vec2 m_anchorMin{0.5f}, m_anchorMax{0.5f}, m_pivot{0.5f}, m_position{0}, m_sizeDelta{100}, m_size{100};
};

} // namespace engine
