#pragma once

#include <string>
#include <string_view>

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Full-screen covers that hide a change of scene. A feature starts one with the scene's key and goes there from the
// callback; the cover lifts when the change is over.
class SceneTransition : public MonoSingleton<SceneTransition>
{
public:
    using ChangeScene = engine::Action<const std::string&>;

    // A curtain. `middleDelay` in seconds, before it opens. With a chapter id it is a letter, which also waits for that
    // chapter's story.
    void PerformTransition(std::string sceneConfig, float middleDelay, ChangeScene changeSceneBlock,
                           int forceWaitStoryChapterResLoad = -1);
    engine::Routine PerformTransitionEnumerator(std::string sceneConfig, float middleDelay,
                                                ChangeScene changeSceneBlock, int forceWaitStoryChapterResLoad);
    // A short fade to black.
    void PerformBlackTransition(std::string sceneConfig, float middleDelay, ChangeScene changeSceneBlock);
    engine::Routine PerformBlackTransitionEnumerator(std::string sceneConfig, float middleDelay,
                                                     ChangeScene changeSceneBlock);
    // The wardrobe's doors. They stay until `WardrobePerformTransitionFinish`.
    void WardrobePerformTransition(bool enter, engine::Action<> changeSceneBlock);
    engine::Routine WardrobePerformTransitionEnumerator(bool enter, engine::Action<> changeSceneBlock);
    void WardrobePerformTransitionFinish() { showWardrobe = true; }

    bool showWardrobe = false;

private:
    static engine::Object& MakeCover(std::string_view name);
    static bool IsChangingScene();

    engine::Ref<engine::Image> m_black; // the last one
};

} // namespace NerioGame
