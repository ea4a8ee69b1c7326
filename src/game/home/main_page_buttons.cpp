/*
 * Handles the taps on the home page's own buttons: play, tasks, the bar at the foot, settings and
 * the test dialog. A tap typically opens a form, and along the way closes the guide that pointed
 * to the button, records the click or stores that something was seen. Two icons of the bar wait
 * for a short press animation before they act. What must outlast the session is kept in
 * preferences or settings, while the task arrow follows a flag of the story line manager.
 */
#include "engine/io/preferences.h"
#include "game/dressup/tasks/task_dlg_data.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/debug_test_mode.h"
#include "game/home/main_page_ui.h"
#include "game/levels/level_entrance.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/scenes/way.h"
#include "game/services/analytics/home_events.h"
#include "game/story/directory/story_dir_open_data.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"

// Where the home page's own buttons lead
namespace NerioGame {

using Event = Constant::Event;

static constexpr std::string_view storiesRedPoint = "storiesRedPoint"; // 1: the stories were open once

// --- Levels

std::string MainPageUI::PageSource() const
{
    if (CurrentMode == MainPageMode::Home) return "home_page";
    // Tab 0 is clothing, and every other index counts as makeup. The tab matters only outside Home
    // mode.
    return TabBarSelectIndex == 0 ? "clothing_page" : "makeup_page";
}

void MainPageUI::ClickThreeMatchBtn()
{
    // One action serves both ways: it runs at once if there are lives, or is handed to the dialog
    // that offers some. PageSource is read when it runs, not at the tap.
    Action<> play = Bind(this, [this] { LevelEntrance::OnCollectItemGoalDialogPlayBtnClick(PageSource()); });
    if (EnergyCDManager::Instance().HasLives())
        play();
    else
        LevelEntrance::OpenGetLifeDialog(0, true, play);
    // The guide has done its work with the tap, so it is closed whether or not a level could
    // start.
    NewPlayerGuideUI::CloseGuide(UserModel::MatchGameEntry1, UserModel::Dimen1, UserModel::Dimen2, false);
    EventManager::Instance().NotifyEvent(Event::UIMainButtonRefresh);
}

// --- Tasks

void MainPageUI::ClickTaskBtn()
{
    // Reads and clears the flag in one step, so the arrow is put away once and CheckTaskArrow
    // won't bring it back for this reason.
    if (std::exchange(StoryLineManager::Instance().ShowTaskArrow, false)) TaskArrow->SetActive(false);
    ShowTaskDialog();
}

void MainPageUI::ShowTaskDialog()
{
    // The guide steps differ only in their first number, so one helper closes each of those that
    // may have led here.
    auto close = [](int32_t step) { NewPlayerGuideUI::CloseGuide(step, UserModel::Dimen1, UserModel::Dimen2, false); };
    close(UserModel::TastBtnClick);
    // This step needs at least 100 coins: with 99 it is left open.
    if (ProxyManager::userProxy()->Model().CoinCount > 99) close(UserModel::TaskBtnClick2);
    close(UserModel::RidazoOfficeTask1_1);
    UIExtension::OpenUIForm(UIFormType::TaskDialog, TaskDlgData{PageSource()});
    AnalyticsRecorder::RecordMainPageTaskAction("click", TaskArrow->IsActive() ? "guide" : "general");
}

// The arrow is for players without a guide: in the first part always, later when a part has just begun.
void MainPageUI::CheckTaskArrow()
{
    bool isGuided = NewPlayerGuideUI::IsShowing() || !ProxyManager::userProxy()->CheckNewUserGuideStatus(
                                                         UserModel::Completed, UserModel::Dimen1, UserModel::Dimen2);
    // Leaves the arrow as it is and does not hide it; only the line below changes it.
    if (CurrentMode != MainPageMode::Home || !TaskBtn->IsActive() || isGuided) return;
    auto& story = StoryLineManager::Instance();
    TaskArrow->SetActive(story.IsFirstStoryPart() || story.ShowTaskArrow);
}

// --- The bar at the foot

bool MainPageUI::HasOpenedStories()
{
    return Preferences::GetInt(storiesRedPoint) != 0;
}

// The icon is seen pressed before anything happens.
Routine MainPageUI::PressIconRoutine(Ref<Image> icon, Action<> action)
{
    Way way;
    constexpr float seconds = 0.1f;
    // Sprite 0 is the pressed look and sprite 1 the normal one, each held for 0.1 s, so the action
    // follows about 0.2 s after the tap. Both must be in the list, as at() throws otherwise.
    icon->SetSprite(iconSprites.at(0));
    co_await Seconds(seconds);
    icon->SetSprite(iconSprites.at(1));
    co_await Seconds(seconds);
    way.End();
    action();
}

void MainPageUI::OnClickStoryIconBtn()
{
    // Unlike the other two icons, this one opens its form at once; the press only plays alongside,
    // with nothing to run after it.
    OpenStoreDialog();
    StartRoutine(PressIconRoutine(storyIcon, {}));
}

void MainPageUI::OnClickDressIconBtn()
{
    StartRoutine(PressIconRoutine(dressIcon, Bind(this, &MainPageUI::ClickClothReselectBtn)));
}

void MainPageUI::OnClickWardrobeIcomBtn()
{
    StartRoutine(PressIconRoutine(wardrobeIcon, Bind(this, [this] {
                                      // Checked when the press has ended, so the answer is that of
                                      // the moment in which the form opens.
                                      if (WardrobeExperimentManager::Instance().IsWardrobeUnlocked())
                                          BtnOnClick_Wardrobe();
                                      else
                                          UIExtension::OpenUIForm(UIFormType::WardrobeUnlockTipsDialog);
                                  })));
}

void MainPageUI::OpenStoreDialog()
{
    // Makes HasOpenedStories true from now on, also after a restart. The dot is hidden by hand as
    // well, because storing the value does not redraw it.
    Preferences::SetInt(storiesRedPoint, 1);
    bottomstoreEntrancePoint->SetActive(false);
    UIExtension::OpenUIForm(UIFormType::StoryCharacterDirSystemUI, StoryDirOpenData{StoryDirOpenData::FromHome});
    AnalyticsRecorder::RecordStoreOpen();
}

void MainPageUI::BtnOnClick_Wardrobe()
{
    auto guide = ProxyManager::WardrobeOneProxy();
    // An unfinished guide is started on each visit, before the wardrobe is asked to open.
    if (!guide->Model().IsGuideFinish) guide->GuideStart();
    auto& wardrobe = WardrobeManager::Instance();
    // Character 2001 stands in until a choice has been stored.
    wardrobe.ShowCharcterId = Preferences::GetInt("ShowCharcterId", 2001);
    wardrobe.OpenDialogAfterLoadAsset(wardrobe.ShowCharcterId);
    AnalyticsRecorder::RecordWardrobeButtonClick();
}

// --- Settings, tests

void MainPageUI::ClickSettingDialog()
{
    UIExtension::OpenUIForm(UIFormType::SettingUI);
}

void MainPageUI::ShowDebugDialog()
{
    UIExtension::OpenUIForm(UIFormType::DebugDialog);
}

void MainPageUI::TryShowTestButton()
{
    TestButton->SetActive(DebugTestMode::IsEnabled());
}

static constexpr std::string_view taskClickGuide = "CanShowThirstChapterTaskClickGuide";

bool MainPageUI::CanShowThirstChapterTaskClickGuide()
{
    // True until something is stored, so the guide may show for a new player without any setup.
    return GameEntry::Setting()->GetBool(taskClickGuide, true);
}

void MainPageUI::SetCanShowThirstChapterTaskClickGuide(bool can)
{
    GameEntry::Setting()->SetBool(taskClickGuide, can);
}

} // namespace NerioGame
