/*
 * Counts down while a cycle is running and ends it at zero; between cycles nothing ticks.
 */
#include "game/events/gather_item/gather_item_cd_mgr.h"

#include "game/events/gather_item/gather_item_activity_mgr.h"
#include "game/framework/countdown_text.h"

namespace NerioGame {

std::string GatherItemCDMgr::CurrentCDFormat() const
{
    return TimeLeft(static_cast<int>(CurrentCD()));
}

double GatherItemCDMgr::CurrentRoundPassDuration() const
{
    // With 345000 s left, 600 have passed. At zero it gives 0, not the full length.
    return CurrentCD() > 0 ? GatherItemActivityMgr::ActivityTotalSeconds - CurrentCD() : 0;
}

void GatherItemCDMgr::Update()
{
    auto& event = GatherItemActivityMgr::Instance();
    if (!event.IsActivityOngoing()) return;
    countdown.Tick();
    // This changes the status, so the next `Update` returns early.
    if (CurrentCD() <= 0) event.EndActivity();
}

} // namespace NerioGame
