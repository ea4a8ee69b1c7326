/*
 * Keeps a saved list of debts, each with a number, a cause and goods, and pays them out item by
 * item. Owe records or replaces a debt, and the ways of paying lead to PayOne, which saves the
 * shortened list before giving. Give then looks for a function registered for the cause and falls
 * back on ItemManager.
 */
#include "game/player/owed_proxy.h"

#include <algorithm>
#include <map>

#include "engine/core/frame.h"
#include "game/player/item_manager.h"

namespace NerioGame {

// Created on first use, so that GivesOwed objects built during static initialisation find it
// ready. The keys are views, so the text of a cause must outlive the map.
static std::map<std::string_view, GivesOwed::Function>& Givers()
{
    static std::map<std::string_view, GivesOwed::Function> givers;
    return givers;
}

GivesOwed::GivesOwed(std::string_view cause, Function give)
{
    Givers()[cause] = give;
}

OwedProxy::Debts::iterator OwedProxy::Find(int32_t number)
{
    return std::ranges::find(Model().debts, number, &Debt::number);
}

// Number 0 asks for a new debt. A known number replaces the old entry; an unknown one, such as a
// debt already paid, adds nothing, but is still returned.
int32_t OwedProxy::Owe(Debt debt)
{
    std::erase_if(debt.goods, [](const RewardItem& good) { return good.rewardNum <= 0; });
    int32_t number = debt.number;
    if (number == 0) {
        number = debt.number = ++Model().lastNumber;
        Model().debts.push_back(std::move(debt));
    } else if (auto before = Find(number); before != Model().debts.end()) {
        *before = std::move(debt);
    }
    Save();
    return number;
}

// Takes the item off the list before giving it, so that a listener who is told of it can't have it paid twice. Items
// are given one by one: if a listener raises, the rest is still owed.
void OwedProxy::PayOne(Debts::iterator debt, Goods::iterator good)
{
    RewardItem given = std::move(*good);
    debt->goods.erase(good);
    // A copy, because erasing the debt ends the iterator, and the giver still needs its cause.
    Debt from = *debt;
    if (debt->goods.empty()) Model().debts.erase(debt);
    Save();
    Give(from, given);
}

void OwedProxy::PayNext(Debts::iterator debt)
{
    if (!debt->goods.empty()) return PayOne(debt, debt->goods.begin());
    Model().debts.erase(debt); // all of it was given before
    Save();
}

void OwedProxy::Pay(int32_t number, int32_t itemId)
{
    auto debt = Find(number);
    if (debt == Model().debts.end()) return;
    auto good = std::ranges::find(debt->goods, itemId, &RewardItem::rewardID);
    if (good != debt->goods.end()) PayOne(debt, good);
}

void OwedProxy::Pay(int32_t number)
{
    // Looks the debt up again each round, since paying may erase it and a listener may change the
    // list.
    for (auto debt = Find(number); debt != Model().debts.end(); debt = Find(number)) PayNext(debt);
}

Action<> OwedProxy::PayLater(int32_t number)
{
    return Bind(this, [this, number] { Pay(number); });
}

// PayNext shortens the list before giving, so an item whose giving fails isn't tried again and the
// loop moves on.
void OwedProxy::PayAll()
{
    while (!Model().debts.empty()) Guarded("paying what is owed", [this] { PayNext(Model().debts.begin()); });
}

void OwedProxy::Forgive(int32_t number)
{
    std::erase_if(Model().debts, [number](const Debt& debt) { return debt.number == number; });
    Save();
}

void OwedProxy::Give(const Debt& from, const RewardItem& good)
{
    auto giver = Givers().find(from.cause);
    if (giver == Givers().end())
        ItemManager::Instance().GetReward(good, from.cause, true);
    else
        giver->second(from, good);
}

} // namespace NerioGame
