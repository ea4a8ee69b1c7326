/*
 * Adds up what the player owns and what is still due to her, item by item. The sums start from the
 * player's model and the stored boosters; rewards from the streak, debts and the race are then
 * added on top.
 */
#include "tests/harness/game/belongings.h"

#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/constant.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

using Item = Constant::Item;

// Reads the stored record and not the manager. The prize counts once the last stage is reached, as
// an equal share rounded down. Otherwise the result is 0 and `PlayerCount` is not used.
static int32_t PrizeOfRace()
{
    CoinRushRecord race;
    engine::ReadJson(engine::Preferences::GetText("CoinRushData", "{}"), race);
    bool isOpen = race.IsStarted && race.Stage == CoinRushManager::Max_Level;
    return isOpen ? CoinRushManager::Reward_Total_Count / race.PlayerCount : 0;
}

std::map<int32_t, int32_t> Belongings()
{
    const UserModel& player = ProxyManager::userProxy()->Model();
    std::map<int32_t, int32_t> all{{Item::Live, player.LiveCount},       {Item::Diamond, player.DiamondCount},
                                   {Item::Coin, player.CoinCount},       {Item::SliverCoin, player.SliverCoinCount},
                                   {Item::Crystal, player.CrystalCount}, {Item::Money, player.MoneyCount}};
    // The items in this range and the booster types run in the same order, so the distance from
    // the first item gives the type.
    for (int32_t item = Item::BottomBarHorizontalBomb; item <= Item::BoardColorBomb; ++item) {
        auto booster = static_cast<BoosterInventory::BoosterType>(item - Item::BottomBarHorizontalBomb);
        all[item] = BoosterInventory::StoredCount(booster);
    }
    auto add = [&all](const std::vector<RewardItem>& goods) {
        for (auto& good : goods) {
            // Rewards that are not among the items above are left out, so the map has to be filled
            // first.
            if (auto counted = all.find(good.rewardID); counted != all.end()) counted->second += good.rewardNum;
        }
    };
    add(StreakWinManager::Instance().CanGetRewardsList());
    for (auto& debt : ProxyManager::owedProxy()->Model().debts) add(debt.goods);
    all[Item::Coin] += PrizeOfRace();
    return all;
}

} // namespace NerioGame
