/*
 * Handles the player's wish to leave a running level. Each confirmation first lets the retain
 * panel put one more loss on the screen, and once that panel has nothing left, ConfirmBlock runs
 * and the dialog closes. The close button and the continue button leave ConfirmBlock uncalled.
 */
#include "game/match3/dialogs/lost/exit_game_dialog.h"

#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/inter_ad_proxy.h"
#include "game/shop/ads/interstitial_ad_controller.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(ExitGameDialog);

static void HideSettings()
{
    if (auto settings = Object::FindInScenes("SettingPage")) settings->SetActive(false);
}

static void CheckAdverts()
{
    int level = MatchGame::Common::PuzzleMatchManager::CurrentLevel();
    int chapter = ProxyManager::userProxy()->Model().ChapterID;
    InterstitialAdController::Instance().CheckShowInterAd(level, chapter, "tu_inter_giveup_i");
    InterstitialAdController::Instance().CheckInterAdConfig(level, chapter);
}

void ExitGameDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData ? userData.As<ExitGameDialogData>() : ExitGameDialogData();
    loseLifeContent->SetActive(true);
    retainContinue->OnOpen();
    HideSettings();
}

void ExitGameDialog::OnCloseBtnClick()
{
    UIExtension::CloseUIForm(*this);
    HideSettings();
    CheckAdverts();
}

void ExitGameDialog::OnConfirmBtnClick()
{
    loseLifeContent->SetActive(false);
    // True means that another loss has just been shown, so the dialog stays open for the next
    // click.
    if (retainContinue->TryRetainContinue()) return;
    data.ConfirmBlock();
    UIExtension::CloseUIForm(*this);
    CheckAdverts();
    // Only a confirmed exit counts here; the close button checks the adverts without it.
    ProxyManager::InterAdProxy()->IncrementShowCount();
}

void ExitGameDialog::OnContinueBtnClick()
{
    UIExtension::CloseUIForm(*this);
}

} // namespace NerioGame
