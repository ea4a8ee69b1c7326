/*
 * Drives the progress bar of a chapter: fill, percentage and the particles at its tip. RefreshUI
 * takes the task counts from MainPageTaskCheck, stores them in the component and passes the number
 * of finished tasks on, either to a tween or straight to the bar. ReachedWith turns the counts
 * into a fraction, so they have to be stored before the update methods give a useful result. Both
 * ways draw through Show and end by calling the completion.
 */
#include "game/dressup/tasks/task_progress_base.h"

#include "engine/core/format.h"
#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "game/dressup/tasks/main_page_task_check.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(TaskProgress);
REGISTER_TYPE(TaskProgressSmall);

void TaskProgressBase::Started()
{
    // Without a gift object the list stays empty, and EndAnimation then has nothing to play.
    if (!GiftParticlesObj) return;
    for (ParticleSystem* system : GiftParticlesObj->GetAllBelow<ParticleSystem>(true)) GiftParticles.push_back(system);
}

void TaskProgressBase::RefreshUI(bool Animation, Action<bool> completion)
{
    auto count = MainPageTaskCheck::CountTasks();
    TotalTaskCount = count.total;
    LastChapterTaskCount = count.carried;
    const UserModel& player = ProxyManager::userProxy()->Model();
    // Once all stories are over, the finished tasks count as 0 and the completion is dropped, so
    // nobody is told of a full chapter.
    int32_t finished = player.IsReachAllStroyEnd ? 0 : static_cast<int32_t>(player.FinishTaskIDs.size());
    if (player.IsReachAllStroyEnd) completion = {};
    if (Animation)
        UpdateProgress(finished, std::move(completion));
    else
        UpdateProgressWithoutAnimation(finished, std::move(completion));
}

TaskProgressBase::Reached TaskProgressBase::ReachedWith(int32_t hasFinishCount) const
{
    // Tasks carried over from the last chapter count as done: with 8 in total, 3 finished and 1
    // carried, the bar stands at 4 / 8 = 0.5.
    int32_t done = hasFinishCount + LastChapterTaskCount;
    // Has to come before the next test: with no tasks, 0 >= 0 would pass for a full chapter. It
    // also keeps the division below from dividing by zero.
    if (TotalTaskCount == 0) return {};
    if (done >= TotalTaskCount || MainPageTaskCheck::HasFinishChapterOrNewStoryTask()) return {1, true};
    return {static_cast<float>(done) / static_cast<float>(TotalTaskCount), false};
}

void TaskProgressBase::UpdateProgressWithoutAnimation(int32_t hasFinishCount, Action<bool> completion)
{
    Reached reached = ReachedWith(hasFinishCount);
    // A tween still running would go on changing the fill after the new value is set.
    KillTweens(*imgProgress);
    ProgressBarParticle->SetActive(false);
    Show(reached.progress);
    completion(reached.isFull);
}

void TaskProgressBase::UpdateProgress(int32_t hasFinishCount, Action<bool> completionBlock)
{
    constexpr float seconds = 0.5f;
    Reached reached = ReachedWith(hasFinishCount);
    KillTweens(*imgProgress);
    // Puts the text and the particle's anchor at the present fill before the particle shows, so it
    // starts at the tip of the bar.
    Show(imgProgress->FillAmount());
    ProgressBarParticle->SetActive(true);
    // Each step of the tween goes through Show again, so that text and particle follow the fill.
    // Whether the bar is full was settled before the tween began.
    FillTo(*imgProgress, reached.progress, seconds)
        .OnUpdate(Bind(this, [this] { Show(imgProgress->FillAmount()); }))
        .OnComplete(
            Bind(this, [this, isFull = reached.isFull, completionBlock] { EndAnimation(isFull, completionBlock); }));
}

void TaskProgressBase::EndAnimation(bool isFull, const Action<bool>& completion)
{
    ProgressBarParticle->SetActive(false);
    if (isFull) {
        for (auto& system : GiftParticles) system->Play(false);
        // The delay needs an active object to run its routine on.
        if (Owner().IsActive()) {
            StartRoutine(CompleteAfterDelay(completion));
            return;
        }
    }
    completion(false);
}

// Takes the action by value: the routine outlives the call that started it, and a reference could
// dangle after the wait.
Routine TaskProgressBase::CompleteAfterDelay(Action<bool> completion)
{
    co_await Seconds(1);
    completion(true);
}

// Cut, not rounded: it says 100 only when all is done.
void TaskProgressBase::Show(float progress)
{
    imgProgress->SetFillAmount(progress);
    // For example, 0.996 gives 99.6 and shows as 99%.
    ProgressText->SetText(Format("{0}%", static_cast<int>(progress * 100)));
    ProgressBarParticle->Rect()->SetAnchors({progress, 0.5f}, {progress, 0.5f});
}

void TaskProgressSmall::ShowStartOf(int32_t nextPart)
{
    // Only draws the given fraction. The stored counts stay as they are, and no completion is
    // called.
    Show(MainPageTaskCheck::GetProgressAtStartOf(nextPart));
}

} // namespace NerioGame
