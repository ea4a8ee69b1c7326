/*
 * Lets the player try nail designs and closes a second after one is confirmed. A tap goes through
 * ClickCollectionCell, which records the design at once, so ClickConfirm has nothing left to store
 * and only plays the ending. Whether through CloseSoon or directly, the way out is CloseView,
 * which gives up ConfirmBlock as it runs it.
 */
#include "game/dressup/minitasks/nail_art_dialog.h"

#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/tasks/task_bubbles.h"

namespace NerioGame {

REGISTER_TYPE(NailArtDialog);

void NailArtDialog::OnInit(const Any& userData)
{
    MiniTaskBarDialog::OnInit(userData);
    SpineManager = Get<ManicureSpineManager>();
    CellList.Init(CollectionCell, Container);
}

void NailArtDialog::OnOpen(const Any& userData)
{
    MiniTaskBarDialog::OnOpen(userData);
    data = userData ? userData.As<NailArtDlgData>() : NailArtDlgData();
    constexpr int32_t newNails = 91333, paintThem = 91350;
    ShowWords(newNails, paintThem);
    SpineManager->ShowSpineObj(true);
    SpineManager->Rest();
    // Stays hidden until a design is tapped.
    ConfrimBtn->SetActive(false);
    RefreshUI();
}

void NailArtDialog::RefreshUI()
{
    BottomeBar->SetActive(true);
    // Undoes what ClickConfirm did at the last opening.
    BottomeBar->Get<CanvasGroup>()->SetBlocksHits(true);
    CellList.Show(data.task.Skins, Bind(this, &NailArtDialog::ClickCollectionCell));
    UpdateSpine();
}

void NailArtDialog::ClickCollectionCell(Ptr<DRSkins> row, Ref<NailArtDialogCollectionCell> cell)
{
    CellList.Select(cell);
    SpineManager->UpdateSkin(row->SkinPath);
    SpineManager->Paint(row->SkinAnimationName);
    ConfrimBtn->SetActive(true);
    NailStart->Restart();
    PlayUISound(choiceTapped);
    PlayTaskSound(*data.task.Task);
}

void NailArtDialog::UpdateSpine()
{
    SpineManager->ResetLastSkin();
    SpineManager->UpdateSkin();
}

void NailArtDialog::ClickConfirm()
{
    StartRoutine(CloseSoon());
    BottomeBar->Get<CanvasGroup>()->SetBlocksHits(false); // the choice is final
    NailStart->Stop();
    NailStart->Clear();
    NailEnd->Play();
    SpineManager->Admire();
    PlayUISound(choiceConfirmed);
}

Routine NailArtDialog::CloseSoon()
{
    constexpr float seconds = 1;
    co_await Seconds(seconds);
    BottomeBar->SetActive(false);
    SpineManager->ShowSpineObj(false);
    // Closed first; the bubbles get no callback, so nothing here waits for them.
    CloseView();
    OpenTaskBubbles(*data.task.Task);
}

void NailArtDialog::CloseView()
{
    // The selection is empty only if nothing was tapped, as the confirm button appears with the
    // first tap. The first design is then recorded before ConfirmBlock runs.
    if (!CellList.HasSelected() && !data.task.Skins.empty())
        SpineManager->UpdateSkin(data.task.Skins.front()->SkinPath);
    Close();
    RunOnce(data.ConfirmBlock);
}

} // namespace NerioGame
