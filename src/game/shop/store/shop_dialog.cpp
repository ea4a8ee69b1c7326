/*
 * Runs the shop's page: offers, gem cells and packs in one scrolling list, tabs that follow it,
 * and a button for free diamonds. `OnInit` wires the parts, and `OnOpen` fills them and listens
 * for events that fill them again. `RefreshProducts` also decides whether the offers' section is
 * visible, which the tabs read through `HasNoOffers`. `ShowTab` and `OnScrolled` both move the
 * highlight and share `isOnTheWay`, so that they don't fight over it.
 */
#include "game/shop/store/shop_dialog.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/rewards/common_reward_dialog.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(ShopDialog);

static constexpr int32_t freeDiamonds = 100;

static std::string TextOf(std::string_view key)
{
    return GameEntry::Localization()->Get(key);
}

void ShopDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    offers.Init(offerTemp, offerList, true);
    packs.Init(hotPackTemp, hotPacks, true);
    navigation->Init();
    scrollView->changed = Bind(this, &ShopDialog::OnScrolled);
}

void ShopDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(Data());
    AddEventListener(Constant::Event::UpdateShopInfo, Bind(this, &ShopDialog::RefreshProducts));
    AddEventListener(Constant::Event::RefreshRedDot, Bind(this, &ShopDialog::RefreshFreeAdButton));
    freeAmount->SetText(GameEntry::Localization()->Get("91902", freeDiamonds));
    RefreshProducts();
    RefreshFreeAdButton();
    // Counts down the seconds on the gray button and brings the free one back when the wait is
    // over.
    everySecond = StartTimer(this, 1, Bind(this, &ShopDialog::RefreshFreeAdButton), {.loops = true, .realTime = true});
    scrollView->SetPositionY(1);
    // Must follow `RefreshProducts`, which shows or hides the offers' section.
    Highlight(HasNoOffers() ? diamondTab : offerTab);
    PopIn();
}

// Shows the offers one after the other, from the top.
void ShopDialog::PopIn()
{
    constexpr float seconds = 0.3f, gap = 0.06f, small = 0.88f;
    float delay = 0;
    // Each part starts 0.06 s after the one before: the third at 0.12 s.
    for (Object* part : scrollView->content->Owner().Children()) {
        part->SetLocalScale(small);
        ScaleTo(*part, 1, seconds).Delay(delay).Ease(Ease::OutBack);
        delay += gap;
    }
}

void ShopDialog::OnClose(bool isShutdown, const Any& userData)
{
    everySecond.Cancel();
    BaseDialog::OnClose(isShutdown, userData);
    // At shutdown nothing may follow, neither the caller's action nor a gift.
    if (isShutdown) return;
    // `data` is emptied before the action runs, so the action can't run twice, and whatever it
    // opens finds no old data here.
    std::exchange(data, {}).CloseAction();
    GlobalVipDataManager::Instance().CheckShowCrystalGift(true);
}

// --- Products

// Offers that can be bought only once come before those that are always there.
static ShopManager::Rows SpecialOffers()
{
    // The order of the questions matters: the first that is true decides, and the last two lines
    // handle only what is left.
    auto& shop = ShopManager::Instance();
    if (shop.ShowStarterWithThemePack()) return shop.GetFirstLimitedProduct();
    // The theme pack has a cell of its own, which `RefreshProducts` fills.
    if (shop.ShowThemePackOnly()) return {};
    if (shop.ShowUnlimitedOfferOnly()) return {shop.GetFirstUnlimitedOfferRow()};
    if (!shop.ShowStarterWithUnlimitedOffers()) return shop.GetAvailableLimitedProducts();
    auto rows = shop.GetUnlimitedOffersAndFirstLimited();
    // Stable, so both groups keep their inner order: limits of 0, 1, 0, 2 become 1, 2, 0, 0.
    std::ranges::stable_partition(rows, [](auto row) { return row->LimitCount > 0; });
    return rows;
}

static void Show(PooledItemList<ShopItemCell>& cells, const ShopManager::Rows& rows)
{
    cells.ShowEach(rows, [](ShopItemCell& cell, auto& row) { cell.RefreshUI(*row); });
}

void ShopDialog::RefreshProducts()
{
    auto& shop = ShopManager::Instance();
    auto special = SpecialOffers();
    bool showsTheme = shop.ShowStarterWithThemePack() || shop.ShowThemePackOnly();
    Show(offers, special);
    offerList->SetActive(!special.empty());
    vibeThemePackCell->Owner().SetActive(showsTheme);
    if (showsTheme) vibeThemePackCell->RefreshUI(*shop.GetThemeIconProduct());
    // The section goes only when both the theme pack and the list are missing.
    specialOffers->SetActive(showsTheme || !special.empty());

    auto gems = shop.GetGemPackRows();
    // The number of gem cells is fixed. With six cells and four rows the last two are hidden; rows
    // beyond the cells aren't shown.
    for (size_t i = 0; i < gemCells.size(); ++i) {
        gemCells[i]->Owner().SetActive(i < gems.size());
        if (i < gems.size()) gemCells[i]->RefreshUI(*gems[i], static_cast<int>(i));
    }
    Show(packs, shop.GetHotPackRows());
}

// --- Tabs

bool ShopDialog::HasNoOffers() const
{
    return !specialOffers->IsActiveItself();
}

void ShopDialog::Highlight(int index)
{
    for (size_t i = 0; i < tabs.size(); ++i) tabs[i]->SetActive(static_cast<int>(i) == index);
}

void ShopDialog::ShowTab(int index)
{
    constexpr float seconds = 0.35f, above = 8;
    // Without offers there is nowhere to scroll to, so the highlight stays where it is.
    if (index == offerTab && HasNoOffers()) return UIManager::Toast(TextOf("30341"));
    Highlight(index);
    // Set before the scrolling starts. Otherwise `OnScrolled` would light up each tab that is
    // passed on the way.
    isOnTheWay = true;
    scrollView->StopMovement();
    navigation->Nevigate(*sections.at(index), false, -above, seconds, Bind(this, [this] { isOnTheWay = false; }));
}

// Selects the tab of what the player has scrolled to.
void ShopDialog::OnScrolled()
{
    // A drag takes over from the tab's scrolling, and the highlight follows the player again.
    if (scrollView->IsDragging()) isOnTheWay = false;
    if (isOnTheWay) return;
    constexpr float reached = 80; // below the top
    const Rectangle& view = *scrollView->viewport;
    int index = 0;
    for (size_t i = 0; i < sections.size(); ++i) {
        // The last section whose top is no more than 80 below the view's top wins: one at 50
        // counts, one at 120 doesn't yet. This relies on `sections` being in the order of the
        // page.
        if (sections[i]->BoundsIn(view).Top() >= view.Local().Top() - reached) index = static_cast<int>(i);
    }
    bool isAtEnd = scrollView->Position().y <= 0.001f;
    // At the end of the list the last stretch may be too short to reach that line, so the position
    // decides instead. Elsewhere the highlight never falls on the offers' tab while that section
    // is hidden.
    Highlight(isAtEnd ? boosterTab : std::max(index, HasNoOffers() ? diamondTab : offerTab));
}

// --- Free diamonds

// Called after the advert, even if the shop has closed by then.
static void TakeFreeDiamonds(Action<> closed)
{
    // Recorded before the event goes out, so that the listeners, this dialog among them, read the
    // new count.
    ShopManager::Instance().RecordShopAdWatch();
    EventManager::Instance().NotifyEvent(Constant::Event::RefreshRedDot);
    CommonRewardDialog::ShowDialog(freeDiamonds, 0, "shop", std::move(closed));
}

void ShopDialog::FreeAdDiamond()
{
    auto& shop = ShopManager::Instance();
    if (!shop.CanTakeFreeDiamonds()) return OnClickGrayBtn();
    // The day's first diamonds cost no advert.
    if (shop.FreeDiamondsTaken() == 0) return TakeFreeDiamonds({});
    auto rewarded = [silver = Bind(this, &ShopDialog::ShowSilverCoins)](const std::string&) {
        TakeFreeDiamonds(silver);
    };
    // The reward is bound to the shop manager, which stays when the dialog goes. Only the silver
    // coins are bound to the dialog, since they are shown in it.
    BusinessManager::Instance().ShowRewardedAD("tu_shop_free_ads_r", Bind(&shop, rewarded));
}

void ShopDialog::ShowSilverCoins()
{
    sliverCoinAnim->ShowForAdvert();
}

void ShopDialog::RefreshFreeAdButton()
{
    auto& shop = ShopManager::Instance();
    int taken = shop.FreeDiamondsTaken();
    int64_t wait = shop.FreeDiamondsWait();
    bool isOver = taken >= ShopManager::DailyAdCount, canTake = shop.CanTakeFreeDiamonds();
    freeButton->SetActive(canTake);
    grayButton->SetActive(!canTake);
    adIcon->SetActive(taken > 0);
    std::string free = TextOf("20070");
    // The number is what is left for today: if five were allowed and two taken, it would say 3.
    freeText->SetText(taken == 0 ? free : Format("{0} ({1})", free, ShopManager::DailyAdCount - taken));
    // Once the day's share is used up there is no countdown, only the plain word on gray.
    grayText->SetText(isOver ? free : Format("{0}s", wait));
    // The hints point to the diamonds that need no advert, so they vanish after the first.
    for (auto hint : redHints) hint->SetActive(taken == 0 && canTake);
}

void ShopDialog::OnClickGrayBtn()
{
    UIManager::Toast(TextOf("20132"));
}

} // namespace NerioGame
