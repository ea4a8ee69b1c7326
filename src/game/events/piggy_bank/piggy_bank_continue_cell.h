#pragma once

#include "engine/ui/text.h"
#include "game/events/common/activity_continue_cell.h"

namespace NerioGame {

// What the piggy bank would get for the level.
class PiggyBankContinueCell : public ActivityContinueCell
{
    FIELDS(PiggyBankContinueCell, ActivityContinueCell, coinText, diamondText)
public:
    void UpdateUI() override;

private:
    Ref<Text> coinText, diamondText;
};

} // namespace NerioGame
