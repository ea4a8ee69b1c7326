/*
 * Collects the distance fields of glyphs in one shared texture and draws each on its first use.
 * Find returns a known entry or calls Add, which draws the field, finds room on a shelf, copies
 * the texels and works out the box and uv. When no shelf has room, Grow doubles the picture, or
 * empties it at the greatest size. Either way uvs change, so the version goes up and each joined
 * user is told to build its mesh again.
 */
#include "engine/ui/type/glyph_atlas.h"

#include <unordered_map>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/per_run.h"
#include "engine/ui/type/font_file.h"

namespace engine {

namespace {

constexpr int firstSize = 1024, greatestSize = 4096;
constexpr int shelfStep = 8; // letters of like height share a shelf

struct KeyHash
{
    size_t operator()(const GlyphKey& key) const
    {
        // The offsets of the second glyph stay out, so keys that differ only in them share a hash.
        uint64_t hash = key.file | static_cast<uint64_t>(key.glyph) << 16 | static_cast<uint64_t>(key.second) << 32 |
                        static_cast<uint64_t>(key.stroke) << 48;
        return (hash ^ hash >> 29) * 0x9E3779B97F4A7C15u >> 16;
    }
};

struct Shelf
{
    int top, height, used;
};

struct Place
{
    int x, y;
};

struct Atlas
{
    struct Entry
    {
        GlyphAtlas::Glyph glyph;
        DistanceField field; // without its texels
        Place place;
    };

    std::shared_ptr<Texture> picture = MakePicture(firstSize);
    std::vector<std::shared_ptr<Texture>> outgrown; // what the frame has drawn already still refers to them
    int64_t outgrownIn = 0;
    std::unordered_map<GlyphKey, Entry, KeyHash> entries;
    std::vector<Shelf> shelves;
    uint32_t version = 1;
    std::vector<GlyphUser*> users;

    static std::shared_ptr<Texture> MakePicture(int size)
    {
        std::vector<uint8_t> pixels(static_cast<size_t>(size) * size);
        return std::make_shared<Texture>(size, size, std::move(pixels), Texture::Options{Texture::Format::Letters8});
    }

    const GlyphAtlas::Glyph& Add(const GlyphKey& key);
    Place PlaceFor(int width, int height);
    bool Fit(int width, int height, Place& place);
    void Grow();
    void SetUv(Entry& entry) const;
};

PerRun<Atlas> atlas;

const GlyphAtlas::Glyph& Atlas::Add(const GlyphKey& key)
{
    DistanceField field = FontFile::Numbered(key.file).Draw(key);
    // Comes before the entry is made, since finding room may replace the picture and clear the
    // entries.
    Place place = field.width > 0 ? PlaceFor(field.width, field.height) : Place{};
    if (field.width > 0) {
        picture->Write(place.x, place.y, field.width, field.height, field.texels.data());
        picture->Apply();
    }
    field.texels = std::vector<uint8_t>(); // {} would keep its memory
    Entry& entry = entries[key];
    entry = {{}, std::move(field), place};
    SetUv(entry);
    return entry.glyph;
}

void Atlas::SetUv(Entry& entry) const
{
    // The quad leaves out the outermost texels, which are there for very small letters only.
    constexpr int trim = 2;
    const DistanceField& field = entry.field;
    if (field.width == 0) return;
    Box inner{static_cast<float>(field.left + trim), static_cast<float>(field.top - field.height + trim),
              static_cast<float>(field.width - 2 * trim), static_cast<float>(field.height - 2 * trim)};
    constexpr float em = 1 / DistanceField::texelsPerEm;
    // The box is in shares of the font size: a field 40 texels wide keeps 36 after trimming, or
    // 0.75.
    entry.glyph.box = {inner.x * em, inner.y * em, inner.width * em, inner.height * em};
    // The uv depends on the size of the picture, so Grow has to call this again for the entries it
    // keeps.
    float texel = 1.0f / static_cast<float>(picture->Width());
    entry.glyph.uv = {static_cast<float>(entry.place.x + trim) * texel,
                      static_cast<float>(entry.place.y + trim) * texel, inner.width * texel, inner.height * texel};
}

Place Atlas::PlaceFor(int width, int height)
{
    Place place{};
    while (!Fit(width, height, place)) Grow();
    return place;
}

bool Atlas::Fit(int width, int height, Place& place)
{
    // Rounds up to the next multiple of 8: 42 becomes 48.
    int shelfHeight = (height + shelfStep - 1) / shelfStep * shelfStep;
    for (Shelf& shelf : shelves) {
        // The width is read anew each time, so older shelves gain room on the right once the
        // picture has grown.
        if (shelf.height != shelfHeight || shelf.used + width > picture->Width()) continue;
        place = {shelf.used, shelf.top};
        shelf.used += width;
        return true;
    }
    int top = shelves.empty() ? 0 : shelves.back().top + shelves.back().height;
    if (top + shelfHeight > picture->Height()) return false;
    shelves.push_back({top, shelfHeight, width});
    place = {0, top};
    return true;
}

void Atlas::Grow()
{
    int size = picture->Width();
    // Pictures outgrown in an earlier frame can go now; several outgrown in the same frame are all
    // kept.
    if (outgrownIn != Clock::Frame()) outgrown.clear();
    outgrownIn = Clock::Frame();
    outgrown.push_back(picture);
    if (size < greatestSize) {
        auto larger = MakePicture(size * 2);
        // The old picture keeps its corner at (0, 0), so places and shelves stay valid and no
        // glyph is drawn again.
        larger->Write(0, 0, size, size, outgrown.back()->Pixels().data());
        larger->Apply();
        picture = std::move(larger);
        for (auto& [key, entry] : entries) SetUv(entry);
    } else {
        picture = MakePicture(size);
        // Places in the full picture mean nothing in the new one; glyphs come back as Find is
        // asked for them.
        entries.clear();
        shelves.clear();
    }
    ++version;
    // GlyphsMoved must not call Join or Leave, as both change the list during this loop. It runs
    // before the glyph that needed the room has its entry.
    for (GlyphUser* user : users) user->GlyphsMoved();
}

} // namespace

const GlyphAtlas::Glyph& GlyphAtlas::Find(const GlyphKey& key)
{
    static const Glyph nothing;
    if (key.file == 0) return nothing;
    auto known = atlas->entries.find(key);
    // The reference lasts until a later call empties the entries in Grow; adding others doesn't
    // move it.
    return known != atlas->entries.end() ? known->second.glyph : atlas->Add(key);
}

const std::shared_ptr<Texture>& GlyphAtlas::Picture()
{
    return atlas->picture;
}

uint32_t GlyphAtlas::Version()
{
    return atlas->version;
}

void GlyphAtlas::Join(GlyphUser& user)
{
    atlas->users.push_back(&user);
}

void GlyphAtlas::Leave(GlyphUser& user)
{
    // The list holds plain pointers, so a user has to leave before it is destroyed.
    std::erase(atlas->users, &user);
}

} // namespace engine
