/*
 * Keeps the values and textures that a material sets for its shader, and hands out shared
 * materials by path. A value that wasn't set falls back to the shader's initial one. Each setter
 * ends in `Changed`, directly or through `SetVector`, because the fade and the plain flag are
 * derived from the values and would otherwise be out of date.
 */
#include "engine/render/material.h"

#include "engine/core/error.h"
#include "engine/core/per_run.h"
#include "engine/render/shaders.h"

namespace engine {

Material::Material(std::string_view shader) : m_shader(&FindShader(shader))
{
    Changed();
}

std::shared_ptr<Material> Material::Copy() const
{
    return std::make_shared<Material>(*this);
}

bool Material::Has(std::string_view name) const
{
    // A name the shader doesn't know counts too, once it was set here.
    return m_shader->Find(name) || m_values.Contains(name) || m_textures.Contains(name);
}

float Material::GetFloat(std::string_view name) const
{
    return GetVector(name).x;
}

Vec4 Material::GetVector(std::string_view name) const
{
    if (const Vec4* value = m_values.Find(name)) return *value;
    const ShaderValue* known = m_shader->Find(name);
    // A name that is neither set nor known to the shader gives zeros, not an error.
    return known ? known->initial : Vec4(0);
}

Color Material::GetColor(std::string_view name) const
{
    Vec4 value = GetVector(name);
    return {value.x, value.y, value.z, value.w};
}

std::shared_ptr<Texture> Material::GetTexture(std::string_view name) const
{
    const TextureSlot* slot = m_textures.Find(name);
    return slot ? slot->texture : nullptr;
}

Vec2 Material::GetTextureOffset(std::string_view name) const
{
    const TextureSlot* slot = m_textures.Find(name);
    return slot ? slot->offset : Vec2(0);
}

void Material::SetFloat(std::string_view name, float value)
{
    // Fills all four components, while `GetFloat` reads back the first.
    SetVector(name, Vec4(value));
}

void Material::SetVector(std::string_view name, Vec4 value)
{
    m_values[std::string(name)] = value;
    Changed();
}

void Material::SetColor(std::string_view name, const Color& value)
{
    SetVector(name, {value.r, value.g, value.b, value.a});
}

void Material::SetTexture(std::string_view name, std::shared_ptr<Texture> texture)
{
    m_textures[std::string(name)].texture = std::move(texture);
    Changed();
}

void Material::SetTextureOffset(std::string_view name, Vec2 offset)
{
    // Makes a slot if there is none, so even an offset without a texture ends the material being
    // plain.
    m_textures[std::string(name)].offset = offset;
    Changed();
}

void Material::Changed()
{
    // Shaders are compared by address, so this relies on `FindShader` returning the same object
    // for a name each time.
    static const engine::Shader& plain = FindShader("sprite");
    Vec4 light = GetVector("_Emission2");
    m_fade = m_shader == &plain ? GetFloat("_AllAlpha") : 1;
    // Plain means the "sprite" shader without emission, texture slots or a clip rectangle.
    // `_AllAlpha` doesn't matter here: setting it to 0.5 makes the fade 0.5 and leaves the
    // material plain.
    m_isPlain = m_shader == &plain && light.x == 0 && light.y == 0 && light.z == 0 && m_textures.IsEmpty() &&
                !m_values.Contains("_ClipRect");
}

// The path is a shader's name, optionally followed by a space and a way to blend; "sprite" alone
// blends by `Alpha`. The map owns the material, so a change to it reaches everyone who loaded the
// same path. `Renderer::OwnMaterial` makes a separate copy.
Material* AssetLoader<Material>::Load(std::string_view path)
{
    static PerRun<OrderedMap<std::string, std::shared_ptr<Material>>> shared;
    if (path.empty()) return nullptr;
    // The slot is made before the material. If the blend mode can't be read it stays null, and the
    // next call tries again.
    auto& material = (*shared)[std::string(path)];
    if (!material) {
        size_t space = path.find(' ');
        auto blend = space == std::string_view::npos ? BlendMode::Alpha : ReadEnum<BlendMode>(path.substr(space + 1));
        if (!blend) throw Error("\"" + std::string(path) + "\" names no way to blend.");
        material = std::make_shared<Material>(path.substr(0, space));
        material->SetBlend(*blend);
    }
    return material.get();
}

} // namespace engine
