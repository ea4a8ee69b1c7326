/*
 * Turns two tables, the repeating drawers and the gifts, into the lists that the manager and the
 * dialog read.
 */
#include "game/events/endless_treasure/endless_treasure_config.h"

#include <string_view>

#include "game/player/item_manager.h"

namespace NerioGame {

namespace {

constexpr int free = EndlessTreasureItemData::free;

struct Drawer
{
    int shopRow;
    std::string_view rewards; // item:count
};
// The stored `loopPosition` is taken modulo the length of this table, so a row more or less moves
// players to another drawer in mid-cycle.
constexpr Drawer drawers[] = {{free, "2:100"},     {free, "2:100,8:1"},      {40, ""},
                              {free, "2:100,8:1"}, {free, "2:100,7:1"},      {41, ""},
                              {free, "2:100,8:1"}, {free, "2:100,105:1200"}, {42, ""}};

struct Gift
{
    int drawers;
    std::string_view rewards;
};
// Keep the counts ascending: the dialog's bar searches them with `upper_bound`. A claimed gift is
// stored by its index here.
constexpr Gift gifts[] = {{6, "3:400,5:1,4:1"}, {12, "3:800,5:3,4:3"}, {21, "3:1000,5:5,4:5"}};

EndlessTreasureItemData Filled(int shopRow, std::string_view rewards)
{
    return {shopRow, ItemManager::Instance().RewardsIn(rewards)};
}

} // namespace

EndlessTreasureCofigData::EndlessTreasureCofigData()
{
    for (auto& [shopRow, rewards] : drawers) LoopTreasureConfig.push_back(Filled(shopRow, rewards));
    for (auto& [needed, rewards] : gifts) {
        OnceTreasureNeedConfig.push_back(needed);
        OnceTreasureConfig.push_back(Filled(free, rewards));
    }
}

} // namespace NerioGame
