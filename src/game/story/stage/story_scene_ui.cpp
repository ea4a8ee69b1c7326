/*
 * Plays one scene: sets its music and background, waits for the fade, shows talks until none is
 * playable, and reports where the story goes on. A talk ends in OnTalkEnd, which sets `talkIndex`
 * and calls ShowNextTalk; a jump to another scene waits in `pendingJump` until the end action gets
 * it. Meanwhile a routine reads coming pictures ahead and releases unused ones. Test mode and its
 * data must be set before Play, because music and background depend on them.
 */
#include "game/story/stage/story_scene_ui.h"

#include <algorithm>
#include <utility>

#include "engine/assets/assets.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "game/dressup/minitasks/book_dinner_spine_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/story_context.h"
#include "game/story/stage/story_manager.h"
#include "game/story/talk/background_place.h"

namespace NerioGame {

REGISTER_TYPE(StorySceneUI);

void StorySceneUI::Created()
{
    Owner().SetActive(false);
    AddChild(*talkUI);
}

void StorySceneUI::Play(Ptr<StoryScene> scene, Ptr<StoryScene> sceneAfter, Ptr<StoryTalk> firstTalk, SceneEnd end)
{
    if (auto manager = StoryManager::Instance()) manager->CurrentScene = scene;
    currentScene = scene;
    nextScene = sceneAfter;
    endAction = std::move(end);
    pendingJump = {};
    currentTalk = nullptr;
    Owner().SetActive(true);
    PlayMusic();
    ShowBackground();

    // A custom delay is at least 0.01 s. Otherwise a fading scene waits half the black fade, which
    // is what the mask needs to clear after turning black, and a scene without a fade starts its
    // talk at once.
    float delay = scene->hasCustomFirstTalkDelay ? std::max(scene->customFirstTalkDelay, 0.01f)
                  : scene->Fades()               ? StoryScene::BLACK_FADE_TIME / 2
                                                 : 0;
    EventManager::Instance().NotifyEvent(Constant::Event::StoryAutoPlayButtonShow, !scene->isPreviewForNewStory);
    StartRoutine(DelayShowNextTalk(delay, firstTalk));

    // The loop of the previous scene doesn't end by itself. Without this, one more would run after
    // each change of scene.
    StopRoutine(freesPictures);
    freesPictures = StartRoutine(FreePictures());
}

// Those of home, of earlier scenes, and of whoever hasn't spoken for a while. What comes next stays.
Routine StorySceneUI::FreePictures()
{
    constexpr float untilThen = 1.5f, between = 2; // s
    co_await Seconds(untilThen);
    for (;;) {
        // Asking again for the coming pictures first keeps the release from taking them. With
        // these times it runs after 1.5 s, 3.5 s, 5.5 s and so on.
        ReadAhead();
        Assets::ReleaseUnused();
        co_await Seconds(between);
    }
}

void StorySceneUI::Stop()
{
    // This ends a first talk that is still delayed as well as the releasing loop.
    StopRoutines();
    talkUI->Stop();
}

void StorySceneUI::SetTestMode(bool isTest)
{
    testMode = isTest;
    talkUI->SetTestMode(isTest);
}

void StorySceneUI::SetUndertakeTestData(const std::vector<UndertakeTestData>& data)
{
    undertakeTestData = data;
    talkUI->SetUndertakeTestData(data);
}

void StorySceneUI::SetStoryUndertake(Ref<StoryUndertake> undertake)
{
    talkUI->SetStoryUndertake(undertake);
}

// --- Music and background

void StorySceneUI::PlayMusic()
{
    bool isHeard = testMode || !GameEntry::Setting()->GetBool(Constant::Setting::MusicMuted, true);
    // If the next scene has the same clip, it plays on without a restart. Test mode ignores the
    // mute setting.
    if (!isHeard || bgm->Clip() == currentScene->bgm) return;
    bgm->SetClip(currentScene->bgm);
    bgm->Play();
}

void StorySceneUI::StopBgm()
{
    if (bgm->IsPlaying()) bgm->Stop();
}

void StorySceneUI::ShowBackground()
{
    undertakeBg2DMask->SetActive(false);
    if (undertakeBgObject) undertakeBgObject->Destroy(); // only now: the last scene was seen until it had faded
    bool isDressed = currentScene->needUndertakeBackground;
    background->SetSprite(isDressed ? nullptr : currentScene->background);
    background->SetEnabled(background->GetSprite() != nullptr); // without a picture it would be a plain box
    background->SetTint(currentScene->backgroundColor);
    KillTweens(background->Owner()); // the last talk may still be moving it
    // Done for a dressed scene too, though its picture isn't drawn: EmptyBackground lies in this
    // rectangle and moves with it.
    if (currentScene->background) {
        FitBackground();
        SetBgStartPosition();
    }
    if (isDressed) ShowUndertakeBackground();
}

void StorySceneUI::ShowUndertakeBackground()
{
    if (currentScene->undertakeBgType == UndertakeBgType::Object2D) return undertakeBg2DMask->SetActive(true);
    if (!currentScene->undertakeBgPrefab) return;
    undertakeBgObject = currentScene->undertakeBgPrefab->Instantiate(EmptyBackground);
    auto table = undertakeBgObject->Get<BookDinnerSpineManager>();
    if (!table) return;
    if (!testMode)
        table->ResetLastSkin();
    else if (!undertakeTestData.empty() && undertakeTestData.front().characterModel)
        table->SetTestSkin(*undertakeTestData.front().characterModel);
}

Vec2 StorySceneUI::CanvasSize() const
{
    auto canvas = background->GetCanvas();
    // Turns pixels into canvas units: 1080 pixels at a scale factor of 1.5 are 720 units.
    return canvas->PixelRect().Size() / canvas->ScaleFactor();
}

// The background covers the screen and keeps its proportions.
void StorySceneUI::FitBackground()
{
    Vec2 canvas = CanvasSize(), picture = currentScene->background->size;
    // The larger ratio wins. A 1000 x 1000 picture on a 1000 x 2000 canvas has the ratios 1 and 2,
    // so it becomes 2000 x 2000 and is wider than the screen.
    background->Rect()->SetSize(picture * std::max(canvas.x / picture.x, canvas.y / picture.y));
}

void StorySceneUI::SetBgStartPosition()
{
    BackgroundPlace place{.side = currentScene->backgroundPosition,
                          .offsetRatio = currentScene->backgroundOffsetRatio,
                          .zoom = currentScene->backgroundScale,
                          .pivot = currentScene->backgroundPivot};
    // Uses the size that FitBackground has set, so it must run after it.
    background->Rect()->SetPosition(place.Position(background->Rect()->Size(), CanvasSize().x));
    background->Owner().SetLocalScale({place.Scale(), place.Scale(), 1});
}

void StorySceneUI::SizeChanged()
{
    if (!currentScene || !currentScene->background) return;
    Object& moved = background->Owner();
    KillTweens(moved);
    FitBackground();
    SetBgStartPosition();
    if (!currentTalk) return;
    // Repeats the present talk's move from the new start and jumps to its end, so that the picture
    // rests where the talk would have left it.
    MoveBackground();
    CompleteTweens(moved);
}

void StorySceneUI::MoveBackground()
{
    talkUI->MoveBackground(*currentTalk, *background, CanvasSize().x);
}

// --- Talk after talk

Ptr<StoryTalk> StorySceneUI::GetPlayableTalk(size_t index) const
{
    if (index >= currentScene->talks.size()) return nullptr;
    StoryTalk* talk = currentScene->talks[index].get();
    // A null or preview talk isn't skipped: the scene ends when it is reached.
    return talk && !talk->isPreviewForNewStory ? talk : nullptr;
}

size_t StorySceneUI::IndexOf(Ptr<StoryTalk> talk) const
{
    auto found = std::ranges::find(currentScene->talks, talk.Get(), &std::shared_ptr<StoryTalk>::get);
    // A talk that isn't in this scene gives the number of talks, and ShowNextTalk then ends the
    // scene.
    return static_cast<size_t>(found - currentScene->talks.begin());
}

Routine StorySceneUI::DelayShowNextTalk(float delay, Ptr<StoryTalk> firstTalk)
{
    if (delay > 0) co_await Seconds(delay);
    talkIndex = firstTalk ? IndexOf(firstTalk) : 0;
    ShowNextTalk();
}

void StorySceneUI::ShowNextTalk()
{
    if (talkIndex < currentScene->talks.size())
        StoryContext::Instance().TalkIndex = static_cast<int32_t>(talkIndex) + 1;
    auto talk = GetPlayableTalk(talkIndex);
    // The end action may start the next scene at once and so set a new `endAction`. The old one
    // must leave the field before it is called.
    if (!talk) return std::exchange(endAction, {})(pendingJump);
    auto last = std::exchange(currentTalk, talk);
    ReadAhead();
    talkUI->Show(talk, last, GetPlayableTalk(talkIndex + 1), nextScene, Bind(this, &StorySceneUI::OnTalkEnd),
                 Bind(this, &StorySceneUI::MoveBackground));
}

// Reads the pictures of the talks that may come next, while the player reads this one.
void StorySceneUI::ReadAhead() const
{
    if (!currentTalk) return;
    talkUI->ReadAhead(*currentTalk);
    // A set `nextTalk` goes before the one that follows in the list. The next scene's first talk
    // counts only if there is neither.
    auto next = currentTalk->nextTalk ? currentTalk->nextTalk : GetPlayableTalk(talkIndex + 1);
    if (!next && nextScene) next = nextScene->First();
    if (next) ReadAhead(*next);
    for (auto& selection : currentTalk->selections) {
        if (selection.nextTalk) ReadAhead(*selection.nextTalk);
    }
}

void StorySceneUI::ReadAhead(const StoryTalk& talk) const
{
    Assets::ReadAhead(talk);
    if (talk.foreground) StoryUndertake::Instance()->ReadAhead(*talk.foreground, undertakeTestData);
    if (talk.TheScene && talk.TheScene != currentScene) Assets::ReadAhead(*talk.TheScene);
}

void StorySceneUI::OnTalkEnd(const StorySceneAndTalk& goesOnAt)
{
    if (!goesOnAt.talk) {
        ++talkIndex;
    } else if (goesOnAt.scene == currentScene) {
        talkIndex = IndexOf(goesOnAt.talk);
    } else {
        pendingJump = goesOnAt;
        // An index past the end makes ShowNextTalk end the scene and hand over the jump. With 6
        // talks it becomes 6, while a plain end at index 2 leads to 3.
        talkIndex = currentScene->talks.size();
    }
    ShowNextTalk();
}

} // namespace NerioGame
