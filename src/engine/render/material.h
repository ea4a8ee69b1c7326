#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/math.h"
#include "engine/core/ordered_map.h"
#include "engine/render/texture.h"

namespace engine {

struct Shader;

enum class BlendMode
{
    Alpha,
    Additive,
    Multiply,
    Opaque
};
ENUM_NAMES(BlendMode, Alpha, Additive, Multiply, Opaque)

// How something is drawn: a shader by name with its named values. A shared one changes for all that have it, so change
// a copy of your own where only one of them is meant.
//
//   sprite    _AllAlpha fades it, _Emission2 adds its light
//   grey      without colours
//   closed    the soft lilac grey of what can't be pressed
//   outline   _Outline (0 or 1), _OutlineColor, _OutlineSize (texels), _Rect (the sprite's part of the texture)
//   glow      the soft shape alone: _GlowColor, _GlowSize, _GlowStrength
//   blur      for camera effects; pass 0 across, pass 1 down; _Radius (pixels)
//   emoji     where uv1 isn't zero, it shows _SecondTexture there
//
// All know _ClipRect (left, bottom, right, top in the world) and the offset of _MainTexture.
class Material : public Tracked
{
public:
    explicit Material(std::string_view shader = "sprite");
    std::shared_ptr<Material> Copy() const;

    const engine::Shader& Shader() const { return *m_shader; }
    BlendMode Blend() const { return m_blend; }
    void SetBlend(BlendMode blend) { m_blend = blend; }

    // Names begin with "_", as in "_AllAlpha". A name that the shader doesn't know is kept and has no effect.
    bool Has(std::string_view name) const;
    float GetFloat(std::string_view name) const;
    Vec4 GetVector(std::string_view name) const;
    Color GetColor(std::string_view name) const;
    std::shared_ptr<Texture> GetTexture(std::string_view name) const;
    Vec2 GetTextureOffset(std::string_view name) const;
    void SetFloat(std::string_view name, float value);
    void SetVector(std::string_view name, Vec4 value);
    void SetColor(std::string_view name, const Color& value);
    void SetTexture(std::string_view name, std::shared_ptr<Texture> texture);
    void SetTextureOffset(std::string_view name, Vec2 offset);

    // Whether it differs from the default by its blend mode and `Fade` alone: such things are still drawn together.
    bool IsPlain() const { return m_isPlain; }
    float Fade() const { return m_fade; }

private:
    struct TextureSlot
    {
        std::shared_ptr<Texture> texture;
        Vec2 offset{0};
    };

    void Changed();

    const engine::Shader* m_shader;
    BlendMode m_blend = BlendMode::Alpha;
    OrderedMap<std::string, Vec4> m_values;
    OrderedMap<std::string, TextureSlot> m_textures;
    bool m_isPlain = false;
    float m_fade = 1;
};

// A shader's name, with "additive", "multiply" or "opaque" behind it if so wished: material="sprite Additive".
template<> struct AssetLoader<Material>
{
    static Material* Load(std::string_view path);
};

} // namespace engine
