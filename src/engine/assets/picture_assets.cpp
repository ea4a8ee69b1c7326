/*
 * Loads pictures: sprites from atlases, single PNG files, and textures cut out of an atlas. The
 * index files of the content folders say where a sprite lies, and are read at the first lookup. A
 * sprite is made at once, with an atlas texture that knows its size but may have no pixels yet;
 * these are read and unpacked in the background, and `Take` hands them to the texture on the main
 * thread. Loading a sprite only notes such an atlas as wanted, which `TakeWanted` later turns into
 * a file to read.
 */
#include <algorithm>
#include <cstring>
#include <functional>
#include <set>
#include <utility>

#include "engine/assets/asset_kind.h"
#include "engine/assets/assets.h"
#include "engine/assets/atlas_format.h"
#include "engine/core/error.h"
#include "engine/io/files.h"
#include "engine/render/card.h"
#include "engine/render/graphics.h"
#include "engine/render/texture.h"

namespace engine {

namespace {

// Only the graphics card keeps the pixels of atlases. Their colours are premultiplied, and they are often drawn
// smaller.
const Texture::Options fromAtlas{.shrinks = true, .premultiplied = true, .keepsPixels = false};

std::shared_ptr<Texture> MakeTexture(AssetFile& file)
{
    auto texture = Texture::FromPng({file.bytes.begin(), file.bytes.end()});
    if (!texture) throw Error("This is no PNG picture.");
    texture->name = file.name;
    return texture;
}

const AssetFiles<Texture> plainTextures({".png"}, &MakeTexture);

std::vector<uint8_t> UnpackAtlas(std::string_view packed)
{
    Pixels pixels = UnpackPixels(packed);
    AppendSmallerCopies(pixels.rgba, pixels.width, pixels.height);
    return std::move(pixels.rgba);
}

void Unpack(AssetFile& file)
{
    file.decoded = std::make_shared<std::vector<uint8_t>>(UnpackAtlas(file.bytes));
}

// Sprites lie together in atlases, which the index of their folder describes.
class Sprites final : public AssetKind
{
public:
    // No endings: `FileFor` and `Exists` go by the index instead of `FindFile`.
    Sprites() : AssetKind(typeid(Sprite), {}, &Unpack) {}

    Sprite* Load(std::string_view path) const
    {
        Sprite* sprite = Find(path);
        if (!sprite) return nullptr;
        // Wanted atlases are keyed by texture, so ten sprites of one atlas ask for one file. The
        // name kept is that of the sprite loaded last.
        if (sprite->texture->IsReady())
            Card::Expect(*sprite->texture);
        else
            m_state->wanted[sprite->texture.get()] = NameOf(path);
        return sprite;
    }
    Sprite* Find(std::string_view path) const
    {
        std::string name = NameOf(path);
        if (name.empty()) return nullptr;
        // A failed lookup leaves a null entry, which the next call tries to fill again, for
        // example after a folder was added.
        auto& sprite = m_state->sprites[name];
        if (!sprite) sprite = Make(name);
        return sprite.get();
    }

    // A texture of its own from the part of an atlas. It repeats, for materials that move it.
    std::shared_ptr<Texture> CutOut(const std::string& name) const
    {
        const Place* place = PlaceOf(name);
        if (!place) return nullptr;
        const AtlasSprite& from = place->sprite;
        auto bytes = Files::Read(place->file);
        // `whole` starts out transparent, which restores the trimmed margins: of a full width of
        // 64 with `trimLeft` 10 and `width` 40, 14 columns stay empty at the right. A file that
        // can't be read counts as empty and raises an `Error`.
        Pixels atlas = UnpackPixels(bytes.value_or("")), whole(from.fullWidth, from.fullHeight);
        // The index was checked against its own sizes; the copies below only stay inside the atlas
        // if the file has the same.
        if (atlas.width != place->texture.width || atlas.height != place->texture.height)
            throw Error("The file has another size than its index says.");
        for (int y = 0; y < from.height; ++y) {
            std::memcpy(whole.Row(from.trimTop + y) + size_t(4) * from.trimLeft,
                        atlas.Row(from.y + y) + size_t(4) * from.x, size_t(4) * from.width);
        }
        auto texture = std::make_shared<Texture>(whole.width, whole.height, std::move(whole.rgba),
                                                 Texture::Options{.repeats = true, .premultiplied = true});
        texture->name = name;
        return texture;
    }

    void ReadAhead(const std::string& name, int priority = 0) const
    {
        const Place* place = PlaceOf(name);
        auto atlas = place ? AtlasOf(*place) : nullptr;
        if (!atlas) return;
        if (atlas->IsReady()) return Card::Expect(*atlas);
        ReadLater(FileFor(name), priority, Bind(atlas.get(), [atlas = atlas.get()](bool isRead) {
                      if (!isRead) atlas->SetPixels(std::vector<uint8_t>(size_t(4) * atlas->Width() * atlas->Height()));
                  })); // a damaged one shows nothing, and nobody asks for it again
    }

    bool Exists(const std::string& name) const override { return PlaceOf(name) || plainTextures.Exists(name); }
    bool IsLoaded(const std::string& name) const override
    {
        const Place* place = PlaceOf(name);
        return place && (AtlasOf(*place)->IsReady() || !Graphics::IsReady()); // without a card nobody needs it
    }
    // The sprite itself stays, somebody may be showing it.
    void Unload(const std::string& name) const override
    {
        // This concerns the whole atlas, and with it the other sprites that lie there.
        if (auto sprite = m_state->sprites.Get(name)) sprite->texture->Release();
    }
    // The next lookup reads all indexes again. Sprites that exist already keep their old place.
    void ForgetMissing() const override { m_state->isIndexed = false; }
    AssetFile FileFor(const std::string& name) const override
    {
        const Place* place = PlaceOf(name);
        return {.name = name, .path = place ? place->file : std::string()};
    }
    bool Take(AssetFile& file) const override
    {
        const Place* place = PlaceOf(file.name);
        if (!place) return false;
        auto atlas = AtlasOf(*place);
        // Another sprite's request may have brought the same atlas; its pixels stay.
        if (atlas->IsReady()) return true;
        // `Unpack` made exactly this type. The vector is moved out, so `decoded` is used up.
        atlas->SetPixels(std::move(*std::static_pointer_cast<std::vector<uint8_t>>(file.decoded)));
        Graphics::PutAhead(*atlas);
        return true;
    }
    std::vector<AssetFile> TakeWanted() const override
    {
        std::vector<AssetFile> files;
        // Emptying the list reports each atlas once. It may have come in since it was noted, hence
        // the check.
        for (auto& [atlas, name] : std::exchange(m_state->wanted, {})) {
            if (!IsLoaded(name)) files.push_back(FileFor(name));
        }
        return files;
    }
    bool ReleaseOne() const override // of those that may go, the largest
    {
        std::vector<Texture*> atlases;
        for (auto& [file, atlas] : m_state->atlases) {
            if (atlas && atlas->IsReady()) atlases.push_back(atlas.get());
        }
        // `any_of` stops at the first atlas that lets itself be released, so one call frees at
        // most one; an atlas that refuses passes the turn to the next in size.
        std::ranges::sort(atlases, std::greater(), [](auto* atlas) { return atlas->Width() * atlas->Height(); });
        return std::ranges::any_of(atlases, [](auto* atlas) { return atlas->Release(); });
    }

private:
    struct Place
    {
        AtlasSprite sprite;
        AtlasTexture texture;
        std::string file;
    };
    struct State
    {
        OrderedMap<std::string, std::shared_ptr<Sprite>> sprites;
        OrderedMap<std::string, std::shared_ptr<Texture>> atlases; // by file
        OrderedMap<const Texture*, std::string> wanted; // atlases that aren't in memory, by one of their sprites
        std::set<std::string> missing;                  // the log names each once
        OrderedMap<std::string, Place> index;
        bool isIndexed = false;
    };

    const Place* PlaceOf(const std::string& name) const
    {
        if (!m_state->isIndexed) ReadIndexes();
        return m_state->index.Find(name);
    }

    void ReadIndexes() const
    {
        // Set first, so that a missing or damaged index isn't read again at each lookup.
        m_state->isIndexed = true;
        for (auto& folder : Assets::Folders()) {
            std::string file = folder + "/Sprites.index";
            if (auto bytes = Files::Read(file)) Guarded(file, [&] { AddIndex(folder, AtlasIndex::Read(*bytes)); });
        }
    }

    void AddIndex(const std::string& folder, const AtlasIndex& index) const
    {
        for (const AtlasSprite& sprite : index.sprites) {
            const AtlasTexture& texture = index.textures[sprite.texture];
            auto file = Files::Join(folder, texture.file);
            if (!file) throw Error(Files::LastError());
            // Folders come in the order they were added, so a later one overwrites the entry of
            // the same name. Its atlas has another path and so gets a texture of its own.
            m_state->index[WithoutId(sprite.name)] = {sprite, texture, *file};
        }
    }

    // Its pixels come in the background, once somebody asks for it, shows it or draws it.
    std::shared_ptr<Texture> AtlasOf(const Place& place) const
    {
        // All sprites of one atlas file share this texture.
        auto& atlas = m_state->atlases[place.file];
        if (atlas) return atlas;
        // The index gives the size, so sprites can be laid out before any pixel is read.
        atlas = std::make_shared<Texture>(place.texture.width, place.texture.height, fromAtlas);
        atlas->name = place.texture.file;
        // The callbacks copy the file and the name, since `place` is only a reference into the
        // index, whose entries can be replaced.
        atlas->source = Bind(atlas.get(), [file = place.file] {
            auto bytes = Files::Read(file);
            return UnpackAtlas(bytes.value_or(""));
        });
        atlas->ask = Bind(atlas.get(), [this, name = WithoutId(place.sprite.name)] {
            constexpr int shownNow = 100;
            if (Graphics::IsReady()) ReadAhead(name, shownNow);
        });
        return atlas;
    }

    std::shared_ptr<Sprite> Make(const std::string& name) const
    {
        if (const Place* place = PlaceOf(name)) return MakeSprite(*place, AtlasOf(*place));
        if (plainTextures.Exists(name)) return Sprite::FromTexture(plainTextures.Share(name));
        if (m_state->missing.emplace(name).second) Log::Warning("There is no picture \"{}\".", name);
        return nullptr;
    }

    static std::shared_ptr<Sprite> MakeSprite(const Place& place, std::shared_ptr<Texture> atlas)
    {
        const AtlasSprite& from = place.sprite;
        auto width = static_cast<float>(place.texture.width), height = static_cast<float>(place.texture.height);
        auto units = [&](auto texels) { return static_cast<float>(texels) / from.pixelsPerUnit; };
        auto sprite = std::make_shared<Sprite>();
        sprite->name = from.name;
        sprite->texture = std::move(atlas);
        // Fractions of the atlas: x 512 and width 256 in 1024 texels give 0.5 and 0.25.
        sprite->uv = {static_cast<float>(from.x) / width, static_cast<float>(from.y) / height,
                      static_cast<float>(from.width) / width, static_cast<float>(from.height) / height};
        sprite->size = {units(from.fullWidth), units(from.fullHeight)};
        // Here the lower margin counts, not the upper: a full height of 90 with `trimTop` 12 and
        // `height` 60 leaves 18 texels below, which are 6 units at 3 texels each.
        sprite->drawn = {units(from.trimLeft), units(from.fullHeight - from.trimTop - from.height), units(from.width),
                         units(from.height)};
        sprite->pivot = from.pivot;
        sprite->unitsPerWorld = from.unitsPerWorld;
        sprite->borders = {units(from.border.left), units(from.border.top), units(from.border.right),
                           units(from.border.bottom)};
        return sprite;
    }

    mutable PerRun<State> m_state;
};

const Sprites sprites;
PerRun<OrderedMap<std::string, std::shared_ptr<Texture>>> cutTextures;

} // namespace

Sprite* AssetLoader<Sprite>::Load(std::string_view path)
{
    return sprites.Load(path);
}

Sprite* AssetLoader<Sprite>::Find(std::string_view path)
{
    // Unlike `Load`, this doesn't note the atlas as wanted.
    return sprites.Find(path);
}

void Assets::ReadAhead(std::string_view picture)
{
    sprites.ReadAhead(sprites.NameOf(picture));
}

Texture* AssetLoader<Texture>::Load(std::string_view path)
{
    std::string name = plainTextures.NameOf(path);
    // A PNG file of its own wins. When neither kind has the name, the plain kind logs that and
    // returns null.
    if (plainTextures.Exists(name) || !sprites.Exists(name)) return plainTextures.Load(path);
    // Cut once and kept. After a failure the entry stays null, so the next call tries again.
    auto& texture = (*cutTextures)[name];
    if (!texture) Guarded(name, [&] { texture = sprites.CutOut(name); });
    return texture.get();
}

} // namespace engine
