/*
 * Declares the dialog in which one of several skins is chosen for a special task. RefreshUI fills
 * the cells and makes the first selection, taps change it, and ClickConfirm and CloseView act on
 * it, so the selected row and the opening data are what the methods share.
 */
#pragma once

#include "engine/ui/image.h"
#include "game/dressup/minitasks/differ_task_common_spine_manager.h"
#include "game/dressup/minitasks/mini_task_bar_dialog.h"
#include "game/dressup/minitasks/mini_task_cell.h"
#include "game/dressup/minitasks/mini_task_choices.h"
#include "game/dressup/minitasks/mini_task_data.h"

namespace NerioGame {

// A special task: face masks, hot stones. What is confirmed stays with her, and later tasks build on it.
class SpecialTaskCommonDialog : public MiniTaskBarDialog
{
    FIELDS(SpecialTaskCommonDialog, MiniTaskBarDialog, HomeBg, CollectionCell, Container)
public:
    void RefreshUI();
    void ClickCollectionCell(Ptr<DRSpecialTaskSkin> row, Ref<SpecialTaskCollectionCell> cell);
    void ClickConfirm() override;
    void CloseView() override;
    void UpdateSpine(); // what is selected

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;

private:
    std::vector<Ptr<DRSpecialTaskSkin>> Offered() const;
    void ShowBackground();
    void TapCell(Ptr<DRSpecialTaskSkin> row, Ref<SpecialTaskCollectionCell> cell);
    void OnChangeComplete();

    Ref<Image> HomeBg;
    Ref<SpecialTaskCollectionCell> CollectionCell;
    Ref<Object> Container;
    // Looked up in OnInit, so it isn't among the FIELDS.
    Ref<DifferTaskCommonSpineManager> SpineManager;
    MiniTaskChoices<SpecialTaskCollectionCell> CellList;
    // Kept equal to the member of the same name in SpineManager. It is null when nothing is
    // offered.
    Ptr<DRSpecialTaskSkin> CurrentSelectSkinModel;
    SpecialTaskCommonDlgData data;
};

} // namespace NerioGame
