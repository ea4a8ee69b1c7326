/*
 * Draws one chapter of the directory as finished, under way or locked, and plays the changes
 * between these states. RefreshData sets the resting state from story line positions and clears
 * whatever an earlier animation left. The animations then start from that state: the full bar
 * gives way to the stamp on one cell, and the lock opens on another. Each reports its end through
 * an action, so the directory can chain them.
 */
#include "game/story/directory/story_chapter_cell.h"

#include <string_view>

#include "engine/io/preferences.h"
#include "engine/tween/tweens.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_character_dir_sys.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_directory_model.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

REGISTER_TYPE(StoryChapterCell);

namespace {

constexpr float fade = 0.3f;
constexpr std::string_view notWritten = "Coming Soon"; // marks an announcement, and is never shown itself
constexpr std::string_view fingerShown = "has_shown_dir_sys_finger_guide";

std::string TitleOf(const DRCharacterDirSys& entry)
{
    // Ids below 1 mean that the row carries its title as plain text.
    if (entry.ChapterTitleLocalID < 1) return entry.ChapterTitle;
    return GameEntry::Localization()->Get(std::to_string(entry.ChapterTitleLocalID));
}

} // namespace

void StoryChapterCell::RefreshData(Entry model, int32_t chapter, bool selected, int32_t recentStage)
{
    using Stories = StoryDirectoryModel;
    boundModel = model;
    isSelected = selected;
    // Chapters are compared by their place in the story line, not by Id: with the current one at
    // place 4, place 5 is locked and place 4 is not.
    isLocked = Stories::GetStoryLineIndex(chapter) < Stories::GetStoryLineIndex(model->Id) ||
               model->ChapterTitle == notWritten;
    // An unlock routine still waiting would otherwise change the cell after it was given new data.
    StopRoutines();
    title->SetText(TitleOf(*model));
    if (auto cover = AssetUtility::LoadSpriteSync("DirSystem/Chapter/" + model->ChapterIcon))
        coverImg->SetSprite(cover);
    lockMask->SetActive(isLocked);
    if (isLocked)
        ShowLocked(recentStage);
    else
        ShowUnlocked(chapter);
    // Reads the flag that ShowLocked or ShowUnlocked has just set, so only finished chapters can
    // be replayed.
    replayButton->SetActive(completeArea->IsActiveItself());
    UpdateSelectState(selected);
    ResetEffects();
}

void StoryChapterCell::ShowLocked(int32_t recentStage)
{
    constexpr std::string_view secret = "30206";
    // Secrecy needs both the experiment and a later stage. With recentStage 2, a locked chapter of
    // stage 3 hides its title and cover, one of stage 2 only gets the dark tint.
    if (AbExperimentManager::Instance().GetDirSystemStepByStep() && recentStage < boundModel->ChapterStage) {
        title->SetText(GameEntry::Localization()->Get(secret));
        coverImg->SetSprite(lockHolderSprite);
    }
    for (auto& part : {completeArea, doingArea, playButton}) part->SetActive(false);
    coverImg->SetTint(bgLockColor);
}

void StoryChapterCell::ShowUnlocked(int32_t chapter)
{
    using Stories = StoryDirectoryModel;
    bool hasBegun = chapter == ProxyManager::userProxy()->Model().ChapterID; // until then tasks are of the one before
    auto& tasks = DressUpManager::Instance().CurrentConfigModel;
    bool isToBeContinued = hasBegun && tasks && tasks->isToBeContinue;
    // A current chapter that is to be continued is neither under way nor complete, so it shows no
    // bar, no play button and no stamp.
    bool isUnderWay = boundModel->Id == chapter && !isToBeContinued;
    completeArea->SetActive(Stories::GetStoryLineIndex(boundModel->Id) < Stories::GetStoryLineIndex(chapter));
    doingArea->SetActive(isUnderWay);
    playButton->SetActive(isUnderWay);
    // Before the chapter has begun, the loaded tasks say nothing about it, so the bar shows its
    // start instead.
    if (isUnderWay) hasBegun ? taskProgress->RefreshUI(false) : taskProgress->ShowStartOf(chapter);
    coverImg->SetTint(Color(1));
}

void StoryChapterCell::ResetEffects()
{
    for (auto& group : {completeCanvasGroup, doingCanvasGroup, playBtnCanvasGroup, lockCanvasGroup}) {
        KillTweens(*group);
        // A killed fade can leave a group half transparent.
        group->SetAlpha(1);
    }
    lockSkeGraphic->Play("idle");
    FingerAnimator->Owner().SetActive(false);
}

void StoryChapterCell::Show(Look look)
{
    // Look is the index into both lists, so they need three entries in its order: selected, plain,
    // locked.
    coverButton->SetSprite(bgSprites.at(look));
    title->SetOutlineColor(titleColors.at(look));
    cellBottom->SetActive(look == Selected);
}

void StoryChapterCell::UpdateSelectState(bool selected)
{
    isSelected = selected;
    // Locked outranks selected: a locked cell keeps its look even when chosen.
    Show(isLocked ? Locked : selected ? Selected : Plain);
}

void StoryChapterCell::ShowJustCompletedDoingArea()
{
    playButton->SetActive(false);
    if (doingArea->IsActiveItself()) taskProgress->ShowCompletedUI();
}

void StoryChapterCell::ShowCompleteArea(const Action<>& endAction)
{
    // Already stamped: the action still runs, or the caller's chain would stop here.
    if (completeArea->IsActiveItself()) return endAction();
    FadeTo(*doingCanvasGroup, 0, fade).OnComplete(Bind(this, [this, endAction] {
        // Opaque again before it is hidden, so that the area is visible the next time it is
        // switched on.
        doingCanvasGroup->SetAlpha(1);
        doingArea->SetActive(false);
        completeArea->SetActive(true);
        // From() turns the fade round: the stamp starts at 0 and rises to its present alpha.
        FadeTo(*completeCanvasGroup, 0, fade).From().OnComplete(endAction);
    }));
}

// --- A chapter opens

void StoryChapterCell::PlayUnlockAnim(Action<> endAction)
{
    StartRoutine(PlayUnlockAnimInternal(std::move(endAction)));
}

Routine StoryChapterCell::PlayUnlockAnimInternal(Action<> endAction)
{
    constexpr float opening = 2;
    lockSkeGraphic->Play("open");
    co_await Seconds(opening);
    FadeTo(*lockCanvasGroup, 0, fade).Ease(Ease::InOutCirc).OnComplete(Bind(this, &StoryChapterCell::EndLock));
    co_await Seconds(fade / 2);
    title->SetOutlineColor(titleColors.at(Plain));
    co_await Seconds(fade / 2);
    playButton->SetActive(true);
    doingArea->SetActive(true);
    // The player's tasks may still belong to the chapter before, so the bar is filled from this
    // chapter's start.
    taskProgress->ShowStartOf(boundModel->Id);
    FadeTo(*playBtnCanvasGroup, 0, fade)
        .From()
        .Ease(Ease::InOutCirc)
        .OnComplete(Bind(this, &StoryChapterCell::ShowFingerGuide));
    FadeTo(*doingCanvasGroup, 0, fade).From().Ease(Ease::InOutCirc).OnComplete(endAction);
}

void StoryChapterCell::EndLock()
{
    lockMask->SetActive(false);
    // The mask is hidden by now, so its group can be made opaque for a later lock.
    lockCanvasGroup->SetAlpha(1);
    isLocked = false;
    coverImg->SetTint(Color(1));
    // Calls Show directly: a cell that has just opened looks selected whatever isSelected holds.
    Show(Selected);
}

// Shows the pointing finger, only once in the whole game.
void StoryChapterCell::ShowFingerGuide()
{
    if (Preferences::GetInt(fingerShown) > 0) return;
    // The finger stays until ResetEffects hides it at the next refresh.
    FingerAnimator->Owner().SetActive(true);
    FingerAnimator->SetTrigger("ClickNoCircle");
    Preferences::SetInt(fingerShown, 1);
}

} // namespace NerioGame
