/*
 * Sends the bought rewards from the purchase dialog to their counters and then closes it. The
 * first tap fades the background, starts the flights, hides the panel and sets a delayed Close.
 * Flights start from the cell that FindCell gives for a reward type, so a type without a cell has
 * no flight. The change events travel with the flights of diamonds, coins and crystals, so that a
 * counter changes when its reward lands and not before.
 */
#include <utility>

#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "engine/ui/events.h"
#include "game/data/rows/dr_shop.h"
#include "game/framework/event_manager.h"
#include "game/shop/rewards/purchase_success_dialog.h"
#include "game/shop/rewards/shop_counters.h"
#include "game/shop/vip/add_sliver_coin_anim_home.h"
#include "game/ui/home_page.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

// How the rewards leave the screen: each flies to its counter
namespace NerioGame {

using Event = Constant::Event;

void PurchaseSuccessDialog::OnGetClick()
{
    Log::Info("IAP Dlg Close 0");
    // Only the first tap gets past this line. A second one would start all the flights and the
    // delayed Close again.
    if (std::exchange(Clicked, true)) return;
    Log::Info("IAP Dlg Close 1");
    FlyAway();
}

// With CanFly unset this returns null for every type, which turns off all flights in one place.
// itemCell120 comes before the rows, but counts only while it is active itself, since a hidden
// cell is no place to start from.
PurchaseSuccessDialog::Cell PurchaseSuccessDialog::FindCell(RewardItemType type) const
{
    if (!data.CanFly) return nullptr;
    if (itemCell120->Owner().IsActiveItself() && itemCell120->data.ItemType == type) return itemCell120;
    for (auto& row : rows) {
        for (auto& cell : row.Shown()) {
            if (cell->data.ItemType == type) return cell;
        }
    }
    return nullptr;
}

void PurchaseSuccessDialog::FlyAway()
{
    constexpr float wholeFlight = 1.2f;
    FadeTo(*bg, 0, 0.3f);
    // What lies below is in sight from here on. It takes presses unless something is to follow.
    bg->takesHits = static_cast<bool>(whenClosed);
    UIExtension::FrontChanged(*this, EventSystem::Click());
    // The dialog's own bar is needed only when something can fly and the open shop doesn't already
    // show its counters.
    valueBar->SetActive(data.CanFly && !ShopCounters::AreShown());
    FlyCurrencies();
    FlyBoosters();
    FlyCrystals();
    // Hidden only after the three calls above have picked their cells.
    panel->SetActive(false);
    auto leave = [this] {
        Close();
        Log::Info("IAP Dlg Close 2");
    };
    // Longer than the longest booster duration, 0.81 s, so the dialog is still there while they
    // fly.
    StartRoutine(DelayAction(wholeFlight, Bind(this, leave)));
}

// Without a cell the event goes out at once, so listeners still hear of the new amount. Lives send
// no event here and fly to the dialog's own icon, even while the shop is open.
void PurchaseSuccessDialog::FlyCurrencies()
{
    if (auto cell = FindCell(RewardItemType::Diamond))
        EffectMoveManager::ShowDiamondAnimation(cell->Owner(),
                                                ShopCounters::Find(ShopCounters::Diamonds, diamondCellIcon), false,
                                                ShopCounters::Announcing(Event::UserDataDiamondChangeNotify));
    else
        EventManager::Instance().NotifyEvent(Event::UserDataDiamondChangeNotify);
    if (auto cell = FindCell(RewardItemType::Coin))
        EffectMoveManager::ShowCoinAnimation(cell->Owner(), ShopCounters::Find(ShopCounters::Coins, coinCellIcon),
                                             false, ShopCounters::Announcing(Event::UserDataCoinChangeNotify));
    else
        EventManager::Instance().NotifyEvent(Event::UserDataCoinChangeNotify);
    if (auto cell = FindCell(RewardItemType::LifeNoConsume))
        EffectMoveManager::ShowLiveAnimation(cell->Owner(), liveCellIcon, 0.7f);
}

// At home they land one after the other on the way into the next level.
void PurchaseSuccessDialog::FlyBoosters()
{
    using enum RewardItemType;
    constexpr RewardItemType order[] = {BoardColorBomb, BoardRoundBomb, BoardHorizontalBomb, MagicWand,
                                        ColorBomb,      VerticalBomb,   RoundBomb,           HorizontalBomb};
    bool isAtHome = UIExtension::HasUIForm(UIFormType::MainPageUI) && Object::FindTagged("ThreeMatchEntrance");
    float duration = isAtHome ? 0.6f : 0.8f;
    for (RewardItemType type : order) {
        if (auto cell = FindCell(type))
            EffectMoveManager::ShowBoosterAnim(cell->Owner(), duration, cell->Iv->Owner(), false, {},
                                               PurchaseBoosterPos);
        // Counts for absent types too, so each type keeps its own time: at home BoardColorBomb
        // takes 0.6 s, MagicWand 0.69 s and HorizontalBomb 0.6 + 7 * 0.03 = 0.81 s.
        if (isAtHome) duration += 0.03f;
    }
}

// Looks for a target in the shop first, then under the same path in the piggy bank dialog. If
// neither has one, home's club animation plays with the amount from the shop row, and the event is
// sent right away.
void PurchaseSuccessDialog::FlyCrystals()
{
    auto cell = FindCell(RewardItemType::Crystal);
    if (!cell) return;
    auto changed = Event::UserDataCrystalChangeNotify;
    auto piggyBank = UIExtension::GetUIForm(UIFormType::PiggyBankDialog);
    auto counter = ShopCounters::Find(ShopCounters::Crystals);
    if (!counter && piggyBank) counter = piggyBank->Owner().Find(ShopCounters::Crystals);
    if (counter)
        return TrailPlayUI::Instance().ShowCrystal(cell->Owner(), counter, false, ShopCounters::Announcing(changed));
    auto clubs = HomePage::At(HomePage::clubs);
    if (clubs && data.ShopRow) clubs->Get<AddSliverCoinAnimHome>()->ShowCrystalAnim(data.ShopRow->Crystal);
    EventManager::Instance().NotifyEvent(changed);
}

} // namespace NerioGame
