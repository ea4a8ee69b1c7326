/*
 * Adds speed times the fixed step to an offset in each update and sets it on the material.
 */
#include "game/ui/widgets/effects/kq_uv_aniamtion.h"

#include "engine/core/clock.h"

namespace NerioGame {

REGISTER_TYPE(KQ_Uv_Aniamtion);

void KQ_Uv_Aniamtion::Update()
{
    uvOffset += Clock::FixedStep() * Vec2(x1speed, y1speed);
    Get<Renderer>()->OwnMaterial().SetTextureOffset("_MainTexture", uvOffset);
}

} // namespace NerioGame
