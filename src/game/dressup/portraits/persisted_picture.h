#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>

#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A picture that is kept in a file. It stays in memory until the file is written, or for good if it is shown.
class PersistedPicture
{
public:
    explicit PersistedPicture(std::string path) { file->path = std::move(path); }

    Ptr<Sprite> Get(); // read from its file when it is first wanted; nothing when there is none
    void Keep(std::shared_ptr<Texture> texture); // replaces the picture, and its file in the background

private:
    struct File // written beside the main thread
    {
        bool Write(const Texture& texture, int number);

        std::string path;
        std::mutex writing; // one at a time
        std::atomic<int> newest = 0;
    };
    struct State // what is shown; it goes with its owner, since only the main thread may let go of pictures
    {
        std::shared_ptr<Sprite> picture;
        bool isRead = false, isShown = false;
    };

    std::shared_ptr<File> file = std::make_shared<File>();
    std::shared_ptr<State> state = std::make_shared<State>();
};

} // namespace NerioGame
