/*
 * Reports the current talk from the shared StoryContext, which must already hold its chapter,
 * scene, talk and order when this is called.
 */
#include "game/services/analytics/story_events.h"

#include "game/services/analytics/event_sinks.h"
#include "game/services/analytics/story_context.h"

namespace NerioGame::AnalyticsRecorder {

void RecordChapterStep()
{
    auto& at = StoryContext::Instance();
    RecordWithCommonParams(
        "chapter_step",
        {{"chapter", at.ChapterNumber}, {"scene", at.SceneIndex}, {"talk", at.TalkIndex}, {"order", at.Order}});
}

} // namespace NerioGame::AnalyticsRecorder
