#pragma once

#include "engine/ui/text.h"
#include "game/events/common/activity_continue_cell.h"
#include "game/events/spare/holiday_gift_info.h"

namespace NerioGame {

// The holiday's gifts that are lost with the level. No holiday hides gifts in levels today.
class FrenzyCrushContinueCell : public ActivityContinueCell
{
    FIELDS(FrenzyCrushContinueCell, ActivityContinueCell, itemNum)
public:
    void UpdateUI() override;

    HolidayGift gift; // of the level that runs

private:
    Ref<Text> itemNum;
};

} // namespace NerioGame
