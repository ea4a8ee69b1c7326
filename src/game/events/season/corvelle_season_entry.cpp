/*
 * Shows the season's progress, time and red dot, and refreshes them once a second while the entry
 * is active. The timer starts on activation and is cancelled on deactivation.
 */
#include "game/events/season/corvelle_season_entry.h"

#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/season_open_data.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonEntry);

void CorvelleSeasonEntry::Activated()
{
    // Without an entrance no timer is started, and the entry keeps what it showed.
    if (!CorvelleSeasonManager::Instance().ShowEntrance()) return;
    Refresh();
    // Runs on real time, so the countdown goes on even when game time stands still.
    clock = StartTimer(this, 1, Bind(this, &CorvelleSeasonEntry::Refresh), {.loops = true, .realTime = true});
}

void CorvelleSeasonEntry::Refresh()
{
    auto& season = CorvelleSeasonManager::Instance();
    int32_t total = season.TotalCrownInProgress();
    auto crowns = static_cast<float>(season.CurrentCrownInProgress());
    // No crowns to reach means an empty bar, not a division by zero; 5 of 20 fill a quarter.
    fill->SetFillAmount(total == 0 ? 0 : crowns / static_cast<float>(total));
    label->SetText(season.IsLastVersionEnd() ? GameEntry::Localization()->Get("92605") : season.CurrentCDFormat());
    dot->SetActive(season.IsRedPoint());
}

void CorvelleSeasonEntry::Click()
{
    UIExtension::OpenUIForm(UIFormType::CorvelleSeasonUI, SeasonOpenData{.source = SeasonOpenData::FromHome});
}

} // namespace NerioGame
