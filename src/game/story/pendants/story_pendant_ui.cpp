/*
 * Counts the ends of talks down until the pendant goes, and tells the talk UI when its object is
 * destroyed.
 */
#include "game/story/pendants/story_pendant_ui.h"

#include "game/story/talk/story_talk_ui.h"

namespace NerioGame {

REGISTER_TYPE(StoryPendantUI);

void StoryPendantUI::OnInit(StoryPendant& pendant, StoryTalkUI& talkUI)
{
    PendantData = &pendant;
    OwnerTalkUI = talkUI;
    RemainingTalks = pendant.showTalkCount;
}

void StoryPendantUI::OnLeaveTalk(StoryTalk&)
{
    // A count of 1 closes at the first end; 0 or less is never counted down.
    if (RemainingTalks > 0 && --RemainingTalks == 0) CloseNextFrame();
}

void StoryPendantUI::CloseNextFrame()
{
    StartRoutine(CloseRoutine());
}

Routine StoryPendantUI::CloseRoutine()
{
    // An override that called the base first can still finish its work on a living object.
    co_await NextFrame();
    Owner().Destroy();
}

void StoryPendantUI::Destroyed()
{
    if (OwnerTalkUI) OwnerTalkUI->RemovePendantUI(*this);
}

} // namespace NerioGame
