#pragma once

#include "engine/render/camera.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Takes pictures of whoever stands in the room, without the room.
class HeroRTCamera : public Component
{
    FIELDS(HeroRTCamera, Component)
public:
    static constexpr int MaxSize = 1024; // of a picture's longer side

    // From where the main camera stands; nothing when nothing can be drawn.
    std::shared_ptr<Texture> TakePicture();

protected:
    void Created() override;

private:
    Ref<Camera> eye;
};

} // namespace NerioGame
