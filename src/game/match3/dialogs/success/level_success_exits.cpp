/*
 * Leads the player from a won level to the next one, to a chest or home. DoNextAction and the
 * chest's close action both end in MoveQueueNext, which runs one queued action per call. Once the
 * queue is empty, it checks for lives and opens the goal dialog. From there PlayNextLevel runs a
 * transition that ends in StartNextLevel. DoBackAction goes home directly if the level has no
 * chest.
 */
#include "game/match3/dialogs/success/level_success_exits.h"

#include "game/events/lucky_chest/level_success_pending_item.h"
#include "game/events/lucky_spin/lucky_spin_manager.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/level_strategy_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/flow/match_level_flow_util.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/scene_transition.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/ads/interstitial_ad_controller.h"
#include "game/shop/shortage/get_life_dialog.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

using MatchGame::Common::PuzzleMatchManager;
using MatchGame::Scenes::MatchGameScene;

namespace {

void CheckAdverts(int levelId, std::string_view showPoint)
{
    int chapter = ProxyManager::userProxy()->Model().ChapterID;
    InterstitialAdController::Instance().CheckShowInterAd(levelId, chapter, showPoint);
    InterstitialAdController::Instance().CheckInterAdConfig(levelId, chapter);
    BusinessManager::Instance().CheckLoadBanner();
}

void PlayNextLevel()
{
    SceneTransition::Instance().PerformTransition("", 0, &LevelSuccessExits::StartNextLevel);
}

bool IsAdvertExplained()
{
    return GameEntry::UI()->IsExist(static_cast<int>(UIFormType::FirstInterAdGuideDialog));
}

// The first interstitial advert is explained to the player. The next level's goals wait until that and the advert are
// over.
Routine GoOnAfterGuide()
{
    co_await Until([] { return !IsAdvertExplained(); });
    LevelSuccessExits::MoveQueueNext(true);
}

} // namespace

void LevelSuccessExits::DoNextAction(int levelId, bool isBonusLevel)
{
    // The check comes before the question below, because it is what can bring up the guide.
    CheckAdverts(levelId, "tu_inter_victory_next_i");
    // These functions are static and have no component to run a routine on, so the shared helper
    // runs it.
    if (IsAdvertExplained())
        CoroutineHelper::Instance().StartRoutine(GoOnAfterGuide());
    else
        MoveQueueNext(true);
    // Bonus levels are left out here; their coins are reported with RecordBonusLevelSuccess when
    // they are taken.
    if (!isBonusLevel) AnalyticsRecorder::RecordLevelSuccess(2, levelId, "click", "next");
}

void LevelSuccessExits::DoBackAction(const LevelSuccessDialogData& won)
{
    int levelId = won.levelNum;
    bool isBonusLevel = won.bonusLevel;
    int position = LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(levelId));
    // Positions count from 1. Anything lower means that this level has no chest, so the way back
    // is simply home.
    if (position < 1) return GoHome(levelId, isBonusLevel);
    LevelSuccessPendingItem chest;
    chest.RewardKey = position;
    chest.debt = won.events.chest;
    // The level and its kind are captured as copies, because `won` is only a reference and may be
    // gone when the chest closes.
    chest.CloseAction = Bind(&PuzzleMatchManager::Instance(), [=] { DoNextAction(levelId, isBonusLevel); });
    UIExtension::OpenUIForm(UIFormType::LuckyChestBoxDialog, chest);
}

void LevelSuccessExits::GoHome(int levelId, bool isBonusLevel)
{
    // The flag is set before the way home begins, so that it is already there when home comes up.
    if (LuckySpinManager::Instance().NeedAutoOpen()) LuckySpinManager::SetAutoShowSpinDialogWhenToHome(true);
    MatchLevelFlowUtil::BackToMain(false);
    CheckAdverts(levelId, "tu_inter_victory_return_i");
    if (!isBonusLevel) AnalyticsRecorder::RecordLevelSuccess(2, levelId, "click", "tap to return");
}

void LevelSuccessExits::MoveQueueNext(bool ClickPlayBtn)
{
    if (!CheckActivityQueue->empty()) {
        Action<> next = CheckActivityQueue->front();
        // The action leaves the queue before it runs. It calls MoveQueueNext at its end and would
        // otherwise find itself in front again. With two actions queued, the first call runs one,
        // its end runs the other, and the end of that finds the queue empty. The argument of this
        // last call decides between home and the next level.
        CheckActivityQueue->pop_front();
        return next();
    }
    if (!ClickPlayBtn) return MatchLevelFlowUtil::BackToMain(true);
    if (EnergyCDManager::Instance().HasLives()) return ToNextLevel();

    constexpr int fromPlay = 3; // for analytics
    // The refill dialog gets two ways out: on to the goals of the next level, or home, with the
    // request for a goal popup withdrawn first.
    UIExtension::OpenUIForm(UIFormType::RefillLiveDialog,
                            GetLifeDialog::Data{fromPlay, true, &ToNextLevel, [] {
                                                    MatchGameScene::SetNeedShowNewGoalPopup(false);
                                                    MatchLevelFlowUtil::BackToMain(false);
                                                }});
}

void LevelSuccessExits::StartNextLevel()
{
    // Without a match scene there is nothing to start, and the call does nothing.
    if (auto level = MatchGameScene::Instance()) level->OnSceneTransition(true);
}

void LevelSuccessExits::ToNextLevel()
{
    int level = PuzzleMatchManager::CurrentLevel();
    MatchLevelFlowUtil::OpenLevelGoalDialog(
        level, {level, "next", &PlayNextLevel, [] { MatchLevelFlowUtil::BackToMain(true); }});
}

} // namespace NerioGame
