/*
 * A camera that stays switched off and draws a single picture when asked, from where the main
 * camera stands. It outlives scene changes, so one instance can serve the whole game.
 */
#include "game/dressup/portraits/hero_rt_camera.h"

#include "engine/core/object.h"
#include "engine/render/graphics.h"
#include "game/dressup/portraits/picture_capture_util.h"

namespace NerioGame {

REGISTER_TYPE(HeroRTCamera);

void HeroRTCamera::Created()
{
    Owner().KeepAcrossScenes();
    eye = Get<Camera>();
    eye->SetEnabled(false); // it draws on demand
}

std::shared_ptr<Texture> HeroRTCamera::TakePicture()
{
    if (!Graphics::IsReady()) return nullptr;
    // Without a main camera it draws from where it last stood.
    if (auto main = Camera::Main()) {
        Owner().SetPosition(main->Owner().Position());
        Owner().SetRotation(main->Owner().Rotation());
        eye->fieldOfView = main->fieldOfView;
    }
    IVec2 size = PictureCaptureUtil::GetScreenScaledSize(MaxSize);
    auto picture = std::make_shared<Texture>(size.x, size.y, Texture::Options{.shrinks = true});
    eye->SetTarget(picture);
    eye->DrawNow();
    // Has to follow the drawing and come before the target is released; PersistedPicture takes the
    // pixels from the texture to write them to a file.
    picture->ReadBack();
    eye->SetTarget(nullptr);
    return picture;
}

} // namespace NerioGame
