/*
 * Lets the player try on the skins of one task and then keep or drop the change. ClickRightBar
 * stores the task in CurrentTaskItem, hides the panels and has RefreshSkinView fill the drawer
 * from OfferedSkins. Each choice is shown on her through Choose; ConfirmChangeSkinView then saves
 * it, and CloseSkinView cancels it. The caller sets isBought beforehand: it separates a task just
 * paid for, which can't be cancelled, from a finished one that is picked again.
 */
#include <algorithm>
#include <iterator>

#include "game/data/row_text.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/effects/particles_manager.h"
#include "game/dressup/tasks/task_bubbles.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/form_coroutine_util.h"
#include "game/home/main_page_ui.h"
#include "game/player/user_proxy.h"

// The drawer in which the player chooses one of the skins that a task offers.
namespace NerioGame {

using Event = Constant::Event;

namespace {

int32_t CurrentCharacter()
{
    return ProxyManager::userProxy()->Model().CurrentCharacter->characID;
}

bool IsWorn(const DRSkins& skin)
{
    // The slot is SceneType together with Type, and the skin is worn if the current character's
    // path for that slot equals its own.
    return ProxyManager::userProxy()->GetSkinPath(CurrentCharacter(), skin.SceneType, skin.Type) == skin.SkinPath;
}

bool IsWornWhole(const DRSkins& skin)
{
    // One part that isn't worn, or whose id isn't in the table, makes the whole set count as not
    // worn.
    return std::ranges::all_of(skin.MultiSkins, [](int32_t id) {
        auto part = GameEntry::DataTable()->Get<DRSkins>().Find(id);
        return part && IsWorn(*part);
    });
}

} // namespace

std::vector<Ptr<DRSkins>> MainPageUI::OfferedSkins() const
{
    auto her = CurrentMixSkinManager();
    auto mixed = her ? her->GetMixResultDressSkin(*CurrentTaskItem.Task) : std::nullopt;
    // A mixed result replaces the task's own list and skips the dye filter below. It may be empty,
    // which RefreshSkinView handles.
    if (mixed) return *mixed;
    auto& all = CurrentTaskItem.Skins;
    // A dye is offered when she wears the haircut that it belongs to, or that haircut in another of these dyes.
    auto goesWithHer = [&](const Ptr<DRSkins>& skin) {
        // Say dyes A and B both rely on haircut H. If she has A, the search for B finds A with the
        // same RelySkinPath and a SkinPath that she has, so B is offered even when H itself isn't
        // found on her.
        return std::ranges::any_of(all, [&](const Ptr<DRSkins>& other) {
            bool isAlike = other->RelySkinPath == skin->RelySkinPath;
            return isAlike && (her->HasSkinPath(other->RelySkinPath) || her->HasSkinPath(other->SkinPath));
        });
    };
    std::vector<Ptr<DRSkins>> offered;
    std::ranges::copy_if(all, std::back_inserter(offered), [&](const Ptr<DRSkins>& skin) {
        // The test of her has to stand first, because goesWithHer uses her without asking.
        return IsNone(skin->RelySkinPath) || (her && goesWithHer(skin));
    });
    return offered;
}

void MainPageUI::ClickRightBar(const DressUpTaskItem& item)
{
    CurrentTaskItem = item;
    ShowCurrentModeUI(false);
    if (auto her = CurrentMixSkinManager()) her->ReadAhead(item);
    FormCoroutineUtil::DelayFrames(*this, isBought ? 1 : 0, Bind(this, &MainPageUI::RefreshSkinView));
}

void MainPageUI::RefreshSkinView()
{
    constexpr int32_t firstTask = 1;
    auto skins = OfferedSkins();
    // With nothing to choose, a bought task must still be completed, or it would stay underway. A
    // repeated one just gets its panels back.
    if (skins.empty()) return isBought ? OnTaskAnimationComplete() : ShowCurrentModeUI(true);

    ShowSkinView(true);
    SetTopBarForSkinView(!isBought); // no way into the shop before the choice of a bought task is made
    SkinViewCancelBtn->SetActive(!isBought);
    // Hidden until something is chosen. Choose shows it again, after a tap or in the loop below
    // for a single skin that is already worn.
    confirmBtn->Owner().SetActive(false);
    SelectedSkinCell = nullptr;
    chosenSkin = nullptr;
    SkinCellList.ShowCount(static_cast<int>(skins.size()));
    for (int i = 0; i < SkinCellList.ShownCount(); ++i) {
        Ptr<DRSkins> skin = skins[i];
        auto cell = SkinCellList.GetItem(i);
        bool isWorn = skin->IsMultiSkin ? IsWornWhole(*skin) : IsWorn(*skin);
        cell->RefreshUI(skin, isWorn, CurrentTaskItem.Task);
        cell->ShowFinger(isBought && CurrentTaskItem.Task->Id == firstTask);
        cell->ClickAction = Bind(this, [this, cell](Ptr<DRSkins> tapped) { ClickSkinCell(tapped, cell); });
        if (isWorn && skin->IsMultiSkin) SelectedSkinCell = cell; // noted, so that the next choice takes its mark away
        if (isWorn && !skin->IsMultiSkin) Choose(skin, cell);
    }
}

void MainPageUI::ShowSkinView(bool show)
{
    ChangeSkinView->SetActive(show);
    EventManager::Instance().NotifyEvent(Event::RefreshTileCollectBubble, !show && !IsCloseToHer());
}

void MainPageUI::SetTopBarForSkinView(bool showDiamond)
{
    ValueArea->SetActive(showDiamond);
    // Coins and lives go in both cases. ShowMainUI turns them on again when the home panels
    // return.
    CoinCurrentCell->SetActive(false);
    LiveCurrentCell->SetActive(false);
}

void MainPageUI::ClickSkinCell(Ptr<DRSkins> skin, Ref<HomeTaskSkinCell> cell)
{
    if (auto particles = ParticlesManager::Instance()) {
        // Only the horizontal place follows the tapped cell; the height is 0 in the drawer's own
        // coordinates.
        Vec3 place = ChangeSkinView->ToLocal(cell->ContenImage->Owner().Position());
        particles->PlayDressUpClickParticle({place.x, 0});
    }
    Choose(skin, cell);
    PlayUISound(skinTapped);
    PlayTaskParticle(false);
    for (int i = 0; i < SkinCellList.ShownCount(); ++i) SkinCellList.GetItem(i)->CleanFinger();
}

void MainPageUI::Choose(Ptr<DRSkins> skin, Ref<HomeTaskSkinCell> cell)
{
    if (auto her = CurrentMixSkinManager())
        skin->IsMultiSkin ? her->MultiChangeSkin(skin) // without the task, which would undress her for good
                          : her->SingleChangeSkin(skin, CurrentTaskItem.Task);
    // Unmarking comes before marking, so that a second tap on the same cell leaves it marked.
    if (SelectedSkinCell) SelectedSkinCell->SetSelect(false);
    SelectedSkinCell = cell;
    SelectedSkinCell->SetSelect(true);
    chosenSkin = skin;
    confirmBtn->Owner().SetActive(true);
}

void MainPageUI::ConfirmChangeSkinView()
{
    // The drawer is hidden right after this test, so a second tap on the button stops here and
    // doesn't record the task again.
    if (!ChangeSkinView->IsActiveItself()) return;
    ShowSkinView(false);
    RecordTaskFinished();
    PlayUISound(changeDone);
    SetTopBarForSkinView(false);

    auto her = CurrentMixSkinManager();
    // Without her there is nothing to save, but the feedback must still run, since it brings back
    // the panels and ends the task.
    if (!her) return ShowTaskFeedBack();
    bool savesLater = chosenSkin && chosenSkin->ConfirmSkinAfterAnimation;
    if (!savesLater) her->ConfirmSkin(CurrentCharacter());
    // No animation means no callback, so a skin that was to be saved later is saved here.
    if (!her->ShouldPlayMakeUpAnimation()) {
        her->ConfirmSkin(CurrentCharacter());
        return FinishChoice();
    }
    her->ResetLastSkins();
    her->PlayMakeUpAnimation(Bind(this, [this, her, savesLater] {
        // Time has passed since the animation began, so she is tested again before use.
        if (savesLater && her) {
            her->ConfirmSkin(CurrentCharacter());
            her->ResetLastSkins();
        }
        FinishChoice();
    }));
}

void MainPageUI::FinishChoice()
{
    if (isBought && HasTaskBubbles(*CurrentTaskItem.Task)) PlayTaskParticle(true);
    ShowTaskFeedBack();
}

void MainPageUI::CloseSkinView()
{
    // A bought task has to end with a choice; leaving here would skip EndTask and keep it
    // underway.
    if (!ChangeSkinView->IsActiveItself() || isBought) return;
    ShowSkinView(false);
    ShowCurrentModeUI(true);
    if (auto her = CurrentMixSkinManager()) her->CancelChange();
    // In Home mode ShowMainUI has just brought back the counters, and hiding them here would undo
    // that.
    if (CurrentMode == MainPageMode::DressUp) SetTopBarForSkinView(false);
}

} // namespace NerioGame
