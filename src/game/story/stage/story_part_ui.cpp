/*
 * Runs a story part from its first scene to its end. Play links the talks, prepares the undertake
 * data and shows the first scene; from then on StorySceneUI reports the end of a scene to
 * OnSceneEnd, which picks the next index and calls ShowNextScene again. The part ends when that
 * index has no playable scene. `sceneIndex` and `endAction` carry the state between these
 * callbacks.
 */
#include "game/story/stage/story_part_ui.h"

#include <algorithm>
#include <utility>

#include "engine/core/input.h"
#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "engine/ui/events.h"
#include "game/framework/event_manager.h"
#include "game/player/story_directory_model.h"
#include "game/services/analytics/fps_record_manager.h"
#include "game/services/analytics/story_context.h"
#include "game/story/story_play_settings.h"

namespace NerioGame {

REGISTER_TYPE(StoryPartUI);

using Event = Constant::Event;

void StoryPartUI::Created()
{
    Owner().SetActive(false);
    AddChild(*sceneUI);
}

void StoryPartUI::Update()
{
    if (Input::WentDown() && !EventSystem::IsPointerOverInterface()) HandleClickEvent();
}

void StoryPartUI::Play(Ptr<StoryPart> part, bool isTest, Action<> end)
{
    Owner().SetActive(true);
    currentPart = part;
    testMode = isTest;
    endAction = std::move(end);
    sceneUI->SetTestMode(isTest);
    ResetPlay();
    // A part with a missing talk ends at once instead of halfway through, and the caller still
    // gets its `end`.
    if (!InitTalkData()) return EndPart();
    InitUndertake();
    sceneUI->SetUndertakeTestData(part->undertakeTestData);
    ShowNextScene(nullptr);
    FPSRecordManager::Instance().StartRecord(FpsRecordType::Story);
    EventManager::Instance().NotifyEvent(Event::StoryBackButtonShow,
                                         StoryDirectoryModel::Instance().ReplayChapterId != -1);
}

void StoryPartUI::Stop()
{
    endAction = {};
    // Also ends a fade in progress, whose middle would otherwise start the next scene.
    KillTweens(*this);
    sceneUI->Stop();
}

void StoryPartUI::ResetPlay()
{
    sceneIndex = 0;
    StoryContext::Instance().Order = 0;
    StoryPlaySettings::Instance().PlayMode = StoryPlayMode::Manual;
    EventManager::Instance().NotifyEvent(Event::StoryAutoPlayButtonShow, true);
}

bool StoryPartUI::InitTalkData()
{
    for (auto& place : currentPart->Places()) {
        if (!place.talk) {
            Log::Error("scene {0} 里存在空的talk.", place.scene->name);
            return false;
        }
        // StorySceneUI compares this link with its own scene to see whether a talk lies in another
        // one, whose pictures must be read too.
        place.talk->TheScene = place.scene;
    }
    return true;
}

void StoryPartUI::InitUndertake()
{
    undertake->Init(currentPart->undertakeCharacterList);
    auto& test = currentPart->undertakeTestBgData;
    undertake->InitUndertakeBackground(currentPart->scenes, testMode && test ? &*test : nullptr);
    sceneUI->SetStoryUndertake(undertake);
}

// --- Scene after scene

Ptr<StoryScene> StoryPartUI::PlayableScene(size_t index) const
{
    if (index >= currentPart->scenes.size()) return nullptr;
    StoryScene* scene = currentPart->scenes[index].get();
    // A null or preview scene isn't skipped: the part ends when it is reached, even if playable
    // ones follow.
    return scene && !scene->isPreviewForNewStory ? scene : nullptr;
}

void StoryPartUI::ShowNextScene(Ptr<StoryTalk> firstTalk)
{
    // The context counts from 1, so index 0 is stored as 1. Past the last scene the old number
    // stays.
    if (sceneIndex < currentPart->scenes.size())
        StoryContext::Instance().SceneIndex = static_cast<int32_t>(sceneIndex) + 1;
    auto scene = PlayableScene(sceneIndex);
    if (!scene) return EndPart();
    // Asked for before the fade, so that loading can use the time until the mask is opaque.
    if (auto first = firstTalk ? firstTalk : scene->First()) sceneUI->ReadAhead(*first);
    auto play = [this, scene, after = PlayableScene(sceneIndex + 1), firstTalk] {
        sceneUI->Play(scene, after, firstTalk, Bind(this, &StoryPartUI::OnSceneEnd));
    };
    WithTransition(scene->transition, Bind(this, play));
}

void StoryPartUI::OnSceneEnd(const StorySceneAndTalk& goesOnAt)
{
    auto& scenes = currentPart->scenes;
    auto found = std::ranges::find(scenes, goesOnAt.scene.Get(), &std::shared_ptr<StoryScene>::get);
    // A scene outside this part doesn't count as a jump. From index 1, a jump to the scene at 4
    // gives 4; anything else goes on at 2, with that scene's own first talk.
    bool isJump = goesOnAt.scene && found != scenes.end();
    sceneIndex = isJump ? static_cast<size_t>(found - scenes.begin()) : sceneIndex + 1;
    ShowNextScene(isJump ? goesOnAt.talk : nullptr);
}

void StoryPartUI::WithTransition(StorySceneTransition transition, Action<> play)
{
    if (transition == StorySceneTransition::None) return play();
    bool isBlack = transition == StorySceneTransition::BlackFade;
    float half = (isBlack ? StoryScene::BLACK_FADE_TIME : StoryScene::WHITE_FADE_TIME) / 2;
    transitionMask->Owner().SetActive(true);
    transitionMask->SetTint((isBlack ? Color::black : Color::white).WithAlpha(0));
    // The scene starts while the mask is opaque, so the change of pictures isn't seen.
    Sequence(this)
        .Append(FadeTo(*transitionMask, 1, half))
        .Call(play)
        .Append(FadeTo(*transitionMask, 0, half))
        .OnComplete(Bind(this, [this] { transitionMask->Owner().SetActive(false); }));
}

void StoryPartUI::EndPart()
{
    sceneUI->StopBgm();
    // The field is emptied before the action runs, so an `end` set by a new Play from within it
    // isn't wiped.
    std::exchange(endAction, {})();
    FPSRecordManager::Instance().EndRecord(FpsRecordType::Story, StoryContext::Instance().ChapterId);
}

} // namespace NerioGame
