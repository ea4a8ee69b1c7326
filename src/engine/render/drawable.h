#pragma once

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

// What the vertices of one piece share. Null means the default: a white texture, the "sprite" material.
struct Look
{
    const Texture* texture = nullptr;
    const Material* material = nullptr;
    const Box* clip = nullptr; // world units, upright; lives until the list is drawn
};

// Takes what is to be drawn, in order, and joins neighbours of one look into one draw call. Vertices are in world
// units and copied.
class DrawList
{
public:
    virtual ~DrawList() = default;
    virtual const Camera& SeenBy() const = 0;
    virtual void Add(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t> indices) = 0;
    // A mask is drawn into the stencil; until its end only what lies inside (or outside) of it shows. They nest.
    virtual void BeginMask(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t> indices,
                           bool showsOutside = false) = 0;
    virtual void EndMask() = 0;
};

// Something that cameras see: sprites, lines, particles, figures, whole canvases. They are sorted together by the
// object's layer, then `Order`, then their place in the tree.
class Drawable : public Component
{
    FIELDS(Drawable, Component, m_order)
public:
    virtual int Order() const { return m_order; }
    virtual void SetOrder(int order);
    virtual void Draw(DrawList& list) = 0;
    virtual bool IsSeenBy(const Camera& camera) const; // by default the camera's layers decide

protected:
    void Activated() override; // a subclass that overrides them calls these
    void Deactivated() override;

    int m_order = 0;
};

} // namespace engine
