#pragma once

#include "engine/ui/image.h"
#include "game/story/model/story_part.h"
#include "game/story/stage/story_scene_ui.h"
#include "game/story/stage/story_undertake.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// Plays the scenes of a part one after the other, with their fades. Taps come in here.
class StoryPartUI : public StoryUI
{
    FIELDS(StoryPartUI, StoryUI, sceneUI, transitionMask, undertake)
public:
    void Play(Ptr<StoryPart> part, bool isTest, Action<> end);
    void Stop(); // stands still as it is, and ends no more

protected:
    void Created() override;

private:
    void Update() override;
    void ResetPlay();
    bool InitTalkData();
    void InitUndertake();
    void ShowNextScene(Ptr<StoryTalk> firstTalk);
    void OnSceneEnd(const StorySceneAndTalk& goesOnAt);
    Ptr<StoryScene> PlayableScene(size_t index) const; // nothing: the part ends before it
    void WithTransition(StorySceneTransition transition, Action<> play);
    void EndPart();

    Ref<StorySceneUI> sceneUI;
    Ref<Image> transitionMask;
    Ref<StoryUndertake> undertake;

    Ptr<StoryPart> currentPart;
    size_t sceneIndex = 0;
    bool testMode = false;
    Action<> endAction;
};

} // namespace NerioGame
