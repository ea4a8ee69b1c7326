#pragma once

#include <memory>
#include <vector>

#include "engine/render/drawable.h"
#include "engine/ui/graphic.h"

namespace engine {

class CanvasMesh;

// Draws the interface elements below it in tree order. A nested one is drawn in its place, until it overrides the
// order.
class Canvas : public Drawable, public CanvasPart
{
    FIELDS(Canvas, Drawable, m_overridesOrder, takesHits, m_isInWorld)
public:
    Canvas();
    ~Canvas() override;

    int Order() const override;        // the parent's, unless it overrides it
    void SetOrder(int order) override; // of a root, or once it overrides
    bool OverridesOrder() const { return m_overridesOrder; }
    void SetOverridesOrder(bool overrides); // false gives the parent's order back
    Canvas& Root();
    const Canvas& Root() const { return const_cast<Canvas*>(this)->Root(); }
    bool IsRoot() const;
    Ref<Camera> GetCamera() const; // of the root; none draws straight to the screen, over all cameras
    void SetCamera(Ref<Camera> camera);
    Camera& DrawnBy() const;   // that camera, or the one that shows the screen's own pixels
    float ScaleFactor() const; // pixels a unit
    Box PixelRect() const;
    bool IsInWorld() const { return m_isInWorld; } // keeps the place and size of its object; seen by all cameras
    void SetInWorld(bool inWorld);

    void Draw(DrawList& list) override;
    bool IsSeenBy(const Camera& camera) const override;
    void JoinCanvas(CanvasWalk& walk) override;
    CanvasMesh& Elements() const { return *m_mesh; }

    bool takesHits = true; // its own elements; nested ones decide for themselves

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;
    void ParentChanged() override;

private:
    friend class CanvasScaler;
    void FillScreen(); // a root's size, place and scale follow its camera

    std::unique_ptr<CanvasMesh> m_mesh;
    bool m_overridesOrder = false;
    bool m_isInWorld = false;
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
class CanvasGroup : public Component, public CanvasPart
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
    void SetIgnoresParents(bool ignores) { m_ignoresParents = ignores; }

    void JoinCanvas(CanvasWalk& walk) override;

protected:
    void Activated() override;
    void Deactivated() override;

private:
    float m_alpha = 1;
    bool m_interactable = true, m_blocksHits = true, m_ignoresParents = false;
};

} // namespace engine
