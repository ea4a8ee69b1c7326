#pragma once

#include <vector>

#include "engine/audio/audio_source.h"
#include "engine/ui/image.h"
#include "game/story/model/story_part.h"
#include "game/story/stage/story_undertake.h"
#include "game/story/talk/story_talk_ui.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// Shows one scene at a time: its place and music, and its talks one after the other.
class StorySceneUI : public StoryUI
{
    FIELDS(StorySceneUI, StoryUI, EmptyBackground, undertakeBg2DMask, background, talkUI, bgm)
public:
    using SceneEnd = Action<const StorySceneAndTalk&>;

    // `end` gets the place in another scene where the story goes on; empty: after this scene. If `firstTalk` is empty
    // the scene begins with its first talk.
    void Play(Ptr<StoryScene> scene, Ptr<StoryScene> sceneAfter, Ptr<StoryTalk> firstTalk, SceneEnd end);
    void ReadAhead(const StoryTalk& talk) const; // its pictures, and those of its scene
    void Stop();
    void StopBgm();

    void SetTestMode(bool isTest);
    void SetUndertakeTestData(const std::vector<UndertakeTestData>& data);
    void SetStoryUndertake(Ref<StoryUndertake> undertake);

protected:
    void Created() override;
    void SizeChanged() override; // of the window

private:
    void PlayMusic();
    void ShowBackground();
    void ShowUndertakeBackground();
    void FitBackground();
    void SetBgStartPosition();
    Vec2 CanvasSize() const;

    Routine DelayShowNextTalk(float delay, Ptr<StoryTalk> firstTalk);
    void ShowNextTalk();
    void ReadAhead() const;
    Routine FreePictures();
    void OnTalkEnd(const StorySceneAndTalk& goesOnAt);
    void MoveBackground();
    Ptr<StoryTalk> GetPlayableTalk(size_t index) const; // nothing if the scene has no more talks
    size_t IndexOf(Ptr<StoryTalk> talk) const;

    Ref<Object> EmptyBackground; // lies in the background, and moves with it
    Ref<Object> undertakeBg2DMask;
    Ref<Image> background;
    Ref<StoryTalkUI> talkUI;
    Ref<AudioSource> bgm;

    Ptr<StoryScene> currentScene, nextScene;
    size_t talkIndex = 0;
    Ptr<StoryTalk> currentTalk;
    StorySceneAndTalk pendingJump; // where to go in another scene
    SceneEnd endAction;
    RoutineHandle freesPictures;
    Ref<Object> undertakeBgObject;
    bool testMode = false;
    std::vector<UndertakeTestData> undertakeTestData;
};

} // namespace NerioGame
