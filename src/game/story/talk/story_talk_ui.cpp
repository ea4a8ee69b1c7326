/*
 * Runs one talk from Show to Report. Show stores the talk and what follows it, then starts the
 * foreground, voice, pendants and button; once the dialog is complete come the choices, or
 * canEndTalk allows a tap to end it. Taps, timers and widgets end it through TakeLeave, Hide and
 * the foreground's own way out, until Report hands the next talk to endAction. isLeft marks a talk
 * that is on its way out, and an empty endAction one that has been reported.
 */
#include "game/story/talk/story_talk_ui.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/story_context.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/story/story_play_settings.h"
#include "game/story/talk/background_place.h"

namespace NerioGame {

REGISTER_TYPE(StoryTalkUI);

using Event = Constant::Event;

void StoryTalkUI::Created()
{
    Owner().SetActive(false);
    AddChild(*characterUI);
    AddChild(*dialogUI);
    AddChild(*buttonUI);
    listening.To(Event::StorySkipButtonClick, Bind(this, &StoryTalkUI::OnSkipStory));
    listening.To(Event::StoryInteractionModeChanged, Bind(this, &StoryTalkUI::OnInteractionModeChanged));
    listening.To(Event::StoryReplayTalk, Bind(this, &StoryTalkUI::OnReplayTalk));
}

void StoryTalkUI::Destroyed()
{
    listening.End();
    money.Hide(); // a form outlives the scene
}

void StoryTalkUI::SetTestMode(bool isTest)
{
    testMode = isTest;
    endAction = {}; // of an earlier play
}

// --- From its first moment

void StoryTalkUI::Show(Ptr<StoryTalk> talk, Ptr<StoryTalk> lastTalk, Ptr<StoryTalk> next, Ptr<StoryScene> sceneAfter,
                       Action<const StorySceneAndTalk&> end, Action<> moveBackground)
{
    if (auto manager = StoryManager::Instance()) manager->CurrentTalk = talk;
    currentTalk = talk;
    // The talk's own successor goes before the one in sequence; a choice or a replay may still
    // change it.
    nextTalk = talk->nextTalk ? talk->nextTalk : next;
    nextScene = sceneAfter;
    endAction = std::move(end);
    moveBgAction = std::move(moveBackground);
    canEndTalk = isLeft = false;
    Owner().SetActive(true);
    // Has to come before the first routine below, or it would stop those of the new talk as well.
    StopRoutines(); // what the last talk still had to do

    if (talk->foreground)
        StartRoutine(ShowForegroundDelay(lastTalk));
    else
        moveBgAction();
    // Counts from the start of the talk, whether or not the dialog has finished by then.
    if (talk->isAutoEnd) StartTrackedRoutine(EndAfter(talk->autoEndTime));
    PlayVoice();
    regionalLookUI->Show(*talk, lastTalk, next, sceneAfter);
    // Reaches the pendants still there from earlier talks. Those of this talk are told in
    // ShowPendantDelay.
    NotifyPendants("OnEnterTalk", &StoryPendantUI::OnEnterTalk);
    for (auto& pendant : talk->pendantList) StartRoutine(ShowPendantDelay(pendant.get()));
    if (talk->button && talk->button->show) StartTrackedRoutine(ShowButtonDelay());

    ++StoryContext::Instance().Order;
    AnalyticsRecorder::RecordChapterStep();
    UpdateSkipButton();
}

void StoryTalkUI::PlayVoice()
{
    // Tests play the voice whatever the setting says.
    bool isHeard = testMode || !GameEntry::Setting()->GetBool(Constant::Setting::SoundMuted, true);
    if (!isHeard || !currentTalk->voice) return;
    voicePlayer->SetClip(currentTalk->voice);
    voicePlayer->Play(currentTalk->voiceDelayTime);
}

Routine StoryTalkUI::ShowForegroundDelay(Ptr<StoryTalk> lastTalk)
{
    // The background starts moving at once; only the foreground waits for its delay.
    moveBgAction();
    if (currentTalk->foreground->delay != 0) co_await Seconds(currentTalk->foreground->delay);
    ShowForeground(lastTalk);
}

void StoryTalkUI::ShowForeground(Ptr<StoryTalk> lastTalk)
{
    auto& foreground = *currentTalk->foreground;
    switch (foreground.type) {
    case ForegroundType::Character: ShowByCharacter(lastTalk); break;
    case ForegroundType::Prefab:
        ShowByPrefab(lastTalk);
        // With a dialog, the box leads to the end. With a prefab alone, that is left to its
        // widget, and a tap can't end the talk here. With neither, the talk counts as said.
        if (foreground.hasDialogue && currentTalk->dialog)
            StartTrackedRoutine(ShowDialogContentDelay(currentTalk->dialog->delay));
        else if (!foreground.prefab)
            AfterDialogContentShowCompleted(); // a tap leads on
        break;
    case ForegroundType::CloseUp: ShowByCloseUp(lastTalk); break;
    case ForegroundType::Video: ShowByVideo(); break;
    }
}

Routine StoryTalkUI::ShowDialogContentDelay(float delay)
{
    co_await Seconds(delay);
    ShowDialogContent(true);
}

void StoryTalkUI::ShowDialogContent(bool withShowingAnimation)
{
    // Without a dialog the box of the last talk has to go, and the talk counts as said at once.
    if (!currentTalk->dialog) {
        dialogUI->HideContent();
        return AfterDialogContentShowCompleted();
    }
    auto speaker = currentTalk->foreground->character;
    dialogUI->ShowContent(*currentTalk->dialog, speaker ? speaker->LocalizationCharacterName() : "",
                          currentTalk->position, withShowingAnimation, currentTalk->hasSelection,
                          Bind(this, &StoryTalkUI::AfterDialogContentShowCompleted));
}

void StoryTalkUI::AfterDialogContentShowCompleted()
{
    // The box may call back after the talk has been left; choices must not appear then.
    if (isLeft) return;
    // canEndTalk stays false here, so a tap beside the choices doesn't pass over them.
    if (currentTalk->HasChoices()) return ShowSelections();
    AllIsSaid();
}

void StoryTalkUI::AllIsSaid()
{
    canEndTalk = true;
    if (StoryPlaySettings::Instance().PlayMode == StoryPlayMode::Auto) EndOnceRead();
}

void StoryTalkUI::EndOnceRead()
{
    // Waits for the longer of the two, so a long text gets its reading time and a short one
    // doesn't rush by.
    StartTrackedRoutine(EndAfter(std::max(AUTO_PLAY_DELAY, dialogUI->TimeToRead())));
}

void StoryTalkUI::UpdateSkipButton() const
{
    constexpr int lastWithoutSkipping = 5; // on the player's line, from 0
    int part = StoryLineManager::GetStoryLineIndex(ProxyManager::userProxy()->Model().ChapterID);
    // Index 5 can't be skipped yet, 6 can.
    bool canSkip = !StoryPlaySettings::Instance().PreviewMode && part > lastWithoutSkipping;
    EventManager::Instance().NotifyEvent(canSkip ? Event::StorySkipButtonShow : Event::StorySkipButtonHide);
}

// --- To its end

bool StoryTalkUI::HandleOwnClick()
{
    // False tells the caller that the tap wasn't used here.
    if (!canEndTalk || isLeft) return false;
    Leave();
    return true;
}

Routine StoryTalkUI::EndAfter(float seconds)
{
    // Several of these may wait at once, for automatic end and for automatic play. The first one
    // leaves the talk, and TakeLeave turns the others away.
    co_await Seconds(seconds);
    Leave();
}

void StoryTalkUI::EndCurrentTalk()
{
    Leave();
}

// Closes the answers that can still be seen. Otherwise a tap on one that has become too expensive would open the shop.
bool StoryTalkUI::TakeLeave()
{
    for (auto& selection : selectionUIs) selection->Close();
    // Sets the mark and reads the old value in one step: the first caller gets true and must see
    // to hiding, later ones get false.
    if (std::exchange(isLeft, true)) return false;
    NotifyPendants("OnFadeTalk", &StoryPendantUI::OnFadeTalk);
    return true;
}

void StoryTalkUI::Leave()
{
    if (TakeLeave()) Hide();
}

// Choices and the button go with their talk, however it ends: nobody may pay for an old answer during the next one.
void StoryTalkUI::Hide()
{
    DropSelections();
    buttonUI->Hide();
    auto& foreground = currentTalk->foreground;
    // Without a foreground nothing has to leave the screen, so the talk is reported directly.
    if (!foreground) return Report(nextTalk);
    switch (foreground->type) {
    case ForegroundType::Character: return HideByCharacter();
    case ForegroundType::Prefab: return HideByPrefab();
    case ForegroundType::CloseUp: return HideByCloseUp();
    // Not tracked, since it goes on after Report has stopped the tracked routines.
    case ForegroundType::Video: StartRoutine(HideByVideo());
    }
}

// Tells that the talk has ended. The next one usually begins within this call, and stops all routines. If a routine has
// made the call, it still runs on to its next wait.
void StoryTalkUI::Report(Ptr<StoryTalk> next)
{
    // Emptied before the call, because end may run Show, which stores the next talk's action here.
    // It also makes a second Report do nothing.
    auto end = std::exchange(endAction, {});
    if (!end) return;
    regionalLookUI->OnEndAction();
    // Before end, as afterwards currentTalk may be the next talk already.
    NotifyPendants("OnLeaveTalk", &StoryPendantUI::OnLeaveTalk);
    // Also before end, or it would stop routines that the next talk has just started.
    StopTrackedRoutines();
    end(MakeSceneAndTalk(next));
}

StorySceneAndTalk StoryTalkUI::MakeSceneAndTalk(Ptr<StoryTalk> talk) const
{
    // At the end of a scene there is no talk; the current scene then stands with an empty one.
    return {talk ? talk->TheScene : currentTalk->TheScene, talk};
}

float StoryTalkUI::GetSceneTransitionWait(Ptr<StoryTalk> next) const
{
    // Only the last talk before a scene that fades in waits, for half the fade; otherwise it is 0.
    return !next && nextScene && nextScene->Fades() ? StoryScene::BLACK_FADE_TIME / 2 : 0;
}

void StoryTalkUI::StartTrackedRoutine(Routine routine)
{
    // For routines that must not outlive the talk: Report stops them. Those from plain
    // StartRoutine may run on past it.
    trackedRoutines.push_back(StartRoutine(std::move(routine)));
}

void StoryTalkUI::StopTrackedRoutines()
{
    for (auto routine : std::exchange(trackedRoutines, {})) StopRoutine(routine);
}

void StoryTalkUI::Stop()
{
    // Taps and late callbacks then find a talk that is already left, and without endAction nothing
    // is reported.
    isLeft = true;
    endAction = {};
    StopRoutines();
    money.Hide();
}

// --- What others ask for

void StoryTalkUI::OnInteractionModeChanged()
{
    bool isAuto = StoryPlaySettings::Instance().PlayMode == StoryPlayMode::Auto;
    AnalyticsRecorder::RecordStoryTalkAction(isAuto ? "click_auto_play" : "click_auto_pause");
    // If the text is still appearing, AllIsSaid starts the wait later.
    if (isAuto && canEndTalk) EndOnceRead();
}

void StoryTalkUI::OnReplayTalk(const Ptr<StoryTalk>& talk)
{
    if (!currentTalk || isLeft) return;
    // Set before hiding starts, as the HideBy methods compare with it and Report passes it on.
    nextTalk = talk;
    // Keeps GoesOnFrom from treating it as a continuation, so even the same character leaves and
    // enters again.
    if (talk) talk->Replay = true;
    HideAllSelections();
}

void StoryTalkUI::OnSkipStory()
{
    if (!currentTalk) return;
    ProcedureStory::SkipPresent();
    AnalyticsRecorder::RecordStorySkip("click");
}

// --- The background behind it

void StoryTalkUI::MoveBackground(const StoryTalk& talk, Image& background, float sceneWidth)
{
    using Side = TalkBackgroundPosition;
    Side side = talk.backgroundPosition;
    // Follow takes the side of the talk: left for Left, right for any other position.
    if (side == Side::Follow) side = talk.position == TalkPosition::Left ? Side::Left : Side::Right;
    BackgroundPlace place{.side = side == Side::Left    ? SceneBackgroundPosition::Left
                                  : side == Side::Right ? SceneBackgroundPosition::Right
                                                        : SceneBackgroundPosition::Middle,
                          .offsetRatio = talk.backgroundOffsetRatio,
                          .zoom = talk.backgroundScale,
                          .pivot = talk.backgroundPivot};
    float seconds = talk.hasCustomBackgroundMoveDuration ? talk.backgroundMoveDuration : 0.2f;
    Object& moved = background.Owner();
    // Uses the same place as the scale below, so position and size fit together when both tweens
    // end.
    Vec2 position = place.Position(moved.Rect()->Size(), sceneWidth);
    // After the delay, moving and scaling run side by side for the same time, both linear, so the
    // picture doesn't drift against its pivot on the way.
    Sequence(&moved)
        .Wait(talk.backgroundMoveDelay)
        .Append(AnchorPositionTo(moved, position, seconds).Ease(Ease::Linear))
        .Join(ScaleTo(moved, {place.Scale(), place.Scale(), 1}, seconds).Ease(Ease::Linear));
}

} // namespace NerioGame
