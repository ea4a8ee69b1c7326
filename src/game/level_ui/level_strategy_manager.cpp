/*
 * Answers MatchGameProxy::difficultyOf by mapping the level and asking for its position, which is
 * currently 0 throughout.
 */
#include "game/level_ui/level_strategy_manager.h"

#include "game/level_ui/level_config_manager.h"
#include "game/player/match_game_proxy.h"

namespace NerioGame {

static const Answer difficultyOf(MatchGameProxy::difficultyOf, [](int32_t level) {
    return LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(level));
});

} // namespace NerioGame
