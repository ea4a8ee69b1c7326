#pragma once

#include "game/framework/singleton.h"
#include "game/services/daily_counter.h"

namespace NerioGame {

// What leads players to the shop, counted by the day.
class PurchaseGuideState : public Singleton<PurchaseGuideState>
{
public:
    void CountShow() { shown.AddToday(); }
    void MarkBackFromMatch() // after a lost level
    {
        backFrom3Match.AddToday();
        BackFromMatch = true;
    }

    bool BackFromMatch = false;

private:
    DailyCounter shown{"PurchaseGuideShowTimes", false, false};
    DailyCounter backFrom3Match{"PurchaseGuideBackFrom3Match", false, false};
};

} // namespace NerioGame
