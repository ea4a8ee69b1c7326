/*
 * Makes each atlas in one job: reads the drawings of its pictures from the output, gives large
 * ones a texture of their own, packs the others onto shared pages, and writes the textures and at
 * last the index that tells where each sprite lies. The drawings must be in the output before the
 * job runs. A texture's number is its position in the index, so textures are only appended: first
 * those of single pictures, then the pages.
 */
#include "atlas_step.h"

#include <algorithm>
#include <cstring>
#include <map>
#include <string_view>
#include <utility>

#include "../output.h"
#include "drawing.h"
#include "packing.h"

namespace content {

namespace {

using namespace engine;

bool NeedsOwnTexture(const Drawing& drawing)
{
    return drawing.pixels.width * drawing.pixels.height > largestShared;
}

// The picture, with its outermost texels repeated all round, up to the next whole block of the smaller mipmaps.
void Copy(const Pixels& picture, Pixels& page, int left, int top)
{
    // The corner given is that of the picture itself, so the page needs atlasPadding texels to the
    // left of it and above. The picture needs at least one texel, or there is no edge to repeat.
    int right = WholeBlocks(picture.width) + atlasPadding, bottom = WholeBlocks(picture.height) + atlasPadding;
    for (int y = -atlasPadding; y < bottom; ++y) {
        const uint8_t* from = picture.Row(std::clamp(y, 0, picture.height - 1));
        uint8_t* to = page.Row(top + y) + 4 * left;
        std::memcpy(to, from, size_t(4) * picture.width);
        for (int x = 1; x <= atlasPadding; ++x) std::memcpy(to - 4 * x, from, 4);
        for (int x = picture.width; x < right; ++x) std::memcpy(to + 4 * x, from + 4 * (picture.width - 1), 4);
    }
}

// Nobody sees a step of two in a colour, and the game takes up a fifth less without the last bit.
void DropLastBits(Pixels& pixels)
{
    for (uint8_t& value : pixels.rgba) {
        // Odd values go up to the next even one: 7 becomes 8, and 8 stays. 255 is left alone,
        // because 256 doesn't fit into a byte and full opacity would turn into 0.
        if (value < 255) value = (value + 1) & ~1;
    }
}

AtlasSprite Describe(const Picture& picture, const Drawing& drawing)
{
    AtlasSprite sprite;
    sprite.name = picture.name;
    sprite.width = drawing.pixels.width;
    sprite.height = drawing.pixels.height;
    sprite.trimLeft = drawing.left;
    sprite.trimTop = drawing.top;
    sprite.fullWidth = drawing.fullWidth;
    sprite.fullHeight = drawing.fullHeight;
    // The sizes above are in pixels of the drawing, and the scale brings the border to the same
    // measure: 6 at a scale of 2 becomes 12.
    sprite.border = {picture.border.left * picture.scale, picture.border.top * picture.scale,
                     picture.border.right * picture.scale, picture.border.bottom * picture.scale};
    sprite.pivot = picture.pivot;
    sprite.pixelsPerUnit = picture.pixelsPerUnit;
    sprite.unitsPerWorld = picture.unitsPerWorld;
    return sprite;
}

// Pictures that look the same are stored once.
class Atlas
{
public:
    Atlas(std::string name, Output& output) : m_name(std::move(name)), m_output(output) {}

    void Make(const std::vector<Picture>& pictures)
    {
        std::vector<AtlasSprite> sprites;
        std::vector<Drawing> drawings;
        for (const Picture& picture : pictures) {
            Drawing drawing = Drawing::Read(m_output.Read(picture.DrawingFile()));
            AtlasSprite sprite = Describe(picture, drawing);
            if (NeedsOwnTexture(drawing)) {
                sprite.texture = OwnTexture(drawing.pixels);
                m_index.sprites.push_back(std::move(sprite));
            } else {
                // Both lists grow together, as AddPages looks for a sprite's pixels at the
                // sprite's own position.
                sprites.push_back(std::move(sprite));
                drawings.push_back(std::move(drawing));
            }
        }
        AddPages(sprites, drawings);
        m_output.Write(AtlasIndexFile(m_name), m_index.Write());
    }

private:
    int OwnTexture(const Pixels& pixels)
    {
        std::string_view bytes(reinterpret_cast<const char*>(pixels.rgba.data()), pixels.rgba.size());
        // The width is part of the key because the bytes don't tell the shape: 2 by 8 and 4 by 4
        // texels of one colour are the same 64 bytes.
        auto [texture, isNew] = m_ownTextures.try_emplace(KeyOf({std::to_string(pixels.width), bytes}));
        // A new entry holds 0 until the texture is added and its number known.
        if (isNew) texture->second = AddTexture(pixels);
        return texture->second;
    }

    void AddPages(std::vector<AtlasSprite>& sprites, const std::vector<Drawing>& drawings)
    {
        // These point into drawings, which must neither grow nor go away before the pages are
        // filled.
        std::vector<const Pixels*> pictures;
        std::vector<Place> places; // of the pictures
        std::vector<size_t> pictureOf(sprites.size());
        for (size_t i = 0; i < sprites.size(); ++i) {
            const Pixels& pixels = drawings[i].pixels;
            auto same = std::ranges::find_if(pictures, [&](const Pixels* picture) { return *picture == pixels; });
            // When none is the same, this is the number of pictures so far, which is the position
            // the new one gets below. Sprites that look like A, B, A, C get 0, 1, 0, 2.
            pictureOf[i] = same - pictures.begin();
            if (same != pictures.end()) continue;
            pictures.push_back(&pixels);
            places.push_back({pixels.width + 2 * atlasPadding, pixels.height + 2 * atlasPadding});
        }

        std::vector<Page> pages = Pack(places);
        // Pages count from 0, but textures of single pictures may come before them: after two of
        // those, page 0 is texture 2, and its file ends in "-3".
        auto firstTexture = static_cast<int>(m_index.textures.size());
        for (size_t number = 0; number < pages.size(); ++number) {
            Pixels page(pages[number].width, pages[number].height);
            for (size_t i = 0; i < places.size(); ++i) {
                if (places[i].page != static_cast<int>(number)) continue;
                Copy(*pictures[i], page, places[i].x + atlasPadding, places[i].y + atlasPadding);
            }
            AddTexture(std::move(page));
        }
        for (size_t i = 0; i < sprites.size(); ++i) {
            const Place& place = places[pictureOf[i]];
            sprites[i].texture = firstTexture + place.page;
            // A place begins with its padding, and the sprite lies inside it, just where Copy has
            // put the picture.
            sprites[i].x = place.x + atlasPadding;
            sprites[i].y = place.y + atlasPadding;
        }
        m_index.sprites.insert(m_index.sprites.end(), sprites.begin(), sprites.end());
    }

    // Works on its own copy, since it changes the colours: the search for equal pictures goes by
    // the full values, before the last bits are dropped.
    int AddTexture(Pixels pixels)
    {
        DropLastBits(pixels);
        int number = static_cast<int>(m_index.textures.size());
        std::string file = "Textures/" + m_name + "-" + std::to_string(number + 1) + ".pixels";
        m_output.Write(std::string(gameFolder) + file, PackPixels(pixels, Packing::Small));
        m_index.textures.push_back({file, pixels.width, pixels.height});
        return number;
    }

    std::string m_name;
    Output& m_output;
    AtlasIndex m_index;
    std::map<std::string, int> m_ownTextures; // by what they show
};

} // namespace

std::vector<Job> AtlasStep::Plan(const SourceTree& sources)
{
    std::vector<Job> jobs;
    for (const auto& [name, pictures] : FindAtlases(sources)) {
        // The job takes copies of the name and the pictures, because what FindAtlases returned is
        // gone once the loop ends.
        jobs.push_back({.name = "atlas " + name,
                        .key = AtlasKey(pictures),
                        .make = [name, pictures](Output& output) { Atlas(name, output).Make(pictures); },
                        .isSlow = true});
    }
    return jobs;
}

} // namespace content
