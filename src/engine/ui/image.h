#pragma once

#include "engine/ui/graphic.h"

namespace engine {

class Image : public Graphic
{
    FIELDS(Image, Graphic, m_sprite, m_mode, m_fillMethod, m_fillOrigin, m_fillAmount, m_fillClockwise, m_keepsAspect)
public:
    enum class Mode
    {
        Simple,
        Sliced,
        Tiled,
        Filled
    };
    enum class FillMethod
    {
        Horizontal,
        Vertical,
        Radial90,
        Radial180,
        Radial360
    };

    Ptr<Sprite> GetSprite() const { return m_sprite; }
    void SetSprite(Ptr<Sprite> sprite);             // none shows a plain box of its tint
    void SetSprite(std::shared_ptr<Sprite> sprite); // made at run time; it is kept alive
    Mode GetMode() const { return m_mode; }
    void SetMode(Mode mode);
    float FillAmount() const { return m_fillAmount; }
    void SetFillAmount(float amount); // clamped to 0 to 1
    void SetFill(FillMethod method, int origin, bool clockwise = true);
    void SetNativeSize();
    void BuildMesh(Mesh& mesh) override;
    const Texture* MainTexture() const override;

private:
    Ptr<Sprite> m_sprite;
    std::shared_ptr<Sprite> m_ownSprite;
    Mode m_mode = Mode::Simple; // a sprite with borders is sliced when none is given
    FillMethod m_fillMethod = FillMethod::Horizontal;
    int m_fillOrigin = 0;
    float m_fillAmount = 1;
    bool m_fillClockwise = true;
    bool m_keepsAspect = false;
};
ENUM_NAMES(Image::Mode, Simple, Sliced, Tiled, Filled)
ENUM_NAMES(Image::FillMethod, Horizontal, Vertical, Radial90, Radial180, Radial360)

// A whole texture, or a part of it.
class RawImage : public Graphic
{
    FIELDS(RawImage, Graphic, m_uv)
public:
    const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }
    void SetTexture(std::shared_ptr<Texture> texture);
    Box Uv() const { return m_uv; }
    void SetUv(Box uv); // fractions, from the lower left
    void BuildMesh(Mesh& mesh) override;
    const Texture* MainTexture() const override { return m_texture.get(); }

private:
    std::shared_ptr<Texture> m_texture;
    Box m_uv{0, 0, 1, 1};
};

} // namespace engine
