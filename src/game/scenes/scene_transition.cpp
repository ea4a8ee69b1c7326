/*
 * Runs the full-screen covers as routines. The curtain and the black fade close first, then call
 * the feature's callback, wait until ProcedureChangeScene is no longer current and the pictures
 * are there, and lift. The wardrobe's doors wait for WardrobePerformTransitionFinish instead and
 * call back last, just before they go. Each routine holds a Way, which blocks presses until it is
 * ended, in the first two before the cover lifts.
 */
#include "game/scenes/scene_transition.h"

#include "engine/animation/animator.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/render/graphics.h"
#include "engine/tween/tweens.h"
#include "engine/ui/image.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/scenes/procedure_change_scene.h"
#include "game/scenes/wardrobe_transition_canvas.h"
#include "game/scenes/way.h"

namespace NerioGame {

namespace {

constexpr float coverSeconds = 1, fadeSeconds = 0.2f;
constexpr int rustle = 51004;           // a clip's id
constexpr double longestStoryWait = 10; // s; the story scene itself copes with a story that isn't there

// Shared by the routine and the loader's callback, since the story may arrive after the routine
// has stopped waiting.
struct StoryLoad : Record
{
    bool isDone = false;
};

} // namespace

Object& SceneTransition::MakeCover(std::string_view name)
{
    Object& cover = Assets::Load<Template>(Format("Prefabs/UI/{0}", name))->Instantiate();
    // Otherwise the cover would go with the scene whose end it hides.
    cover.KeepAcrossScenes();
    // IsUnderWay looks at this reference, so just the newest cover counts.
    lastCover = cover;
    return cover;
}

bool SceneTransition::AreDoorsShut() const
{
    return !doors || doors->IsShut();
}

// Gives up after some seconds: a missing picture must not leave the player behind a cover.
Routine SceneTransition::PicturesAreThere()
{
    constexpr double longest = 5; // s
    co_await NextFrame();         // new things are drawn for the first time in this frame
    double end = Clock::RealNow() + longest;
    while (Graphics::LacksPictures() && Clock::RealNow() < end) co_await NextFrame();
}

bool SceneTransition::IsChangingScene()
{
    return GameEntry::Procedure()->Is<ProcedureChangeScene>();
}

void SceneTransition::PerformTransition(std::string sceneConfig, float middleDelay, ChangeScene changeSceneBlock,
                                        int forceWaitStoryChapterResLoad)
{
    StartRoutine(PerformTransitionEnumerator(std::move(sceneConfig), middleDelay, std::move(changeSceneBlock),
                                             forceWaitStoryChapterResLoad));
}

Routine SceneTransition::PerformTransitionEnumerator(std::string sceneConfig, float middleDelay,
                                                     ChangeScene changeSceneBlock, int forceWaitStoryChapterResLoad)
{
    Way way;
    // -1 stands for no story. With chapter 7 the letter is shown, and it stays shut until that
    // story has loaded or 10 s are over.
    bool opensStory = forceWaitStoryChapterResLoad != -1;
    Ref<Object> cover = MakeCover(opensStory ? "LetterTransitionCanvas" : "PurpleTransitionCanvas");
    auto animation = cover->GetBelow<Animator>();
    SoundExtension::PlaySound(rustle, false);
    co_await Seconds(coverSeconds);

    // Stops the animation halfway, with the curtain closed. Setting the speed back to 1 below
    // plays the opening half.
    animation->speed = 0;
    Guarded("a cover's callback", [&] { changeSceneBlock(sceneConfig); });
    if (opensStory) {
        auto load = std::make_shared<StoryLoad>();
        // The callback's copy of the pointer keeps the flag alive. If nothing has replaced the
        // default hook, it answers at once and the loop below ends immediately.
        preloadStory(forceWaitStoryChapterResLoad, Bind(load.get(), [load] { load->isDone = true; }));
        double end = Clock::RealNow() + longestStoryWait;
        while (!load->isDone && Clock::RealNow() < end) co_await NextFrame();
    }
    while (IsChangingScene()) co_await NextFrame();

    way.End(); // so dialogs that home shows by itself are there when the curtain opens
    auto pictures = StartRoutine(PicturesAreThere());
    co_await pictures;
    animation->speed = 1;
    SoundExtension::PlaySound(rustle, false);
    co_await Seconds(middleDelay);
    // With a middle delay of 0.5 the cover is destroyed 1.5 s after its animation went on.
    co_await Seconds(coverSeconds);
    cover->Destroy();
}

void SceneTransition::PerformBlackTransition(std::string sceneConfig, float middleDelay, ChangeScene changeSceneBlock)
{
    StartRoutine(PerformBlackTransitionEnumerator(std::move(sceneConfig), middleDelay, std::move(changeSceneBlock)));
}

Routine SceneTransition::PerformBlackTransitionEnumerator(std::string sceneConfig, float middleDelay,
                                                          ChangeScene changeSceneBlock)
{
    Way way;
    Ref<Object> cover = MakeCover("BlackTransitionCanvas");
    auto image = cover->GetBelow<Image>();
    // Begins as dark as the cover before, so that nothing can be seen between two covers in a row.
    image->SetTint(Color::black.WithAlpha(black ? black->Tint().a : 0));
    // Replaced only after its tint was read above. If the cover before had faded to 0.6, this one
    // starts at 0.6 and darkens from there.
    black = image;
    FadeTo(*image, 1, fadeSeconds);
    co_await Seconds(fadeSeconds);

    Guarded("a cover's callback", [&] { changeSceneBlock(sceneConfig); });
    while (IsChangingScene()) co_await NextFrame();

    way.End();
    auto pictures = StartRoutine(PicturesAreThere());
    co_await pictures;
    co_await Seconds(middleDelay);
    // A remainder of the fade to 1 would work against the fade to 0.
    KillTweens(*image);
    FadeTo(*image, 0, fadeSeconds);
    co_await Seconds(fadeSeconds);
    cover->Destroy();
}

void SceneTransition::WardrobePerformTransition(bool enter, Action<> changeSceneBlock)
{
    // Reset before the routine starts, so that the finish of an earlier passage doesn't open these
    // doors. WardrobePerformTransitionFinish must therefore be called after this.
    showWardrobe = false;
    StartRoutine(WardrobePerformTransitionEnumerator(enter, std::move(changeSceneBlock)));
}

Routine SceneTransition::WardrobePerformTransitionEnumerator(bool enter, Action<> changeSceneBlock)
{
    Way way;
    if (!enter) way.End(); // on the way home nothing else has to load
    Ref<Object> cover = MakeCover("WardrobeTransitionCanvas");
    doors = cover->Get<WardrobeTransitionCanvas>();
    doors->UpdateShow(enter);
    SoundExtension::PlaySound(rustle, false);
    co_await Seconds(coverSeconds);
    // Has no time limit: whoever closes the doors has to see to it that the finish is called.
    co_await Until([this] { return showWardrobe; });
    auto pictures = StartRoutine(PicturesAreThere());
    co_await pictures;
    // On the way home this has ended already, and a second End does nothing.
    way.End();
    Guarded("a cover's callback", [&] { changeSceneBlock(); });
    cover->Destroy();
}

} // namespace NerioGame
