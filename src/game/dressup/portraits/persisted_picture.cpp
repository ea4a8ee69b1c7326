#include "game/dressup/portraits/persisted_picture.h"

#include <exception>

#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/io/files.h"

namespace NerioGame {

Ptr<Sprite> PersistedPicture::Get()
{
    if (!std::exchange(isRead, true)) {
        if (auto texture = LoadFromFile()) picture = Sprite::FromTexture(std::move(texture));
    }
    return picture.get();
}

std::shared_ptr<Texture> PersistedPicture::LoadFromFile() const
{
    if (!Files::Exists(path)) return nullptr;
    auto bytes = Files::Read(path);
    auto texture = bytes ? Texture::FromPng({bytes->begin(), bytes->end()}) : nullptr;
    if (!texture) Log::Error("The picture {0} can't be read.", path);
    return texture;
}

void PersistedPicture::Keep(std::shared_ptr<Texture> texture)
{
    isRead = true;
    Background::Run([path = path, pixels = texture->Pixels(), width = texture->Width(), height = texture->Height(),
                     writing = writing, number = ++writing->newest] {
        std::lock_guard lock(writing->mutex);
        if (number != writing->newest) return; // another one follows
        std::string folder = path.substr(0, path.rfind('/'));
        auto png = Texture(width, height, pixels, {}).ToPng();
        if (!Files::CreateFolder(folder) ||
            !Files::Write(path, {reinterpret_cast<const char*>(png.data()), png.size()}))
            Log::Error("The picture {0} can't be written: {1}", path, Files::LastError());
    });
    auto taken = Sprite::FromTexture(std::move(texture));
    if (!picture) return std::swap(picture, taken);
    picture->texture = taken->texture; // whoever shows it shows the new one
    picture->size = taken->size;
    picture->drawn = taken->drawn;
}

} // namespace NerioGame
