/*
 * Reports what players do on the home page and with its tasks. Each operation builds a list of
 * fields and passes it on at once; empty texts are left out through `IfAny`, and several arguments
 * are taken without being reported.
 */
#include "game/services/analytics/home_events.h"

#include "game/services/analytics/event_sinks.h"

namespace NerioGame::AnalyticsRecorder {

void RecordMainPageEnter()
{
    RecordWithCommonParams("main_page_enter");
}

void RecordTodoListShow(std::string_view sourceType)
{
    RecordWithCommonParams("todo_list_show", {{"fb_source_type", IfAny(sourceType)}});
}

void RecordTodoListClick(std::string_view sourceType, std::string_view taskId, std::string_view clickRecord)
{
    RecordWithCommonParams("todo_list_click", {{"fb_source_type", IfAny(sourceType)},
                                               {"fb_task_id", IfAny(taskId)},
                                               {"fb_click_record", IfAny(clickRecord)}});
}

void RecordTaskFinished(int, int coinCost, int, std::string_view, int diamondCost, int, std::string_view, int chapter,
                        int orderInChapter, int)
{
    // Built step by step because the diamond cost stands in the middle and is there only when
    // above 0: a task for coins alone has three fields, one that also costs diamonds has four.
    Parameters parameters{{"fb_coin_cost_int", coinCost}};
    if (diamondCost > 0) parameters.emplace_back("fb_diamond_cost_int", diamondCost);
    // Being given here, this chapter takes the place of the story progress that
    // `RecordWithCommonParams` would add under the same key.
    parameters.emplace_back("fb_chapter", chapter);
    parameters.emplace_back("fb_chapter_order", orderInChapter);
    RecordWithCommonParams("task_finished", parameters);
}

void RecordChapterComingSoon()
{
    RecordWithCommonParams("chapter_comingsoon");
}

void RecordGameEntrance(std::string_view sourceType, std::string_view, std::string_view, std::string_view)
{
    // Only the source is reported; the other three arguments are dropped.
    RecordWithCommonParams("game_entrance", {{"fb_source_type", IfAny(sourceType)}});
}

void RecordRateShow(int record, std::string_view action, std::string_view stars)
{
    RecordWithCommonParams(
        "rate_show", {{"fb_record", std::to_string(record)}, {"fb_action", IfAny(action)}, {"fb_star", IfAny(stars)}});
}

} // namespace NerioGame::AnalyticsRecorder
