#pragma once

#include "engine/render/drawable.h"

namespace engine {

// A sprite in the world.
class SpriteRenderer : public Drawable, public Tinted
{
    FIELDS(SpriteRenderer, Drawable, m_sprite, m_tint, m_mode, m_size, m_flipX, m_flipY, m_maskMode)
public:
    enum class Mode
    {
        Simple,
        Sliced,
        Tiled
    };
    enum class MaskMode
    {
        None,
        Inside,
        Outside
    };
    static constexpr float unitsPerWorld = 100; // units of a drawing that make one of the world

    Ptr<Sprite> GetSprite() const { return m_sprite; }
    void SetSprite(Ptr<Sprite> sprite);
    void SetSprite(std::shared_ptr<Sprite> sprite); // made at run time; it is kept alive
    Color Tint() const override { return m_tint; }
    void SetTint(const Color& color) override;
    const std::shared_ptr<Material>& GetMaterial() const { return m_material; }
    void SetMaterial(std::shared_ptr<Material> material);
    Material& OwnMaterial(); // a copy of its own from the first call on
    void SetMode(Mode mode);
    Vec2 Size() const;       // world units
    void SetSize(Vec2 size); // of sliced and tiled ones
    void SetFlip(bool x, bool y);
    void SetMaskMode(MaskMode mode);
    void Draw(DrawList& list) override;

private:
    Ptr<Sprite> m_sprite;
    std::shared_ptr<Sprite> m_ownSprite;
    std::shared_ptr<Material> m_material;
    Color m_tint;
    Mode m_mode = Mode::Simple;
    MaskMode m_maskMode = MaskMode::None;
    Vec2 m_size{0};
    bool m_flipX = false, m_flipY = false;
};
ENUM_NAMES(SpriteRenderer::Mode, Simple, Sliced, Tiled)
ENUM_NAMES(SpriteRenderer::MaskMode, None, Inside, Outside)

} // namespace engine
