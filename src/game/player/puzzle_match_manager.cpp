/*
 * Prepares the stored settings and level progress when the manager is built, and guards the two
 * values that must not simply be overwritten.
 */
#include "game/player/puzzle_match_manager.h"

#include "engine/core/clock.h"
#include "game/services/net/net_manager.h"

namespace MatchGame::Common {

PuzzleMatchManager::PuzzleMatchManager()
{
    SetFirstOpenDate(WallClock::Local().Write("yyyy-MM-dd"));
    for (std::string_view key : {"sound_enabled", "music_enabled", "notifications_enabled"}) {
        // Only an absent key gets 1, so a 0 stored earlier survives the next start.
        if (!Preferences::Has(key)) Preferences::SetInt(key, 1);
    }
    InitLevelData();
    NerioGame::AuthTokenStore::SetDefaultCookieHeader();
}

void PuzzleMatchManager::InitLevelData()
{
    lastSelectedLevel = CurrentLevel();
}

void PuzzleMatchManager::SetCurrentLevel(int level)
{
    if (level <= 0) return;
    Preferences::SetInt("next_level", level);
    // The count belongs to the dialog before one level, so storing a level starts it again at 0.
    Instance().levelGoalRestartCnt = 0;
}

void PuzzleMatchManager::SetFirstOpenDate(std::string_view date)
{
    if (!Preferences::Has("app_first_open_date")) Preferences::SetText("app_first_open_date", date);
}

} // namespace MatchGame::Common
