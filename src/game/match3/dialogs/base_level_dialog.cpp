/*
 * Dresses a dialog in the colours of the current level's difficulty when it is activated. The
 * level number gives a map level, that gives a position, and the position gives two sprites and an
 * outline colour. With a layout variant of 0 or less, the dialog keeps the look it came with.
 */
#include "game/match3/dialogs/base_level_dialog.h"

#include "game/levels/level_config_manager.h"
#include "game/levels/level_strategy_manager.h"
#include "game/match3/dialogs/difficulty_look.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

REGISTER_TYPE(BaseLevelDialog);

void BaseLevelDialog::Activated()
{
    if (AbExperimentManager::Instance().GetLevelDialogLayoutVariant() <= 0) return;
    int level = MatchGame::Common::PuzzleMatchManager::CurrentLevel();
    auto look =
        DifficultyLook::Of(LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(level)));
    bg->SetSprite(look.panel);
    titleBg->SetSprite(look.ribbon);
    title->SetOutlineColor(look.ribbonLetters);
}

} // namespace NerioGame
