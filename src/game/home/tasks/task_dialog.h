#pragma once

#include <string>
#include <vector>

#include "engine/core/routine.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/dressup/tasks/task_dlg_data.h"
#include "game/dressup/tasks/task_progress_base.h"
#include "game/framework/prelude.h"
#include "game/home/tasks/task_cell.h"
#include "game/scenes/way.h"
#include "game/shop/vip/add_sliver_coin_anim.h"
#include "game/ui/base_dialog.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// What is to be done in the chapter, and what it costs. A task that is bought leads back to the home page, which shows
// what it brings; the next opening stamps it and lets the next one in.
class TaskDialog : public BaseDialog
{
    FIELDS(TaskDialog, BaseDialog, TaskCellParent, TaskCellObj, CellTransforms, TaskProgressView, TitleLab, BoxImage,
           addSliverCoinAnim)
    ACTIONS(OnClickCloseBtn)
public:
    static constexpr int MaxCellCount = 2; // tasks, beside which an advert may stand

    void OnClickCloseBtn();

    const PooledItemList<TaskCell>& TaskCellList() const { return TaskList; }
    const std::vector<DressUpTaskItem>& TaskDataList() const { return DataList; }

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void BeforeScaleAnimation(const Any& userData) override;
    void ApplicationPaused(bool paused) override;

private:
    using Cell = Ref<TaskCell>;

    // --- The list
    void ForgetOldStamp(); // of another chapter
    Routine RefreshUI(bool spawnCells, bool progressAnimation);
    void SpawnCellInLast();
    static bool LeadsOn();
    std::vector<DressUpTaskItem> OpenTasks() const;
    bool InsertAdCoinCell(std::vector<DressUpTaskItem>& list) const;
    void ShowCell(int index, bool spawn);
    Vec3 SlotPosition(int index) const; // within the cells' parent
    void ShowWordsAnew();
    std::string Title() const;
    void RefreshProgress(bool animation);
    void EndChapter();

    // --- The stamp on what was bought last
    Routine PlayTaskFinishAnimation();
    void MoveUpAfter(Cell stamped);
    void EndStamp(Cell stamped);

    // --- Buying
    void ClickCell(const DressUpTaskItem& item, Cell cell);
    void Buy(const DressUpTaskItem& item, Cell cell);
    void AfterCoinAnimationAction(const DressUpTaskItem& item, Cell cell, const Way& way);
    Routine RouteTask(DressUpTaskItem item, Cell cell, Way way);
    void ShowStory(const DressUpTaskItem& item, Cell cell);
    void ShowCoinNotEnough(const DressUpTaskItem& item);
    void ClickAdCell();
    static void PayForAdvert(Ref<TaskDialog> dialog);
    void OnAdvertShown();
    Routine OfferAdvertsAgain();

    // --- Guides
    Routine ShowGuide();
    Routine ShowGuide2();
    Routine Highlight();

    Ref<Object> TaskCellParent;
    Ref<TaskCell> TaskCellObj;
    std::vector<Ref<Object>> CellTransforms; // where the first cell lies, the second, the third
    Ref<TaskProgress> TaskProgressView;
    Ref<Text> TitleLab;
    Ref<Image> BoxImage; // the reward flies from here
    Ref<AddSliverCoinAnim> addSliverCoinAnim;

    PooledItemList<TaskCell> TaskList;
    std::vector<DressUpTaskItem> DataList;
    TaskDlgData data;
    Cell LaskClickFinishCell;        // still to be stamped
    bool IsPlayingAnimation = false; // the dialog can't be closed
    bool IsHideAdEntrance = false;   // an advert has just been shown
};

} // namespace NerioGame
