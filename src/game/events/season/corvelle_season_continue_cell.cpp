/*
 * Shows the crowns that the season manager gives for the player's current level, and sets the
 * translated name. The number is looked up anew at each UpdateUI, so it follows the level.
 */
#include "game/events/season/corvelle_season_continue_cell.h"

#include "engine/core/format.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/framework/game_entry.h"
#include "game/player/puzzle_match_manager.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonContinueCell);

void CorvelleSeasonContinueCell::UpdateUI()
{
    int32_t level = MatchGame::Common::PuzzleMatchManager::CurrentLevel();
    txtNum->SetText(Format("✖{0}", CorvelleSeasonManager::Instance().GetCrownByLevel(level, false)));
    ItemName = GameEntry::Localization()->Get("30224");
}

} // namespace NerioGame
