#pragma once

#include <vector>

#include "engine/ui/events.h"
#include "engine/ui/graphic.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The windows of a tutorial: it draws only them, and lets touches through there alone. With a `Mask` on its object and
// a `RevertMask` below, everything but the windows is dimmed:
//
//     <object name="guide" rect="stretch"><MultiRect/><Mask showsPicture="false"/>
//       <object name="dim" rect="stretch"><RevertMask tint="#2A1740A8"/></object>
//     </object>
//
// "UI/Windows" is such a template, with light round the windows.
// Places and sizes are fractions of the screen, from its lower left; a radius is one of its height. A template can have
// some from the start: RectList="0.1 0.2 0.3 0.1" CircleList="0.5 0.7 0.06".
class MultiRect : public Graphic, public HitFilter
{
    FIELDS(MultiRect, Graphic, m_RectList, m_CircleList)
public:
    MultiRect() { takesHits = true; }

    // Touches follow at once, the picture after `Refresh`.
    void AddRect(Box rect) { m_RectList.push_back(rect); }
    void AddCircle(Vec2 centre, float radius) { m_CircleList.emplace_back(centre, radius); }
    void Clear();
    void Refresh();
    // As round as this, in units, the rectangles are seen; touches feel them with their corners.
    void SetCorner(float radius) { cornerRadius = radius; }
    float Corner() const { return cornerRadius; }
    const std::vector<Box>& Rects() const { return m_RectList; }
    const std::vector<Vec3>& Circles() const { return m_CircleList; } // centre and radius
    // From the world, as the scene's "Main Camera" sees it, to what `AddRect` takes.
    static Box WorldSpaceRectToMaskRelateveSpace(Box world);

    void BuildMesh(Mesh& mesh) override;
    bool TakesHit(Vec2 screen) const override;

private:
    std::vector<Box> m_RectList;
    std::vector<Vec3> m_CircleList;
    float cornerRadius = 0;
};

} // namespace NerioGame
