#pragma once

#include "game/events/common/level_event_cell.h"

namespace NerioGame {

class CollectProgressBar : public LevelEventCell
{
    FIELDS(CollectProgressBar, LevelEventCell)
public:
    void PlayAnim(int /*count*/, const Action<>& end) { EndLater(end); }
    void ShowMax() {}
};

} // namespace NerioGame
