#pragma once

#include <memory>
#include <vector>

#include "engine/render/drawable.h"
#include "engine/ui/events.h"
#include "engine/ui/graphic.h"

namespace engine {

class CanvasElements;

// Draws the interface elements below it in tree order. A nested one is drawn in its place, until it overrides the
// order.
class Canvas : public Drawable
{
    FIELDS(Canvas, Drawable, m_overridesOrder, takesHits, m_isInWorld, m_camera)
public:
    Canvas();
    ~Canvas() override;

    int SortingLayer() const override; // the parent's, unless it overrides the order
    int Order() const override;        // the same
    void SetOrder(int order) override; // of a root, or once it overrides
    bool OverridesOrder() const { return m_overridesOrder; }
    void SetOverridesOrder(bool overrides); // false gives the parent's order back
    Canvas& Root() const;
    bool IsRoot() const { return &Root() == this; }
    Ref<Camera> GetCamera() const; // of the root; none draws straight to the screen, over all cameras
    void SetCamera(Ref<Camera> camera);
    Camera& DrawnBy() const;   // that camera, or the one that shows the screen's own pixels
    float ScaleFactor() const; // pixels a unit
    Box PixelRect() const;
    void SetInWorld(bool inWorld);

    void Draw(DrawList& list) override;
    bool IsSeenBy(const Camera& camera) const override;

    bool takesHits = true; // its own elements; nested ones decide for themselves

    // An element came, went or moved in the tree: what is drawn is gathered anew before it is next needed.
    static void PartsChanged(Object& at);
    void PartsChanged();
    // Of all running canvases, the one drawn last first. The list is added to.
    static void AddHits(Vec2 screen, std::vector<PointerHit>& hits);

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;
    void ParentChanged() override;

private:
    friend class CanvasScaler;
    void FillScreen(); // a root's size, place and scale follow its camera
    bool DrawsItself() const { return m_overridesOrder || IsRoot(); }
    const Canvas& Ordered() const;

    static void LayOutAll();
    static const FrameHook hook;

    std::unique_ptr<CanvasElements> m_elements;
    bool m_overridesOrder = false;
    bool m_isInWorld = false; // keeps the place and size of its object; seen by all cameras
    Ref<Camera> m_camera;
    float m_scaleFactor = 1;
};

// Sizes a root canvas: units are pixels divided by a factor between those that fit the reference's width and height.
class CanvasScaler : public Component
{
    FIELDS(CanvasScaler, Component, m_reference, m_match)
public:
    Vec2 Reference() const { return m_reference; }
    void SetReference(Vec2 resolution);
    float Match() const { return m_match; } // 0 = width, 1 = height
    void SetMatch(float match);
    void Apply(); // now; otherwise when the screen changes
    float Factor() const;

protected:
    void Activated() override;

private:
    Vec2 m_reference{375, 812};
    float m_match = 0;
};

// Fades, blocks and opens everything below it at once.
class CanvasGroup : public CanvasPart
{
    FIELDS(CanvasGroup, Component, m_alpha, m_interactable, m_blocksHits, m_ignoresParents)
public:
    float Alpha() const { return m_alpha; }
    void SetAlpha(float alpha) { m_alpha = alpha; }
    bool IsInteractable() const { return m_interactable; }
    void SetInteractable(bool interactable) { m_interactable = interactable; }
    bool BlocksHits() const { return m_blocksHits; }
    void SetBlocksHits(bool blocks) { m_blocksHits = blocks; }
    bool IgnoresParents() const { return m_ignoresParents; }

    void JoinCanvas(CanvasParts& parts) override { parts.group = this; }

protected:
    void Activated() override;
    void Deactivated() override;

private:
    float m_alpha = 1;
    bool m_interactable = true, m_blocksHits = true, m_ignoresParents = false;
};

} // namespace engine
