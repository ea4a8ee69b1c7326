/*
 * Brings each kind of foreground onto the screen and takes it off again. ShowForeground picks a
 * ShowBy method, which compares the talk with the last one to see what is already there; Hide
 * picks the matching HideBy method, which compares it with nextTalk to see what may stay. Each way
 * out leads to Report(nextTalk), at once or after animations. Report may start the next talk
 * before it returns, so what is needed of the old one has to be read before it.
 */
#include <utility>

#include "engine/core/log.h"
#include "game/framework/game_entry.h"
#include "game/story/talk/story_prefab_ui.h"
#include "game/story/talk/story_talk_ui.h"
#include "game/story/talk/undertake_look.h"

// How each kind of foreground comes and goes. Somebody who stays for the next talk neither leaves nor enters, and the
// dialog box stays, too.

namespace NerioGame {

static constexpr float dialogLeaves = 0.2f;     // s, before whoever spoke
static constexpr float behindTheSpeaker = 0.1f; // s; the dialog box after the one who enters

static bool HasSameCharacter(const StoryForeground& one, const StoryForeground& other)
{
    // Two talks without a character count as the same; one with and one without don't.
    if (!one.character || !other.character) return one.character == other.character;
    return one.character->characterID == other.character->characterID;
}

static bool ShowsCharacter(Ptr<StoryTalk> talk, ForegroundType type)
{
    // Looks at the type alone; the foreground may still have no character.
    return talk && talk->foreground && talk->foreground->type == type;
}

// Whether the foreground stays for the next talk. That talk must be in the same scene, have the same kind of
// foreground, and not be shown again from its beginning.
static bool GoesOnFrom(const StoryTalk& talk, Ptr<StoryTalk> next)
{
    // True also means that next has a foreground, which the callers rely on when they dereference
    // it. The talk passed first must have one itself.
    return next && !next->Replay && next->TheScene == talk.TheScene && ShowsCharacter(next, talk.foreground->type);
}

// --- One character beside the dialog box

void StoryTalkUI::ShowByCharacter(Ptr<StoryTalk> lastTalk)
{
    auto& foreground = *currentTalk->foreground;
    // Reads the mark and clears it, so it makes the talk begin afresh only once.
    bool isReplay = std::exchange(currentTalk->Replay, false);
    bool stays = !isReplay && ShowsCharacter(lastTalk, ForegroundType::Character) &&
                 lastTalk->foreground->characterSizeType == foreground.characterSizeType &&
                 HasSameCharacter(*lastTalk->foreground, foreground);
    // Comes before Show, as it writes setUndertakeSucceed into the foreground that is passed
    // there.
    UpdateUndertake();
    bool enters = !stays && foreground.character;
    characterUI->Show(foreground, currentTalk->dialog, currentTalk->position, {}, enters);
    // The box is still up, so its text changes without animation and without the dialog's delay.
    if (stays) return ShowDialogContent(false);
    float delay = currentTalk->dialog ? currentTalk->dialog->delay : 0;
    // With a dialog delay of 0.3 s, the box comes after 0.4 s if somebody enters and after 0.3 s
    // if nobody does.
    StartTrackedRoutine(ShowDialogContentDelay(delay + (enters ? behindTheSpeaker : 0)));
}

void StoryTalkUI::HideByCharacter()
{
    auto& foreground = *currentTalk->foreground;
    bool stays = GoesOnFrom(*currentTalk, nextTalk) && HasSameCharacter(foreground, *nextTalk->foreground) &&
                 (!foreground.character || foreground.characterSizeType == nextTalk->foreground->characterSizeType);
    // Nothing is hidden: the next ShowByCharacter finds the character and the box in place.
    if (stays) return Report(nextTalk);
    StartTrackedRoutine(HideByCharacterCoroutine());
}

Routine StoryTalkUI::HideByCharacterCoroutine()
{
    dialogUI->HideContent();
    co_await Seconds(dialogLeaves);
    // With a character, Report waits for the end of the animation; without one there is nothing to
    // wait for.
    if (currentTalk->foreground->character)
        characterUI->Hide(currentTalk->position, Bind(this, &StoryTalkUI::OnCharacterHidden));
    else
        Report(nextTalk);
}

void StoryTalkUI::OnCharacterHidden()
{
    // Not earlier, because the screen shows the figure through its camera's picture and it would
    // vanish while still leaving.
    if (currentTalk->foreground->useUndertake()) storyUndertake->HideAll();
    Report(nextTalk);
}

// --- Large pictures, each for a run of talks

void StoryTalkUI::ShowByCloseUp(Ptr<StoryTalk> lastTalk)
{
    auto& foreground = *currentTalk->foreground;
    int32_t speaker = foreground.character ? foreground.character->characterID : 0;
    bool isReplay = std::exchange(currentTalk->Replay, false);
    // Without a character this is true as well, and MakeCloseUp then returns at once; so the 0 in
    // speaker is never used to look up a view.
    bool enters = isReplay || !foreground.character || !closeUps.Contains(speaker);
    bool dialogStays = !isReplay && ShowsCharacter(lastTalk, ForegroundType::CloseUp) &&
                       HasSameCharacter(*lastTalk->foreground, foreground);
    UpdateUndertake();
    if (enters)
        MakeCloseUp();
    else
        closeUps[speaker].view->Show(foreground, false);
    for (auto& [character, closeUp] : closeUps) {
        // Close-ups with no order of their own are sorted again at every talk, the speaker at 10
        // before the others at 1. An order that was set stays.
        if (closeUp.order == 0) closeUp.view->SetOrder(character == speaker ? 10 : 1);
    }

    if (dialogStays) return ShowDialogContent(false);
    bool hasBox = currentTalk->dialog && currentTalk->dialog->type != DialogType::None;
    if (hasBox)
        StartTrackedRoutine(ShowDialogContentDelay(currentTalk->dialog->delay + (enters ? behindTheSpeaker : 0)));
}

// Shows the character's close-up, if the talk has a character and asks for one.
void StoryTalkUI::MakeCloseUp()
{
    auto& foreground = *currentTalk->foreground;
    if (!foreground.character || (!foreground.closeUp && !foreground.useUndertake())) return;
    int32_t character = foreground.character->characterID;
    if (auto* old = closeUps.Find(character)) old->view->Owner().Destroy(); // of a talk that is shown again
    auto view = closeUpUIPrefab->Instantiate<StoryCloseUpUI>(Owner());
    AddChild(*view);
    view->Show(foreground, true);
    if (foreground.closeUpOrder > 0) view->SetOrder(foreground.closeUpOrder);
    // The entry keeps the foreground that opened it, since that one decides later about the exit
    // animation, even if other talks came between.
    closeUps[character] = {&foreground, view, foreground.closeUpLiveTime, foreground.closeUpOrder};
}

void StoryTalkUI::HideByCloseUp()
{
    bool goesOn = GoesOnFrom(*currentTalk, nextTalk);
    std::vector<int32_t> ending;
    for (auto& [key, closeUp] : closeUps) {
        // A live time of 3 lasts three talks: it goes 3 to 2, then 2 to 1, and at 1 the close-up
        // ends. With 0 or 1 it ends after its first talk. If the foreground doesn't go on, all of
        // them end. Keys are only collected here, as removing them would disturb the loop.
        if (!goesOn || closeUp.liveTime-- <= 1) ending.push_back(key);
    }
    bool hideDialog = !goesOn || !HasSameCharacter(*currentTalk->foreground, *nextTalk->foreground);
    // Not tracked, because the routine still has work after Report, which stops the tracked ones.
    StartRoutine(HideByCloseUpCoroutine(ending, hideDialog));
}

// Takes the list by value: the caller's vector is gone by the time the routine resumes.
Routine StoryTalkUI::HideByCloseUpCoroutine(std::vector<int32_t> cleanUpIDList, bool hideDialog)
{
    if (hideDialog) {
        dialogUI->HideContent();
        co_await Seconds(dialogLeaves);
    }
    std::vector<Ref<StoryCloseUpUI>> atTheEnd; // they go while the next talk begins
    bool someLeave = false;
    for (int32_t key : cleanUpIDList) {
        CloseUpEntry closeUp = closeUps.Get(key);
        // Removed before its view has left, so the next talk doesn't take a leaving close-up for
        // one that stays.
        closeUps.Remove(key);
        if (!closeUp.foreground->closeUpExitAnim) {
            atTheEnd.push_back(closeUp.view);
            continue;
        }
        HideCloseUp(closeUp.view);
        someLeave = true;
    }
    // With nothing to clean up, the talk still ends with a short pause. If the dialog was hidden
    // too, that makes 0.2 + 0.2 = 0.4 s.
    if (cleanUpIDList.empty()) co_await Seconds(dialogLeaves);
    if (someLeave) co_await Seconds(StoryCharacter::CLOSEUP_HIDE_TIME);
    if (closeUps.IsEmpty()) storyUndertake->HideAll();

    // Worked out before Report, since the next talk replaces nextTalk and nextScene.
    float wait = GetSceneTransitionWait(nextTalk);
    Report(nextTalk);
    if (wait > 0) co_await Seconds(wait);
    // Without a wait this runs straight after Report, even if the next talk has stopped all
    // routines.
    for (auto& view : atTheEnd) HideCloseUp(view);
}

void StoryTalkUI::HideCloseUp(Ref<StoryCloseUpUI> view)
{
    // The callback holds its own reference, as the map no longer has the view.
    view->Hide(Bind(view.Get(), [view] { view->Owner().Destroy(); }));
}

// --- A widget of its own

void StoryTalkUI::ShowByPrefab(Ptr<StoryTalk> lastTalk)
{
    auto prefab = currentTalk->foreground->prefab;
    if (!prefab) return;
    // Kept even if it has no StoryPrefabUI, so that OnPrefabEnded can destroy it.
    foregroundInstance = prefab->Instantiate(Owner());
    auto widget = foregroundInstance->Get<StoryPrefabUI>();
    if (!widget) return;
    AddChild(*widget);
    widget->SetTalkUI(this);
    // The widget decides when the talk ends; Leave ignores the call if it has been left already.
    widget->StartPrefab(*currentTalk, lastTalk, Bind(widget.Get(), [this] { Leave(); }));
}

void StoryTalkUI::HideByPrefab()
{
    if (currentTalk->foreground->hasDialogue) dialogUI->HideContent();
    auto widget = foregroundInstance ? foregroundInstance->Get<StoryPrefabUI>() : nullptr;
    if (!widget) return OnPrefabEnded();
    RemoveChild(*widget);
    widget->EndPrefab(*currentTalk, nextTalk, Bind(widget.Get(), [this] { OnPrefabEnded(); }));
}

void StoryTalkUI::OnPrefabEnded()
{
    // Before Report, because the next talk may put its own widget into foregroundInstance.
    if (foregroundInstance) foregroundInstance->Destroy();
    Report(nextTalk);
}

// --- A film

void StoryTalkUI::ShowByVideo()
{
    auto& clip = currentTalk->foreground->videoClipPath;
    std::string file = StoryVideoPlayer::FileOf(clip);
    if (file.empty()) {
        Log::Error("要加载的视频的名字为空, path:{0}", clip);
        return AfterDialogContentShowCompleted(); // a tap leads on
    }
    // Counts the films that really start; HideByVideo compares it to tell whether the player has
    // been taken over.
    ++videosShown;
    videoPlayer->Play(file, testMode || !GameEntry::Setting()->GetBool(Constant::Setting::MusicMuted, true));
}

Routine StoryTalkUI::HideByVideo()
{
    float wait = GetSceneTransitionWait(nextTalk);
    int shown = videosShown;
    Report(nextTalk);
    if (wait > 0) co_await Seconds(wait);
    // If the count was 3 and the next talk has started a film, it is now 4 and the player is left
    // alone.
    if (shown == videosShown) videoPlayer->Hide(); // the next talk may have begun another
}

// --- In what the player chose

void StoryTalkUI::UpdateUndertake()
{
    auto& foreground = *currentTalk->foreground;
    if (!foreground.character || !foreground.needUndertake) return;
    auto look = UndertakeLook(foreground, undertakeTestData);
    // Set to false as well, so no success from an earlier showing remains.
    foreground.setUndertakeSucceed = look.has_value();
    if (!look) return;
    int32_t id = foreground.character->characterID;
    storyUndertake->ShowByCharacterId(id);
    if (auto figure = storyUndertake->GetByCharacterId(id)) Dress(*figure, *look);
}

} // namespace NerioGame
