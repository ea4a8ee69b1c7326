#pragma once

#include "engine/render/drawable.h"
#include "engine/ui/graphic.h"

namespace engine {

// Draws the interface elements below it in tree order. A nested one takes its parent's order until it sets its own.
class Canvas : public Drawable
{
    FIELDS(Canvas, Drawable, m_overridesOrder, takesHits)
public:
    int Order() const override;        // the parent's, unless it overrides it
    void SetOrder(int order) override; // of a root, or once it overrides
    bool OverridesOrder() const { return m_overridesOrder; }
    void SetOverridesOrder(bool overrides); // false gives the parent's order back
    Canvas& Root();
    bool IsRoot() const;
    Ref<Camera> GetCamera() const; // of the root; none draws straight to the screen
    void SetCamera(Ref<Camera> camera);
    float ScaleFactor() const; // pixels a unit
    Box PixelRect() const;
    void Draw(DrawList& list) override;

    bool takesHits = true;

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;

private:
    friend class Graphic;
    bool m_overridesOrder = false;
    Ref<Camera> m_camera;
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

protected:
    void Activated() override;

private:
    Vec2 m_reference{375, 812};
    float m_match = 0;
};

// Fades, blocks and opens everything below it at once.
class CanvasGroup : public Component
{
    FIELDS(CanvasGroup, Component, m_alpha, m_interactable, m_blocksHits, m_ignoresParents)
public:
    float Alpha() const { return m_alpha; }
    void SetAlpha(float alpha);
    bool IsInteractable() const { return m_interactable; }
    void SetInteractable(bool interactable);
    bool BlocksHits() const { return m_blocksHits; }
    void SetBlocksHits(bool blocks);

private:
    float m_alpha = 1;
    bool m_interactable = true, m_blocksHits = true, m_ignoresParents = false;
};

} // namespace engine
