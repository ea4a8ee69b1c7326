#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// One of the dolls that race. Lengths and places are the world's.
class CoinRushAvatar : public Component
{
    FIELDS(CoinRushAvatar, Component, ripple, picture, foam)
public:
    void SetPicture(Ptr<Sprite> sprite) { picture->SetSprite(sprite); }
    Tween HopTo(Vec3 place, float seconds);
    // She goes under, and peeps out again, so much larger. The ring shows where she fell.
    void FallTo(Vec3 water, Ref<Object> ring, float largeness = 1);

private:
    void PeepOut(float surface, float largeness);

    Ref<Image> picture;
    Ref<Object> ripple, foam; // around her, once she is in the water
};

} // namespace NerioGame
