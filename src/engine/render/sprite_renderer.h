#pragma once

#include "engine/render/drawable.h"
#include "engine/render/sprite_mesh.h"

namespace engine {

class Batches;

// A sprite in the world.
class SpriteRenderer : public Renderer
{
    FIELDS(SpriteRenderer, Renderer, m_sprite, m_mode, m_size, m_flipX, m_flipY)
public:
    Ptr<Sprite> GetSprite() const { return m_sprite; }
    void SetSprite(Ptr<Sprite> sprite);
    void SetSprite(std::shared_ptr<Sprite> sprite); // made at run time; it is kept alive
    SpriteMode GetMode() const { return m_mode; }
    void SetMode(SpriteMode mode) { m_mode = mode; }
    Vec2 Size() const;                         // world units, before the object's scale
    void SetSize(Vec2 size) { m_size = size; } // of sliced and tiled ones
    void Draw(DrawList& list) override;

    float margin = 0; // texels around a simple one that are drawn too, for a material that paints there

private:
    Ptr<Sprite> m_sprite;
    std::shared_ptr<Sprite> m_keptSprite;
    SpriteMode m_mode = SpriteMode::Simple;
    Vec2 m_size{0}; // 0 = the sprite's own
    bool m_flipX = false, m_flipY = false;
};

// Cuts those renderers whose mask mode says so to the shape of its sprite, together with all other running masks.
class SpriteMask : public Component
{
    FIELDS(SpriteMask, Component, m_sprite)
public:
    Ptr<Sprite> GetSprite() const { return m_sprite; }
    void SetSprite(Ptr<Sprite> sprite) { m_sprite = sprite; }
    void AddTo(Batches& batches) const;

protected:
    void Activated() override;
    void Deactivated() override;

private:
    Ptr<Sprite> m_sprite;
};

} // namespace engine
