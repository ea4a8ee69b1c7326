#pragma once

#include "game/match3/blast/combos/combo.h"

namespace MatchGame::Common {

// Two colour bombs fly to the middle and clear the board in rings.
class TwoColorBombCombo : public Combo
{
public:
    using Combo::Combo;
    void Resolve() override;

private:
    void Glide(Vec3 to, Action<> done);
    void Charge();
    void Burst();
    void Leave();
    Routine ExplodeBoom();

    Ref<CandyColorBomb> bombs[2];
    bool floorEffect = false;
    Busy charging, clearing;
};

} // namespace MatchGame::Common
