/*
 * Puts in front of the player, one per attempt, what giving up would cost. OnOpen resets the panel
 * to Stage::None, and each TryRetainContinue then walks the stages in a fixed order and shows the
 * first that applies and lies beyond the one shown. The order of the Stage values and the order of
 * the calls must therefore agree. The answer false lets the calling dialog go on with leaving.
 */
#include "game/match3/dialogs/lost/retain_continue_panel.h"

#include "engine/core/format.h"
#include "engine/core/text.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/game_entry.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/match3/hud/events/match_floating_icon_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(RetainContinuePanel);

using MatchGame::Common::PuzzleMatchManager;

// --- What there is to lose

static bool FeedsPiggyBank()
{
    constexpr int firstLevel = 16;
    return PuzzleMatchManager::CurrentLevel() >= firstLevel && PiggyBankManager::Instance().HasPiggyBank();
}

static bool PaysCrowns()
{
    return CorvelleSeasonManager::Instance().CouldGetCrownOnLevelSuccess();
}

static bool CompletesCollection()
{
    return TileCollectManager::Instance().ShowCollectProgressContinue(MatchFloatingIconManager::Collected());
}

static bool HasSuccesses()
{
    auto& successes = ConsecutiveSuccessManager::Instance();
    return successes.IsEnabledForLevel(PuzzleMatchManager::CurrentLevel()) && successes.GetSuccessCount() > 0;
}

// --- The panel

void RetainContinuePanel::OnOpen()
{
    isOpened = true;
    shown = Stage::None;
    HideAllContinue();
    ShowActivities();
}

void RetainContinuePanel::HideAllContinue()
{
    // The last one is a component, so its owner is hidden like the plain objects.
    for (auto& content : {continueContent, winStreakContinue, collectProgressContinue, coinRushContinue,
                          Ref<Object>(consecutiveSuccessContinue->Owner())})
        content->SetActive(false);
}

void RetainContinuePanel::ShowActivities()
{
    moneyBoxCell->Owner().SetActive(FeedsPiggyBank());
    moneyBoxCell->UpdateUI();
    fantasyPassV2Cell->Owner().SetActive(PaysCrowns());
    fantasyPassV2Cell->UpdateUI();
    int collected = MatchFloatingIconManager::Collected();
    // When CompletesCollection holds, the collection has its own stage later, so its cell stays
    // out of the activities.
    collectCell->SetActive(TileCollectManager::Instance().HasCollect() && collected > 0 && !CompletesCollection());
    collectImage->SetSprite(TileCollectManager::Instance().GetCollectProcessIcon());
    collectNumtxt->SetText(std::to_string(collected));

    // TryRetainContinue shows this content under the same condition, so without either event the
    // tip is not needed.
    if (!FeedsPiggyBank() && !PaysCrowns()) return;
    bool areBoth = FeedsPiggyBank() && PaysCrowns();
    // With only the season pass the first name is the pass's own; with both, the first is the
    // piggy bank and {item2} the pass.
    std::string first = FeedsPiggyBank() ? moneyBoxCell->ItemName : fantasyPassV2Cell->ItemName;
    std::string tip = GameEntry::Localization()->Get(areBoth ? "30208" : "30207");
    tip = Replace(Replace(tip, "{item}", first), "{item1}", first);
    tip = Replace(tip, "{item2}", fantasyPassV2Cell->ItemName);
    txtContinueTip->SetText(Replace(tip, "#FFFBF2", "#FFF690")); // their colour would be too pale here
}

// Shows the next stage if it applies. There is no way back to an earlier one.
bool RetainContinuePanel::TryShow(Stage next, bool applies, Ref<Object> content)
{
    // A stage that was skipped stays skipped once a later one has been shown. The collection and
    // the wins in a row share Stage::Collected, so whichever is shown first shuts the other out.
    if (!applies || next <= shown) return false;
    HideAllContinue();
    content->SetActive(true);
    shown = next;
    UIExtension::FrontChanged(*GetAbove<UGuiForm>(), EventSystem::Click());
    return true;
}

// If crowns and an undecided coin rush are all that applies, the first call shows the activities,
// the second the coin rush, and the third returns false.
bool RetainContinuePanel::TryRetainContinue()
{
    if (!isOpened) return false;
    if (TryShow(Stage::Activities, FeedsPiggyBank() || PaysCrowns(), continueContent)) return true;
    if (TryShow(Stage::Collected, MatchFloatingIconManager::IsActive() && CompletesCollection(),
                collectProgressContinue)) {
        CollectProgressBar->ShowMax();
        return true;
    }
    if (TryShow(Stage::Collected, HasSuccesses(), consecutiveSuccessContinue->Owner())) {
        consecutiveSuccessContinue->RefreshUI();
        return true;
    }
    if (TryShow(Stage::CoinRush, CoinRushManager::Instance().IsUndecided(), coinRushContinue)) {
        ShowCoinRush();
        return true;
    }
    if (TryShow(Stage::WinStreak, StreakWinManager::Instance().LeadsToBox(), winStreakContinue)) {
        ShowWinStreak();
        return true;
    }
    return false;
}

void RetainContinuePanel::ShowCoinRush()
{
    constexpr int stages = 7;
    textCoinRushLevel->SetText(
        Format("<color=#F05692>{0}</color>/{1}", CoinRushManager::Instance().CurrentLevel(), stages));
    textCoinRushReward->SetText(GameEntry::Localization()->Get("30657"));
    textCoinRushTip->SetText(GameEntry::Localization()->Get("30656"));
}

void RetainContinuePanel::ShowWinStreak()
{
    int next = StreakWinManager::Instance().GetNextLevel(), box = StreakWinManager::Instance().GetNextBoxLevel();
    // If the next level is already the one with the box, one number is enough: 4 and 5 show both,
    // 5 and 5 only the box.
    winStreakNextLevel->SetActive(next != box);
    txtWinStreakNextLevel->SetText(std::to_string(next));
    txtWinStreakNextBox->SetText(std::to_string(box));
}

} // namespace NerioGame
