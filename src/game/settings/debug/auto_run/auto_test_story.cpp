/*
 * Plays the game through a loop of coroutines. RunLoop starts one handler and waits for it; the
 * handler acts on the screen, waits for what follows and leaves the step reached in mCurStep,
 * which RunLoop copies to mLastStep to choose the next handler. Screens are found by polling the
 * open forms. A round goes from None to TaskDlg, then by way of skin, feedback, chapter end or
 * story back to None.
 */
#include "game/settings/debug/auto_run/auto_test_story.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/dressup/tasks/task_feedback.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/chapter_reward/chapter_gift_box_dialog.h"
#include "game/home/main_page_ui.h"
#include "game/home/tasks/home_task_skin_cell.h"
#include "game/home/tasks/task_dialog.h"
#include "game/player/user_proxy.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/story/talk/story_prefab_ui.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"

namespace NerioGame {

namespace {

constexpr double moment = 0.5; // s, in which a player would look

bool IsInStory()
{
    return GameEntry::Procedure()->Is<ProcedureStory>();
}

Ref<TaskDialog> Tasks()
{
    return UIExtension::Get<TaskDialog>(UIFormType::TaskDialog);
}

// The reward comes in one of two forms. Null means that neither is open, which the callers use as
// a test.
Ref<ChapterGiftBoxDialog> ChapterReward()
{
    auto box = UIExtension::Get<ChapterGiftBoxDialog>(UIFormType::ChapterFinishRewardDialog);
    return box ? box : UIExtension::Get<ChapterGiftBoxDialog>(UIFormType::ChapterFinishRewardDialogExp);
}

void FillPurse()
{
    constexpr int32_t enough = 9999, more = 100000;
    auto player = ProxyManager::userProxy();
    // Tops up only a low purse: 9999 coins get 100000 more, 10000 get none.
    if (player->Model().CoinCount <= enough) player->AddCoin(more, true);
    if (player->Model().DiamondCount <= enough) player->AddDiamond(more, true);
}

// Closes the dialogs that have opened by themselves, and drops those that wait.
void ClearHome()
{
    GameEntry::UI()->CacheUIInfo.clear();
    for (auto& form : GameEntry::UI()->Open()) {
        if (form->Group()->Name().starts_with("Dialog")) GameEntry::UI()->Close(form);
    }
}

void CloseWhatIsInTheWay()
{
    for (auto form :
         {UIFormType::StoryCharacterDirSystemUI, UIFormType::NewUserGuideUI, UIFormType::PumpkinDialogDialog,
          UIFormType::SpecialTaskCommonDialog, UIFormType::SpecialClickTaskDialog, UIFormType::NailArtDialog})
        UIExtension::CloseUIForm(form);
}

// Taps what a player of the story could tap first. A choice is taken without paying for it. Returns how many seconds to
// wait.
float PlayOn()
{
    // The order matters: an open choice comes first, then a widget that can move on, then a
    // button. The plain tap on the part is left for when none of these took the turn.
    auto part = StoryManager::Instance()->storyPartUI;
    auto talks = part->GetBelow<StoryTalkUI>();
    if (talks && talks->HasSelections()) {
        talks->SetNextTalk(talks->CurrentTalk()->selections.front().nextTalk);
        talks->HideAllSelections();
        return 1.5f;
    }
    auto widget = part->GetBelow<StoryPrefabUI>();
    if (widget && widget->TestNextStatus()) return 0.5f;
    if (auto button = part->GetBelow<StoryButtonUI>()) {
        button->HandleClick();
        return 0.5f;
    }
    part->HandleClickEvent();
    return 1;
}

} // namespace

void AutoTestStory::SwitchTest()
{
    StopRoutines();
    // The old value comes back from the exchange: true means that the test was running, so this
    // call ends it and restores the mode found at the start.
    if (std::exchange(mIsRunning, !mIsRunning)) return UITesting::Set(mWasTesting);
    // Has to be read before the mode is set below, or switching off would leave it on.
    mWasTesting = UITesting::IsOn();
    if (!mWasTesting) ClearHome();
    UITesting::Set(true); // nothing else shows by itself
    // None is a valid start anywhere, because HandleMainBtn passes straight on to StoryScene if
    // the story already runs.
    mLastStep = AutoTestStep::None;
    mRoutine = StartRoutine(RunLoop());
}

Routine AutoTestStory::RunLoop()
{
    while (!mFinished) {
        Log::Info("[[AutoTestStory]] Begin Handle as LastStep: {0}, time: {1}, frameCount: {2}", NameOf(mLastStep),
                  Clock::RealNow(), Clock::Frame());
        auto handler = StartRoutine(Handle(mLastStep));
        co_await handler;
        Log::Info("[[AutoTestStory]] Finish Handle as LastStep: {0}, mCurStep: {1}, time: {2}, frameCount: {3}",
                  NameOf(mLastStep), NameOf(mCurStep), Clock::RealNow(), Clock::Frame());
        mLastStep = mCurStep;
        // Gives the game a frame between handlers, even after one that returned without waiting.
        co_await NextFrame();
    }
    Log::Info("[[AutoTestStory]] Story Auto Run Finished.");
}

// A step names the screen reached last, and its case handles that screen. None and MainBtn have no
// case and start from home.
Routine AutoTestStory::Handle(AutoTestStep lastStep)
{
    switch (lastStep) {
    case AutoTestStep::TaskDlg: return HandleTaskDlg();
    case AutoTestStep::SelectSkin: return HandleSelectSkin();
    case AutoTestStep::EnSureSkin: return HandleEnSureSkin();
    case AutoTestStep::TaskFeedback: return HandleTaskFeedback();
    case AutoTestStep::ChapterFinish: return HandleChapterFinish();
    case AutoTestStep::StoryScene: return HandleStoryScene();
    default: return HandleMainBtn();
    }
}

// --- At home

Routine AutoTestStory::HandleMainBtn()
{
    // Written in advance for the early return below. Otherwise the last line replaces it once the
    // task dialog is open.
    mCurStep = AutoTestStep::StoryScene;
    if (IsInStory()) co_return;
    while (!MainPageUI::Current()) co_await NextFrame();
    MainPageUI::Current()->ClickTaskBtn();
    while (!Tasks()) co_await NextFrame();
    mCurStep = AutoTestStep::TaskDlg;
}

Routine AutoTestStory::HandleTaskDlg()
{
    FillPurse();
    CloseWhatIsInTheWay();
    // This form is taken as the end of the playable content. RunLoop leaves its loop when the
    // handler returns, so mCurStep needn't change.
    mFinished = UIExtension::HasUIForm(UIFormType::EmailGatherUI);
    if (mFinished) co_return;
    while (Tasks()) { // taps don't count while the last task is being stamped
        co_await Seconds(1.5);
        if (Tasks() && !Tasks()->TaskDataList().empty()) Tasks()->TaskCellList().GetItem(0)->Click();
    }
    co_await Seconds(moment);
    auto decision = StartRoutine(DecideAfterTask());
    co_await decision;
}

Routine AutoTestStory::DecideAfterTask()
{
    mCurStep = AutoTestStep::MainBtn; // not known yet
    while (mCurStep == AutoTestStep::MainBtn) {
        auto page = MainPageUI::Current();
        // Several of these can hold at once, so the order decides: feedback or a reward over the
        // home page has to be dealt with before the page counts as idle.
        if (UIExtension::HasUIForm(UIFormType::TaskFeedBack))
            mCurStep = AutoTestStep::TaskFeedback;
        else if (GameEntry::Procedure()->Is<ProcedureChapterFinishScene>() || ChapterReward())
            mCurStep = AutoTestStep::ChapterFinish;
        else if (IsInStory())
            mCurStep = AutoTestStep::StoryScene;
        else if (page && page->BottomMainArea()->IsActive())
            mCurStep = AutoTestStep::None;
        else if (page && page->CellContain()->IsActive())
            mCurStep = AutoTestStep::SelectSkin;
        co_await Seconds(page ? 0 : moment);
    }
}

Routine AutoTestStory::HandleSelectSkin()
{
    while (!MainPageUI::Current() || !MainPageUI::Current()->CellContain()->IsActive()) co_await NextFrame();
    if (auto cell = MainPageUI::Current()->CellContain()->GetBelow<HomeTaskSkinCell>()) cell->Click();
    co_await Seconds(moment);
    mCurStep = AutoTestStep::EnSureSkin;
}

Routine AutoTestStory::HandleEnSureSkin()
{
    if (MainPageUI::Current()) MainPageUI::Current()->ConfirmChangeSkinView();
    for (;;) {
        bool isAnswered = UIExtension::HasUIForm(UIFormType::TaskFeedBack);
        // Set on each pass before the exit test, so that mCurStep is right whether feedback or the
        // bottom area ends the wait.
        mCurStep = isAnswered ? AutoTestStep::TaskFeedback : AutoTestStep::None;
        if (isAnswered || (MainPageUI::Current() && MainPageUI::Current()->BottomMainArea()->IsActive())) co_return;
        co_await NextFrame();
    }
}

Routine AutoTestStory::HandleTaskFeedback()
{
    co_await Seconds(moment);
    // Tries up to five closes, half a second apart. After about 3 s at most (0.5 + 5 × 0.5) the
    // test moves on even if the form is still open.
    for (int i = 0; i < 5; ++i) {
        auto feedback = UIExtension::Get<TaskFeedback>(UIFormType::TaskFeedBack);
        if (!feedback) break;
        feedback->OnClickClose();
        co_await Seconds(moment);
    }
    mCurStep = AutoTestStep::None;
}

// Takes the chapter's reward and waits for the story. After the last chapter none follows, so the test goes on at home.
Routine AutoTestStory::HandleChapterFinish()
{
    constexpr double longestWait = 20; // s
    // The wait has a limit because the reward may not show. The taps below then find no dialog and
    // do nothing.
    double end = Clock::Now() + longestWait;
    while (!ChapterReward() && Clock::Now() < end) co_await NextFrame();
    co_await Seconds(moment);
    constexpr int taps = 3; // to open the box, for what was in it, and for clothes
    for (int i = 0; i < taps; ++i) {
        while (ChapterReward() && ChapterReward()->IsClickDisable()) co_await NextFrame();
        // Looked up anew for each tap, since an earlier one may have closed the dialog.
        if (ChapterReward()) ChapterReward()->OnTapToContinue();
        co_await Seconds(moment);
    }
    end = Clock::Now() + longestWait;
    while (!IsInStory() && Clock::Now() < end) co_await Seconds(0.1);
    mCurStep = IsInStory() ? AutoTestStep::StoryScene : AutoTestStep::None;
}

// --- In the story

Routine AutoTestStory::HandleStoryScene()
{
    UIExtension::CloseUIForm(UIFormType::ChapterFinishRewardDialogExp);
    // PlayOn uses the manager without a check, so it has to be tested again after each wait.
    while (IsInStory() && StoryManager::Instance()) {
        float wait = PlayOn();
        co_await Seconds(wait);
    }
    co_await Seconds(1);
    mCurStep = AutoTestStep::None;
}

} // namespace NerioGame
