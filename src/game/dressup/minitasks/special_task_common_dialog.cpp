/*
 * Lets the player choose one skin for a special task, shows it on the figure and plays its
 * animation once it is confirmed. Opening clears the selection, sets up the figure and its
 * completion callback, and then fills the bar with what Offered returns. A tap stores the row in
 * the dialog and in the spine manager before the figure is changed from it. Confirming starts the
 * row's own animation, whose completion hands over to EndWithBubbles with the close action.
 * CloseView records the selected skin and runs the confirm block.
 */
#include "game/dressup/minitasks/special_task_common_dialog.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "game/data/row_text.h"
#include "game/data/rows/dr_special_task_skin.h"
#include "game/data/rows/dr_special_task_spine.h"
#include "game/data/rows/dr_tasks.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(SpecialTaskCommonDialog);

namespace {

// The key of the button's text, by the key of the title.
int32_t ConfirmWord(int32_t title)
{
    // Used for a title without a pair of its own: 91326 gives 91343, but 91330 isn't in the table
    // and gives 91300.
    constexpr int32_t thisOne = 91300;
    constexpr struct
    {
        int32_t title, confirm;
    } words[] = {{91324, 91341}, {91325, 91342}, {91326, 91343}, {91327, 91344}, {91328, 91345}};
    auto found = std::ranges::find(words, title, [](auto& word) { return word.title; });
    return found == std::end(words) ? thisOne : found->confirm;
}

} // namespace

void SpecialTaskCommonDialog::OnInit(const Any& userData)
{
    MiniTaskBarDialog::OnInit(userData);
    SpineManager = Get<DifferTaskCommonSpineManager>();
    CellList.Init(CollectionCell, Container);
}

void SpecialTaskCommonDialog::OnOpen(const Any& userData)
{
    MiniTaskBarDialog::OnOpen(userData);
    data = userData ? userData.As<SpecialTaskCommonDlgData>() : SpecialTaskCommonDlgData();
    // CloseView tells by this null that there is no skin to record, so a selection from an earlier
    // opening must not survive here.
    CurrentSelectSkinModel = SpineManager->CurrentSelectSkinModel = nullptr;
    SpineManager->ShowSpineObj(false);
    // Everything below reads the task. Without one no background is loaded, no callback is bound
    // and no choices are shown.
    if (!data.task) return;
    SpineManager->Init(data.task->SpecialSpineId);
    ShowBackground();
    SpineManager->SpineAniamtionCompletionAction = Bind(this, &SpecialTaskCommonDialog::OnChangeComplete);
    RefreshUI();
}

void SpecialTaskCommonDialog::ShowBackground()
{
    auto figure = GameEntry::DataTable()->Get<DRSpecialTaskSpine>().Find(data.task->SpecialSpineId);
    // With no row, or a row that names no background, the sprite stays as it was.
    if (figure && !IsNone(figure->HomeBg)) HomeBg->SetSprite(Assets::Load<Sprite>("SpecialIcons/" + figure->HomeBg));
}

// Some skins are only offered if she chose the one that they build on in an earlier task.
std::vector<Ptr<DRSpecialTaskSkin>> SpecialTaskCommonDialog::Offered() const
{
    auto& chosen = ProxyManager::userProxy()->Model().CurrentCharacter->cacheSpecialSpineSkinList;
    auto isThere = [&](const std::string& skin) {
        // A requirement that is none counts as met, so a row without any is open to everyone. The
        // four are joined with "and": a row that names two skins needs both of them among the
        // chosen ones.
        return IsNone(skin) || std::ranges::find(chosen, skin) != chosen.end();
    };
    std::vector<Ptr<DRSpecialTaskSkin>> offered;
    // The result follows the order of the table, not that of SkinsArr. RefreshUI selects the first
    // one, so this order decides what she wears when the dialog opens.
    for (DRSpecialTaskSkin* row : GameEntry::DataTable()->Get<DRSpecialTaskSkin>().Rows()) {
        bool isOfTask = std::ranges::find(data.task->SkinsArr, row->Id) != data.task->SkinsArr.end();
        bool canFollow =
            isThere(row->RelySkin1) && isThere(row->RelySkin2) && isThere(row->RelySkin3) && isThere(row->RelySkin4);
        if (isOfTask && canFollow) offered.push_back(row);
    }
    return offered;
}

void SpecialTaskCommonDialog::RefreshUI()
{
    if (data.task->TaskType != TaskTypeSpecialTask) return;
    auto offered = Offered();
    BottomeBar->SetActive(false);
    CellList.Show(offered, Bind(this, &SpecialTaskCommonDialog::TapCell));
    // The selection is still null here and the bar stays hidden, so nothing can be confirmed and
    // the dialog goes on to AutoClose.
    if (offered.empty()) {
        ShowTitle("-1.0", -1);
        StartRoutine(AutoClose());
        return;
    }
    StartRoutine(ShowBottomBarAnimation(true));
    // Goes past TapCell on purpose of its effect: the first skin is put on without the task's
    // animation and without the tap sound. The cells must have been shown before First is asked
    // for.
    ClickCollectionCell(offered.front(), CellList.First());
    ShowTitle(offered.front()->DialogTitle, offered.front()->DialogTitleLocalId);
    ShowConfirmWord(ConfirmWord(offered.front()->DialogTitleLocalId));
}

void SpecialTaskCommonDialog::ClickCollectionCell(Ptr<DRSpecialTaskSkin> row, Ref<SpecialTaskCollectionCell> cell)
{
    CurrentSelectSkinModel = SpineManager->CurrentSelectSkinModel = row;
    CellList.Select(cell);
    UpdateSpine();
}

// Puts the tapped skin on her, together with the task's own animation: the cream is poured.
void SpecialTaskCommonDialog::TapCell(Ptr<DRSpecialTaskSkin> row, Ref<SpecialTaskCollectionCell> cell)
{
    ClickCollectionCell(row, cell);
    // UpdateSpine has just put the bare skin on. This second call adds the task's tool skin and
    // animation to it.
    SpineManager->ChangeSkin(data.task->Type, row->SkinPath, data.task->AnimationSkinPath, data.task->AnimationName);
    PlayUISound(choiceTapped);
}

void SpecialTaskCommonDialog::UpdateSpine()
{
    // Reads the selected row without a test, so a row must be selected before this is called.
    SpineManager->ChangeSkin(data.task->Type, CurrentSelectSkinModel->SkinPath);
}

void SpecialTaskCommonDialog::ClickConfirm()
{
    StartRoutine(ShowBottomBarAnimation(false));
    ComeCloser();
    // Needs a selected row as well, which RefreshUI provides whenever it offers anything.
    SpineManager->AddSkinPath(CurrentSelectSkinModel->SkinPath);
    SpineManager->StartAnimation(CurrentSelectSkinModel->SkinAnimationName, CurrentSelectSkinModel->AnimationSkinPath);
    PlayUISound(choiceConfirmed);
    PlayTaskSound(*data.task);
}

void SpecialTaskCommonDialog::OnChangeComplete()
{
    EndWithBubbles(*data.task, data.closeAction);
}

void SpecialTaskCommonDialog::CloseView()
{
    if (CurrentSelectSkinModel) ProxyManager::userProxy()->AddSpecialSpineSkin(CurrentSelectSkinModel->SkinPath);
    SpineManager->ShowSpineObj(false);
    Close();
    RunOnce(data.ConfirmBlock);
}

} // namespace NerioGame
