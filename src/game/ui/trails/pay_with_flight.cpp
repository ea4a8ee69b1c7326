/*
 * Flies a currency to its target and takes the price when the flight reports its landing, not when
 * it starts. Both public functions go through Pay; PayOnTheWay also holds a Way from the start of
 * the flight until the payment.
 */
#include "game/ui/trails/pay_with_flight.h"

#include <optional>

#include "game/scenes/way.h"
#include "game/ui/trails/trail_play_ui.h"

namespace NerioGame {

static void Fly(int32_t currency, Ref<Object> from, Ref<Object> to, const TrailPlayUI::Reached& landed)
{
    constexpr float bend = -2;
    auto& trails = TrailPlayUI::Instance();
    switch (currency) {
    case Constant::Item::Coin: return trails.ShowCoin(from, to, true, {}, true, bend, landed);
    case Constant::Item::SliverCoin: return trails.ShowSliverCoin(from, to, true, {}, true, landed);
    case Constant::Item::Crystal: return trails.ShowCrystal(from, to, true, {}, true, landed);
    case Constant::Item::Money: return trails.ShowMoney(from, to, true, {}, true, bend, landed);
    default: return trails.ShowDiamond(from, to, true, {}, true, bend, landed);
    }
}

static void Pay(const Price& price, Ref<Object> from, Ref<Object> to, Action<> paid, Action<> fellShort,
                Func<bool> isNeedless, std::optional<Way> way)
{
    auto take = [price, paid = std::move(paid), fellShort = std::move(fellShort), isNeedless = std::move(isNeedless),
                 way = std::move(way)] {
        // Ends before either action runs, and also when there is no paid action.
        if (way) way->End();
        if (!paid) return;
        // Asked at landing, since things may have changed during the flight. If the purchase is
        // needless, the price stays untouched and fellShort runs.
        if (!isNeedless() && price.Take())
            paid();
        else
            fellShort();
    };
    // Without both places nothing can fly, so the payment happens at once.
    if (!from || !to) return take();
    Fly(price.currency, from, to, Bind(&TrailPlayUI::Instance(), [take](int before) {
            // Only the report with 0 pays, so a flight of several pieces does not take the price
            // for each.
            if (before == 0) take();
        }));
}

void PayWithFlight(const Price& price, Ref<Object> from, Ref<Object> to, Action<> paid, Action<> fellShort,
                   Func<bool> isNeedless)
{
    Pay(price, from, to, std::move(paid), std::move(fellShort), std::move(isNeedless), {});
}

void PayOnTheWay(const Price& price, Ref<Object> from, Ref<Object> to, Action<> paid, Action<> fellShort,
                 Func<bool> isNeedless)
{
    Pay(price, from, to, std::move(paid), std::move(fellShort), std::move(isNeedless), Way());
}

} // namespace NerioGame
