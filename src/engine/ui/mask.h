#pragma once

#include "engine/ui/events.h"
#include "engine/ui/graphic.h"

namespace engine {

// What lies below shows, and takes hits, only within the picture on the same object. Masks nest up to the nearest
// canvas that overrides its order.
class Mask : public CanvasPart, public HitFilter
{
    FIELDS(Mask, Component, m_showsPicture)
public:
    bool ShowsPicture() const { return m_showsPicture; }
    void SetShowsPicture(bool shows);
    void JoinCanvas(CanvasParts& parts) override { parts.mask = this; }
    bool TakesHit(Vec2 screen) const override;

private:
    bool m_showsPicture = true;
};

// Cuts what lies below at its rectangle: cheaper than a `Mask`, for rectangles that aren't turned.
class RectMask : public CanvasPart, public HitFilter
{
    FIELDS(RectMask, Component, m_padding)
public:
    void SetPadding(const Edges& padding) { m_padding = padding; } // inwards
    const Edges& Padding() const { return m_padding; }
    void JoinCanvas(CanvasParts& parts) override { parts.rectMask = this; }
    bool TakesHit(Vec2 screen) const override;

private:
    Edges m_padding;
};

// Fades what lies below, also what is added later, by the alpha of a picture that is laid over its rectangle.
class SoftRectMask : public CanvasPart
{
    FIELDS(SoftRectMask, Component, m_sprite)
public:
    Ptr<Sprite> GetSprite() const { return m_sprite; }
    void SetSprite(Ptr<Sprite> sprite) { m_sprite = sprite; }
    void JoinCanvas(CanvasParts& parts) override { parts.softMask = this; }

private:
    Ptr<Sprite> m_sprite;
};

} // namespace engine
