#pragma once

#include "game/events/common/activity_continue_cell.h"

namespace NerioGame {

class PiggyBankContinueCell : public ActivityContinueCell
{
    FIELDS(PiggyBankContinueCell, ActivityContinueCell)
};

} // namespace NerioGame
