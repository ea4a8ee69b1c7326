#pragma once

#include <memory>
#include <span>

#include "engine/core/component.h"
#include "engine/render/material.h"
#include "engine/render/texture.h"
#include "engine/render/vertex.h"

namespace engine {

class Camera;

// Anything with a colour of its own, so that it can be tinted and faded.
class Tinted
{
public:
    virtual ~Tinted() = default;
    virtual Color Tint() const = 0;
    virtual void SetTint(const Color& color) = 0;
    void SetAlpha(float alpha) { SetTint(Tint().WithAlpha(alpha)); }
};

// A picture whose alpha fades what lies under it and hides everything beside it.
struct SoftMask
{
    const Texture* texture = nullptr;
    Box uv{0, 0, 1, 1}; // from the texture's upper left
    Box area;           // world units, upright
    bool operator==(const SoftMask&) const = default;
};

// What the vertices of one piece share. Null means the default: a white texture, the "sprite" material, no clip.
struct Look
{
    const Texture* texture = nullptr;
    const Material* material = nullptr;
    const Box* clip = nullptr; // world units, upright; both live until the list is drawn
    const SoftMask* softMask = nullptr;
};

// Takes what is to be drawn, in order, and joins pieces of one look into one draw call where nothing lies between
// them. Vertices are in world units and copied.
class DrawList
{
public:
    virtual ~DrawList() = default;
    virtual const Camera& SeenBy() const = 0;
    virtual void Add(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t> indices) = 0;
    // A mask is drawn into the stencil where its alpha is above a half; until its end only what lies inside (or
    // outside) of it shows. They nest, but none begins outside of another.
    virtual void BeginMask(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t> indices,
                           bool showsOutside = false) = 0;
    virtual void EndMask() = 0;
};

// What compares greater is drawn later, over the others, and is tapped first.
struct DrawingPlace
{
    int sortingLayer = 0, order = 0, treeRank = 0;
    auto operator<=>(const DrawingPlace&) const = default;
};

enum class MaskMode
{
    None,
    Inside,
    Outside
};
ENUM_NAMES(MaskMode, None, Inside, Outside)

// Something that cameras see: sprites, lines, particles, figures, whole canvases. All are sorted together; the object's
// layer only says which cameras see it.
class Drawable : public Component
{
    FIELDS(Drawable, Component, m_sortingLayer, m_order)
public:
    virtual int SortingLayer() const { return m_sortingLayer; } // goes before every order
    void SetSortingLayer(int layer) { m_sortingLayer = layer; }
    virtual int Order() const { return m_order; }
    virtual void SetOrder(int order) { m_order = order; }
    DrawingPlace Place() const { return {SortingLayer(), Order(), Owner().TreeRank()}; }
    virtual void Draw(DrawList& list) = 0;
    virtual bool IsSeenBy(const Camera& camera) const; // by default the camera's layers decide
    virtual MaskMode GetMaskMode() const { return MaskMode::None; }

protected:
    void Activated() override; // a subclass that overrides them calls these
    void Deactivated() override;

    int m_sortingLayer = 0;
    int m_order = 0;

private:
    friend class Drawables;
    size_t m_index = 0; // in the list of what runs
};

// A drawable of its own in the world, unlike a canvas: sprites, lines, meshes, particles, figures.
class Renderer : public Drawable, public Tinted
{
    FIELDS(Renderer, Drawable, m_tint, m_material, m_maskMode)
public:
    Color Tint() const override { return m_tint; }
    void SetTint(const Color& color) override { m_tint = color; }
    Ptr<Material> GetMaterial() const { return m_material; } // none = the default
    void SetMaterial(std::shared_ptr<Material> material);
    Material& OwnMaterial(); // a copy of its own from the first call on
    MaskMode GetMaskMode() const override { return m_maskMode; }
    void SetMaskMode(MaskMode mode) { m_maskMode = mode; } // what the running `SpriteMask`s do to it

protected:
    Color m_tint;
    Ptr<Material> m_material;

private:
    std::shared_ptr<Material> m_keptMaterial;
    bool m_ownsMaterial = false;
    MaskMode m_maskMode = MaskMode::None;
};

} // namespace engine
