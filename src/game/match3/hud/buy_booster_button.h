#pragma once

#include "engine/core/tracked.h"
#include "game/player/booster_type.h"

namespace MatchGame::UI {

// A button behind which a booster waits
class IBuyBoosterButton : public Tracked
{
public:
    virtual Common::BoosterType GetCandyBoosterType() const = 0;
    virtual void UpdateAmount(int count) = 0;
};

} // namespace MatchGame::UI
