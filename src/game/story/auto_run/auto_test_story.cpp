/*
 * Plays the story unattended, in rounds that alternate between waiting for a story and playing it.
 * RunLoop picks a handler by mLastStep; the handler leaves the next step in mCurStep, which the
 * loop takes over before its next round. Inside the story, PlayOn does one action at a time and
 * says how long to wait after it.
 */
#include "game/story/auto_run/auto_test_story.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "game/framework/game_entry.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/story/talk/story_prefab_ui.h"

namespace NerioGame {

static bool IsInStory()
{
    return GameEntry::Procedure()->Is<ProcedureStory>();
}

void AutoTestStory::SwitchTest()
{
    mIsRunning = !mIsRunning;
    // The old loop goes in both directions of the switch, so two loops never run side by side.
    StopRoutine(mRoutine);
    if (!mIsRunning) return;
    // A fresh start begins with the wait for a story, which ends at once if one is already
    // running.
    mLastStep = AutoTestStep::None;
    mRoutine = StartRoutine(RunLoop());
}

Routine AutoTestStory::RunLoop()
{
    for (;;) {
        Log::Info("[[AutoTestStory]] Begin Handle as LastStep: {0}, time: {1}, frameCount: {2}", NameOf(mLastStep),
                  Clock::RealNow(), Clock::Frame());
        auto handler = StartRoutine(mLastStep == AutoTestStep::None ? HandleMainBtn() : HandleStoryScene());
        co_await handler;
        Log::Info("[[AutoTestStory]] Finish Handle as LastStep: {0}, mCurStep: {1}, time: {2}, frameCount: {3}",
                  NameOf(mLastStep), NameOf(mCurStep), Clock::RealNow(), Clock::Frame());
        mLastStep = mCurStep;
        co_await NextFrame();
    }
}

Routine AutoTestStory::HandleMainBtn()
{
    while (!IsInStory()) co_await NextFrame();
    mCurStep = AutoTestStep::StoryScene;
}

Routine AutoTestStory::HandleStoryScene()
{
    // Both are asked again after each wait, since the last tap may have ended the story.
    while (IsInStory() && StoryManager::Instance()) {
        float wait = PlayOn();
        co_await Seconds(wait);
    }
    co_await Seconds(1);
    mCurStep = AutoTestStep::None;
}

// Whatever a player could tap first. A choice is taken without its price.
float AutoTestStory::PlayOn()
{
    auto part = StoryManager::Instance()->storyPartUI;
    auto talks = part->GetBelow<StoryTalkUI>();
    if (talks && talks->HasSelections()) {
        talks->SetNextTalk(talks->CurrentTalk()->selections.front().nextTalk);
        talks->HideAllSelections();
        return 1.5f;
    }
    auto widget = part->GetBelow<StoryPrefabUI>();
    // When TestNextStatus gives false, the tap falls through to a button, and then to the plain
    // click.
    if (widget && widget->TestNextStatus()) return 0.5f;
    if (auto button = part->GetBelow<StoryButtonUI>()) {
        button->HandleClick();
        return 0.5f;
    }
    part->HandleClickEvent();
    return 1;
}

} // namespace NerioGame
