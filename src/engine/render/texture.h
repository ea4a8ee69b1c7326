#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/math.h"

namespace engine {

// A picture in memory and, once drawn, on the graphics card. Rows run from the top.
class Texture : public Tracked
{
public:
    enum class Format
    {
        Rgba32,
        Rgba16,
        Alpha8
    };
    struct Options
    {
        Format format = Format::Rgba32;
        bool smooth = true; // linear filter
        bool repeats = false;
        bool keepsPixels = true; // off: the pixels are freed after the upload
    };

    Texture(int width, int height); // opaque white
    Texture(int width, int height, const Options& options);
    Texture(int width, int height, std::vector<uint8_t> pixels, const Options& options);
    ~Texture() override;

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    Vec2 Size() const { return {m_width, m_height}; }
    Color32 Pixel(int x, int y) const;          // outside: clear
    void SetPixel(int x, int y, Color32 color); // shown after `Apply`
    const std::vector<uint8_t>& Pixels() const { return m_pixels; }
    void Write(int x, int y, int width, int height, const uint8_t* pixels); // shown after `Apply`
    void Apply();                                                           // uploads what changed, at the next drawing

    static std::shared_ptr<Texture> FromPng(const std::vector<uint8_t>& bytes); // null when it is none
    std::vector<uint8_t> ToPng() const;

    std::string name;

private:
    friend class GraphicsDevice;

    int m_width, m_height;
    Options m_options;
    std::vector<uint8_t> m_pixels;
    uint32_t m_id = 0;                  // the card's name for it
    int m_staleFrom = 0, m_staleTo = 0; // rows to upload
};

// A part of a texture with what is needed to place it. Sizes are units of the interface.
class Sprite : public Tracked
{
public:
    static std::shared_ptr<Sprite> FromTexture(std::shared_ptr<Texture> texture); // all of it, pivot in the centre

    std::string name;
    std::shared_ptr<Texture> texture;
    Box uv{0, 0, 1, 1}; // what is left after trimming; from the texture's upper left
    Vec2 size{0};       // the whole drawing
    Box drawn;          // where the trimmed part lies in it, from the lower left
    Vec2 pivot{0.5f};   // fraction of the whole
    Edges borders;      // of nine slices
};

template<> struct AssetLoader<Texture>
{
    static Texture* Load(std::string_view path);
};
template<> struct AssetLoader<Sprite>
{
    static Sprite* Load(std::string_view path);
};

} // namespace engine
