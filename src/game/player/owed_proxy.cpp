#include "game/player/owed_proxy.h"

#include <algorithm>
#include <map>

#include "game/player/item_manager.h"

namespace NerioGame {

static std::map<std::string_view, GivesOwed::Function>& Givers()
{
    static std::map<std::string_view, GivesOwed::Function> givers;
    return givers;
}

GivesOwed::GivesOwed(std::string_view cause, Function give)
{
    Givers()[cause] = give;
}

std::vector<Debt>::iterator OwedProxy::Find(int32_t number)
{
    return std::ranges::find(Model().debts, number, &Debt::number);
}

int32_t OwedProxy::Owe(Debt debt)
{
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

// What is given is off the list before, so that nobody who hears of it can have it paid again.
void OwedProxy::Pay(int32_t number)
{
    auto found = Find(number);
    if (found == Model().debts.end()) return;
    Debt debt = std::move(*found);
    Model().debts.erase(found);
    Save();
    for (const RewardItem& good : debt.goods) Give(debt, good);
}

void OwedProxy::Pay(int32_t number, int32_t itemId)
{
    auto debt = Find(number);
    if (debt == Model().debts.end()) return;
    auto good = std::ranges::find(debt->goods, itemId, &RewardItem::rewardID);
    if (good == debt->goods.end()) return;
    RewardItem given = *good;
    Debt from = *debt;
    debt->goods.erase(good);
    if (debt->goods.empty()) Model().debts.erase(debt);
    Save();
    Give(from, given);
}

void OwedProxy::PayAll()
{
    while (!Model().debts.empty()) Pay(Model().debts.front().number);
}

void OwedProxy::Give(const Debt& from, const RewardItem& good)
{
    if (good.rewardNum <= 0) return;
    auto giver = Givers().find(from.cause);
    if (giver == Givers().end())
        ItemManager::Instance().GetReward(good, from.cause, true);
    else
        giver->second(from, good);
}

} // namespace NerioGame
