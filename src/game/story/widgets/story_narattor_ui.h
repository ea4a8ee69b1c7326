#pragma once

#include <string>

#include "game/story/talk/story_prefab_ui.h"
#include "game/story/widgets/typewriter.h"

namespace NerioGame {

// Large words, alone on the picture. They are typed; a tap completes them, the next one leads on, and so does a moment
// where talks play by themselves.
class StoryNarattorUI : public StoryPrefabUI
{
    FIELDS(StoryNarattorUI, StoryPrefabUI, typewriter)
public:
    void StartPrefab(StoryTalk& talk, Ptr<StoryTalk> lastTalk, Action<> end) override;
    void EndPrefab(StoryTalk& talk, Ptr<StoryTalk> nextTalk, Action<> endCompleted) override;

protected:
    bool HandleOwnClick() override;

private:
    void OnTyped();

    Ref<Typewriter> typewriter;
    Action<> endAction;
    bool isTyping = false;
    bool isAutoEnd = false; // the talk leads on by itself
};

} // namespace NerioGame
