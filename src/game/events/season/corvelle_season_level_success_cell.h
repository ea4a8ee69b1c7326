#pragma once

#include "game/events/common/level_event_cell.h"

namespace NerioGame {

class CorvelleSeasonLevelSuccessCell : public LevelEventCell
{
    FIELDS(CorvelleSeasonLevelSuccessCell, LevelEventCell)
public:
    void RefreshUI(bool /*animate*/) {}
    void AddCrownOnTargetLevel(int /*level*/, const Action<>& end) { EndLater(end); }
    void Close() {}

    bool IsBonusLevel = false;
};

} // namespace NerioGame
