/*
 * Shows the savings against their caps and, once the bank is full, sells its two packs. Open sets
 * up everything from the manager's record and the source it is given; after that only the
 * countdown is refreshed, once a second, and the packs after a purchase. A tap on a pack goes
 * through Sell to the business manager, whose callback redraws the packs and may close the dialog.
 * The panel changes nothing in the record itself.
 */
#include "game/events/piggy_bank/piggy_bank_dlg_panel.h"

#include "engine/core/format.h"
#include "game/events/piggy_bank/money_box_tips_dialog.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/framework/amount_text.h"
#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/levels/level_entrance.h"
#include "game/scenes/procedure_base.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_manager.h"
#include "game/ui/effects/pop_in.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(PiggyBankDlgPanel);

static PiggyBankManager& PiggyBank()
{
    return PiggyBankManager::Instance();
}

// --- Open

void PiggyBankDlgPanel::Open(const PiggyBankDialogData& data)
{
    // Any other source opens the usual form with both packs.
    isLastChance = data.source == PiggyBankDialogData::lastBuyTips;
    bool isFull = PiggyBank().Data().isFull;
    objFullState->SetActive(isFull);
    objCollectState->SetActive(!isFull);
    txtBubble->SetText(GameEntry::Localization()->Get(isFull ? "30426" : "92511"));
    if (isFull)
        piggyBankSpine->BeFull();
    else
        piggyBankSpine->Feed();
    PopInOneByOne({bubble}, isFull ? 0.3f : 0.6f);
    ShowSavings();
    if (isFull) ShowPacks();
    ShowForm();
    SetRemainTime();
}

void PiggyBankDlgPanel::Update()
{
    if (second.HasPassed()) SetRemainTime();
}

static void ShowProgress(Text& text, Image& bar, int saved, int cap)
{
    text.SetText(Format("{0}/{1}", AmountText(saved), AmountText(cap)));
    // A cap of 0 would divide by zero, so the bar is drawn full instead. Otherwise 200 of 800
    // fills a quarter.
    bar.SetFillAmount(cap > 0 ? static_cast<float>(saved) / static_cast<float>(cap) : 1);
}

void PiggyBankDlgPanel::ShowSavings()
{
    auto& savings = PiggyBank().Data();
    ShowProgress(*txtDiamondProgress, *imgDiamondProgress, savings.diamonds, PiggyBank().DiamondCap());
    ShowProgress(*txtCoinProgress, *imgCoinProgress, savings.coins, PiggyBank().CoinCap());
}

// On the last chance, the close button is replaced by one that appears after a moment, so that the player looks first.
void PiggyBankDlgPanel::ShowForm()
{
    constexpr float untilGiveUp = 2.5f;
    // The plain pack is hidden along with the usual tips, which leaves the better pack alone on
    // the last chance. Its owner is taken because the list holds objects, not components.
    for (auto& usual : {normalBuyTips, Ref<Object>(commonShop->Owner()), lightSmall, btnClose})
        usual->SetActive(!isLastChance);
    lightBig->SetActive(isLastChance);
    btnGiveUp->SetActive(isLastChance);
    if (isLastChance) PopInOneByOne({btnGiveUp}, untilGiveUp);
}

void PiggyBankDlgPanel::SetRemainTime()
{
    int seconds = PiggyBank().GetRemainTime();
    // The record's fullness is asked for, too, as there is no sale before that. When the time runs
    // out, only the countdown goes; the dialog stays open.
    objCountDown->SetActive(PiggyBank().Data().isFull && seconds > 0);
    txtCountDown->SetText(HoursToSeconds(seconds));
}

// --- Packs

void PiggyBankDlgPanel::ShowPacks()
{
    auto& sold = PiggyBank().Data();
    for (auto [pack, shopRow, isBought] :
         {std::tuple(highLevelShop, PiggyBankManager::highLevelShopId, sold.highLevelBought),
          std::tuple(commonShop, PiggyBankManager::commonShopId, sold.commonBought)}) {
        auto row = ShopManager::Instance().GetShopRow(shopRow);
        // One missing row is enough to close the dialog, even if the other pack could be shown.
        if (!row) return OnCloseClick(); // the shop doesn't sell it
        pack->ShowBought(isBought);
        pack->RefreshUI(*row);
        // Keeps the id under the name row, not the shop row found above; Sell looks that up again
        // when the button is tapped.
        pack->sell = Bind(this, [this, row = shopRow] { Sell(row); });
    }
}

void PiggyBankDlgPanel::Sell(int32_t shopRow)
{
    constexpr int sourceType = 20;
    auto row = ShopManager::Instance().GetShopRow(shopRow);
    // The row may be gone by the time of the tap; then nothing is bought.
    if (!row) return;
    auto sold = [this](const std::string&) {
        // Reads the bought flags anew, so PiggyBankManager::Sold must have set them by now for the
        // button to change.
        ShowPacks();
        // On the last chance a single purchase closes the dialog. In the usual form it stays open
        // after the first pack, for the second one.
        if (isLastChance || PiggyBank().IsSoldOut()) OnCloseClick();
    };
    BusinessManager::Instance().BuyProduct(row->PurchaseId, Bind(this, sold), sourceType, {}, {}, true);
}

// --- Ways on

void PiggyBankDlgPanel::OnCloseClick()
{
    UIExtension::CloseUIForm(UIFormType::PiggyBankDialog);
}

void PiggyBankDlgPanel::ClickMoreBtn()
{
    // Default data leaves autoClose false, so the tips stay until the player closes them.
    UIExtension::OpenUIForm(UIFormType::MoneyBoxTipsDialog, MoneyBoxTipsDialog::Data{});
}

void PiggyBankDlgPanel::ClickGoBtn()
{
    // Only in this scene does the button lead on to the level's goal; elsewhere it just closes the
    // dialog.
    if (ProcedureBase::Current()->SceneKey() == Constant::Config::DressUpScene)
        LevelEntrance::OpenLevelGoalDialog("MoneyBox");
    OnCloseClick();
}

} // namespace NerioGame
