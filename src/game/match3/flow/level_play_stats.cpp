/*
 * Keeps the figures of one level at a time and sends them to analytics when it ends. BeginLevel
 * replaces the whole record, other code adds to it through Current, and ReportLevelResult reads it
 * without clearing it.
 */
#include "game/match3/flow/level_play_stats.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/per_run.h"
#include "engine/io/preferences.h"
#include "game/match3/flow/match_level_flow_util.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame {

using MatchGame::Common::LevelType;

static PerRun<LevelPlayStats> currentStats;

// The first result of this install
static bool IsFirstResult()
{
    constexpr std::string_view key = "IS_FIRST_OPEN_CANDY_GAME";
    // A missing key reads as 1, so the first call gives true and, as 0 is stored next, later ones
    // give false.
    bool isFirst = Preferences::GetInt(key, 1) == 1;
    Preferences::SetInt(key, 0);
    return isFirst;
}

LevelPlayStats& LevelPlayStats::Current()
{
    return *currentStats;
}

// Members that aren't named here go back to their defaults, so the counters start at zero.
void LevelPlayStats::BeginLevel(int level, LevelType type, int moveLimit)
{
    *currentStats = {.level = level, .levelType = type, .moveLimit = moveLimit, .startTime = WallClock::Utc()};
}

void LevelPlayStats::ReportLevelResult(int status, int rewardCoinCount)
{
    // Asked before the branch, so the result of a normal level uses up the mark as well, though
    // only the bonus record sends it.
    bool isFirst = IsFirstResult();
    const LevelPlayStats& play = *currentStats;
    if (play.levelType == LevelType::Bonus) {
        // Whole milliseconds, rounded down: 12.3456 seconds become 12345.
        double milliseconds = std::floor((WallClock::Utc() - play.startTime).TotalSeconds() * 1000);
        AnalyticsRecorder::RecordBonusLevelRecord(play.level, isFirst, play.moveLimit, rewardCoinCount,
                                                  static_cast<float>(milliseconds));
    } else {
        AnalyticsRecorder::RecordLevelRecord(play.level, play.movesUsed, play.extraMovesForDiamonds,
                                             play.extraMovesForAdverts, status,
                                             MatchLevelFlowUtil::GetLevelFailCount(play.level), play.diamondsSpent);
    }
}

} // namespace NerioGame
