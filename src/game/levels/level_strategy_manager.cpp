/*
 * Decides from which folder levels are played and how many moves the player gets. GetRealSteps
 * works out the moves once for each level and version of the pack, then stores them, and later
 * calls read that number back. Difficulty comes from the level's record, which is loaded through
 * LevelConfigManager; that manager in turn asks GetLevelMode for the folder.
 */
#include "game/levels/level_strategy_manager.h"

#include <algorithm>
#include <array>

#include "device/phone.h"
#include "engine/io/preferences.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/records/candy_level.h"
#include "game/player/match_game_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

using MatchGame::Common::PuzzleMatchManager;

// The number is mapped here and once more in LoadCandyLevelConfig. The second time changes nothing
// as long as both go by the same last level.
static const Answer difficultyOf(MatchGameProxy::difficultyOf, [](int32_t level) {
    return LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(level));
});

namespace {

constexpr int hard = 1, superHard = 2;

// In regions where players are good at this, usual levels have fewer moves from some level on.
int FewerInRegion(int level, int position)
{
    constexpr int firstLevel = 45;
    constexpr std::array<std::string_view, 4> regions{"US", "KR", "JP", "CN"};
    bool applies =
        position == 0 && level >= firstLevel && std::ranges::count(regions, device::Phone::Current().Region()) > 0;
    return applies ? 2 : 0;
}

// Players who win many levels in a row get fewer moves in hard levels.
int FewerForStreak(int level, int position)
{
    // With a streak of 3 or more, levels 56 to 96 lose 2 moves. From 97 on a hard level loses 3,
    // and a very hard one 4, or 5 once the streak reaches 5.
    constexpr int firstLevel = 56, firstSteepLevel = 97;
    int streak = PuzzleMatchManager::WinStreakCount();
    if (level < firstLevel || streak < 3 || (position != hard && position != superHard)) return 0;
    if (level < firstSteepLevel) return 2;
    if (position == hard) return 3;
    return streak < 5 ? 4 : 5;
}

} // namespace

LevelMode LevelStrategyManager::GetLevelMode(int, bool useTestLevelMode) const
{
    constexpr int hardGroup = 2;
    // The proxy is checked first, so the experiment isn't asked before there is one.
    bool isHard = useTestLevelMode && ProxyManager::threeMatchProxy() &&
                  AbExperimentManager::Instance().GetLevelModeForTest() == hardGroup;
    return isHard ? LevelMode::Hard : LevelMode::Normal;
}

int LevelStrategyManager::GetRealSteps(int originSteps, int position, int, int level, int)
{
    std::string key = Format("shown_steps_in_level_{0}_{1}", LevelConfigManager::LevelVersion(), level);
    int stored = Preferences::GetInt(key);
    // With the toggle at 1 the level's own number is returned, and the stored one stays for later.
    if (stored >= 1) return Preferences::GetInt("levelStrateygToggle") == 1 ? originSteps : stored;

    constexpr int fewerWithoutAdverts = 3;
    // A very hard level 100 with 25 moves and a streak of 5 comes to 25 - 0 - 5 = 20, and to 17
    // for players who bought the removal of adverts.
    int steps = std::max(originSteps, 0) - FewerInRegion(level, position) - FewerForStreak(level, position);
    if (ShopManager::Instance().HasPurchasedNoAds()) steps -= fewerWithoutAdverts;
    // At least 1 has to be stored, since a smaller number would read as nothing stored and be
    // worked out anew.
    steps = std::max(steps, 1);
    Preferences::SetInt(key, steps);
    return steps;
}

int LevelStrategyManager::GetPosition(int mappingLevel) const
{
    return LevelConfigManager::Instance().LoadCandyLevelConfig(mappingLevel)->position;
}

} // namespace NerioGame
