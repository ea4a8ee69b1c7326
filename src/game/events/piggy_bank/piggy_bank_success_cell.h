#pragma once

#include "game/events/common/level_event_cell.h"

namespace NerioGame {

class PiggyBankSuccessCell : public LevelEventCell
{
    FIELDS(PiggyBankSuccessCell, LevelEventCell)
public:
    void StartAnim(const Action<>& end) { EndLater(end); }
};

} // namespace NerioGame
