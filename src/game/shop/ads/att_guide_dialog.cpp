/*
 * Offers coins for the tracking permission, hands the question to ATTManager and has it look for
 * the answer when the game resumes. ATTManager also closes this dialog and pays.
 */
#include "game/shop/ads/att_guide_dialog.h"

#include "game/framework/game_entry.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/att_manager.h"

namespace NerioGame {

REGISTER_TYPE(ATTGuideDialog);

void ATTGuideDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(ATTGuideDialogData());
    whenClosed = data.OnCloseAction;
    AnalyticsRecorder::RecordAttGuideShow();
    amount->SetText(Format("x{0}", ATTManager::CoinCount));
    reward->SetText(GameEntry::Localization()->Get("30309", ATTManager::CoinCount));
}

void ATTGuideDialog::OnClickStart()
{
    ATTManager::Instance().AskPlayer();
    data.OnClickStartBtn();
}

void ATTGuideDialog::ApplicationPaused(bool paused)
{
    BaseDialog::ApplicationPaused(paused);
    // Runs after other pauses too; ATTManager ignores those that no question preceded.
    if (!paused) ATTManager::Instance().CheckAnswerAfterPause();
}

} // namespace NerioGame
