/*
 * Takes a bought task from its payment to its end. RouteToSkinView marks it as underway, in memory
 * and in Preferences, and picks the drawer, an animation or a small game by TaskType. Drawer and
 * animation meet in ShowTaskFeedBack, which waits for the bubbles, restores the panels, sends the
 * spark to the progress bar and calls EndTask; small games are awaited by EndSmallGame instead. If
 * the game stops in between, the stored id lets ResumeTask start the task again.
 */
#include <algorithm>

#include "engine/io/preferences.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/sound_extension.h"
#include "game/dressup/camera_manager.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/effects/particles_manager.h"
#include "game/dressup/minitasks/book_dinner_dialog_data.h"
#include "game/dressup/minitasks/mini_task_data.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/dressup/tasks/task_bubbles.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/home/popups/grading_guide_ui.h"
#include "game/home/task_effects.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/way.h"
#include "game/services/analytics/home_events.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"

// What happens from a task's purchase until the player has seen all that it brings.
namespace NerioGame {

namespace {

constexpr std::string_view taskUnderway = "task_underway"; // the id of a task that is paid, but not finished

// Where the camera stands for changes to her face. It doesn't move there for hair on arms and legs.
CameraViewPortType ViewOf(const DRTasks& task)
{
    using enum CameraViewPortType;
    // Type is read as a make-up type here, so the caller must have checked the scene first, as
    // PlayWhenCameraStands does.
    switch (task.Type) {
    case MakeUpTypeNoseHair: return CameraViewPorNoseHair;
    case MakeUpTypeClearBlackHead:
    case MakeUpTypeWaxEyebrows:
    case MakeUpTypeApplyLiquidBlush: return CameraViewPorFaceCloseUp;
    case MakeUpTypeWholeBodySunBlock: return CameraViewPorSunblock;
    default: return CameraViewPortTypeMakeUp;
    }
}

bool NeedsNoCamera(const DRTasks& task)
{
    // For these types PlayWhenCameraStands leaves out both the camera move and the wait, and the
    // animation starts at once.
    constexpr int32_t types[] = {MakeUpTypeArmpitHair, MakeUpTypeLegHair, MakeUpTypeDryHair, MakeUpTypeApplyShaveLeg,
                                 MakeUpTypeApplyBodyHair};
    return std::ranges::find(types, task.Type) != std::end(types);
}

} // namespace

// --- What it brings

void MainPageUI::RouteToSkinView(const DressUpTaskItem& item)
{
    using enum CameraViewPortType;
    const DRTasks& task = *item.Task;
    CurrentTaskItem = item;
    isBought = isTaskUnderway = true;
    // The flag is lost when the game closes, but this id isn't. EndTask clears both together.
    Preferences::SetInt(taskUnderway, task.Id);
    switch (task.TaskType) {
    case TaskTypeNormal:
        // A room takes precedence over the task's scene. Otherwise scene type 0 is seen from the
        // dress-up view and any other from the make-up view.
        if (auto camera = CameraManager::Instance())
            camera->ChangeViewPortType(IsRoom()              ? CameraViewPortRoom
                                       : task.SceneType != 0 ? CameraViewPortTypeMakeUp
                                                             : CameraViewPortTypeDressUp,
                                       {}, task.TaskCameraPos);
        return ClickRightBar(item);
    case TaskTypeOneTime: StartRoutine(PlayWhenCameraStands()); return;
    case TaskTypeRoomFinish:
    case TaskTypeHangFinish: // no spark comes that would fill the bar
        AutoPlayCharacterAnim();
        return RefreshTaskProgress();
    // Takes each type not named above. Those without a dialog of their own are ended at once in
    // PlaySmallGame.
    default: return PlaySmallGame();
    }
}

// Waits for a fixed time, not for the camera: if something else moves it meanwhile, its callback never comes.
Routine MainPageUI::PlayWhenCameraStands()
{
    constexpr float seconds = 0.3f;
    const Ptr<DRTasks> task = CurrentTaskItem.Task;
    bool isMakeUp = task->SceneType == ChangeSectionTypeMakeUp;
    ShowCurrentModeUI(false);
    // Only make-up can skip the camera. A task of another scene moves it and waits the 0.3
    // seconds, whatever its Type is.
    if (!isMakeUp || !NeedsNoCamera(*task)) {
        if (auto camera = CameraManager::Instance())
            isMakeUp ? camera->ChangeViewPortType(ViewOf(*task), {}, task->TaskCameraPos)
                     : camera->ChangeViewPortType(CameraViewPortType::CameraViewPortTypeDressUp);
        ShowDog(); // not while the camera goes to her face
        co_await Seconds(seconds);
    }
    AutoPlayCharacterAnim();
}

void MainPageUI::AutoPlayCharacterAnim()
{
    constexpr int32_t plainClothes[] = {DressUpTypeShirt, DressUpTypeTrousers, DressUpTypeShoes};
    // The panels stay hidden until AfterTaskFeedBack shows them, so each way out of this method
    // has to lead there.
    ShowCurrentModeUI(false);
    auto her = CurrentMixSkinManager();
    auto& skins = CurrentTaskItem.Skins;
    // Nothing can be animated, so no callback would come. Completing directly keeps the task from
    // staying underway.
    if (!her || skins.empty()) return OnTaskAnimationComplete();

    Ptr<DRTasks> task = CurrentTaskItem.Task;
    // The first set in the list wins over all single skins of the task.
    auto several = std::ranges::find_if(skins, [](auto& skin) { return skin->IsMultiSkin; });
    // Shirts, trousers and shoes count only for a one-time task in the dress-up scene. For such a
    // task the first skin is put on and the others are ignored.
    bool isPutOn = task->TaskType == TaskTypeOneTime && task->SceneType == ChangeSectionTypeDressUp &&
                   std::ranges::find(plainClothes, task->Type) != std::end(plainClothes);
    if (several != skins.end() || isPutOn) { // nothing to watch
        several != skins.end() ? her->MultiChangeSkin(*several, task) : her->SingleChangeSkin(skins.front(), task);
        // No confirm button follows on this path, so the change is saved right away.
        her->ConfirmSkin(her->characterID);
        PlayTaskParticle(true);
        return OnTaskAnimationComplete();
    }
    std::vector<std::string> paths;
    for (auto& skin : skins) paths.push_back(skin->SkinPath);
    if (task->TaskSound > 0) PlayUISound(task->TaskSound);
    // The task goes on from the callback: OnTaskAnimationComplete runs when the change is over,
    // not when this call returns.
    her->ChangeSkin(task->SceneType, task->Type, paths, Bind(this, &MainPageUI::OnTaskAnimationComplete), task);
    ShowDog(); // some changes take the camera to her
}

void MainPageUI::OnTaskAnimationComplete()
{
    const DRTasks& task = *CurrentTaskItem.Task;
    // The sound that the animation started is stopped before the closing one plays. Type 0 and
    // meditation keep theirs and get no closing sound.
    if (task.Type != 0 && task.Type != DressUpTypeMeditate) {
        SoundExtension::StopSound();
        PlayUISound(changeDone);
    }
    RecordTaskFinished();
    ShowTaskFeedBack();
}

// --- Small games

static bool IsAskedFor(UIFormType form) // it shows, or waits its turn
{
    auto forms = GameEntry::UI();
    int id = static_cast<int>(form);
    return forms->IsExist(id) || forms->GetUIInfoFromCache(id);
}

void MainPageUI::PlaySmallGame()
{
    using Form = UIFormType;
    Ptr<DRTasks> task = CurrentTaskItem.Task;
    // The form is asked for before the routine starts. The other way round, EndSmallGame could
    // find no form and end the task before the game had begun.
    auto open = [this](Form form, Any data) {
        UIExtension::OpenUIForm(form, std::move(data));
        StartRoutine(EndSmallGame(form));
    };
    switch (task->TaskType) {
    case TaskTypeDinner: return open(Form::BookDinnerDialog, BookDinnerDialogData{{}, task->Type});
    case TaskTypeNailArt:
        // She is looked up when the game calls back, so the character who is current at that
        // moment is the one reset.
        return open(Form::NailArtDialog, NailArtDlgData{CurrentTaskItem, Bind(this, [] {
                                                            if (auto her = CurrentMixSkinManager())
                                                                her->ResetLastSkins();
                                                        })});
    case TaskTypePumpkin: return open(Form::PumpkinDialogDialog, PumpkinDialogData{CurrentTaskItem, {}, {}});
    case TaskTypeSpecialTask:
        return open(Form::SpecialTaskCommonDialog,
                    SpecialTaskCommonDlgData{task,
                                             Bind(this,
                                                  [this] {
                                                      if (auto her = CurrentMixSkinManager())
                                                          her->AfterSpecialSpineAction(CurrentTaskItem);
                                                  }),
                                             {}});
    case TaskTypeSpecialClickTask:
        return open(Form::SpecialClickTaskDialog,
                    DifferClickTaskCommonDialogData{task,
                                                    Bind(this,
                                                         [task] {
                                                             if (auto her = CurrentMixSkinManager())
                                                                 her->UnderTakeSpecialClickTask(*task);
                                                         }),
                                                    {},
                                                    task->SpecialSpineId});
    default: // it shows nothing here
        // EndTask goes first, because RefreshTaskProgress leaves the chapter alone while a task is
        // underway.
        EndTask();
        RefreshTaskProgress();
    }
}

Routine MainPageUI::EndSmallGame(UIFormType game)
{
    // Bubbles count as part of the game, so the task ends only when both the game and its feedback
    // are gone. A form that never opened doesn't block it.
    co_await Until([game] { return !IsAskedFor(game) && !IsAskedFor(UIFormType::TaskFeedBack); });
    EndTask();
    RefreshTaskProgress();
    DressUpManager::Instance().CheckNeedSwitchTaskList(true, true);
}

// --- What follows

void MainPageUI::PlayTaskParticle(bool isEnd)
{
    if (auto her = CurrentMixSkinManager()) TaskEffects::Play(*CurrentTaskItem.Task, *her, isEnd);
}

void MainPageUI::PlayFlyTaskParticle()
{
    auto her = CurrentMixSkinManager();
    auto particles = ParticlesManager::Instance();
    auto spark = her ? TaskEffects::SparkOf(*CurrentTaskItem.Task, *her) : TaskEffects::Spark();
    // The bar fills when the spark arrives. With no starting point or no particle manager nothing
    // will arrive, so it fills now.
    if (!spark.from || !particles) return RefreshTaskProgress();
    particles->SetTaskBtnPos(*TaskBtn);
    particles->PlayFlyTaskParticle(spark.kind, spark.from->Position(), Bind(this, &MainPageUI::RefreshTaskProgress),
                                   spark.right);
}

void MainPageUI::ShowTaskFeedBack()
{
    // The condition itself opens the bubbles. For a repeated task isBought stops it before that
    // call, and the feedback ends immediately.
    if (isBought && OpenTaskBubbles(*CurrentTaskItem.Task))
        StartRoutine(AfterBubbles());
    else
        AfterTaskFeedBack();
}

// Goes on when no bubble is open or waiting, so also if one of them couldn't open.
Routine MainPageUI::AfterBubbles()
{
    co_await Until([] { return !IsAskedFor(UIFormType::TaskFeedBack); });
    AfterTaskFeedBack();
}

void MainPageUI::AfterTaskFeedBack()
{
    auto player = ProxyManager::userProxy();
    const DRTasks& task = *CurrentTaskItem.Task;
    auto her = CurrentMixSkinManager();
    if (her && task.SceneType == ChangeSectionTypeDressUp && task.Type == DressUpTypeMeditate)
        her->MeditateAniamtionCompletion();
    // The camera goes back before the panels are shown, as ShowMainUI and ShowDog both ask whether
    // it is close to her. In DressUp mode it stays where the tab put it.
    if (CurrentMode == MainPageMode::Home) ShowWholeFigure();
    ShowCurrentModeUI(true);
    // Comes before EndTask: if no spark can fly, the bar is refreshed while the task still counts
    // as underway, and the switch of the task list is left to the check below.
    if (isBought) PlayFlyTaskParticle();
    EndTask();
    // When the task list switches, the guide and the request for a rating are left out this time.
    if (DressUpManager::Instance().CheckNeedSwitchTaskList(true, true)) return;

    bool isGuided = player->CheckNewUserGuideStatus(UserModel::MatchGameEntry1, UserModel::Dimen1, UserModel::Dimen2);
    if (CurrentMode == MainPageMode::Home && isGuided) StartRoutine(GuideToLevel());
    // During the first story part the count decides: 4 finished tasks are too few, 5 are enough.
    // After that part it no longer matters.
    if (!StoryLineManager::Instance().IsFirstStoryPart() || player->Model().FinishTaskIDs.size() > 4)
        GradingGuideUI::Show();
}

// The first task is celebrated before the guide darkens home.
Routine MainPageUI::GuideToLevel()
{
    Way way;
    constexpr float untilSparkIsOut = 2;
    co_await Seconds(untilSparkIsOut);
    // Pop-ups are held back during the wait. That has to end before the guide opens, or the guide
    // would be held back too.
    way.End();
    NewPlayerGuideUI::ShowThreeMatchGuide1();
}

void MainPageUI::EndTask()
{
    // Only clears the marks, so calling it for a task that has already ended changes nothing.
    isTaskUnderway = false;
    Preferences::Delete(taskUnderway);
}

// --- After a game that ended in the middle

bool MainPageUI::ResumeTask()
{
    auto& finished = ProxyManager::userProxy()->Model().FinishTaskIDs;
    int32_t id = Preferences::GetInt(taskUnderway);
    auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
    // A stored id counts only if the table still has the task and the player's finished ones
    // include it. True tells OnOpen that the task has taken over the page and that no pop-ups
    // should be opened.
    if (!task || std::ranges::find(finished, id) == finished.end()) return false;
    // Only the id was stored, so the skins are gathered anew and the task starts from its
    // beginning, not from where it broke off.
    RouteToSkinView({.Skins = DressUpManager::SkinsOf(*task), .Task = task});
    return true;
}

void MainPageUI::RecordTaskFinished() const
{
    const DRTasks& task = *CurrentTaskItem.Task;
    auto& manager = DressUpManager::Instance();
    int cost = manager.GetRealUnlockCost(task.Id, task.UnlockCost, task.UnlockCostExp);
    // Without a current chapter the event carries 0.
    int chapter = manager.CurrentConfigModel ? manager.CurrentConfigModel->sectionId : 0;
    AnalyticsRecorder::RecordTaskFinished(task.Id, cost, task.TaskType, {}, 0, 0, task.Name, chapter,
                                          manager.GetTaskOrderById(task.Id), 0);
}

} // namespace NerioGame
