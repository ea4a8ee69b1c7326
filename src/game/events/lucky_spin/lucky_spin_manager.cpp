/*
 * Draws the wheel's prizes and keeps the latest one as a debt until it is taken. `Init` must run
 * first, since it builds the prize list that the wheel shows and `DoSpin` reads. `DoSpin` sets
 * `Reward` and `draw`, the debt's number; `TakeReward` clears that number, and `DoubleReward`
 * compares it to see whether the first prize is still open.
 */
#include "game/events/lucky_spin/lucky_spin_manager.h"

#include <utility>

#include "engine/core/random.h"
#include "game/framework/constant.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/item_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"

namespace NerioGame {

namespace {

constexpr std::string_view source = "lucky_wheel";
constexpr std::string_view autoShowKey = "AutoShowSpinDialogWhenToHome", countKey = "LuckySpinCount";

struct Slot
{
    int32_t item;
    std::string_view name;
    int32_t count; // for things that last for a time, seconds
    int chance;    // of 100
};
// The order fixes the places on the wheel and the slot numbers in `fixedSlots`; the chances must
// add up to 100.
constexpr Slot slots[] = {
    {3, "coin", 1000, 2},
    {8, "MagicWand", 1, 17},
    {3, "coin", 200, 10},
    {102, "limit_BoardHorizontalBomb", 300, 19},
    {104, "limit_BoardRoundBomb", 300, 19},
    {105, "limit_BoardColorBomb", 300, 18},
    {3, "coin", 500, 4},
    {15, "silver_coin", 10, 11},
};

// Spins whose result is fixed: the number of the spin, and the slot
constexpr std::pair<int, int> fixedSlots[] = {{1, 2}, {5, 2}, {10, 2}, {30, 2}, {20, 5}, {50, 5}, {70, 5}, {100, 0}};

// A roll of 25 loses 2 for slot 0 and 17 for slot 1; the remaining 6 is below 10, so slot 2 wins.
int DrawSlot(int spin)
{
    int chance = Random::Range(0, 100);
    for (auto [number, slot] : fixedSlots) {
        if (number == spin) return slot;
    }
    int slot = 0;
    while (chance >= slots[slot].chance) chance -= slots[slot++].chance;
    return slot;
}

} // namespace

void LuckySpinManager::Init()
{
    ChristSpinInfo = {true, ENABLE_LEVEL, {}};
    for (auto& slot : slots) ChristSpinInfo->prizes.push_back({slot.item, std::string(slot.name), slot.count});
}

bool LuckySpinManager::IsSpinEnable() const
{
    return ChristSpinInfo && ChristSpinInfo->enable &&
           MatchGame::Common::PuzzleMatchManager::CurrentLevel() >= ENABLE_LEVEL;
}

bool LuckySpinManager::AutoShowSpinDialogWhenToHome()
{
    return GameEntry::Setting()->GetBool(autoShowKey, true);
}

void LuckySpinManager::SetAutoShowSpinDialogWhenToHome(bool show)
{
    GameEntry::Setting()->SetBool(autoShowKey, show);
}

void LuckySpinManager::DoSpin(Action<int> endAction)
{
    int spin = GameEntry::Setting()->GetInt(countKey) + 1;
    GameEntry::Setting()->SetInt(countKey, spin);
    int slot = DrawSlot(spin);
    Reward = ChristSpinInfo->prizes.at(static_cast<size_t>(slot));
    // Owed before `endAction` starts the animation, so the prize doesn't depend on it.
    draw = ProxyManager::owedProxy()->Owe({std::string(source), {*Reward}});
    endAction(slot);
    EventManager::Instance().NotifyEvent(Constant::Event::UIMainButtonRefresh);
}

void LuckySpinManager::DoubleReward(int drawBefore, const RewardItem& prize)
{
    // The first prize is already taken, so the second is given by itself.
    if (draw != drawBefore) return ItemManager::Instance().GetReward(prize, source, true);
    Reward->rewardNum *= 2;
    // Passes the existing number with the doubled prize: 200 coins are now owed as 400.
    ProxyManager::owedProxy()->Owe({std::string(source), {*Reward}, "", draw});
}

Action<> LuckySpinManager::TakeReward()
{
    return ProxyManager::owedProxy()->PayLater(std::exchange(draw, 0));
}

} // namespace NerioGame
