#pragma once

#include "engine/core/clock.h"
#include "game/framework/prelude.h"

namespace MatchGame::Scenes {

// The game runs faster for as long as this lives, however that ends.
class GameSpeed
{
public:
    explicit GameSpeed(float scale) { Set(scale); }
    ~GameSpeed() { Set(1); }
    GameSpeed(const GameSpeed&) = delete;

private:
    static void Set(float scale)
    {
        constexpr float fixedStep = 0.02f; // s
        Clock::SetScale(scale);
        Clock::SetFixedStep(fixedStep / scale);
    }
};

} // namespace MatchGame::Scenes
