#include "game/dressup/portraits/persisted_picture.h"

#include <exception>

#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/io/files.h"

namespace NerioGame {

static std::shared_ptr<Texture> LoadFromFile(const std::string& path)
{
    if (!Files::Exists(path)) return nullptr;
    auto bytes = Files::Read(path);
    auto texture = bytes ? Texture::FromPng({bytes->begin(), bytes->end()}) : nullptr;
    if (!texture) Log::Error("The picture {0} can't be read.", path);
    return texture;
}

Ptr<Sprite> PersistedPicture::Get()
{
    state->isShown = true;
    if (!std::exchange(state->isRead, true)) {
        if (auto texture = LoadFromFile(state->path)) state->picture = Sprite::FromTexture(std::move(texture));
    }
    return state->picture.get();
}

void PersistedPicture::Keep(std::shared_ptr<Texture> texture)
{
    Background::Run([state = state, pixels = texture->Pixels(), width = texture->Width(), height = texture->Height(),
                     number = ++state->newest] {
        if (state->Write(Texture(width, height, pixels, {}), number))
            MainThread::Post([state, number] { state->Written(number); });
    });
    state->isRead = true;
    auto taken = Sprite::FromTexture(std::move(texture));
    if (!state->picture) return std::swap(state->picture, taken);
    state->picture->texture = taken->texture; // whoever shows it shows the new one
    state->picture->size = taken->size;
    state->picture->drawn = taken->drawn;
}

bool PersistedPicture::State::Write(const Texture& texture, int number)
{
    std::lock_guard lock(writing);
    if (number != newest) return false; // another one follows
    auto png = texture.ToPng();
    bool isWritten = Files::CreateFolder(path.substr(0, path.rfind('/'))) &&
                     Files::Write(path, {reinterpret_cast<const char*>(png.data()), png.size()});
    if (!isWritten) Log::Error("The picture {0} can't be written: {1}", path, Files::LastError());
    return isWritten;
}

void PersistedPicture::State::Written(int number)
{
    if (isShown || number != newest) return;
    picture = nullptr;
    isRead = false;
}

} // namespace NerioGame
