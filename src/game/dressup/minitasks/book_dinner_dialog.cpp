/*
 * Runs one step of booking a dinner, given by dinnerProcessType. The rows that fit the step become
 * cells, and selecting one writes it to the player's data at once; the table is then redrawn from
 * that data, not from the cell. Confirming therefore stores nothing more: it plays an effect and
 * starts the closing. CloseView hands control back through ConfirmBlock.
 */
#include "game/dressup/minitasks/book_dinner_dialog.h"

#include "engine/core/text.h"
#include "game/data/rows/dr_dinner_skin.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/outfit_types.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(BookDinnerDialog);

namespace {

constexpr int tableLaid = 2128; // sound

// Read anew at each call, because the first step of the booking can change it.
int32_t Restaurant()
{
    return ProxyManager::userProxy()->Model().CurrentCharacter->RestaurantType;
}

int32_t TitleOf(int32_t process)
{
    switch (process) {
    case DinnerProcessTypeWine: return 91323;
    case DinnerProcessTypeCandle: return 91322;
    case DinnerProcessTypeRose:
    case DinnerProcessTypeRoseMixCandle: return 91321;
    default: return 91320;
    }
}

} // namespace

void BookDinnerDialog::OnInit(const Any& userData)
{
    MiniTaskBarDialog::OnInit(userData);
    SpineManager = Get<BookDinnerSpineManager>();
    CellList.Init(CollectionCell, Container);
}

void BookDinnerDialog::OnOpen(const Any& userData)
{
    MiniTaskBarDialog::OnOpen(userData);
    // Opened without data, the dialog gets step 0 and an empty ConfirmBlock.
    data = userData ? userData.As<BookDinnerDialogData>() : BookDinnerDialogData();
    constexpr int32_t perfect = 91340;
    ShowWords(TitleOf(data.dinnerProcessType), perfect);
    HideEffects();
    SpineManager->ShowSpineObj(true);
    SpineManager->Rest();
    RefreshUI();
}

// What can be put on the table depends on the restaurant.
std::vector<Ptr<DRDinnerSkin>> BookDinnerDialog::Offered() const
{
    std::vector<Ptr<DRDinnerSkin>> offered;
    int32_t process = data.dinnerProcessType;
    // The check relies on the order of the process types, with Dinner lowest and RoseMixCandle
    // highest. A step outside that range offers nothing, and RefreshUI then closes the dialog.
    if (process < DinnerProcessTypeDinner || process > DinnerProcessTypeRoseMixCandle) return offered;
    for (DRDinnerSkin* row : GameEntry::DataTable()->Get<DRDinnerSkin>().Rows()) {
        // The Dinner step chooses the restaurant itself, so its rows are not filtered by the
        // present one.
        bool fits = process == DinnerProcessTypeDinner || row->RestaurantType == Restaurant();
        if (row->DinnerProcessType == process && fits) offered.push_back(row);
    }
    return offered;
}

void BookDinnerDialog::RefreshUI()
{
    auto offered = Offered();
    BottomeBar->SetActive(false);
    // The sound belongs to the tap alone; the choice made in advance below calls
    // ClickCollectionCell directly and stays silent.
    CellList.Show(offered, Bind(this, [this](Ptr<DRDinnerSkin> row, Ref<DinnerDialogCollectionCell> cell) {
                      ClickCollectionCell(row, cell);
                      PlayUISound(choiceTapped);
                  }));
    if (offered.empty()) {
        StartRoutine(AutoClose());
    } else {
        StartRoutine(ShowBottomBarAnimation(true));
        // The first row is stored as well as marked, so opening the dialog already replaces an
        // earlier choice for this step.
        ClickCollectionCell(offered.front(), CellList.First());
    }
    UpdateSpine();
}

void BookDinnerDialog::ClickCollectionCell(Ptr<DRDinnerSkin> row, Ref<DinnerDialogCollectionCell> cell)
{
    auto player = ProxyManager::userProxy();
    int32_t process = row->DinnerProcessType;
    if (process == DinnerProcessTypeRoseMixCandle) {
        // One row carries two skins, the candle first: "a,b" sets candle a and rose b. With "a"
        // alone the rose stays as it was.
        auto both = Split(row->SkinPath, ',');
        player->SetDinnerSkinPath(DinnerProcessTypeCandle, both[0]);
        if (both.size() > 1) player->SetDinnerSkinPath(DinnerProcessTypeRose, both[1]);
    } else {
        // The later steps offer only rows of this restaurant, so it has to be stored along with
        // the skin.
        if (process == DinnerProcessTypeDinner) player->SetRestaurantType(row->RestaurantType);
        player->SetDinnerSkinPath(process, row->SkinPath);
    }
    CellList.Select(cell);
    UpdateSpine();
}

void BookDinnerDialog::UpdateSpine()
{
    // The figure holds its own copy of the choices, which must be fetched again before it is
    // drawn.
    SpineManager->ResetLastSkin();
    SpineManager->UpdateSkin();
}

void BookDinnerDialog::ClickConfirm()
{
    // The Dinner step has its own effect; in the other steps the restaurant decides, and
    // ThirdAnimator serves whatever is neither CityView nor SunSet.
    auto effect = data.dinnerProcessType == DinnerProcessTypeDinner ? BlingAnimator
                  : Restaurant() == DinnerRestaurantTypeCityView    ? FirstAnimator
                  : Restaurant() == DinnerRestaurantTypeSunSet      ? MidAnimator
                                                                    : ThirdAnimator;
    effect->SetActive(true);
    SpineManager->Celebrate(data.dinnerProcessType);
    PlayUISound(tableLaid);
    StartRoutine(AutoClose());
}

void BookDinnerDialog::HideEffects()
{
    for (auto& effect : {FirstAnimator, MidAnimator, ThirdAnimator, BlingAnimator}) effect->SetActive(false);
}

void BookDinnerDialog::CloseView()
{
    HideEffects();
    SpineManager->ShowSpineObj(false);
    Close();
    // Comes last, so that what follows starts with the table hidden and the dialog closed.
    RunOnce(data.ConfirmBlock);
}

} // namespace NerioGame
