#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/player/booster_type.h"

namespace NerioGame {

// Stands for the balloon that floats over a level and gives a booster for an advert: none comes.
class GiftArea : public Component
{
    FIELDS(GiftArea, Component)
public:
    void PlayAnimation(Action<MatchGame::Common::BoosterType> /*granted*/) {}
    void StopAnimation() {}
};

} // namespace NerioGame
