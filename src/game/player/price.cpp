/*
 * Checks a price against the player's record and takes it from there. A table ties each currency's
 * item id to its balance in `UserModel` and its add method in `UserProxy`, so reading and paying
 * go through the same row.
 */
#include "game/player/price.h"

#include <algorithm>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

namespace {

struct Currency
{
    int32_t item;
    int32_t UserModel::*balance;
    void (UserProxy::*add)(int32_t count, bool notify);
};

const Currency& CurrencyOf(int32_t item)
{
    using Item = Constant::Item;
    static constexpr Currency currencies[] = {
        {Item::Diamond, &UserModel::DiamondCount, &UserProxy::AddDiamond},
        {Item::Coin, &UserModel::CoinCount, &UserProxy::AddCoin},
        {Item::SliverCoin, &UserModel::SliverCoinCount, &UserProxy::AddSliverCoin},
        {Item::Crystal, &UserModel::CrystalCount, &UserProxy::AddCrystal},
        {Item::Money, &UserModel::MoneyCount, &UserProxy::AddMoney},
    };
    auto* found = std::ranges::find(currencies, item, &Currency::item);
    // An item without a row can't be a price; even a price of 0 throws here, since `Missing` looks
    // up the currency first.
    if (found == std::end(currencies)) throw Error(Format("Nobody pays with item {0}", item));
    return *found;
}

} // namespace

int32_t Price::Missing() const
{
    // 300 asked and 120 owned give 180; with 500 owned the difference of -200 becomes 0.
    return std::max(amount - ProxyManager::userProxy()->Model().*CurrencyOf(currency).balance, 0);
}

bool Price::IsCovered() const
{
    return Missing() == 0;
}

bool Price::Take() const
{
    if (!IsCovered()) return false;
    // Paying is adding a negative count; a covered price of 0 or less succeeds without touching
    // the balance.
    if (amount > 0) (*ProxyManager::userProxy().*CurrencyOf(currency).add)(-amount, true);
    return true;
}

} // namespace NerioGame
