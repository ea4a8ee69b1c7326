#pragma once

#include "game/events/common/level_event_cell.h"

namespace NerioGame {

class WinStreakSuccessCell : public LevelEventCell
{
    FIELDS(WinStreakSuccessCell, LevelEventCell)
public:
    void RefreshUI() {}
    void ShowAnim(const Action<>& end) { EndLater(end); }
};

} // namespace NerioGame
