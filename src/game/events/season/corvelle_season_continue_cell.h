#pragma once

#include "engine/ui/text.h"
#include "game/events/common/activity_continue_cell.h"

namespace NerioGame {

// The crowns that are lost with the level
class CorvelleSeasonContinueCell : public ActivityContinueCell
{
    FIELDS(CorvelleSeasonContinueCell, ActivityContinueCell, txtNum)
public:
    void UpdateUI() override;

private:
    Ref<Text> txtNum;
};

} // namespace NerioGame
