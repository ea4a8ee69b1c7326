/*
 * Runs the dialog with the open tasks and the chapter's progress. An opening takes one of two
 * paths: if LaskClickFinishCell holds a bought task, its row is stamped, the rows below move up
 * and the list is then refilled; otherwise the list is filled straight away. Rows, DataList and
 * the slot marks share one index. IsPlayingAnimation is shared by the stamp, the spawning rows and
 * the progress bar, and the close button does nothing while it is set. A full bar at a refill
 * leads to the reward and closes the dialog.
 */
#include "game/home/tasks/task_dialog.h"

#include "engine/tween/tweens.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/portraits/hero_picture_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/chapter_reward/chapter_complete_reward_dialog.h"
#include "game/home/main_page_ui.h"
#include "game/home/tasks/task_coin_ad_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/att_manager.h"
#include "game/story/directory/coming_soon.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/home_page.h"

namespace NerioGame {

REGISTER_TYPE(TaskDialog);

namespace {

const UserModel& Player()
{
    return ProxyManager::userProxy()->Model();
}

// Whether the progress bar has been filled on the home page. Otherwise it fills in this dialog.
bool FillsAtHome()
{
    return AbExperimentManager::Instance().GetSkinViewRouteVariant() == 1;
}

} // namespace

// --- Opening and closing

void TaskDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    TaskList.Init(TaskCellObj, TaskCellParent, true);
}

void TaskDialog::OnOpen(const Any& userData)
{
    IsPlayingAnimation = IsHideAdEntrance = false; // may be left from an opening that was cut short
    BaseDialog::OnOpen(userData);
    AnalyticsRecorder::RecordTodoListShow(data.source);
}

void TaskDialog::BeforeScaleAnimation(const Any& userData)
{
    // An opening without TaskDlgData works with default data.
    data = userData.Or(TaskDlgData());
    // The event can arrive while the stamp is still waiting; PlayTaskFinishAnimation then finds
    // the cell cleared and refills the list instead.
    AddEventListener(Constant::Event::CurrentTaskGroupFinishNotify,
                     Bind(this, [this] { LaskClickFinishCell = nullptr; }));
    // Has to precede the test below, since it may clear the cell and so choose the plain path.
    ForgetOldStamp();
    StartRoutine(ShowGuide());
    StartRoutine(Highlight());
    if (LaskClickFinishCell) {
        // Must run before the stamp routine: refreshing a row turns its confirm button on again,
        // and the routine hides it on the stamped one.
        ShowWordsAnew();
        // With a full bar the reward follows the stamp, so the dialog can't be closed until then.
        TaskProgressView->RefreshUI(false, Bind(this, [this](bool isFull) { IsPlayingAnimation = isFull; }));
        // The list isn't refilled on this path yet. EndStamp does that later and also starts
        // ShowGuide2, so new rows and the guide wait for the stamp.
        StartRoutine(PlayTaskFinishAnimation());
        return;
    }
    StartRoutine(RefreshUI(false, false));
    StartRoutine(ShowGuide2());
}

void TaskDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    // Undoes what Highlight did at the opening.
    HomePage::RemoveHighlightTopBarItem(HomePage::coins);
}

void TaskDialog::OnClickCloseBtn()
{
    if (!IsPlayingAnimation) Close();
}

void TaskDialog::ApplicationPaused(bool paused)
{
    BaseDialog::ApplicationPaused(paused);
    if (!paused) ATTManager::Instance().CheckAnswerAfterPause();
}

// --- The list

Routine TaskDialog::RefreshUI(bool spawnCells, bool progressAnimation)
{
    if (spawnCells) co_await EndOfFrame();
    // Comes before the list is read: when it is true the dialog closes and no row is touched.
    if (LeadsOn()) {
        Close(!spawnCells); // at once when it has only just opened
        co_return;
    }
    DataList = OpenTasks();
    // The advert goes to the end, so the tasks keep their indices: one task that is too dear stays
    // at 0 and the advert gets 1.
    InsertAdCoinCell(DataList);
    TaskList.ShowCount(static_cast<int>(DataList.size()));
    for (int i = 0; i < TaskList.ShownCount(); ++i) ShowCell(i, spawnCells);
    TitleLab->SetText(Title());
    // If the home page has filled the bar already, it is set here without animation.
    RefreshProgress(progressAnimation && !FillsAtHome());
}

// True when there is nothing to list. A chapter without a finish scene leads to the story without a reward: its tasks
// go on counting in the next one.
bool TaskDialog::LeadsOn()
{
    auto& chapters = DressUpManager::Instance();
    bool isOver = chapters.CheckNeedSwitchTaskList(false, true);
    // A chapter that is over but has a finish scene goes on to the next check, so its list is
    // still shown unless ComingSoon is next.
    if (isOver && !chapters.CurrentConfigModel->hasChapterFinishScene) return true;
    if (!ComingSoon::IsNext()) return false;
    ComingSoon::Show();
    return true;
}

void TaskDialog::SpawnCellInLast()
{
    // Reached after waits and animations, when the dialog may have been hidden; then nothing is
    // refilled.
    if (Owner().IsActive()) StartRoutine(RefreshUI(true, true));
}

std::vector<DressUpTaskItem> TaskDialog::OpenTasks() const
{
    auto open = DressUpManager::Instance().CurrentTaskList;
    // Only this local copy is cut; the manager keeps its full list.
    if (open.size() > MaxCellCount) open.resize(MaxCellCount);
    return open;
}

bool TaskDialog::InsertAdCoinCell(std::vector<DressUpTaskItem>& list) const
{
    auto& adverts = TaskCoinAdManager::Instance();
    if (IsHideAdEntrance || !adverts.CanInsertAdCoinCell(list)) return false;
    list.push_back({.CellType = DressUpTaskItem::AdCoinCell, .AdCoinAmount = adverts.GetAdCoinReward()});
    // Counting restarts the gap of 180 seconds, so a refill soon afterwards comes out without the
    // advert.
    adverts.CountAdTaskCellShown();
    return true;
}

void TaskDialog::ShowCell(int index, bool spawn)
{
    Cell cell = TaskList.GetItem(index);
    const DressUpTaskItem& item = DataList[static_cast<size_t>(index)];
    // When spawning, a row that already shows this task is left in place and only gets its
    // next-task look. Both fields are compared, as a row may have been an advert before.
    bool isShown = cell->Item().Task == item.Task && cell->Item().CellType == item.CellType;
    if (!spawn || !isShown) cell->RefreshUI(item);
    cell->SetNext(index == 0);
    if (spawn && isShown) return;
    cell->ClickAction = Bind(this, &TaskDialog::ClickCell);
    cell->Owner().SetLocalPosition(SlotPosition(index));
    // A reused row may still be transparent from its stamp, and without a spawn animation nothing
    // else would bring it back.
    if (!spawn) return cell->SetAlpha(1);
    IsPlayingAnimation = true;
    cell->SpawnAnimation(Bind(this, [this] { IsPlayingAnimation = false; }));
}

Vec3 TaskDialog::SlotPosition(int index) const
{
    return TaskCellParent->ToLocal(CellTransforms.at(static_cast<size_t>(index))->Position());
}

// The language may have changed since they were shown.
void TaskDialog::ShowWordsAnew()
{
    for (auto& cell : TaskList.Shown()) cell->RefreshUI(cell->Item());
    TitleLab->SetText(Title());
}

std::string TaskDialog::Title() const
{
    auto& chapter = DressUpManager::Instance().CurrentConfigModel;
    if (!chapter) return {};
    // A text in the chapter itself wins over the localized one; without a chapter the title stays
    // empty.
    return chapter->taskTitleText.empty() ? GameEntry::Localization()->Get(chapter->taskTitleLocalId)
                                          : chapter->taskTitleText;
}

void TaskDialog::RefreshProgress(bool animation)
{
    auto& chapter = DressUpManager::Instance().CurrentConfigModel;
    // A missing chapter counts as one with a gift. Without a gift the method returns early, so
    // EndChapter can't be reached from here.
    bool hasGift = !chapter || !chapter->isToBeContinue;
    TaskProgressView->Owner().SetActive(hasGift);
    BoxImage->Owner().SetActive(hasGift);
    if (!hasGift) return;
    // Set before the call, because the callback clears it and would be overruled if it answered at
    // once.
    if (animation) IsPlayingAnimation = true;
    TaskProgressView->RefreshUI(animation, Bind(this, [this, animation](bool isFull) {
                                    // A refresh without animation leaves the flag alone, since it
                                    // may belong to rows that ShowCell is still spawning.
                                    if (animation) IsPlayingAnimation = false;
                                    if (isFull) EndChapter();
                                }));
}

void TaskDialog::EndChapter()
{
    // The reward starts from the place of the box, which is read before the dialog closes.
    ChapterCompleteRewardDialog::Open(BoxImage->Owner().Position());
    Close();
    HeroPictureManager::Instance().PrepareLockedHeroPicture(Player().CurrentCharacter->characID);
}

// --- The stamp on what was bought last

void TaskDialog::ForgetOldStamp()
{
    if (!LaskClickFinishCell) return;
    int32_t task = LaskClickFinishCell->Item().Task->Id;
    // An order of 0 drops the remembered row, and the opening then fills the list without a stamp.
    if (DressUpManager::Instance().GetTaskOrderById(task) == 0) LaskClickFinishCell = nullptr;
}

Routine TaskDialog::PlayTaskFinishAnimation()
{
    constexpr float untilStamp = 0.6f;
    // A copy, because the member can be cleared during the waits below; comparing the two moments
    // shows whether the stamp is still wanted.
    Cell cell = LaskClickFinishCell;
    cell->ShowConfirmBtn(false);
    while (IsComing()) co_await NextFrame();
    co_await Seconds(untilStamp);
    if (!LaskClickFinishCell) { // the next group has begun meanwhile
        SpawnCellInLast();
        co_return;
    }
    // Set only now, so during the waits the dialog can be closed unless the bar was already full.
    IsPlayingAnimation = true;
    cell->ComleteAnimation(Bind(this, [this, cell] { MoveUpAfter(cell); }));
}

void TaskDialog::MoveUpAfter(Cell stamped)
{
    constexpr float seconds = 0.5f;
    Sequence moves(this);
    // Each row below the stamped one moves to the slot above: with the stamp on row 0 of three,
    // rows 1 and 2 go to slots 0 and 1.
    for (int i = TaskList.IndexOf(stamped) + 1; i < TaskList.ShownCount(); ++i)
        moves.Join(LocalMoveYTo(TaskList.GetItem(i)->Owner(), SlotPosition(i - 1).y, seconds));
    moves.OnComplete(Bind(this, [this, stamped] { EndStamp(stamped); }));
}

void TaskDialog::EndStamp(Cell stamped)
{
    IsPlayingAnimation = false;
    // Must happen before the refill, which compares rows by index. With A stamped in A, B, C the
    // rows become B, C, A; if the new list is B, C, D, the first two stay and only A's row spawns
    // as D.
    TaskList.MoveToEnd(stamped);
    // If another cell has been remembered meanwhile, it is kept.
    if (LaskClickFinishCell == stamped) LaskClickFinishCell = nullptr;
    SpawnCellInLast();
    if (Owner().IsActive()) StartRoutine(ShowGuide2());
}

// --- Guides

Routine TaskDialog::ShowGuide()
{
    co_await Seconds(0.3f);
    if (ProxyManager::userProxy()->CheckNewUserGuideStatus(UserModel::TaskItemClick, UserModel::Dimen1,
                                                           UserModel::Dimen2))
        NewPlayerGuideUI::ShowTaskItemGuide1();
}

Routine TaskDialog::ShowGuide2()
{
    co_await Seconds(0.3f);
    auto player = ProxyManager::userProxy();
    auto standsAt = [&](int32_t step) {
        return player->CheckNewUserGuideStatus(step, UserModel::Dimen1, UserModel::Dimen2);
    };
    // The row may be null, so it is tested before IsHuman is read. At most one of the two guides
    // opens, and TaskItemClick2 goes first.
    auto row = player->GetCurrentDRCharacter();
    if (standsAt(UserModel::TaskItemClick2))
        NewPlayerGuideUI::ShowTaskItemGuide2();
    else if (standsAt(UserModel::DazizOfficeTaskItem1) && row && row->IsHuman != 1)
        NewPlayerGuideUI::ShowDazizOfficeTaskItemGuide1();
}

// Lifts the counters above the dialog, so that the player sees the balance.
Routine TaskDialog::Highlight()
{
    co_await EndOfFrame();
    // One above the dialog's own order: a dialog at 10 puts the coin counter at 11. OnClose takes
    // it down again.
    HomePage::HighlightTopBarItem(m_CachedCanvas->Order() + 1, HomePage::coins);
}

} // namespace NerioGame
