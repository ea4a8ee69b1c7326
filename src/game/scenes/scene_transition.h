#pragma once

#include <string>
#include <string_view>

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "game/framework/hook.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct StoryPart;
class WardrobeTransitionCanvas;

// Full-screen covers that hide a change of scene. A feature starts one with the scene's key and goes there from the
// callback; the cover lifts when the change is over.
class SceneTransition : public MonoSingleton<SceneTransition>
{
public:
    using ChangeScene = Action<const std::string&>;
    using StoryLoaded = Action<Ptr<StoryPart>>;

    static inline constinit Hook<void(int chapter, const StoryLoaded&)> preloadStory =
        [](int, const StoryLoaded& loaded) { loaded(nullptr); };

    // A curtain. `middleDelay` in seconds, before it opens. With a chapter id it is a letter, which also waits for that
    // chapter's story.
    void PerformTransition(std::string sceneConfig, float middleDelay, ChangeScene changeSceneBlock,
                           int forceWaitStoryChapterResLoad = -1);
    Routine PerformTransitionEnumerator(std::string sceneConfig, float middleDelay, ChangeScene changeSceneBlock,
                                        int forceWaitStoryChapterResLoad);
    // A short fade to black.
    void PerformBlackTransition(std::string sceneConfig, float middleDelay, ChangeScene changeSceneBlock);
    Routine PerformBlackTransitionEnumerator(std::string sceneConfig, float middleDelay, ChangeScene changeSceneBlock);
    // The wardrobe's doors. They stay until `WardrobePerformTransitionFinish`.
    void WardrobePerformTransition(bool enter, Action<> changeSceneBlock);
    Routine WardrobePerformTransitionEnumerator(bool enter, Action<> changeSceneBlock);
    void WardrobePerformTransitionFinish() { showWardrobe = true; }
    bool AreDoorsShut() const; // nobody sees what changes behind them; also when there are none

    bool IsUnderWay() const { return bool(lastCover); }
    static Routine PicturesAreThere(); // of all that is on the screen, also under a cover

    bool showWardrobe = false;

private:
    Object& MakeCover(std::string_view name);
    static bool IsChangingScene();

    Ref<Object> lastCover;
    Ref<WardrobeTransitionCanvas> doors;
    Ref<Image> black; // the last one
};

} // namespace NerioGame
