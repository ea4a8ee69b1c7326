#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>

#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A picture that outlives the game in a file.
class PersistedPicture
{
public:
    explicit PersistedPicture(std::string path) : path(std::move(path)) {}

    Ptr<Sprite> Get(); // read from its file when it is first wanted; nothing when there is none
    void Keep(std::shared_ptr<Texture> texture); // in place of the one before

private:
    struct Writing
    {
        std::mutex mutex; // one at a time
        std::atomic<int> newest = 0;
    };
    std::shared_ptr<Texture> LoadFromFile() const;

    std::string path;
    std::shared_ptr<Writing> writing = std::make_shared<Writing>(); // outlives this
    std::shared_ptr<Sprite> picture;
    bool isRead = false;
};

} // namespace NerioGame
