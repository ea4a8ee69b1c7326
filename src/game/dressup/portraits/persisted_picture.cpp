/*
 * Keeps one picture in memory and in a PNG file. Get reads the file at the first call, while Keep
 * shows a new picture at once and writes it in the background. Each Keep takes a higher number,
 * and work that finds its number is no longer the newest gives up.
 */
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
    // Marked as read even if there is no file, so a missing picture is looked for once and not at
    // every call.
    if (!std::exchange(state->isRead, true)) {
        if (auto texture = LoadFromFile(file->path)) state->picture = Sprite::FromTexture(std::move(texture));
    }
    return state->picture.get();
}

void PersistedPicture::Keep(std::shared_ptr<Texture> texture)
{
    // The task shares the file but holds the state weakly, so it can finish writing after the
    // picture's owner is gone.
    Background::Run([file = file, owned = std::weak_ptr(state), pixels = texture->Pixels(), width = texture->Width(),
                     height = texture->Height(), number = ++file->newest] {
        if (!file->Write(Texture(width, height, pixels, {}), number)) return;
        MainThread::Post([file, owned, number] {
            auto state = owned.lock();
            // Once written, a picture that nobody has asked for is dropped from memory, and the
            // next Get reads it from the file.
            if (!state || state->isShown || number != file->newest) return;
            state->picture = nullptr;
            state->isRead = false;
        });
    });
    // Keeps Get from replacing the new picture with the older one in the file.
    state->isRead = true;
    auto taken = Sprite::FromTexture(std::move(texture));
    if (!state->picture) return std::swap(state->picture, taken);
    state->picture->texture = taken->texture; // whoever shows it shows the new one
    state->picture->size = taken->size;
    state->picture->drawn = taken->drawn;
}

bool PersistedPicture::File::Write(const Texture& texture, int number)
{
    std::lock_guard lock(writing);
    // Tested under the lock, as a newer picture may have come while this one waited: if number 2
    // is taken before number 1 gets here, number 1 isn't written.
    if (number != newest) return false; // a newer picture will be written instead
    auto png = texture.ToPng();
    bool isWritten = Files::CreateFolder(path.substr(0, path.rfind('/'))) &&
                     Files::Write(path, {reinterpret_cast<const char*>(png.data()), png.size()});
    if (!isWritten) Log::Error("The picture {0} can't be written: {1}", path, Files::LastError());
    return isWritten;
}

} // namespace NerioGame
