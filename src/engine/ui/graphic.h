#pragma once

#include <memory>

#include "engine/core/rectangle.h"
#include "engine/render/drawable.h"

namespace engine {

class Canvas;

// One element that a canvas draws: picture, text, figure. It gives its mesh once a change; the canvas keeps it.
class Graphic : public Component, public Tinted
{
    FIELDS(Graphic, Component, m_tint, takesHits, m_maskable)
public:
    Color Tint() const override { return m_tint; }
    void SetTint(const Color& color) override;
    const std::shared_ptr<Material>& GetMaterial() const { return m_material; } // null = the default
    void SetMaterial(std::shared_ptr<Material> material);
    Material& OwnMaterial();       // a copy of its own from the first call on
    Ref<Canvas> GetCanvas() const; // the nearest above

    // In units of its rectangle, around the pivot. `tint` is not yet in the colours: the canvas multiplies it in.
    virtual void BuildMesh(Mesh& mesh) = 0;
    virtual const Texture* MainTexture() const { return nullptr; } // null = white
    virtual bool IsHit(Vec2 screen) const;                         // by default the rectangle, grown by `hitMargin`
    void MeshChanged();                                            // build it again before the next drawing
    void LookChanged();                                            // texture, material or mask

    bool takesHits = false;
    Edges hitMargin;

protected:
    void Activated() override; // a subclass that overrides them calls these
    void Deactivated() override;
    void SizeChanged() override { MeshChanged(); }
    void ParentChanged() override;

    Color m_tint;
    std::shared_ptr<Material> m_material;

private:
    friend class Canvas;
    bool m_maskable = true;
};

// Changes the mesh of the graphic on the same object. They run in the order of components, running ones only.
// Indexed quads have 4 vertices each. A modifier that writes a stream (6 vertices a quad: corners 0, 1, 2, 2, 3, 0)
// leaves one to those after it.
class MeshModifier : public Component
{
public:
    virtual void ModifyMesh(Mesh& mesh) = 0;

protected:
    void Activated() override;
    void Deactivated() override;
    void GraphicChanged(); // its own settings changed
};

bool IsStream(const Mesh& mesh); // no vertex is shared
void ToStream(Mesh& mesh);

} // namespace engine
