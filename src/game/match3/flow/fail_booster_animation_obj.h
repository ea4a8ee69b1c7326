#pragma once

#include <vector>

#include "engine/render/sprite_renderer.h"
#include "game/framework/prelude.h"
#include "game/player/booster_type.h"

namespace MatchGame::Common {

// A booster that comes to the board by itself: it swells, trembles and drops into its cell.
class FailBoosterAnimationObj : public Component
{
    FIELDS(FailBoosterAnimationObj, Component, render, boosterSprites)
public:
    void Drop(BoosterType type);

    Ref<SpriteRenderer> render;
    std::vector<Ptr<Sprite>> boosterSprites; // by their types, from `BoardHorizontalBomb` on
};

} // namespace MatchGame::Common
