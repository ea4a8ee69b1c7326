/*
 * Shows the wins in a row as a bar, a text and a sprite, or a preview where they don't count yet.
 * RefreshUI() picks between these and passes the count, capped at five, to an animated or an
 * immediate update. The animated one starts from the count saved in the preferences and saves the
 * new one, so a step is animated once; the immediate one leaves that record alone.
 */
#include "game/match3/dialogs/wins_in_a_row/success_progress.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame {

REGISTER_TYPE(SuccessProgress);

static constexpr int MaxCount = ConsecutiveSuccessManager::greatestCount;
static constexpr std::string_view shownCountKey = "vuro_gift_success_progress"; // as last shown with its animation

static void ReportStage(int count)
{
    // Zero isn't reported, and counts from three to five share "stage3".
    if (count > 0) AnalyticsRecorder::RecordSuccessProgressStage(Format("stage{0}", std::min(count, 3)));
}

void SuccessProgress::RefreshUI(bool Animation, const Done& completion)
{
    auto& successes = ConsecutiveSuccessManager::Instance();
    bool counts = successes.IsEnabledForLevel(MatchGame::Common::PuzzleMatchManager::CurrentLevel());
    for (auto& part : {progress, morehelp}) part->SetActive(counts);
    for (auto& part : {dog, Ref<Object>(txtPreviewTip->Owner())}) part->SetActive(!counts);
    // On this path completion isn't called.
    if (!counts) return ShowPreview();

    int count = std::min(successes.GetSuccessCount(), MaxCount);
    GiftIcon->SetSprite(successes.GetCountSprite(count));
    if (Animation)
        UpdateProgress(count, completion);
    else
        UpdateProgressWithoutAnimation(count, completion);
}

void SuccessProgress::ShowPreview()
{
    GiftIcon->SetSprite(ConsecutiveSuccessManager::Instance().GetCountSprite(1));
    txtPreviewTip->SetText(GameEntry::Localization()->Get("30668", ConsecutiveSuccessManager::firstLevel));
}

void SuccessProgress::Show(int count)
{
    GiftIcon->SetSprite(ConsecutiveSuccessManager::Instance().GetCountSprite(count));
    ProgressText->SetText(Format("{0}/{1}", count, MaxCount));
}

static float FillOf(int count)
{
    // Without the cast this would be an integer division, which gives 0 for each count below five.
    return static_cast<float>(count) / MaxCount;
}

void SuccessProgress::UpdateProgress(int progressCount, const Done& completion)
{
    int before = Preferences::GetInt(shownCountKey);
    Show(before);
    KillTweens(*progressSlider);
    progressSlider->SetFillAmount(FillOf(before));
    // Nothing has changed since the last animation, so completion is told at once that nothing
    // moved.
    if (progressCount == before) return completion(progressCount == MaxCount, false);

    ReportStage(progressCount);
    // Saved before the tween ends, so a step that is cut short isn't animated again next time.
    Preferences::SetInt(shownCountKey, progressCount);
    // From 2 to 3 wins the bar runs from 0.4 to 0.6 in a second. Text and sprite keep the old
    // count until it arrives.
    FillTo(*progressSlider, FillOf(progressCount), 1).OnComplete(Bind(this, [this, progressCount, completion] {
        Show(progressCount);
        completion(progressCount == MaxCount, true);
        SwitchStateParticle->SetActive(true);
        // An earlier timer would otherwise hide the particle before its new second is over.
        particleTimer.Cancel();
        particleTimer = StartTimer(this, 1, Bind(this, [this] { SwitchStateParticle->SetActive(false); }));
    }));
}

void SuccessProgress::UpdateProgressWithoutAnimation(int progressCount, const Done& completion)
{
    progressSlider->SetFillAmount(FillOf(progressCount));
    Show(progressCount);
    SwitchStateParticle->SetActive(false);
    completion(progressCount == MaxCount, false);
    ReportStage(progressCount);
}

} // namespace NerioGame
