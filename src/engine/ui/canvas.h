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
    void SetOrder(int order) override; // only matters for a root, or if it overrides the order
    bool OverridesOrder() const { return m_overridesOrder; }
    void SetOverridesOrder(bool overrides); // false: it is drawn in its parent's order again
    Canvas& Root() const;
    bool IsRoot() const { return &Root() == this; }
    Ref<Camera> GetCamera() const; // the root's; without one it is drawn over all cameras
    void SetCamera(Ref<Camera> camera);
    Camera& DrawnBy() const;   // that camera, or one whose units are the screen's pixels
    float ScaleFactor() const; // pixels a unit
    Box PixelRect() const;
    void SetInWorld(bool inWorld);

    void Draw(DrawList& list) override;
    bool IsSeenBy(const Camera& camera) const override;

    bool takesHits = true; // whether its elements do; nested canvases decide for themselves

    // Call these when an element was added, removed or moved in the tree. The canvas then gathers its elements again
    // before it next needs them.
    static void PartsChanged(Object& at);
    void PartsChanged();
    // Adds the elements at this point, of all running canvases. Those in front come first.
    static void AddHits(Vec2 screen, std::vector<PointerHit>& hits);

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;
    void ParentChanged() override;

private:
    friend class CanvasScaler;
    void FillScreen(); // fits a root to the screen that its camera shows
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

// Scales a root canvas, so that the screen is as many units wide as the reference, or as many high; `Match` chooses
// between the two, or a size in between.
class CanvasScaler : public Component
{
    FIELDS(CanvasScaler, Component, m_reference, m_match)
public:
    Vec2 Reference() const { return m_reference; }
    void SetReference(Vec2 resolution);
    float Match() const { return m_match; } // 0 = width, 1 = height
    void SetMatch(float match);
    void Apply(); // at once; it happens by itself when the screen changes
    float Factor() const;

protected:
    void Activated() override;

private:
    Vec2 m_reference{375, 812};
    float m_match = 0;
};

// Sets for everything below it how far it is faded, and whether it can be tapped.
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
