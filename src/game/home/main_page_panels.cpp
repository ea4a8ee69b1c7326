/*
 * Moves the home page between its two modes, Home and DressUp: one set of panels slides out, and
 * that slide's callback brings the other set in. CurrentMode changes before the first slide
 * starts, so code that runs meanwhile already sees the coming mode. In DressUp the tab index
 * decides where the camera stands, which finished tasks the bar lists and under which event the
 * time spent there is reported. A tap on one of those tasks leaves this flow and opens the skin
 * drawer.
 */
#include "engine/core/clock.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/camera_manager.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/home_events.h"
#include "game/ui/home_page.h"
#include "game/ui/ui_manager.h"

// The two modes of the home page, and the bar of finished tasks in the second one.
namespace NerioGame {

using Event = Constant::Event;

// --- Panels

void MainPageUI::ShowMainUI(bool show, bool needAnim, Action<> complete)
{
    // Both modes animate through this one sequence, so a new change first stops the slide that
    // still runs.
    PanelSequence.Kill();
    // Only the animated branch uses the callback. A caller that passes one must also ask for the
    // animation, or it is dropped.
    if (needAnim)
        PanelSequence = homePanels.Slide(show).OnComplete(std::move(complete));
    else
        homePanels.Show(show);
    TaskArrow->SetActive(false);
    if (!show) return HomePage::PutAside();
    HomePage::GoOn();
    CheckTaskArrow();
    // Has to follow CheckTaskArrow, because the arrow's state decides between "guide" and
    // "general".
    AnalyticsRecorder::RecordMainPageTaskAction("show", TaskArrow->IsActive() ? "guide" : "general");
    for (auto& counter : {LiveCurrentCell, DiamondCurrentCell, CoinCurrentCell}) counter->SetActive(true);
    bottomstoreEntrancePoint->SetActive(!HasOpenedStories());
    entrances->PanelsShown();
    SetDressUpViewState(!IsCloseToHer());
}

void MainPageUI::ShowDressUpUI(bool show, bool needAnim, Action<> complete)
{
    PanelSequence.Kill();
    if (needAnim)
        PanelSequence = dressUpPanels.Slide(show).OnComplete(std::move(complete));
    else
        dressUpPanels.Show(show);
    ShowDog();
}

// Also in the middle of a change between the modes: then it ends at once.
void MainPageUI::ShowCurrentModeUI(bool show)
{
    // With show false both sets end up hidden, which is what the skin drawer and the animations
    // need. With true only the set of the current mode comes back.
    if (CurrentMode == MainPageMode::Home) {
        ShowDressUpUI(false);
        ShowMainUI(show);
    } else {
        ShowMainUI(false);
        ShowDressUpUI(show);
    }
}

void MainPageUI::EnterDressUp(int tab)
{
    if (CurrentMode == MainPageMode::DressUp) return;
    CurrentMode = MainPageMode::DressUp;
    // Set before the slide, so that SwitchDressUpTab later finds the same index and reports no
    // time. Entering with tab 1, SelectTabBar compares 1 with 1 and leaves the clock alone.
    TabBarSelectIndex = tab;
    DressUpTabStartTime = WallClock::UnixMilliseconds();
    ShowMainUI(false, true, Bind(this, [this, tab] {
                   ShowDressUpUI(true, true);
                   SwitchDressUpTab(tab);
               }));
}

void MainPageUI::EnterView(int tab)
{
    // EnterDressUp makes the same test, but by then the camera would already have moved.
    if (CurrentMode == MainPageMode::DressUp) return; // the panels still slide
    SetDressUpViewState(tab == 0);
    ChangeTabCamera(tab);
    EnterDressUp(tab);
}

void MainPageUI::SetDressUpViewState(bool isCloth)
{
    // Sprite 1 goes to the button of the view that is shown and sprite 0 to the other one.
    clothViewBtn->SetSprite(viewSprites.at(isCloth ? 1 : 0));
    faceViewBtn->SetSprite(viewSprites.at(isCloth ? 0 : 1));
    (isCloth ? makeUpReselectBtn : clothReselectBtn)->SetActive(false);
}

void MainPageUI::ClickBackToHomeBtn()
{
    ShowWholeFigure();
    // Home mode can be close to her too. Then no panels have to change places, and restoring the
    // camera and the home panels is enough.
    if (CurrentMode == MainPageMode::Home) return ShowCurrentModeUI(true);
    // OnClose reports a tab only in DressUp mode, so after the switch to Home this time isn't
    // counted twice.
    RecordTabTime();
    CurrentMode = MainPageMode::Home;
    ShowDressUpUI(false, true, Bind(this, [this] {
                      ShowMainUI(true, true);
                      CheckSeason(); // it may have ended meanwhile
                  }));
}

// --- The camera

bool MainPageUI::IsRoom()
{
    auto character = ProxyManager::userProxy()->GetCurrentDRCharacter();
    return character && character->IsHuman != 1;
}

bool MainPageUI::IsCloseToHer()
{
    using enum CameraViewPortType;
    auto camera = CameraManager::Instance();
    // Without a camera manager the view counts as the dress-up view, so as not close to her.
    auto view = camera ? camera->GetCameraViewPortType() : CameraViewPortTypeDressUp;
    return view == CameraViewPortTypeMakeUp || view == CameraViewPorFaceCloseUp || view == CameraViewPortLegHair;
}

void MainPageUI::ShowDog() const
{
    EventManager::Instance().NotifyEvent(Event::UpdateCatState, CurrentMode == MainPageMode::Home && !IsCloseToHer());
}

void MainPageUI::ShowWholeFigure()
{
    using enum CameraViewPortType;
    if (auto camera = CameraManager::Instance())
        camera->ChangeViewPortType(IsRoom() ? CameraViewPortRoom : CameraViewPortTypeDressUp);
}

void MainPageUI::ChangeTabCamera(int index)
{
    using enum CameraViewPortType;
    // A room has no close view: its second tab, the furniture, keeps the room in sight as the
    // first one does.
    if (index == 0 || IsRoom()) return ShowWholeFigure();
    if (auto camera = CameraManager::Instance()) camera->ChangeViewPortType(CameraViewPortTypeMakeUp);
}

// --- Tabs

void MainPageUI::SwitchDressUpTab(int index)
{
    SelectTabBar(index);
    ChangeTabCamera(index);
    int32_t clothes = IsRoom() ? ChangeSectionTypeRoom : ChangeSectionTypeDressUp;
    RefreshTaskList(clothes + index); // make-up follows clothes, and furniture the room
    EventManager::Instance().NotifyEvent(Event::SwitchTabBarIndex, index);
}

void MainPageUI::SelectTabBar(int index)
{
    // The old tab is reported before TabBarSelectIndex changes, since RecordTabTime picks the
    // event by it. Going from 0 to 1 sends the first tab's duration and then restarts the clock
    // for the second.
    if (index != TabBarSelectIndex && CurrentMode == MainPageMode::DressUp) {
        RecordTabTime();
        DressUpTabStartTime = WallClock::UnixMilliseconds();
    }
    TabBarSelectIndex = index;
    for (size_t i = 0; i < TabBarList.size(); ++i) TabBarList[i]->Selected(static_cast<int>(i) == index);
}

void MainPageUI::RecordTabTime() const
{
    if (TabBarSelectIndex == 0)
        AnalyticsRecorder::RecordDressUpFirstTabDuration(DressUpTabStartTime);
    else
        AnalyticsRecorder::RecordDressUpSecondTabDuration(DressUpTabStartTime);
}

// --- Finished tasks

bool MainPageUI::HasUnlockedTask(int32_t sceneType)
{
    return !DressUpManager::Instance().GetUnlockedTaskList(sceneType).empty();
}

bool MainPageUI::HasUnlockedTask()
{
    return HasUnlockedTask(ChangeSectionTypeDressUp) || HasUnlockedTask(ChangeSectionTypeMakeUp) ||
           HasUnlockedTask(ChangeSectionTypeRoom);
}

void MainPageUI::RefreshTaskList(int32_t sceneType)
{
    auto tasks = DressUpManager::Instance().GetUnlockedTaskList(sceneType);
    bool isLocked = tasks.empty();
    RightDressUpSrollView->Owner().Get<Image>()->SetSprite(barSprites.at(isLocked ? 0 : 1));
    RightDressUpSrollView->SetEnabled(isLocked);
    LockIcon->SetActive(isLocked);
    UnlockArea->SetActive(!isLocked);
    // The method goes on after the message: the cell list is still set to 0, so the last tab's
    // tasks don't stay in it.
    if (isLocked) ClickRightLockedPanel(); // it says why

    Action<const DressUpTaskItem&> choose = Bind(this, [this](const DressUpTaskItem& item) {
        // Must come before ClickRightBar, as the drawer reads it to allow cancelling and to leave
        // out the finger.
        isBought = false;
        ClickRightBar(item);
        PlayUISound(tapSound);
        AnalyticsRecorder::RecordTaskCellAction(std::to_string(item.Task->Type));
    });
    TaskCellList.ShowCount(static_cast<int>(tasks.size()));
    for (size_t i = 0; i < tasks.size(); ++i) {
        auto cell = TaskCellList.GetItem(static_cast<int>(i));
        cell->RefreshUI(tasks[i]);
        cell->ClickAction = choose;
    }
}

void MainPageUI::ClickRightLockedPanel()
{
    UIManager::Toast(GameEntry::Localization()->Get("30125"));
}

} // namespace NerioGame
