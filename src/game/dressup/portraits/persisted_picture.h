#pragma once

#include <memory>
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
    std::shared_ptr<Texture> LoadFromFile() const;

    std::string path;
    std::shared_ptr<Sprite> picture;
    bool isRead = false;
};

} // namespace NerioGame
