#pragma once

#include "game/dressup/minitasks/book_dinner_dialog_data.h"
#include "game/dressup/minitasks/book_dinner_spine_manager.h"
#include "game/dressup/minitasks/mini_task_bar_dialog.h"
#include "game/dressup/minitasks/mini_task_cell.h"
#include "game/dressup/minitasks/mini_task_choices.h"

namespace NerioGame {

// A dinner is booked: the place, then what stands on the table. A choice is kept as soon as it is selected.
class BookDinnerDialog : public MiniTaskBarDialog
{
    FIELDS(BookDinnerDialog, MiniTaskBarDialog, CollectionCell, Container, FirstAnimator, MidAnimator, ThirdAnimator,
           BlingAnimator)
public:
    void RefreshUI();
    void ClickCollectionCell(Ptr<DRDinnerSkin> row, Ref<DinnerDialogCollectionCell> cell);
    void ClickConfirm() override;
    void CloseView() override;
    void UpdateSpine(); // what was chosen

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;

private:
    std::vector<Ptr<DRDinnerSkin>> Offered() const;
    void HideEffects();

    Ref<DinnerDialogCollectionCell> CollectionCell;
    Ref<Object> Container;
    Ref<Object> FirstAnimator, MidAnimator, ThirdAnimator, BlingAnimator; // each plays when it is shown
    Ref<BookDinnerSpineManager> SpineManager;
    MiniTaskChoices<DinnerDialogCollectionCell> CellList;
    BookDinnerDialogData data;
};

} // namespace NerioGame
