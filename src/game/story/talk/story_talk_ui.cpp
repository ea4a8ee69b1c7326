#include "game/story/talk/story_talk_ui.h"

namespace NerioGame {

REGISTER_TYPE(StoryTalkUI);

void StoryTalkUI::Show(Ptr<StoryTalk> talk, Ptr<StoryTalk> /*lastTalk*/, Ptr<StoryTalk> next,
                       Ptr<StoryScene> /*sceneAfter*/, Action<const StorySceneAndTalk&> end, Action<> moveBackground)
{
    currentTalk = talk;
    nextTalk = talk->nextTalk ? talk->nextTalk : next;
    endAction = end;
    moveBackground();
}

void StoryTalkUI::EndCurrentTalk()
{
    endAction({nextTalk ? nextTalk->TheScene : currentTalk->TheScene, nextTalk});
}

} // namespace NerioGame
