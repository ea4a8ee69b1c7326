/*
 * Notes where the season's bar stands and only then hands over the crowns, so that `before` is the
 * point from which the bar rises.
 */
#include "game/events/season/season_gain.h"

#include "game/events/season/corvelle_season_manager.h"

namespace NerioGame {

SeasonProgress SeasonProgress::Now()
{
    return {Season().CurrentCrownInProgress(), Season().TotalCrownInProgress(), Season().CurrentGrade()};
}

SeasonGain SeasonGain::TakeIn(int32_t crowns)
{
    SeasonGain gain{crowns, SeasonProgress::Now()};
    // With no crowns the season stays untouched, but the caller still gets the present bar.
    if (crowns > 0) Season().AddCrownIfDataOutOfDate(crowns);
    return gain;
}

} // namespace NerioGame
