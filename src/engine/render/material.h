#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/math.h"
#include "engine/core/ordered_map.h"
#include "engine/render/texture.h"

namespace engine {

enum class BlendMode
{
    Alpha,
    Additive,
    Multiply,
    Opaque
};

// How something is drawn: a shader by name with its named values. Things that share a material, a texture and a blend
// mode are drawn together, so change a copy of your own where only one of them is meant.
class Material : public Tracked
{
public:
    explicit Material(std::string_view shader = "sprite"); // "sprite", "text", "grey", "outline", "blur", ...
    std::shared_ptr<Material> Copy() const;

    const std::string& Shader() const { return m_shader; }
    BlendMode Blend() const { return m_blend; }
    void SetBlend(BlendMode blend);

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
    uint32_t Version() const { return m_version; } // changes with every value

private:
    std::string m_shader;
    BlendMode m_blend = BlendMode::Alpha;
    OrderedMap<std::string, Vec4> m_values;
    OrderedMap<std::string, std::shared_ptr<Texture>> m_textures;
    uint32_t m_version = 1;
};

template<> struct AssetLoader<Material>
{
    static Material* Load(std::string_view path);
};

} // namespace engine
