#pragma once

#include <memory>
#include <vector>

#include "engine/core/rectangle.h"
#include "engine/render/drawable.h"

namespace engine {

class Canvas;
class CanvasGroup;
class Graphic;
class Mask;
class RectMask;
class SoftRectMask;

// Those components of an object that its canvas needs to know. Each of them enters itself.
struct CanvasParts
{
    CanvasGroup* group = nullptr;
    Graphic* graphic = nullptr;
    Mask* mask = nullptr;
    RectMask* rectMask = nullptr;
    SoftRectMask* softMask = nullptr;
};

class CanvasPart : public Component
{
public:
    virtual void JoinCanvas(CanvasParts& parts) = 0;

protected:
    void Activated() override; // a subclass that overrides these calls them
    void Deactivated() override;
};

// One element that a canvas draws: picture, text, figure. It builds its mesh once after each change. An object has one
// graphic at most.
class Graphic : public CanvasPart, public Tinted
{
    FIELDS(Graphic, Component, m_tint, m_material, takesHits, hitMargin, m_maskMode)
public:
    Color Tint() const override { return m_tint; }
    void SetTint(const Color& color) override;
    Ptr<Material> GetMaterial() const { return m_material; } // none = the default
    void SetMaterial(Ptr<Material> material);
    void SetMaterial(std::shared_ptr<Material> material);
    Material& OwnMaterial(); // a copy of its own from the first call on
    MaskMode GetMaskMode() const { return m_maskMode; }
    void SetMaskMode(MaskMode mode) { m_maskMode = mode; } // within the masks above, outside of them, or free of them
    Ref<Canvas> GetCanvas() const;                         // the nearest above

    // In units of its rectangle, around the pivot. `tint` is not yet in the colours: the canvas multiplies it in.
    virtual void BuildMesh(Mesh& mesh) = 0;
    virtual const Mesh* Backing() const { return nullptr; }        // drawn behind it; mesh modifiers don't change it
    virtual const Texture* MainTexture() const { return nullptr; } // null = white
    virtual bool IsHit(Vec2 screen) const;                         // by default the rectangle, grown by `hitMargin`
    void MeshChanged();                                            // build it again before the next drawing

    bool takesHits = false;
    Edges hitMargin;

    void JoinCanvas(CanvasParts& parts) override { parts.graphic = this; }

protected:
    void Created() override; // a subclass that overrides these calls them
    void Activated() override;
    void Deactivated() override;
    void SizeChanged() override { MeshChanged(); }
    void ParentChanged() override;
    // A graphic with several textures overrides this and adds a piece for each.
    virtual void AddTo(DrawList& list, const Look& look, std::span<const Vertex> vertices,
                       std::span<const uint16_t> indices) const
    {
        list.Add(look, vertices, indices);
    }

    Color m_tint;
    Ptr<Material> m_material;

private:
    friend class CanvasElements;

    void Prepare(float alpha); // brings `m_shown` up to date
    void Build();
    void PutBehind(const Mesh& backing);

    MaskMode m_maskMode = MaskMode::Inside;
    std::shared_ptr<Material> m_keptMaterial;
    bool m_ownsMaterial = false;

    Mesh m_mesh; // as built and modified, in the element's own units
    bool m_meshIsStale = true;
    bool m_meshHasTint = false; // the modifiers saw the tinted colours

    // As shown: placed in the world, tinted and faded.
    std::vector<Vertex> m_shown;
    Box m_shownBounds;
    Color m_shownTint;
    uint32_t m_shownPlace = 0;
    Ref<Canvas> m_drawnBy;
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
