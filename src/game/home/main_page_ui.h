#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/routine.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/home/click_match_button.h"
#include "game/home/home_entrances.h"
#include "game/home/home_tab_bar_btn.h"
#include "game/home/popups/home_popups.h"
#include "game/home/sliding_panels.h"
#include "game/home/tasks/home_task_cell.h"
#include "game/home/tasks/home_task_skin_cell.h"
#include "game/ui/ugui_form.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

class MixAndMatchSkinBaseManager;
enum class UIFormType : int;

enum class MainPageMode
{
    Home,   // levels, tasks, events
    DressUp // what finished tasks brought can be chosen again
};

// The home page, over the room in which the character stands. What other screens ask of it is in `HomePage`.
class MainPageUI : public UGuiForm
{
    FIELDS(MainPageUI, UGuiForm, entrances, awning, ValueArea, LiveCurrentCell, DiamondCurrentCell, CoinCurrentCell,
           SettingBtn, TestButton, BottomMainPanel, bottomRightArea, IAPArea, RightArea, ThreeMatchBtn, TaskBtn,
           TaskArrow, taskTitle, txtTaskProgress, imgTaskProgress, bottomstoreEntrancePoint, storyIcon, dressIcon,
           wardrobeIcon, iconSprites, BackToMainBtn, bottomdress, TabBarList, RightDressUpSrollView, RightBarView,
           HomeTaskCell, LockIcon, UnlockArea, barSprites, clothViewBtn, faceViewBtn, viewSprites, clothReselectBtn,
           makeUpReselectBtn, ChangeSkinView, TaskSkinCellParent, TaskSkinCell, SkinViewCancelBtn, confirmBtn,
           taskTrack, taskGift)
    ACTIONS(ClickThreeMatchBtn, ClickTaskBtn, ClickSettingDialog, ShowDebugDialog, OnClickStoryIconBtn,
            OnClickDressIconBtn, OnClickWardrobeIcomBtn, OnClickClothView, OnClickFaceView, ClickClothReselectBtn,
            ClickMakeUpReselectBtn, ClickBackToHomeBtn, ClickDressUpScene, ClickMakeUpScene, ClickRightLockedPanel,
            ConfirmChangeSkinView, CloseSkinView)
public:
    static Ref<MainPageUI> Current(); // nothing while it is closed

    static Ref<MixAndMatchSkinBaseManager> CurrentMixSkinManager(); // the figure that stands in the room

    int TabBarSelectIndex = 0; // of dress-up mode: 0 clothes, 1 make-up

    // --- Levels
    void ClickThreeMatchBtn();
    std::string PageSource() const; // where the player is, for reports

    // --- Tasks
    void ClickTaskBtn();
    void ShowTaskDialog();
    // Plays what a bought task brings: a choice, an animation or a small game, then its speech bubbles, the spark that
    // fills the bar and, after the last task, the end of the chapter. If the game is closed before that, home begins it
    // again when it next opens.
    void RouteToSkinView(const DressUpTaskItem& item);
    void EndTask();             // the task is through: home won't begin it again
    void RefreshTaskProgress(); // fills the bar; after the last task it leads to the chapter's end

    // --- Dress-up mode
    void ClickDressUpBtn() { EnterDressUp(TabBarSelectIndex); }
    void ClickClothReselectBtn() { EnterDressUp(0); }
    void ClickMakeUpReselectBtn() { EnterDressUp(1); }
    void OnClickClothView() { EnterView(0); } // moves the camera first
    void OnClickFaceView() { EnterView(1); }
    void ClickBackToHomeBtn();
    void ClickDressUpScene() { SwitchDressUpTab(0); }
    void ClickMakeUpScene() { SwitchDressUpTab(1); }
    void ClickRightLockedPanel();
    static bool HasUnlockedTask(int32_t sceneType); // whether there are finished tasks whose choice can be changed
    static bool HasUnlockedTask();

    // --- The skin view, in which a choice is made
    void ConfirmChangeSkinView();
    void CloseSkinView(); // leaves without a choice, unless a bought task still waits for one

    // --- Other buttons
    void ClickSettingDialog();
    void ShowDebugDialog();
    void TryShowTestButton();
    void OnClickStoryIconBtn();
    void OnClickDressIconBtn();
    void OnClickWardrobeIcomBtn();

    // --- For guides and for whoever plays by itself
    Ref<Object> CellContain() const { return TaskSkinCellParent; }
    Ref<Object> BottomMainArea() const { return BottomMainPanel; }
    Ref<Button> GetCurrenNormalConfirmBtn() const { return confirmBtn; }
    static bool CanShowThirstChapterTaskClickGuide();
    static void SetCanShowThirstChapterTaskClickGuide(bool can);

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    static constexpr int tapSound = 2003, changeDone = 2004, skinTapped = 2005;

    // Opening
    void Listen();
    void RefreshPlayButton();
    void CheckSeason();
    void ShowTaskProgress();
    Routine EndCollection();

    // Panels
    void ShowMainUI(bool show, bool needAnim = false, Action<> complete = {});
    void ShowDressUpUI(bool show, bool needAnim = false, Action<> complete = {});
    void ShowCurrentModeUI(bool show);
    void CheckTaskArrow();
    void EnterDressUp(int tab);
    void EnterView(int tab);
    void SetDressUpViewState(bool isCloth);
    void SwitchDressUpTab(int index);
    void SelectTabBar(int index);
    void ChangeTabCamera(int index);
    void RefreshTaskList(int32_t sceneType);
    void RecordTabTime() const;
    void ShowWholeFigure();
    static bool IsRoom();       // whether the chapter furnishes a room instead of dressing somebody
    static bool IsCloseToHer(); // the camera stands so near that the dog has no room
    void ShowDog() const;

    // Skin view
    void ClickRightBar(const DressUpTaskItem& item);
    void RefreshSkinView();
    void ShowSkinView(bool show);
    void SetTopBarForSkinView(bool showDiamond);
    void ClickSkinCell(Ptr<DRSkins> skin, Ref<HomeTaskSkinCell> cell);
    void Choose(Ptr<DRSkins> skin, Ref<HomeTaskSkinCell> cell);
    void FinishChoice();
    std::vector<Ptr<DRSkins>> OfferedSkins() const;

    // A bought task
    Routine PlayWhenCameraStands();
    void AutoPlayCharacterAnim();
    void OnTaskAnimationComplete();
    void PlaySmallGame();
    Routine EndSmallGame(UIFormType game);
    void PlayTaskParticle(bool isEnd);
    void PlayFlyTaskParticle();
    void ShowTaskFeedBack();
    Routine AfterBubbles();
    void AfterTaskFeedBack();
    static Routine GuideToLevel();
    bool ResumeTask();
    void RecordTaskFinished() const;

    Routine PressIconRoutine(Ref<Image> icon, Action<> action);
    void OpenStoreDialog();
    static bool HasOpenedStories();
    void BtnOnClick_Wardrobe();

    Ref<HomeEntrances> entrances;
    Ref<Object> awning, ValueArea, LiveCurrentCell, DiamondCurrentCell, CoinCurrentCell, SettingBtn, TestButton;
    Ref<Object> BottomMainPanel, bottomRightArea, IAPArea, RightArea, TaskBtn, TaskArrow, bottomstoreEntrancePoint;
    Ref<ClickMatchButton> ThreeMatchBtn;
    Ref<Text> taskTitle, txtTaskProgress;
    Ref<Object> taskTrack, taskGift; // not where the story is to be continued
    Ref<Image> imgTaskProgress;
    Ref<Image> storyIcon, dressIcon, wardrobeIcon;
    std::vector<Ptr<Sprite>> iconSprites; // pressed, normal
    Ref<Object> BackToMainBtn, bottomdress, RightBarView, LockIcon, UnlockArea;
    std::vector<Ref<HomeTabBarBtn>> TabBarList;
    Ref<Button> RightDressUpSrollView;
    std::vector<Ptr<Sprite>> barSprites; // locked, open
    Ref<Image> clothViewBtn, faceViewBtn;
    std::vector<Ptr<Sprite>> viewSprites; // another one, the present one
    Ref<Object> clothReselectBtn, makeUpReselectBtn;
    Ref<NerioGame::HomeTaskCell> HomeTaskCell;
    Ref<Object> ChangeSkinView, TaskSkinCellParent, SkinViewCancelBtn;
    Ref<HomeTaskSkinCell> TaskSkinCell;
    Ref<Button> confirmBtn;

    MainPageMode CurrentMode = MainPageMode::Home;
    int PreviousSceneId = -1;
    HomePopups popups;
    SlidingPanels homePanels, dressUpPanels;
    Tween PanelSequence;
    PooledItemList<NerioGame::HomeTaskCell> TaskCellList;
    PooledItemList<HomeTaskSkinCell> SkinCellList;
    Ref<HomeTaskSkinCell> SelectedSkinCell;
    Ptr<DRSkins> chosenSkin;         // the one in that cell
    DressUpTaskItem CurrentTaskItem; // whose skins are on offer, or whose change plays
    bool isBought = false;           // the task is new; else a finished one's choice is changed
    bool isTaskUnderway = false;     // a bought one, from its purchase until it is through
    int64_t DressUpTabStartTime = 0; // Unix ms
};

} // namespace NerioGame
