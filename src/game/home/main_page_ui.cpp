/*
 * Sets up the page, resets it on each opening and keeps it current through events until it closes.
 * Opening always starts in Home mode and then either resumes an interrupted task or asks for the
 * pop-ups. Most events redraw one part, such as an entrance, the play button or the progress bar.
 * While isTaskUnderway is set, the season check and the chapter check in RefreshTaskProgress are
 * held off, and both are made again later.
 */
#include "game/home/main_page_ui.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/tasks/main_page_task_check.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/records/candy_level.h"
#include "game/player/puzzle_match_manager.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/way.h"
#include "game/services/analytics/home_events.h"
#include "game/ui/home_page.h"
#include "game/ui/ui_extension.h"

// The page opens and closes, and hears what changes meanwhile.
namespace NerioGame {

REGISTER_TYPE(MainPageUI);

using Event = Constant::Event;

namespace {

// These answers don't belong to one page object. They look up the current page on each call and do
// nothing if there is none.
const Answer endTask(MixAndMatchSkinBaseManager::endTask, [] {
    if (auto page = MainPageUI::Current()) page->EndTask();
});

const Answer showTasks(MixAndMatchSkinBaseManager::showTasks, [] {
    auto page = MainPageUI::Current();
    if (!page) return;
    page->ClickBackToHomeBtn();
    page->ShowTaskDialog();
});

} // namespace

Ref<MainPageUI> MainPageUI::Current()
{
    return UIExtension::Get<MainPageUI>(UIFormType::MainPageUI);
}

Ref<MixAndMatchSkinBaseManager> MainPageUI::CurrentMixSkinManager()
{
    // Can be null, so callers test it before they use her.
    return CharacterAssetLoader::CurrentCharacter();
}

void MainPageUI::OnInit(const Any& userData)
{
    UIExtension::CloseUIForm(UIFormType::BuyBoosterDialog);
    UGuiForm::OnInit(userData);
    // Each set moves as a whole, with an offset for each panel. A panel that belongs to one mode
    // has to be added to that mode's set, or it won't go away with the others.
    homePanels.Add(BottomMainPanel, {0, -110});
    homePanels.Add(bottomRightArea, {-70, 0});
    homePanels.Add(IAPArea, {-75, 0});
    homePanels.Add(ValueArea, {0, 65});
    homePanels.Add(awning, {0, 65});
    homePanels.Add(SettingBtn, {60, 0});
    homePanels.Add(RightArea, {70, 0});
    dressUpPanels.Add(BackToMainBtn, {-70, 0});
    dressUpPanels.Add(bottomdress, {0, -100});
    dressUpPanels.Add(RightDressUpSrollView->Owner(), {75, 0});
    TaskCellList.Init(HomeTaskCell, RightBarView, true);
    SkinCellList.Init(TaskSkinCell, TaskSkinCellParent, true);
    popups.hideWinStreak = Bind(entrances.Get(), &HomeEntrances::HideWinStreak);
}

void MainPageUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    auto& collection = TileCollectManager::Instance();
    if (collection.HasLeftTime() > 0 && collection.HasCollectNum()) StartRoutine(EndCollection());
    // Without user data the scene id of an earlier opening is kept.
    if (userData) PreviousSceneId = userData.As<Ref<ProcedureBase>>()->LastSceneId;

    Listen();
    // The mode is set before the panels are, because ShowDressUpUI reports the dog's state from
    // it.
    CurrentMode = MainPageMode::Home;
    // Resets only the flag. The id in Preferences must survive until ResumeTask has read it.
    isTaskUnderway = false;
    ShowDressUpUI(false);
    ShowSkinView(false);
    ShowMainUI(true);
    RefreshPlayButton();
    entrances->PageOpened();
    ShowTaskProgress();
    Way arrival; // holds back all pop-ups until each that is due has been asked for
    if (!ResumeTask()) popups.Open(PreviousSceneId);
    // Stands after ResumeTask, so that a resumed task has already set isTaskUnderway and the
    // season is left alone.
    CheckSeason();
    TryShowTestButton();
    AnalyticsRecorder::RecordMainPageEnter();
}

void MainPageUI::OnClose(bool isShutdown, const Any& userData)
{
    if (!isShutdown) HomePage::PutAside();
    UGuiForm::OnClose(isShutdown, userData);
    // Covers leaving the page straight from a tab. On the way through the home button the time has
    // already been reported.
    if (CurrentMode == MainPageMode::DressUp) RecordTabTime();
    entrances->PageClosed();
}

void MainPageUI::Listen()
{
    HomeEntrances* shown = entrances.Get();
    AddEventListener(Event::SalesDialogPurchased, Bind(shown, &HomeEntrances::RefreshSales));
    AddEventListener(Event::LevelConfigUpdate, Bind(this, &MainPageUI::RefreshPlayButton));
    AddEventListener(Event::UIMainButtonRefresh, Bind(shown, &HomeEntrances::RefreshEvents));
    AddEventListener(Event::RemoveAdsOfferPurchased, Bind(shown, &HomeEntrances::RefreshEvents));
    AddEventListener(Event::UserDataDiamondChangeNotify, Bind(shown, &HomeEntrances::RefreshEvents)); // a spin's price
    AddEventListener(Event::FantasyPassInfoUpdate, Bind(this, &MainPageUI::CheckSeason));
    AddEventListener(Event::GetCommonBootServerData, Bind(shown, &HomeEntrances::RefreshEvents));
    AddEventListener(Event::FrenzyCrushHolidayGiftChange, Bind(this, &MainPageUI::RefreshPlayButton));
    AddEventListener(Event::UpdateHomeTaskProgress, Bind(this, &MainPageUI::RefreshTaskProgress));
    AddEventListener(Event::UserDataSliverChangeNotify, Bind(shown, &HomeEntrances::RefreshSilverCoins));
    AddEventListener(Event::UserDataCrystalChangeNotify, Bind(shown, &HomeEntrances::RefreshCrystals));
    AddEventListener(Event::VIPDataChange, Bind(shown, &HomeEntrances::RefreshVip));
    AddEventListener(Event::CoinRushUpdate, Bind(shown, &HomeEntrances::RefreshCoinRush));
    AddEventListener(Event::EndlessTreasureUpdate, Bind(shown, &HomeEntrances::RefreshEndlessTreasure));
    AddEventListener(Event::UserLoginStatusChanged, Bind(this, &MainPageUI::RefreshPlayButton));
}

// A season only ends and begins while the home page itself is shown, not during a makeover.
void MainPageUI::CheckSeason()
{
    // A check skipped here isn't lost: ClickBackToHomeBtn asks again once the home panels are
    // back, and so does the next opening.
    if (CurrentMode == MainPageMode::Home && !isTaskUnderway)
        CorvelleSeasonManager::Instance().CheckActivityEndAndStart();
}

void MainPageUI::RefreshPlayButton()
{
    int level = MatchGame::Common::PuzzleMatchManager::CurrentLevel();
    // The button's look depends on the level's type, which comes from its config. That is why
    // LevelConfigUpdate also leads here.
    ThreeMatchBtn->UpdateUI(level, LevelConfigManager::Instance().LoadCandyLevelConfig(level)->levelType);
}

// Asks for the time left in each frame, because it also runs out while the phone sleeps.
Routine MainPageUI::EndCollection()
{
    co_await Until([] { return TileCollectManager::Instance().HasLeftTime() <= 0; });
    // The collection is closed before the event goes out, so that listeners find it over when they
    // ask.
    TileCollectManager::Instance().SetTileCollectOver();
    EventManager::Instance().NotifyEvent(Event::RefreshTileCollect);
}

// --- How far the chapter is

void MainPageUI::ShowTaskProgress()
{
    float progress = MainPageTaskCheck::GetChapterTaskProgress();
    // The cast cuts off the fraction: 0.666 shows as 66% and 0.999 as 99%, so 100% appears only
    // when the chapter is complete.
    txtTaskProgress->SetText(Format("{0}%", static_cast<int>(progress * 100)));
    imgTaskProgress->SetFillAmount(progress);
    auto& chapter = DressUpManager::Instance().CurrentConfigModel;
    // The bar is drawn even without a chapter, but the title, track and gift then stay as they
    // were.
    if (!chapter) return;
    for (auto& part : {taskTrack, taskGift}) part->SetActive(!chapter->isToBeContinue);
    auto texts = GameEntry::Localization();
    // The chapter's own text stands in when the localization lacks its id.
    taskTitle->SetText(texts->Has(chapter->taskTitleLocalId) ? texts->Get(chapter->taskTitleLocalId)
                                                             : chapter->taskTitleText);
}

void MainPageUI::RefreshTaskProgress()
{
    constexpr float seconds = 0.6f;
    // During a task the switch has to wait; AfterTaskFeedBack and EndSmallGame ask for it after
    // EndTask. The progress is read afterwards, so it belongs to whichever chapter is current
    // then.
    if (!isTaskUnderway) DressUpManager::Instance().CheckNeedSwitchTaskList(false, true);
    float progress = MainPageTaskCheck::GetChapterTaskProgress();
    txtTaskProgress->SetText(Format("{0}%", static_cast<int>(progress * 100)));
    // The number changes at once, while the bar takes 0.6 seconds to catch up.
    FillTo(*imgTaskProgress, progress, seconds);
}

} // namespace NerioGame
