/*
 * Adds three boosters and a rewarded advert to the level dialog. The buttons keep their ticks in
 * `BoosterInventory`; pressing play collects the ticked ones and hands them over before the base
 * dialog goes on. The advert path adds one of each offered booster to the stock and to the list
 * handed over. On opening, boosters for new users are granted before the buttons read the stock.
 */
#include "game/match3/dialogs/goal/level_goal_dialog_v2.h"

#include <algorithm>
#include <iterator>

#include "engine/core/lease.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/guides/new_player_guide_ui.h"

namespace NerioGame {

REGISTER_TYPE(LevelGoalDialogV2);

namespace {

using BoosterType = BoosterInventory::BoosterType;
using Boosters = std::vector<BoosterType>;

// These must be the types that `ShowBoosters` gives to the buttons, or a ticked booster would not
// be collected.
const Boosters offeredBoosters = {BoosterType::BoardHorizontalBomb, BoosterType::BoardRoundBomb,
                                  BoosterType::BoardColorBomb};

// The boosters that the player has ticked. The buttons keep this up to date in `BoosterInventory`.
Boosters TickedBoosters()
{
    Boosters ticked;
    if (!BoosterInventory::AreBoardBoostersUnlocked()) return ticked;
    // A tick alone isn't enough: without stock the booster is left out. The result keeps the order
    // of `offeredBoosters`.
    std::ranges::copy_if(offeredBoosters, std::back_inserter(ticked), [](BoosterType type) {
        return BoosterInventory::IsBoardBoosterUsing(type) && BoosterInventory::GetBoosterCount(type) > 0;
    });
    return ticked;
}

// Replaces the whole selection, so an empty list clears an earlier one. Step5 has no tick here; it
// is active when its unlimited time is above 0.
void HandOver(const Boosters& boosters)
{
    *BoosterInventory::SelectedBoardBoosters = boosters;
    *BoosterInventory::Step5Active = BoosterInventory::GetUnlimitedTimeLeft(BoosterType::Step5) > 0;
}

// The advert gives one of each booster, in addition to those that are ticked.
void HandOverAdvertBoosters()
{
    // The ticks are read before the stock grows, or a tick without stock would count as well. With
    // only the round bomb ticked, the list holds four: horizontal, round, colour and round again.
    Boosters boosters = offeredBoosters, ticked = TickedBoosters();
    boosters.insert(boosters.end(), ticked.begin(), ticked.end());
    for (BoosterType type : offeredBoosters) BoosterInventory::AddBooster(type, 1, "all_want_ad", false, 0);
    HandOver(boosters);
}

} // namespace

void LevelGoalDialogV2::OnOpen(const Any& userData)
{
    // Comes first so that the counts on the buttons include what is granted here.
    BoosterInventory::GrantNewUserBoardBoosters();
    LevelGoalDlgV1::OnOpen(userData);
    ShowWaysToPlay();
    ShowBoosters();
    // `m_Position` is known only after the base's `OnOpen` has loaded the level, so the size can't
    // be chosen earlier.
    bg->Rect()->SetSize({352, GetDialogHeight(m_Position > 0)});
    m_Step5LimitInfo->Owner().SetActive(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::Step5) > 0);
}

void LevelGoalDialogV2::ShowWaysToPlay()
{
    PlayAndAdBtnContain->SetActive(IsReplay());
    PlayBtn->SetActive(!IsReplay());
    auto texts = GameEntry::Localization();
    btnAdTxt->SetText(texts->Get("30098")); // what the advert brings: "Try again" stands beside it
    for (auto& text : {btnPlayTxt, btnPlayTxt1}) text->SetText(texts->Get(IsReplay() ? "30316" : "30099"));
}

void LevelGoalDialogV2::ShowBoosters()
{
    // The buttons run this only when a booster was got through an advert, not after other
    // purchases.
    auto bought = Bind(this, &LevelGoalDialogV2::ShowAddSliverAnim);
    LeftBoosterBtn->RefreshUI(BoosterType::BoardHorizontalBomb, bought);
    MidBoosterBtn->RefreshUI(BoosterType::BoardRoundBomb, bought);
    RightBoosterBtn->RefreshUI(BoosterType::BoardColorBomb, bought);
    if (BoosterInventory::AreBoardBoostersUnlocked()) StartRoutine(ShowBoosterGuide());
}

void LevelGoalDialogV2::ShowAddSliverAnim()
{
    addSliverCoinAnim->ShowForAdvert();
}

// Explains the boosters, once the main guide is over.
Routine LevelGoalDialogV2::ShowBoosterGuide()
{
    auto dimen = UserModel::Dimen2, next = UserModel::Dimen3;
    UserProxy& player = *ProxyManager::userProxy();
    // The booster guide becomes due once the main guide is completed, or at once if the debug
    // preference is 1. Otherwise the stored status stays as it is and decides alone after the
    // wait.
    if (player.CheckNewUserGuideStatusAtLeast(UserModel::Completed, UserModel::Dimen1, dimen) ||
        Preferences::GetInt(NewPlayerGuideUI::DebugDialogBlockUserGuide) == 1)
        player.CompleteNewUserGuide(UserModel::BoardBoosterUnlockNotMeet, dimen, next);
    co_await Seconds(0.5);
    if (player.CheckNewUserGuideStatus(UserModel::BoardBoosterUnlock, dimen, next)) // nobody has ticked one meanwhile
        NewPlayerGuideUI::ShowOutsideBoosterGuide();
}

// A replay is higher than a first try, a hard level higher than a normal one, and successes take
// more room than goals: from 365 for a normal first try with goals to 435 for a hard replay with
// successes.
float LevelGoalDialogV2::GetDialogHeight(bool isHard) const
{
    bool showsSuccesses = ConsecutiveSuccessManager::Instance().IsEnabledForCurrentLevel();
    if (IsReplay()) return showsSuccesses ? (isHard ? 435 : 410) : (isHard ? 423 : 380);
    return showsSuccesses ? (isHard ? 421 : 394) : (isHard ? 409 : 365);
}

void LevelGoalDialogV2::OnPlayButtonPressed()
{
    // Has to come before the base's part, which may run the opener's play action at once.
    HandOver(TickedBoosters());
    LevelGoalDlgV1::OnPlayButtonPressed();
}

// The advert may end after the dialog has closed. The player still gets the boosters.
void LevelGoalDialogV2::ClickAdBtn()
{
    auto& adverts = BusinessManager::Instance();
    // Bound to `adverts` and not to the dialog, so that the callback doesn't depend on the
    // dialog's life. The lease tells whether there is still a dialog to leave.
    adverts.ShowRewardedAD("tu_level_free_power_r", Bind(&adverts, [dialog = Lease<LevelGoalDialogV2>(this)] {
                               HandOverAdvertBoosters();
                               // Calls the base's version directly. The override above would hand
                               // over the ticked boosters alone and overwrite the advert's list.
                               if (dialog) dialog->LevelGoalDlgV1::OnPlayButtonPressed();
                           }));
}

} // namespace NerioGame
