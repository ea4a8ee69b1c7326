/*
 * Turns atlas indexes and pixels into bytes and back. `Writer` appends raw four-byte numbers and
 * texts with their length in front, `Reader` takes them off the front again, and the `Pass`
 * templates hold the order of the fields for both. Each file starts with a mark of its format,
 * which the `Reader` checks first. Reading raises an `Error` on a wrong mark, an early end or
 * sizes that don't fit together.
 */
#include "engine/assets/atlas_format.h"

#include <cstring>
#include <type_traits>

#include <zstd.h>

#include "engine/core/error.h"

namespace engine {

namespace {

constexpr std::string_view pixelsFormat = "NPX1";
constexpr int largest = 8192; // side of anything

// One description of the fields serves both ways: `File` is a Writer or a Reader.
template<class File, class Texture> void PassTexture(File& file, Texture& t)
{
    file.Text(t.file);
    file.Numbers(t.width, t.height);
}

// The order of these calls is the layout of the file. When writing, `Sprite` is deduced as const,
// when reading it isn't.
template<class File, class Sprite> void PassSprite(File& file, Sprite& s)
{
    file.Text(s.name);
    file.Numbers(s.texture, s.x, s.y, s.width, s.height, s.trimLeft, s.trimTop, s.fullWidth, s.fullHeight);
    file.Numbers(s.border.left, s.border.top, s.border.right, s.border.bottom, s.pivot.x, s.pivot.y, s.pixelsPerUnit,
                 s.unitsPerWorld);
}

class Writer
{
public:
    explicit Writer(std::string_view format) : bytes(format) {}

    void Text(const std::string& text)
    {
        Numbers(static_cast<int>(text.size()));
        bytes += text;
    }
    template<class... T> void Numbers(const T&... values)
    {
        // Values go in as they lie in memory. A `size_t` or a double of eight bytes would shift
        // all that follows, so other sizes don't compile.
        static_assert(((sizeof(T) == 4) && ...));
        (bytes.append(reinterpret_cast<const char*>(&values), 4), ...);
    }

    std::string bytes;
};

class Reader
{
public:
    Reader(std::string_view bytes, std::string_view format) : m_left(bytes)
    {
        if (Take(format.size()) != format) {
            throw Error("This is no file of pictures, or one of another version.");
        }
    }

    void Text(std::string& text) { text = Take(Count()); }
    template<class... T> void Numbers(T&... values)
    {
        static_assert(((sizeof(T) == 4) && ...));
        (std::memcpy(&values, Take(4).data(), 4), ...);
    }
    size_t Count()
    {
        uint32_t count = 0;
        Numbers(count);
        return count;
    }
    std::string_view Rest() const { return m_left; }

private:
    // Every read passes here, so none goes beyond the end. The views point into the caller's
    // bytes, which must outlive them.
    std::string_view Take(size_t size)
    {
        if (size > m_left.size()) throw Error("A file of pictures ends too early.");
        std::string_view taken = m_left.substr(0, size);
        m_left.remove_prefix(size);
        return taken;
    }

    std::string_view m_left;
};

bool IsSound(const AtlasTexture& texture)
{
    return texture.width > 0 && texture.height > 0 && texture.width <= largest && texture.height <= largest;
}

bool LiesIn(int whole, int begin, int length)
{
    // Subtracting can't overflow here, where `begin + length` could. In a whole of 100, a length
    // of 30 may begin at 70 at most.
    return begin >= 0 && length >= 0 && length <= whole && begin <= whole - length;
}

bool IsSound(const AtlasSprite& s, const AtlasTexture& texture)
{
    // The drawn part must fit into the texture and into the full drawing, since `CutOut` copies
    // rows by these numbers. `pixelsPerUnit` is a divisor later; NaN fails the comparison, too.
    return LiesIn(texture.width, s.x, s.width) && LiesIn(texture.height, s.y, s.height) &&
           LiesIn(s.fullWidth, s.trimLeft, s.width) && LiesIn(s.fullHeight, s.trimTop, s.height) &&
           s.fullWidth <= largest && s.fullHeight <= largest && s.pixelsPerUnit > 0 && s.unitsPerWorld > 0;
}

Pixels EmptyPixels(int width, int height)
{
    if (width <= 0 || height <= 0 || width > largest || height > largest) {
        throw Error("A file of pixels has no sound size.");
    }
    Pixels pixels;
    pixels.width = width;
    pixels.height = height;
    // With both sides at 8192 this is 268435456 bytes. The third on top is the sum of 1/4 + 1/16 +
    // ... for copies of half the side each.
    size_t size = size_t(4) * width * height;
    pixels.rgba.reserve(size + size / 3); // smaller copies may follow: they needn't move it
    pixels.rgba.resize(size);
    return pixels;
}

} // namespace

std::string AtlasIndex::Write() const
{
    Writer file(atlasFormat);
    file.Numbers(static_cast<int>(textures.size()), static_cast<int>(sprites.size()));
    for (const AtlasTexture& texture : textures) PassTexture(file, texture);
    for (const AtlasSprite& sprite : sprites) PassSprite(file, sprite);
    return std::move(file.bytes);
}

AtlasIndex AtlasIndex::Read(std::string_view bytes)
{
    AtlasIndex index;
    Reader file(bytes, atlasFormat);
    size_t textureCount = file.Count();
    size_t spriteCount = file.Count();
    for (size_t i = 0; i < textureCount; ++i) {
        AtlasTexture& texture = index.textures.emplace_back();
        PassTexture(file, texture);
        if (!IsSound(texture)) throw Error("The texture " + texture.file + " has no sound size.");
    }
    // A sprite takes more than one byte, so a damaged count can't reserve memory out of proportion
    // to the file. `Take` then ends the loop with an `Error`.
    index.sprites.reserve(std::min(spriteCount, bytes.size()));
    for (size_t i = 0; i < spriteCount; ++i) {
        AtlasSprite& sprite = index.sprites.emplace_back();
        PassSprite(file, sprite);
        // This check must come first, because the next one uses the number as an index.
        if (sprite.texture < 0 || sprite.texture >= static_cast<int>(textureCount)) {
            throw Error("The sprite " + sprite.name + " lies in a texture that doesn't exist.");
        }
        if (!IsSound(sprite, index.textures[sprite.texture])) {
            throw Error("The sprite " + sprite.name + " lies outside of its texture.");
        }
    }
    return index;
}

// Each row is stored as its difference to the one above: drawings are soft from top to bottom, so this halves the
// file, and adding rows up again costs next to nothing.
std::string PackPixels(const Pixels& pixels, Packing packing)
{
    const int level = packing == Packing::Small ? 17 : 1; // of 22
    std::vector<uint8_t> steps = pixels.rgba;
    size_t stride = size_t(4) * pixels.width;
    // From the end to the front, so that the row above still holds its original values. A column
    // 10, 12, 9 becomes 10, 2, 253: differences wrap at 256, and adding them wraps back.
    for (size_t i = steps.size(); i-- > stride;) steps[i] = static_cast<uint8_t>(steps[i] - steps[i - stride]);

    Writer file(pixelsFormat);
    file.Numbers(pixels.width, pixels.height);
    size_t head = file.bytes.size();
    file.bytes.resize(head + ZSTD_compressBound(steps.size()));
    size_t size = ZSTD_compress(file.bytes.data() + head, file.bytes.size() - head, steps.data(), steps.size(), level);
    if (ZSTD_isError(size)) throw Error(std::string("Pixels can't be packed: ") + ZSTD_getErrorName(size));
    file.bytes.resize(head + size);
    return std::move(file.bytes);
}

Pixels UnpackPixels(std::string_view packed)
{
    Reader file(packed, pixelsFormat);
    int width = 0, height = 0;
    file.Numbers(width, height);
    Pixels pixels = EmptyPixels(width, height);
    size_t size = pixels.rgba.size();
    // An error code differs from `size` as well, so this one comparison catches damaged data and a
    // result that is too short.
    if (ZSTD_decompress(pixels.rgba.data(), size, file.Rest().data(), file.Rest().size()) != size) {
        throw Error("A file of pixels is damaged.");
    }
    // From top to bottom: the row above must be restored before it is added. The first row was
    // stored as it is.
    for (int y = 1; y < height; ++y) {
        const uint8_t* above = pixels.Row(y - 1);
        uint8_t* row = pixels.Row(y);
        for (int i = 0; i < 4 * width; ++i) row[i] = static_cast<uint8_t>(row[i] + above[i]);
    }
    return pixels;
}

} // namespace engine
