#pragma once

#include <cstdint>

#include "engine/core/component.h"
#include "game/story/model/story_talk.h"

namespace NerioGame {

class StoryTalkUI;

// Stands beside the talks, on the object of a pendant. It goes after as many ends of talks as its record says, or when
// a timer on its object runs out; some kinds go by themselves.
class StoryPendantUI : public Component
{
    FIELDS(StoryPendantUI, Component)
public:
    // Whoever overrides these calls them.
    virtual void OnInit(StoryPendant& pendant, StoryTalkUI& talkUI);
    virtual void OnEnterTalk(StoryTalk&) {}
    virtual void OnFadeTalk(StoryTalk&) {} // what the talk shows begins to go
    virtual void OnLeaveTalk(StoryTalk&);

protected:
    void Destroyed() override;
    void CloseNextFrame();

    Ref<StoryTalkUI> OwnerTalkUI;
    Ptr<StoryPendant> PendantData;

private:
    Routine CloseRoutine();

    int32_t RemainingTalks = 0; // below 1 from the start: as many as there are
};

} // namespace NerioGame
