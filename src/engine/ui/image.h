#pragma once

#include <optional>

#include "engine/ui/graphic.h"
#include "engine/ui/layout.h"

namespace engine {

class Image : public Graphic, public LayoutSource
{
    FIELDS(Image, Graphic, m_sprite, m_mode, m_fillMethod, m_fillOrigin, m_fillAmount, m_fillClockwise, m_keepsAspect,
           m_sliceScale)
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
    Mode GetMode() const;                           // a sprite with borders is sliced when none was given
    void SetMode(Mode mode);
    float FillAmount() const { return m_fillAmount; }
    // Clamped to 0 to 1. A bar whose sprite has borders grows with both its ends; all others are cut off.
    void SetFillAmount(float amount);
    // Origins: left, right; bottom, top; of Radial90 the corners from the lower left clockwise; of the others bottom,
    // left, top, right.
    void SetFill(FillMethod method, int origin, bool clockwise = true);
    void SetKeepsAspect(bool keeps);
    void SetNativeSize();

    float LeastSize(int axis) const override; // of a sliced one, its borders
    float PreferredSize(int axis) const override;
    void BuildMesh(Mesh& mesh) override;
    const Texture* MainTexture() const override;

private:
    Box DrawnBox() const; // the rectangle, or what of it the picture's proportions fill
    float SliceScale() const;
    bool FillsAsBar() const;
    Box FilledPart() const;
    void FillMesh(Mesh& mesh) const;

    Ptr<Sprite> m_sprite;
    std::shared_ptr<Sprite> m_ownSprite;
    std::optional<Mode> m_mode;
    FillMethod m_fillMethod = FillMethod::Horizontal;
    int m_fillOrigin = 0;
    float m_fillAmount = 1;
    bool m_fillClockwise = true;
    bool m_keepsAspect = false;
    float m_sliceScale = 0; // of borders and tiles; 0 = the sprite's own, or what its height asks for
};
ENUM_NAMES(Image::Mode, Simple, Sliced, Tiled, Filled)
ENUM_NAMES(Image::FillMethod, Horizontal, Vertical, Radial90, Radial180, Radial360)

// A whole texture, or a part of it.
class RawImage : public Graphic
{
    FIELDS(RawImage, Graphic, m_uv)
public:
    const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }
    void SetTexture(std::shared_ptr<Texture> texture) { m_texture = std::move(texture); }
    Box Uv() const { return m_uv; }
    void SetUv(Box uv); // fractions, from the lower left
    void BuildMesh(Mesh& mesh) override;
    const Texture* MainTexture() const override { return m_texture.get(); }

private:
    std::shared_ptr<Texture> m_texture;
    Box m_uv{0, 0, 1, 1};
};

} // namespace engine
