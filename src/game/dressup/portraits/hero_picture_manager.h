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
    // Somebody of the story is as the player wanted her: a picture with the next frame, while her wardrobe is closed.
    void PrepareLockedHeroPicture(int32_t storyCharacterId);
    void TakeAndApplyPicture(int32_t characterId); // now, of whoever stands there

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
