/*
 * Runs one step of the pumpkin's treatment, chosen by the task's Type. RefreshUI offers the skins
 * of the step and selects the first, so the confirm button is ready at once if there are any.
 * Choose records each selection; ClickConfirm then starts the animation, whose end comes back
 * through SpineAniamtionCompletionAction to OnChangeComplete. CloseView finishes the step before
 * it reports to ConfirmBlock.
 */
#include "game/dressup/minitasks/pumpkin_dialog.h"

#include "game/data/rows/dr_tasks.h"
#include "game/dressup/tasks/task_bubbles.h"
#include "game/framework/proxy_manager.h"
#include "game/player/outfit_types.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(PumpkinDialog);

static void CloseForm()
{
    UIExtension::CloseUIForm(UIFormType::PumpkinDialogDialog);
}

void PumpkinDialog::OnInit(const Any& userData)
{
    MiniTaskBarDialog::OnInit(userData);
    SpineManager = Get<PumpkinSpineManager>();
    CellList.Init(CollectionCell, Container);
}

void PumpkinDialog::OnOpen(const Any& userData)
{
    MiniTaskBarDialog::OnOpen(userData);
    data = userData ? userData.As<PumpkinDialogData>() : PumpkinDialogData();
    SpineManager->ShowSpineObj(true);
    SpineManager->Rest();
    ConfrimBtn->SetActive(false);
    // Words and choices depend on the task's type. Without a task the confirm button stays hidden.
    if (!data.task.Task) return;
    constexpr int32_t titles = 91328, confirms = 91345; // one below those of the first step, whose type is 1
    // Type 1 gives title 91329 and confirm word 91346.
    ShowWords(titles + data.task.Task->Type, confirms + data.task.Task->Type);
    SpineManager->SpineAniamtionCompletionAction = Bind(this, &PumpkinDialog::OnChangeComplete);
    RefreshUI();
}

// There is a light for each face, in the same order. Only the one that fits the chosen face is offered.
std::vector<Ptr<DRSkins>> PumpkinDialog::Offered() const
{
    auto& skins = data.task.Skins;
    int32_t process = data.task.Task->Type;
    if (process >= PumkinProcessTypeClean && process <= PumkinProcessTypeCarve) return skins;
    if (process != PumkinProcessTypeLight) return {};
    int32_t shape = ProxyManager::userProxy()->Model().CurrentCharacter->pumkinShapeType;
    // The shape is an index kept in the carving step: 2 offers only the third light. With three
    // lights, 3 is out of range and nothing is offered.
    if (shape < 0 || shape >= static_cast<int32_t>(skins.size())) return {};
    return {skins[shape]};
}

void PumpkinDialog::RefreshUI()
{
    auto offered = Offered();
    BottomeBar->SetActive(true);
    CellList.Show(offered, Bind(this, [this](Ptr<DRSkins> skin, Ref<NailArtDialogCollectionCell> cell) {
                      Choose(skin, cell);
                      if (data.task.Task->Type == PumkinProcessTypeCarve) NailStart->Restart();
                      PlayUISound(choiceTapped);
                  }));
    // Through Choose, not the handler above, so the first choice is kept without sound or
    // particles.
    if (!offered.empty()) Choose(offered.front(), CellList.First());
    // Comes after the choice, because it reads the player's record back.
    UpdateSpine();
}

void PumpkinDialog::Choose(Ptr<DRSkins> skin, Ref<NailArtDialogCollectionCell> cell)
{
    ClickCollectionCell(skin, cell);
    // The cell's index becomes the shape by which Offered later finds the light.
    if (data.task.Task->Type == PumkinProcessTypeCarve)
        ProxyManager::userProxy()->SetPumkinShapeType(CellList.IndexOf(cell));
}

void PumpkinDialog::ClickCollectionCell(Ptr<DRSkins> skin, Ref<NailArtDialogCollectionCell> cell)
{
    CellList.Select(cell);
    SpineManager->UpdateSkin(data.task.Task->Type, skin, data.task.Task);
    ConfrimBtn->SetActive(true);
}

void PumpkinDialog::UpdateSpine()
{
    SpineManager->ResetLastSkin();
    SpineManager->UpdateSkin();
}

void PumpkinDialog::ClickConfirm()
{
    SpineManager->StartAnimation();
    PlayUISound(choiceConfirmed);
    PlayTaskSound(*data.task.Task);
    BottomeBar->SetActive(false);
    ComeCloser();
}

void PumpkinDialog::OnChangeComplete()
{
    if (!OpenTaskBubbles(*data.task.Task, Bind(this, [] { CloseForm(); }))) CloseForm();
    // Runs at once, even while bubbles are still open.
    RunOnce(data.closeAction);
}

void PumpkinDialog::CloseView()
{
    // First, so that ConfirmBlock runs when the dirt has already been reported as removed.
    SpineManager->EndStep();
    RunOnce(data.ConfirmBlock);
    Close();
}

} // namespace NerioGame
