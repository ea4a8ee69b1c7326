/*
 * Decides what a tap on a task cell leads to: the coming-soon notice, an advert, a purchase or the
 * shortage dialog. A purchase runs from ClickCell through Buy, which may let coins fly first, to
 * RouteTask, which checks the price again before the task is removed. An open Way accompanies it
 * from Buy until RouteTask ends it. LaskClickFinishCell is what a purchase leaves behind, for the
 * stamp at the next opening. The advert path pays through its manager, so it doesn't depend on the
 * dialog staying open.
 */
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/tasks/task_price.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/home/tasks/not_enough_coin_dialog.h"
#include "game/home/tasks/task_coin_ad_manager.h"
#include "game/home/tasks/task_dialog.h"
#include "game/levels/level_entrance.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/rewards/common_reward_dialog.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/story/directory/coming_soon.h"
#include "game/story/directory/story_dir_open_data.h"
#include "game/story/gift/story_gift_manager.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/home_page.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

// How a task is paid for, and where missing coins come from
namespace NerioGame {

namespace {

void PlayLevel()
{
    // Both branches use the same action: with lives it runs at once, without them it is handed to
    // the life dialog.
    Action<> openGoals = [] { LevelEntrance::OpenLevelGoalDialog("task_dialog"); };
    if (EnergyCDManager::Instance().HasLives())
        openGoals();
    else
        LevelEntrance::OpenGetLifeDialog(0, false, openGoals);
}

void CloseTaskGuides()
{
    for (int32_t step : {UserModel::TaskItemClick, UserModel::TaskItemClick2, UserModel::DazizOfficeTaskItem1})
        NewPlayerGuideUI::CloseGuide(step, UserModel::Dimen1, UserModel::Dimen2, false);
}

} // namespace

void TaskDialog::ClickCell(const DressUpTaskItem& item, Cell cell)
{
    // These two kinds of cell are sorted out first, because everything below dereferences
    // item.Task.
    if (item.IsToBeContinue) {
        ComingSoon::Show();
        return Close();
    }
    if (item.CellType == DressUpTaskItem::AdCoinCell) return ClickAdCell();
    if (PriceOf(*item.Task).IsCovered())
        Buy(item, cell);
    else
        ShowCoinNotEnough(item);
    // Reached after a purchase or a shortage; the two early returns above leave the guides as they
    // are.
    CloseTaskGuides();
}

// `Way` keeps all other taps away until the task goes on.
void TaskDialog::Buy(const DressUpTaskItem& item, Cell cell)
{
    Way way;
    AnalyticsRecorder::RecordTodoListClick(data.source, std::to_string(item.Task->Id), "success");
    constexpr float usualBend = -2;
    // Item and cell are captured by value, since Buy has returned by the time coins land. If
    // piecesSpent were 5, calls with 0 to 3 would do nothing and the call with 4 would go on.
    auto landed = [this, item, cell, way](int before) {
        if (before + 1 == TrailPlayUI::piecesSpent) AfterCoinAnimationAction(item, cell, way);
    };
    auto coins = HomePage::At(HomePage::coins);
    // Without a coin counter on the page, or at a price of 0, nothing flies and the purchase goes
    // on directly.
    if (coins && PriceOf(*item.Task).amount > 0)
        TrailPlayUI::Instance().ShowCoin(coins, cell->CoinIcon->Owner(), true, {}, true, usualBend, Bind(this, landed));
    else
        AfterCoinAnimationAction(item, cell, way);
}

void TaskDialog::AfterCoinAnimationAction(const DressUpTaskItem& item, Cell cell, const Way& way)
{
    // A dialog that went inactive while the coins flew starts no routine, so nothing is bought.
    if (Owner().IsActive()) StartRoutine(RouteTask(item, cell, way));
}

// Checks the price again, because the coins may have been spent on something else while they flew.
Routine TaskDialog::RouteTask(DressUpTaskItem item, Cell cell, Way way)
{
    // The parameters are taken by value because the caller's references may be gone after this
    // wait.
    co_await NextFrame();
    way.End();
    int32_t type = item.Task->TaskType;
    if (type > TaskTypeHangFinish) co_return;
    // A new story branches off before the price check, as its own list takes over the purchase.
    if (type == TaskTypeNewStory) {
        ShowStory(item, cell);
        co_return;
    }
    if (!PriceOf(*item.Task).IsCovered()) {
        ShowCoinNotEnough(item);
        co_return;
    }
    auto& chapters = DressUpManager::Instance();
    // If the task can't be removed, the dialog stays open and nothing is left to stamp.
    if (!chapters.RemoveTask(item)) co_return;
    auto page = MainPageUI::Current();
    // A finished chapter has no skin view to go to; it switches the task list instead, once the
    // dialog has closed.
    if (page && type != TaskTypeFinishChapter) page->RouteToSkinView(item);
    Close();
    if (type == TaskTypeFinishChapter) chapters.CheckNeedSwitchTaskList(true, true);
    // Set last, so that a shortage or a failed removal above leaves no cell waiting for a stamp.
    LaskClickFinishCell = cell;
}

// Opens the list of stories, in which the player sees the next one being unlocked, and pays.
void TaskDialog::ShowStory(const DressUpTaskItem& item, Cell cell)
{
    Close();
    StoryDirOpenData directory;
    directory.Source = StoryDirOpenData::FromTask;
    directory.TaskItem = item;
    directory.OnCloseCallback = [] { StoryGiftManager::Instance().CheckOpenStoryGift(); };
    // The cell is marked through the play callback, so merely opening and closing the list stamps
    // nothing.
    directory.OnPlayCallback = Bind(this, [this, cell] { LaskClickFinishCell = cell; });
    if (UIExtension::OpenUIForm(UIFormType::StoryCharacterDirSystemUI, directory)) return;
    auto& chapters = DressUpManager::Instance(); // without that list the next story simply begins
    if (chapters.RemoveTask(item)) chapters.CheckNeedSwitchTaskList(true, true);
}

void TaskDialog::ShowCoinNotEnough(const DressUpTaskItem& item)
{
    NotEnoughCoinDlgData shortage;
    // Captures nothing and closes both forms by type, so it works whether or not this dialog still
    // exists. Both are told to close before the level dialogs open.
    shortage.OnClickStartBtn = [] {
        UIExtension::CloseUIForm(UIFormType::TaskDialog);
        UIExtension::CloseUIForm(UIFormType::NotEnoughCoinDialog);
        PlayLevel();
    };
    UIExtension::OpenUIForm(UIFormType::NotEnoughCoinDialog, shortage);
    AnalyticsRecorder::RecordTodoListClick(data.source, std::to_string(item.Task->Id), "out_of_coins");
    AnalyticsRecorder::RecordGameEntrance("coin_shortage_popup");
}

// --- An advert for the coins that are missing

void TaskDialog::ClickAdCell()
{
    auto& adverts = BusinessManager::Instance();
    Ref<TaskDialog> dialog = this;
    // The paying callback is bound to the manager and outlasts the dialog; the other one changes
    // the dialog's own state and is bound to it.
    adverts.ShowRewardedAD(TaskCoinAdManager::placement, Bind(&adverts, [dialog] { PayForAdvert(dialog); }), {}, {},
                           Bind(this, &TaskDialog::OnAdvertShown));
}

// The player gets the coins after the advert, even if this dialog has closed.
void TaskDialog::PayForAdvert(Ref<TaskDialog> dialog)
{
    auto& adverts = TaskCoinAdManager::Instance();
    adverts.CountTaskCoinAdWatched();
    auto showSilverCoins = [dialog] {
        // Tested when the reward dialog calls back, as the task dialog may be gone by then.
        if (dialog) dialog->addSliverCoinAnim->ShowForAdvert();
    };
    CommonRewardDialog::ShowDialog(0, adverts.GetAdCoinReward(), "task_list", Bind(&adverts, showSilverCoins));
}

void TaskDialog::OnAdvertShown()
{
    // Raised before the refresh starts, so that the list is rebuilt with the flag already set.
    IsHideAdEntrance = true;
    StartRoutine(RefreshUI(false, false));
    StartRoutine(OfferAdvertsAgain());
}

Routine TaskDialog::OfferAdvertsAgain()
{
    co_await EndOfFrame();
    // Nothing is redrawn here; the lowered flag takes effect with the next refresh.
    IsHideAdEntrance = false;
}

} // namespace NerioGame
