#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/framework/base_proxy.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// Something the player has earned and not been given yet.
struct Debt
{
    FIELDS(Debt, void, cause, goods, details, number)

    std::string cause; // also the source that is reported
    std::vector<RewardItem> goods;
    std::string details; // only the cause understands them
    int32_t number = 0;
};

struct OwedModel
{
    FIELDS(OwedModel, void, lastNumber, debts)

    int32_t lastNumber = 0;
    std::vector<Debt> debts;
};

// The list of what is owed. Whoever grants something later, after a flight or a pop-up, first writes it down here, in
// the frame in which it is earned or paid for, and pays where the flight lands:
//
//     int32_t debt = ProxyManager::owedProxy()->Owe({"chapter_finished", {{Constant::Item::Coin, "", 300}}});
//     ... ProxyManager::owedProxy()->Pay(debt);
//
// Each thing is given exactly once, however often it is paid. What is still owed when the game closes is paid at the
// next start.
class OwedProxy : public ProxyOf<OwedModel>
{
public:
    explicit OwedProxy(std::string_view proxyName) : ProxyOf(proxyName) {}

    // Returns the number of the debt. If `debt.number` is set, it replaces that debt, unless it was paid meanwhile.
    int32_t Owe(Debt debt);
    void Pay(int32_t number);
    void Pay(int32_t number, int32_t itemId); // only this item
    Action<> PayLater(int32_t number);        // a callback that pays, for the end of a flight
    void PayAll();
    void Forgive(int32_t number); // drops the debt without paying

private:
    using Debts = std::vector<Debt>;
    using Goods = std::vector<RewardItem>;

    Debts::iterator Find(int32_t number);
    void PayNext(Debts::iterator debt);
    void PayOne(Debts::iterator debt, Goods::iterator good);
    static void Give(const Debt& from, const RewardItem& good);
};

// Hands over the goods of one cause where `ItemManager` doesn't do it right. One for each such cause, in its .cpp file:
//
//     static const GivesOwed levelSuccess("level_success", &GiveWinnings);
struct GivesOwed
{
    using Function = void (*)(const Debt& from, const RewardItem& good);
    GivesOwed(std::string_view cause, Function give);
};

} // namespace NerioGame
