#pragma once

#include <memory>

#include "engine/core/rectangle.h"
#include "engine/render/drawable.h"

namespace engine {

class Canvas;
class CanvasWalk;

// A component that its canvas has to know of: what it draws, masks, clips or fades.
class CanvasPart
{
public:
    virtual ~CanvasPart() = default;
    virtual void JoinCanvas(CanvasWalk& walk) = 0;
};

// How an element takes the stencil masks above it.
enum class Masking
{
    Inside, // shows within them
    Outside,
    None
};
ENUM_NAMES(Masking, Inside, Outside, None)

// One element that a canvas draws: picture, text, figure. It gives its mesh once a change; the canvas keeps it.
class Graphic : public Component, public Tinted, public CanvasPart
{
    FIELDS(Graphic, Component, m_tint, takesHits, hitMargin, m_masking)
public:
    Color Tint() const override { return m_tint; }
    void SetTint(const Color& color) override;
    const std::shared_ptr<Material>& GetMaterial() const { return m_material; } // null = the default
    void SetMaterial(std::shared_ptr<Material> material);
    Material& OwnMaterial(); // a copy of its own from the first call on
    Masking GetMasking() const { return m_masking; }
    void SetMasking(Masking masking);
    Ref<Canvas> GetCanvas() const; // the nearest above

    // In units of its rectangle, around the pivot. `tint` is not yet in the colours: the canvas multiplies it in.
    virtual void BuildMesh(Mesh& mesh) = 0;
    virtual const Texture* MainTexture() const { return nullptr; } // null = white
    virtual bool IsHit(Vec2 screen) const;                         // by default the rectangle, grown by `hitMargin`
    void MeshChanged();                                            // build it again before the next drawing
    void LookChanged();                                            // texture, material or masking

    bool takesHits = false;
    Edges hitMargin;

    void JoinCanvas(CanvasWalk& walk) override;

protected:
    void Activated() override; // a subclass that overrides them calls these
    void Deactivated() override;
    void SizeChanged() override { MeshChanged(); }
    void ParentChanged() override;

    Color m_tint;
    std::shared_ptr<Material> m_material;
    Masking m_masking = Masking::Inside;

private:
    friend class CanvasMesh;

    // As built and modified, in the element's own units, until it changes.
    Mesh m_mesh;
    bool m_meshIsStale = true;
    bool m_meshHasTint = false; // modifiers saw the tinted colours
    Ref<Canvas> m_canvas;
};

// Catches touches over its rectangle and shows nothing.
class HitArea : public Graphic
{
    FIELDS(HitArea, Graphic)
public:
    HitArea() { takesHits = true; }
    void BuildMesh(Mesh&) override {}
};

} // namespace engine
