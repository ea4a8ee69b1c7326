#pragma once

#include "engine/core/tracked.h"
#include "game/framework/prelude.h"
#include "game/player/booster_type.h"

namespace MatchGame::UI {

// A button behind which a booster waits
class IBuyBoosterButton
{
public:
    virtual ~IBuyBoosterButton() = default;
    virtual BoosterType GetCandyBoosterType() const = 0;
    virtual void UpdateAmount(int count) = 0;
};

// One that nobody sees: arms boosters that have no button in a level.
class FakeBuyBoosterButton : public Tracked, public IBuyBoosterButton
{
public:
    explicit FakeBuyBoosterButton(BoosterType type) : boosterType(type) {}
    BoosterType GetCandyBoosterType() const override { return boosterType; }
    void UpdateAmount(int /*count*/) override {}

private:
    BoosterType boosterType;
};

} // namespace MatchGame::UI
