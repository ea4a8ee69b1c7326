/*
 * Reports how levels end and how boosters are gained and used. Each operation sends one event at
 * once and keeps nothing. The level always comes from the caller, and `RecordWithCommonParams`
 * adds the player's own as `fb_user_level`, so the two can differ when the caller names another
 * level.
 */
#include "game/services/analytics/level_events.h"

#include "game/services/analytics/event_sinks.h"

namespace NerioGame::AnalyticsRecorder {

// The unnamed arguments are accepted but not reported.
void RecordLevelRecord(int currentLevel, int movesUsed, int, int, int status, int failTimes, int)
{
    constexpr int won = 1;
    // Only status 1 is a success; 0, 2 or any other number is reported as a fail.
    RecordWithCommonParams("level_record", {{"fb_current_level", currentLevel},
                                            {"fb_use_step_int", movesUsed},
                                            {"fb_status", status == won ? "success" : "fail"},
                                            {"fb_fail_times_int", failTimes}});
}

void RecordBonusLevelRecord(int currentLevel, bool isFirst, int moveLimit, int coins, float milliseconds)
{
    // Everything is text here. A duration of 1234.5 goes out as "1234.50", in milliseconds; 0 or
    // less leaves the field out. The level passed in is reported as the previous one.
    RecordWithCommonParams("bonus_level_record",
                           {{"fb_previous_level", std::to_string(currentLevel)},
                            {"fb_is_first", isFirst ? "1" : "0"},
                            {"fb_step", std::to_string(moveLimit)},
                            {"fb_gain_coin", std::to_string(coins)},
                            {"fb_duration", IfAny(milliseconds > 0 ? Format("{0:0.00}", milliseconds) : "")}});
}

void RecordLevelSuccess(int type, int currentLevel, std::string_view action, std::string_view clickRecord)
{
    RecordWithCommonParams("level_success", {{"fb_current_level", currentLevel},
                                             {"fb_action", IfAny(action)},
                                             {"fb_click_record", IfAny(clickRecord)},
                                             {"fb_type", std::to_string(type)}});
}

void RecordBonusLevelSuccess(int type, std::string_view currentLevel, int order, int coins)
{
    // The level arrives as text, so a caller without one can pass an empty text and the field is
    // left out.
    RecordWithCommonParams("bonus_level_success", {{"fb_previous_level", IfAny(currentLevel)},
                                                   {"fb_order", std::to_string(order)},
                                                   {"fb_type", std::to_string(type)},
                                                   {"fb_coin_number", std::to_string(coins)}});
}

void RecordBoosterUse(int type, int currentLevel, std::string_view levelType, std::string_view getType, int count)
{
    // These keys have no `fb_` prefix, unlike those of the level reports, and empty texts are
    // passed on as they are.
    RecordWithCommonParams("booster_use", {{"type", type},
                                           {"current_level", currentLevel},
                                           {"level_type", levelType},
                                           {"get_type", getType},
                                           {"num_int", count}});
}

void RecordBoosterGain(int type, int currentLevel, std::string_view source, int count, int diamondCost)
{
    // The diamond cost is there even when it is 0, unlike in `task_finished`, so a booster that
    // cost nothing shows 0.
    RecordWithCommonParams("booster_gain", {{"type", type},
                                            {"current_level", currentLevel},
                                            {"source", source},
                                            {"num_int", count},
                                            {"diamond_cost_int", diamondCost}});
}

} // namespace NerioGame::AnalyticsRecorder
