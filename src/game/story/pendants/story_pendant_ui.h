#pragma once

#include "engine/core/component.h"
#include "game/story/model/story_talk.h"

namespace NerioGame {

class StoryTalkUI;

// Stands beside the talks, on the object of a pendant. It isn't closed by itself yet.
class StoryPendantUI : public Component
{
    FIELDS(StoryPendantUI, Component)
public:
    virtual void OnInit(StoryPendant& pendant, StoryTalkUI& talkUI)
    {
        PendantData = &pendant;
        OwnerTalkUI = talkUI;
    }
    virtual void OnEnterTalk(StoryTalk& /*talk*/) {}
    virtual void OnLeaveTalk(StoryTalk& /*talk*/) {}

protected:
    Ref<StoryTalkUI> OwnerTalkUI;
    Ptr<StoryPendant> PendantData;
};

} // namespace NerioGame
