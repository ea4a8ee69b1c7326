#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/math.h"

namespace engine {

// A picture in memory and, once drawn, on the graphics card. Rows run from the top. Cameras draw into it, too.
class Texture : public Tracked
{
public:
    enum class Format
    {
        Rgba32,
        Rgba16,
        Alpha8,
        Letters8 // distances to the edge: half on it, the ends 4 texels away
    };
    struct Options
    {
        Format format = Format::Rgba32;
        bool smooth = true; // linear filter
        bool repeats = false;
        bool shrinks = false; // smaller copies, for drawing at less than half its size
        // The given colours are already multiplied by their alpha, as in an atlas. Others are when they go to the card.
        bool premultiplied = false;
        bool keepsPixels = true; // off: only the card keeps them, for atlases and targets of cameras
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
    void ReadBack(); // copies what was drawn into it to its pixels, at once

    // Both fetch the pixels of a texture that doesn't keep them: `source` at once, for drawings that can't wait, `ask`
    // in a later frame.
    Func<std::vector<uint8_t>> source;
    Action<> ask;
    bool IsReady() const { return m_onCard || !m_pixels.empty(); }
    void Ask() const // to be called by whatever will draw it
    {
        if (!IsReady()) ask();
    }
    void SetPixels(std::vector<uint8_t> pixels); // all of them, before it is drawn
    bool Release();                              // takes it off the card, unless it is being drawn or soon will be

    static std::shared_ptr<Texture> FromPng(const std::vector<uint8_t>& bytes); // null when it is none
    std::vector<uint8_t> ToPng() const;

    std::string name;

private:
    friend class Card;
    struct OnCard;

    size_t PixelSize() const;
    bool HasSmallerCopies() const;
    void RowsChanged(int from, int to);
    void DropPixels();

    int m_width, m_height;
    Options m_options;
    std::vector<uint8_t> m_pixels;
    int m_changedFrom = 0, m_changedTo = 0; // rows written since the last `Apply`
    int m_staleFrom = 0, m_staleTo = 0;     // rows to upload
    std::unique_ptr<OnCard> m_onCard;
    double m_cameAt = 0;   // s; when its pixels were set
    int64_t m_drawnIn = 0; // frame; 0: not since then
};

// A part of a texture with what is needed to place it. Sizes are units of the interface.
class Sprite : public Tracked
{
public:
    static std::shared_ptr<Sprite> FromTexture(std::shared_ptr<Texture> texture); // all of it, pivot in the centre

    std::string name;
    std::shared_ptr<Texture> texture;
    Box uv{0, 0, 1, 1};        // what is left after trimming; from the texture's upper left
    Vec2 size{0};              // the whole drawing
    Box drawn;                 // where the trimmed part lies in it, from the lower left
    Vec2 pivot{0.5f};          // fraction of the whole
    Edges borders;             // of nine slices
    float unitsPerWorld = 100; // units of `size` that make one of the world
};

// Puts pictures of half and of quarter the size behind one of four bytes a pixel, for a texture that `shrinks`: done in
// the background, this saves the card the work. `SetPixels` takes both.
void AppendSmallerCopies(std::vector<uint8_t>& pixels, int width, int height);

template<> struct AssetLoader<Texture>
{
    static Texture* Load(std::string_view path);
};
template<> struct AssetLoader<Sprite>
{
    static Sprite* Load(std::string_view path);
    static Sprite* Find(std::string_view path); // doesn't read its pixels ahead, as it may never be shown
};

} // namespace engine
