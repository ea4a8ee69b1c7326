/*
 * Fills the dialog before a level with its goals, title, difficulty and rewards. `OnOpen` takes
 * the level number from the opener's data, and `LoadLevelData` turns it into the configuration and
 * the position that the Show methods draw from. The goals then give way to the row of successes if
 * that is enabled for the level. Play closes an open guide, waits for it if need be, and leaves
 * through the base class.
 */
#include "game/match3/dialogs/goal/level_goal_dlg_v1.h"

#include "engine/core/format.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/level_strategy_manager.h"
#include "game/levels/records/candy_level.h"
#include "game/match3/dialogs/difficulty_look.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/match3/dialogs/wins_in_a_row/level_goal_record.h"
#include "game/match3/hud/goals/goal_ui_element.h"
#include "game/player/match_game_proxy.h"
#include "game/player/user_proxy.h"
#include "game/scenes/way.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

void LevelGoalDlgV1::OnInit(const Any& userData)
{
    BaseLevelGoalDialog::OnInit(userData);
    // Taken before `ShowTitle` moves the area, as all later shifts are measured from here.
    waringPos = warningArea->Position();
}

void LevelGoalDlgV1::OnOpen(const Any& userData)
{
    BaseLevelGoalDialog::OnOpen(userData);
    coinDiamondBar->SetActive(data.source == "next"); // in a level, nothing else shows coins and diamonds
    LoadLevelData(data.levelNum);
    ShowSuccesses();
    StartRoutine(ShowGuide());
}

void LevelGoalDlgV1::LoadLevelData(int levelNum)
{
    // These three come before the Show calls, which read them instead of taking parameters.
    currentLevel = levelNum;
    CurrentLevelData = LevelConfigManager::Instance().LoadCandyLevelConfig(levelNum);
    m_Position = LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(levelNum));
    ShowGoals();
    ShowTitle();
    ShowDifficulty();
    ShowHardLevelRewardLabel();
}

void LevelGoalDlgV1::ShowGoals()
{
    // Cells of an earlier filling go first, or the goals would pile up.
    goalGroup->DestroyChildren();
    for (auto& goal : CurrentLevelData->goals) {
        Object& cell = goalCell->Instantiate(goalGroup);
        // The line separates a goal from the one before it, so the first cell hides its own.
        // Without goals the loop doesn't run and `front` isn't called on an empty list.
        cell.Find("line")->SetActive(goal != CurrentLevelData->goals.front());
        auto element = cell.Get<MatchGame::UI::GoalUiElement>();
        element->Fill(goal, currentLevel);
        if (std::dynamic_pointer_cast<MatchGame::Common::DroppedGoal>(goal)) element->HideAmount(); // none fell yet
    }
}

void LevelGoalDlgV1::ShowTitle()
{
    std::string level = Format("{0} {1}", GameEntry::Localization()->Get("20051"), currentLevel);
    // A replay puts the text "30316" in the title, so the level's number moves to `expLevelObj`,
    // which is shown only then.
    levelText->SetText(IsReplay() ? GameEntry::Localization()->Get("30316") : level);
    leveliconText->SetText(level);
    expLevelObj->SetActive(IsReplay());

    constexpr float roomForNumber = 10;
    // Set from the resting place and not from the present one, so that the 10 units don't add up
    // when this runs again, and a first try undoes the shift.
    warningArea->SetPosition(waringPos - Vec2(0, IsReplay() ? roomForNumber : 0));
    panelRectTran->SetSize({352, IsReplay() ? 410.0f : 384.0f});
}

void LevelGoalDlgV1::ShowDifficulty()
{
    // At position 0 the area is hidden, so the hard text it still gets below isn't seen.
    warningArea->Owner().SetActive(m_Position > 0);
    warningText->SetText(GameEntry::Localization()->Get(m_Position > 1 ? "30073" : "30072"));

    auto look = DifficultyLook::Of(m_Position);
    bg->SetSprite(look.panel);
    titleBg->SetSprite(look.ribbon);
    hardLevelLabel->SetSprite(look.rewardTab);
    levelText->SetOutlineColor(look.ribbonLetters);
    for (auto& text : {goalText, boosterSelectText, warningText, leveliconText}) text->SetTint(look.text);
    warningImg->SetTint(look.text);
}

void LevelGoalDlgV1::ShowHardLevelRewardLabel()
{
    int coins = ProxyManager::threeMatchProxy()->UpdateHardLevelDataAndGet(currentLevel).hardLevelCoinReward;
    int crowns = CorvelleSeasonManager::Instance().GetCrownByLevel(currentLevel, true);
    // Coins are tied to hard levels, crowns are not. With position 0, 50 coins and 2 crowns, the
    // label appears with "x2" and without coins.
    bool paysCoins = m_Position > 0 && coins > 0;
    coinReward->SetActive(paysCoins);
    objSpace->SetActive(paysCoins);
    crownReward->SetActive(crowns > 0);
    hardLevelLabel->Owner().SetActive(m_Position > 0 || crowns > 0);
    hardLevelLabelText->SetText(std::to_string(coins));
    crownLableText->SetText(Format("x{0}", crowns));
}

void LevelGoalDlgV1::ShowSuccesses()
{
    // Successes and goals share one place, so exactly one of them is active. The progress is
    // refreshed only when it shows.
    bool areToldOf = ConsecutiveSuccessManager::Instance().IsEnabledForCurrentLevel();
    SuccesProgress->Owner().SetActive(areToldOf);
    TargetContain->SetActive(!areToldOf);
    if (areToldOf) SuccesProgress->RefreshUI(true);
}

float LevelGoalDlgV1::GetDialogHeight(bool isHard) const
{
    if (ConsecutiveSuccessManager::Instance().IsEnabledForLevel(currentLevel)) return isHard ? 320 : 305;
    return isHard ? 344 : 322;
}

// New players are shown how to begin.
Routine LevelGoalDlgV1::ShowGuide()
{
    // The status is read after the wait, so a guide step that was finished in the meantime isn't
    // shown again.
    co_await Seconds(0.3);
    if (ProxyManager::userProxy()->CheckNewUserGuideStatus(UserModel::MatchGameEntry2, UserModel::Dimen1,
                                                           UserModel::Dimen2))
        NewPlayerGuideUI::ShowThreeMatchGuide2();
}

void LevelGoalDlgV1::OnPlayButtonPressed()
{
    constexpr float guideGoes = 0.2f;
    // The `Way` is made when the button is pressed, not when the delay is over, and ends just
    // before the base runs the opener's action and closes the form.
    auto leave = [this, way = Way()] {
        way.End();
        BaseLevelGoalDialog::OnPlayButtonPressed();
    };
    // If a guide was closed, leaving waits 0.2 s for it to go; otherwise the dialog leaves at
    // once.
    if (NewPlayerGuideUI::CloseGuide(UserModel::MatchGameEntry2, UserModel::Dimen1, UserModel::Dimen2, false))
        StartRoutine(DelayAction(guideGoes, Bind(this, leave)));
    else
        leave();
}

void LevelGoalDlgV1::ClickConsecutiveSuccessDetailArea()
{
    LevelGoalRecord record;
    // The call is virtual, so playing from the detail dialog does the same as this dialog's own
    // button: in `LevelGoalDialogV2` the ticked boosters are handed over too.
    record.onPlay = Bind(this, [this] { OnPlayButtonPressed(); });
    UIExtension::OpenUIForm(UIFormType::ConsecutiveSucsDetailDialog, record);
    NewPlayerGuideUI::CloseGuide(UserModel::WinStreakStartGuide, UserModel::Dimen3, UserModel::Dimen4, false);
}

} // namespace NerioGame
