/*
 * Holds a picture's pixels in memory and tracks which rows must still go to the card. `SetPixel`
 * and `Write` widen the range of changed rows, and `Apply` merges that range into the stale one,
 * which is what gets uploaded. Pixels are stored in the texture's own format, so `Pixel` and
 * `SetPixel` convert from and to plain RGBA. A texture with a `source` can be released and filled
 * again later through `SetPixels`. libpng reads and writes the PNG files.
 */
#include "engine/render/texture.h"

#include <algorithm>
#include <cstring>

#include <png.h>

#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/log.h"
#include "engine/render/card.h"
#include "engine/render/graphics.h"

namespace engine {

namespace {

constexpr int greatestSide = 8192;

uint8_t Unmultiplied(uint8_t channel, uint8_t alpha)
{
    // Rounds to the nearest: 64 at alpha 128 gives (16320 + 64) / 128 = 128. The divisor is at
    // least 1 for clear pixels, and the limit catches channels greater than their alpha.
    return static_cast<uint8_t>(std::min(255, (channel * 255 + alpha / 2) / std::max<int>(alpha, 1)));
}

size_t SmallerCopiesSize(int width, int height)
{
    // For 8 x 8 pixels that is 64 bytes for the half and 16 for the quarter, 80 together.
    return size_t(4) * (width / 2) * (height / 2) + size_t(4) * (width / 4) * (height / 4);
}

// Each pixel is the mean of four.
void Halve(const uint8_t* from, int width, int height, uint8_t* to)
{
    for (int y = 0; y < height / 2; ++y) {
        // One row of the result uses up two rows of four-byte pixels. With an odd width or height
        // the last column or row is left out.
        const uint8_t* upper = from + size_t(8) * width * y;
        const uint8_t* lower = upper + size_t(4) * width;
        for (int x = 0; x < width / 2; ++x, upper += 8, lower += 8) {
            for (int i = 0; i < 4; ++i)
                *to++ = static_cast<uint8_t>((upper[i] + upper[i + 4] + lower[i] + lower[i + 4] + 2) / 4);
        }
    }
}

} // namespace

void AppendSmallerCopies(std::vector<uint8_t>& pixels, int width, int height)
{
    // Below 4 a quarter of the side would be no pixel at all.
    if (width < 4 || height < 4) return;
    size_t whole = pixels.size(), half = size_t(4) * (width / 2) * (height / 2);
    // Grown once before pointers into it are taken, as growing may move the memory. The quarter is
    // then made from the half, not from the whole.
    pixels.resize(whole + SmallerCopiesSize(width, height));
    Halve(pixels.data(), width, height, &pixels[whole]);
    Halve(&pixels[whole], width / 2, height / 2, pixels.data() + whole + half);
}

Texture::Texture(int width, int height) : Texture(width, height, Options()) {}

Texture::Texture(int width, int height, const Options& options) : Texture(width, height, {}, options) {}

Texture::Texture(int width, int height, std::vector<uint8_t> pixels, const Options& options)
    : m_width(width), m_height(height), m_options(options), m_pixels(std::move(pixels))
{
    if (width < 1 || height < 1 || width > greatestSide || height > greatestSide) {
        throw Error(engine::Format("A texture can't be {0} x {1}.", width, height));
    }
    size_t size = PixelSize() * width * height;
    // All bits set reads as opaque white in each of the formats.
    if (m_pixels.empty() && options.keepsPixels) m_pixels.assign(size, 255);
    // No pixels at all is fine for a texture that doesn't keep them; it gets its contents later.
    if (!m_pixels.empty() && m_pixels.size() != size) {
        throw Error(
            engine::Format("A texture of {0} x {1} needs {2} bytes, not {3}.", width, height, size, m_pixels.size()));
    }
    m_staleTo = height;
    if (!options.keepsPixels && !Graphics::IsReady()) DropPixels(); // nobody will ever draw it
}

Texture::~Texture() = default;

void Texture::SetPixels(std::vector<uint8_t> pixels)
{
    size_t size = PixelSize() * m_width * m_height;
    // An 8 x 8 texture of four bytes a pixel takes 256 bytes, or 336 with both smaller copies
    // behind them.
    if (pixels.size() != size && pixels.size() != size + SmallerCopiesSize(m_width, m_height))
        throw Error("The pixels don't fill the texture " + name + ".");
    m_pixels = std::move(pixels);
    m_staleFrom = 0;
    m_staleTo = m_height;
    Card::Expect(*this);
}

bool Texture::HasSmallerCopies() const
{
    // The copies are known just by the surplus length, as `SetPixels` lets no other surplus
    // through.
    return m_options.shrinks && m_pixels.size() > PixelSize() * m_width * m_height;
}

bool Texture::Release()
{
    constexpr double longestAhead = 3; // s; as long it may be in memory before it is drawn
    bool isAhead = m_drawnIn == 0 && Clock::RealNow() < m_cameAt + longestAhead;
    // Without a `source` the pixels couldn't be fetched again. What was drawn in this frame or the
    // last one stays: drawn in frame 10, it can go from frame 12 on.
    if (!source || !IsReady() || isAhead || m_drawnIn + 1 >= Clock::Frame()) return false;
    m_onCard = nullptr;
    DropPixels();
    return true;
}

void Texture::DropPixels()
{
    m_pixels = std::vector<uint8_t>(); // {} would empty it and keep its memory
}

size_t Texture::PixelSize() const
{
    switch (m_options.format) {
    case Format::Rgba32: return 4;
    case Format::Rgba16: return 2;
    case Format::Alpha8:
    case Format::Letters8: return 1;
    }
    return 4;
}

Color32 Texture::Pixel(int x, int y) const
{
    if (x < 0 || y < 0 || x >= m_width || y >= m_height || m_pixels.empty()) return {0, 0, 0, 0};
    const uint8_t* at = &m_pixels[PixelSize() * (size_t(y) * m_width + x)];
    Color32 color;
    switch (m_options.format) {
    case Format::Rgba32: color = {at[0], at[1], at[2], at[3]}; break;
    case Format::Rgba16:
        // The second byte holds red and green, the first blue and alpha, four bits each. Times 17
        // spreads 0 to 15 over 0 to 255: 8 becomes 136 and 15 becomes 255.
        color = {uint8_t((at[1] >> 4) * 17), uint8_t((at[1] & 15) * 17), uint8_t((at[0] >> 4) * 17),
                 uint8_t((at[0] & 15) * 17)};
        break;
    case Format::Alpha8:
    case Format::Letters8: return {255, 255, 255, at[0]};
    }
    // Callers get colours not multiplied by alpha, whatever is stored.
    if (!m_options.premultiplied) return color;
    return {Unmultiplied(color.r, color.a), Unmultiplied(color.g, color.a), Unmultiplied(color.b, color.a), color.a};
}

void Texture::SetPixel(int x, int y, Color32 color)
{
    if (x < 0 || y < 0 || x >= m_width || y >= m_height || m_pixels.empty()) return;
    if (m_options.premultiplied) {
        // Rounding can cost a step on the way back: 200 at alpha 128 is stored as 100, and `Pixel`
        // returns 199.
        auto times = [&](uint8_t channel) { return static_cast<uint8_t>((channel * color.a + 127) / 255); };
        color = {times(color.r), times(color.g), times(color.b), color.a};
    }
    uint8_t* at = &m_pixels[PixelSize() * (size_t(y) * m_width + x)];
    switch (m_options.format) {
    case Format::Rgba32: at[0] = color.r, at[1] = color.g, at[2] = color.b, at[3] = color.a; break;
    case Format::Rgba16:
        at[1] = uint8_t((color.r & 0xf0) | color.g >> 4);
        at[0] = uint8_t((color.b & 0xf0) | color.a >> 4);
        break;
    case Format::Alpha8:
    case Format::Letters8: at[0] = color.a; break;
    }
    RowsChanged(y, y + 1);
}

void Texture::Write(int x, int y, int width, int height, const uint8_t* pixels)
{
    // Unlike `SetPixel`, which ignores what lies outside, this throws. The bytes must be in the
    // texture's own format, rows without gaps and already multiplied if the texture is, since they
    // are copied as they are.
    if (x < 0 || y < 0 || x + width > m_width || y + height > m_height) {
        throw Error(engine::Format("{0} x {1} pixels at {2}, {3} don't fit a texture of {4} x {5}.", width, height, x,
                                   y, m_width, m_height));
    }
    if (m_pixels.empty()) return;
    size_t row = PixelSize() * width;
    for (int i = 0; i < height; ++i) {
        std::memcpy(&m_pixels[PixelSize() * (size_t(y + i) * m_width + x)], pixels + row * i, row);
    }
    RowsChanged(y, y + height);
}

void Texture::RowsChanged(int from, int to)
{
    // Equal ends mean an empty range, whose old ends mustn't count. Otherwise the range grows to
    // span both: row 5 and then row 9 make 5 to 10, with the rows between.
    bool none = m_changedFrom == m_changedTo;
    m_changedFrom = none ? from : std::min(m_changedFrom, from);
    m_changedTo = none ? to : std::max(m_changedTo, to);
}

void Texture::Apply()
{
    if (m_changedFrom == m_changedTo) return;
    // Merged, not replaced: rows of an earlier `Apply` may still be waiting for their upload.
    bool none = m_staleFrom == m_staleTo;
    m_staleFrom = none ? m_changedFrom : std::min(m_staleFrom, m_changedFrom);
    m_staleTo = none ? m_changedTo : std::max(m_staleTo, m_changedTo);
    m_changedFrom = m_changedTo = 0;
}

void Texture::ReadBack()
{
    Card* card = Card::Get();
    if (!card) return;
    // Whatever was being drawn into is set again after the reading, so this can be called in the
    // middle of drawing.
    Texture* before = card->Target();
    card->SetTarget(this);
    std::vector<uint8_t> drawn = card->Read();
    card->SetTarget(before);

    // `SetPixel` does nothing without pixels, so a texture that keeps none needs room first. This
    // also cuts off smaller copies, which would no longer match.
    m_pixels.resize(PixelSize() * m_width * m_height);
    const uint8_t* at = drawn.data();
    for (int y = 0; y < m_height; ++y) {
        for (int x = 0; x < m_width; ++x, at += 4) {
            // Drawn colours come multiplied by alpha; `SetPixel` wants them plain and multiplies
            // them again if the texture asks for it.
            SetPixel(x, y, {Unmultiplied(at[0], at[3]), Unmultiplied(at[1], at[3]), Unmultiplied(at[2], at[3]), at[3]});
        }
    }
    m_changedFrom = m_changedTo = 0;             // the card has them
    if (m_options.shrinks) m_staleTo = m_height; // but no smaller copies
}

std::shared_ptr<Texture> Texture::FromPng(const std::vector<uint8_t>& bytes)
{
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return nullptr;
    // Set after the header is read, as that fills in the file's own format; libpng then converts
    // to this one.
    image.format = PNG_FORMAT_RGBA;
    // The header already tells the size, so a picture too large is turned down before memory is
    // taken for it. Giving up here needs `png_image_free`, while `png_image_finish_read` cleans up
    // by itself even when it fails.
    if (image.width > greatestSide || image.height > greatestSide) {
        png_image_free(&image);
        return nullptr;
    }
    std::vector<uint8_t> pixels(PNG_IMAGE_SIZE(image));
    if (!png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr)) return nullptr;
    return std::make_shared<Texture>(static_cast<int>(image.width), static_cast<int>(image.height), std::move(pixels),
                                     Options());
}

std::vector<uint8_t> Texture::ToPng() const
{
    // Goes through `Pixel`, so each format ends up as plain RGBA. A texture without pixels in
    // memory gives a clear picture.
    std::vector<uint8_t> pixels(size_t(4) * m_width * m_height);
    for (int y = 0, at = 0; y < m_height; ++y) {
        for (int x = 0; x < m_width; ++x, at += 4) {
            Color32 color = Pixel(x, y);
            std::memcpy(&pixels[at], &color, 4);
        }
    }
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = m_width;
    image.height = m_height;
    image.format = PNG_FORMAT_RGBA;
    // An upper bound for the room; writing sets `size` to the true length, to which the bytes are
    // then cut.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::vector<uint8_t> bytes(size);
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels.data(), 0, nullptr)) {
        throw Error(std::string("A picture can't be written as PNG: ") + image.message);
    }
    bytes.resize(size);
    return bytes;
}

std::shared_ptr<Sprite> Sprite::FromTexture(std::shared_ptr<Texture> texture)
{
    auto sprite = std::make_shared<Sprite>();
    // Name and size are read before the pointer is moved away.
    sprite->name = texture->name;
    sprite->size = texture->Size();
    sprite->drawn = {0, 0, sprite->size.x, sprite->size.y};
    sprite->texture = std::move(texture);
    return sprite;
}

} // namespace engine
