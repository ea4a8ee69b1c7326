#pragma once

#include <cstdint>
#include <unordered_map>

#include "game/dressup/portraits/hero_rt_camera.h"
#include "game/dressup/portraits/persisted_picture.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// How characters who aren't in the wardrobe yet are shown there: as they were last dressed in the story. The pictures
// are kept for good.
class HeroPictureManager : public Singleton<HeroPictureManager>
{
public:
    // Call this when a task has changed a character of the story. If she isn't in the wardrobe yet, her picture is
    // taken in the next frame.
    void PrepareLockedHeroPicture(int32_t storyCharacterId);
    void TakeAndApplyPicture(int32_t characterId); // takes a picture of whoever stands on the stage now

    struct Portrait
    {
        Ptr<Sprite> picture;
        bool isOutline = false; // she hasn't been seen yet
    };
    Portrait GetHeroPicture(int32_t characterId);
    static Ptr<Sprite> GetHeroOutlinePicture(int32_t characterId);
    static int32_t GetWardrobeCharacterId(int32_t storyCharacterId); // 0: she has no wardrobe

private:
    PersistedPicture& GetOrCreatePicture(int32_t characterId);
    Ref<HeroRTCamera> GetRTCamera();

    std::unordered_map<int32_t, PersistedPicture> pictures;
    Ref<HeroRTCamera> camera;
};

} // namespace NerioGame
