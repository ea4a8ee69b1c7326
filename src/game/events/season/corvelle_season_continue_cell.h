#pragma once

#include "game/events/common/activity_continue_cell.h"

namespace NerioGame {

class CorvelleSeasonContinueCell : public ActivityContinueCell
{
    FIELDS(CorvelleSeasonContinueCell, ActivityContinueCell)
};

} // namespace NerioGame
