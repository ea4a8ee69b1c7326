/*
 * Shows and hides the button that skips the story, and passes a tap on as an event without ending
 * the story itself.
 */
#include "game/story/stage/story_skip_button.h"

#include "game/framework/event_manager.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame {

REGISTER_TYPE(StorySkipButton);

void StorySkipButton::Created()
{
    // Starts hidden, so it takes no taps until the show event comes.
    Owner().SetActive(false);
    listening.To(Constant::Event::StorySkipButtonShow, Bind(this, &StorySkipButton::OnSkipButtonShow));
    listening.To(Constant::Event::StorySkipButtonHide, Bind(this, &StorySkipButton::OnSkipButtonHide));
}

void StorySkipButton::Show(bool show)
{
    Owner().SetActive(show);
    AnalyticsRecorder::RecordStorySkip("show");
}

void StorySkipButton::OnClickButton()
{
    EventManager::Instance().NotifyEvent(Constant::Event::StorySkipButtonClick);
}

} // namespace NerioGame
