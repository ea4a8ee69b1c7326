/*
 * Sells boosters of the type it was opened with. Both diamond buttons build a Purchase and pass it
 * to Buy, which either starts the payment or opens the shop; the advert button takes its own path.
 * Payment and advert meet in Grant, which stores the boosters and tells the opener. After a visit
 * to the shop the dialog shows what is still missing, and the player has to press again to buy.
 */
#include "game/match3/hud/boosters/buy_booster_dialog.h"

#include "engine/core/lease.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/board/sound_manager.h"
#include "game/match3/flow/level_play_stats.h"
#include "game/player/booster_inventory.h"
#include "game/player/match_game_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_dialog.h"
#include "game/ui/trails/pay_with_flight.h"
#include "game/ui/ui_extension.h"

namespace MatchGame::UI {

REGISTER_TYPE(BuyBoosterDialog);

namespace {

constexpr int priceOfOne = 900; // diamonds

struct Offer
{
    const char* description;
    int priceOfThree;
    int shopSource, shopSourceOfThree;
};

const Offer& OfferOf(BoosterType type)
{
    // The rows follow the numeric values of BoosterType, so a new type needs its row at the same
    // index. For the first row three cost 2400, where three single purchases would cost 2700.
    static constexpr Offer offers[] = {{"20044", 2400, 106, 301}, {"20046", 3000, 107, 302}, {"20045", 2400, 108, 303},
                                       {"20049", 3000, 109, 304}, {"20050", 2000, 0, 300},   {"20044", 900, 3, 305},
                                       {"20045", 900, 5, 305},    {"20046", 1500, 4, 306},   {"20049", 1800, 6, 307}};
    return offers[static_cast<size_t>(type)];
}

bool IsForBoard(BoosterType type)
{
    // Relies on the order of the enum: types from BoardHorizontalBomb on count as boosters for the
    // board.
    return type >= BoosterType::BoardHorizontalBomb;
}

// Also called if the dialog has closed meanwhile.
void Grant(const BuyBoosterDialogData& offer, int count, std::string_view source, int price)
{
    // Stored before the opener hears of it, so its action can already count the new boosters.
    BoosterInventory::AddBooster(offer.boosterType, count, source, true, price);
    offer.successAction(source);
    SoundManager::Instance().PlaySound("BuyPopButton");
}

} // namespace

void BuyBoosterDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    // Must come before SetCandyBooster, which reads the amount from this field.
    boosterDialogData = userData.As<BuyBoosterDialogData>();
    SetCandyBooster(boosterDialogData.boosterType);
    // During play on the board there is no advert to choose.
    AdBuyArea->SetActive(boosterDialogData.OpenFrom != OpenBuyBoosterDialogSource::CandyGameBoard);
    noDiamondText->SetActive(false);
}

void BuyBoosterDialog::SetCandyBooster(BoosterType type)
{
    const Offer& offer = OfferOf(type);
    for (auto& image : boosterImages) image->SetSprite(boosterSprites.at(static_cast<size_t>(type)));
    boosterDescriptionText->SetText(GameEntry::Localization()->Get(offer.description));
    boosterAmountText->SetText(std::to_string(boosterDialogData.BoosterCount));
    DiamondText3->SetText(std::to_string(offer.priceOfThree));
}

// --- For diamonds

void BuyBoosterDialog::OnBuyButtonPressed()
{
    const Offer& offer = OfferOf(boosterDialogData.boosterType);
    // The opener sets how many boosters this button gives, 1 by default; the price is for the
    // whole lot.
    Buy({boosterDialogData.BoosterCount, priceOfOne, offer.shopSource, diamondIcon});
}

void BuyBoosterDialog::OnBuyButtonPressedExp3()
{
    const Offer& offer = OfferOf(boosterDialogData.boosterType);
    Buy({3, offer.priceOfThree, offer.shopSourceOfThree, diamondIcon3});
}

void BuyBoosterDialog::Buy(const Purchase& purchase)
{
    if (Price{purchase.price}.IsCovered()) return HaveEnoughDiamondToBuy(purchase);
    ShopDialog::Data shop;
    shop.SourceType = purchase.shopSource;
    // The price is copied because `purchase` is a reference that won't outlast this call, while
    // the shop closes much later.
    shop.CloseAction = Bind(this, [this, price = purchase.price] { StartRoutine(CheckDiamondEnough(price)); });
    shop.PurchaseSuccessDialogEnterMutexQueue = false;
    UIExtension::OpenUIForm(UIFormType::ShopDialog, std::move(shop));
}

void BuyBoosterDialog::HaveEnoughDiamondToBuy(const Purchase& purchase)
{
    // Purchase and offer are captured by value, and the lease is asked before Close. Spending is
    // recorded in here, so a payment that falls short leaves the statistics untouched.
    auto pay = [this, purchase, offer = boosterDialogData, dialog = Lease<BuyBoosterDialog>(this)] {
        LevelPlayStats::Current().diamondsSpent += purchase.price;
        Grant(offer, purchase.count, "diamond", purchase.price);
        AnalyticsRecorder::RecordDiamondUse(IsForBoard(offer.boosterType) ? "out_booster_gain" : "in_booster_gain",
                                            purchase.price);
        if (dialog) Close();
    };
    auto fellShort = [this, price = purchase.price] { ShowMissing(price); };
    PayOnTheWay({purchase.price}, DiamondCell->Find("icon"), purchase.goal, Bind(this, pay),
                Bind(Form().get(), fellShort));
}

// Called when the player has closed the shop.
Routine BuyBoosterDialog::CheckDiamondEnough(int price)
{
    co_await EndOfFrame();
    ShowMissing(price);
}

// With 250 diamonds missing the hint appears and names 250; with 0 it is hidden, which also clears
// a hint from an earlier try.
void BuyBoosterDialog::ShowMissing(int price)
{
    int missing = Price{price}.Missing();
    noDiamondText->SetActive(missing > 0);
    needDiamondText->SetText(GameEntry::Localization()->Get("91020", missing));
}

// --- For an advert

void BuyBoosterDialog::OnAdButtonPressed()
{
    // Doesn't capture `this`: the reward may come after the dialog has gone, so it works on a copy
    // of the offer and closes the dialog only if the lease still holds.
    auto reward = [offer = boosterDialogData, dialog = Lease<BuyBoosterDialog>(this)] {
        int level = PuzzleMatchManager::Instance().lastSelectedLevel;
        ProxyManager::threeMatchProxy()->GotFreeBooster(level, offer.boosterType);
        Grant(offer, offer.BoosterCount, "ad", 0);
        if (dialog) dialog->Close();
    };
    auto& adverts = BusinessManager::Instance();
    // The placement name depends on whether the booster is one for the board.
    adverts.ShowRewardedAD(IsForBoard(boosterDialogData.boosterType) ? "tu_level_get_external_tool_r"
                                                                     : "tu_level_get_tool_r",
                           Bind(&adverts, reward));
}

} // namespace MatchGame::UI
