/*
 * Prints a balance of the game's economy: what the levels pay in coins, diamonds and money, next
 * to what tasks, clothes and rooms cost and what gifts add. Count walks through the levels, keeps
 * running totals and notes which level pays for which part; then it sums up the tables. Winnings,
 * gifts and prices are all held in a Purse, so they add up and print the same way. The written
 * tasks have to join the sources before Count builds its tables from them.
 */
#include <cstdio>
#include <exception>
#include <map>
#include <string>
#include <vector>

#include "check/chapters.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/levels/records/match_game_state.h"
#include "game/match3/flow/victory.h"
#include "levels/level.h"
#include "tasks/task_sources.h"

// Somebody wins every level once, and buys each task as soon as the coins suffice.

using namespace content;

namespace {

constexpr int coinsOfBonusLevel = 160; // about; it pays what falls out of it

struct Purse
{
    int coins = 0, diamonds = 0, money = 0;

    Purse& operator+=(const Purse& other)
    {
        coins += other.coins;
        diamonds += other.diamonds;
        money += other.money;
        return *this;
    }
};

// The widths are those of the heading that Count prints, so the columns line up.
void Print(const std::string& what, const Purse& purse)
{
    std::printf("%-28s %9d %9d %9d\n", what.c_str(), purse.coins, purse.diamonds, purse.money);
}

// What is won without adverts, as nearly always with a move left: its special brings the most diamonds there are.
Purse WinningsOf(const Level& level, int number, int part)
{
    using MatchGame::Scenes::Victory;
    Victory::Reward reward = Victory::RewardFor(level.position);
    // A bonus level pays the estimate instead of the reward's coins, and no diamonds. Money
    // doesn't depend on that: PaysMoney decides by the level's number and the part.
    return {.coins = level.isBonus ? coinsOfBonusLevel : reward.coins,
            .diamonds = level.isBonus ? 0 : MatchGame::Common::MaxExtraDiaomd,
            .money = Victory::PaysMoney(number, part) ? reward.money : 0};
}

int CostOf(const Chapter& chapter)
{
    // Adds up the tasks of all groups, as a chapter is paid for as a whole in Count.
    int cost = 0;
    for (const auto& group : chapter.groups) {
        for (const Row* task : group) cost += task->Number("UnlockCost");
    }
    return cost;
}

Purse PriceOf(const Row& item)
{
    int price = item.Number("Price");
    switch (item.Number("PriceType")) {
    case 1: return {.diamonds = price};
    case 2: return {.coins = price};
    case 3: return {.money = price};
    // A price type other than these three adds nothing to the sum.
    default: return {};
    }
}

// "2:100,9:1" are a hundred diamonds and a booster.
Purse GiftsOf(std::string_view gifts)
{
    constexpr std::string_view diamonds = "2", coins = "3";
    Purse purse;
    for (std::string_view gift : engine::Split(gifts, ',')) {
        size_t colon = gift.find(':');
        int count = 0;
        // An entry without a colon or with an unreadable count is skipped, and the rest still
        // count.
        if (colon == gift.npos || !engine::ReadNumber(gift.substr(colon + 1), count)) continue;
        // Kinds other than these two are left out: "2:100,9:1" adds 100 diamonds and nothing for
        // the 9.
        if (gift.substr(0, colon) == diamonds) purse.diamonds += count;
        if (gift.substr(0, colon) == coins) purse.coins += count;
    }
    return purse;
}

Purse AllGifts(const Tables& tables, const std::string& table, const std::string& column)
{
    Purse purse;
    for (const Row& row : tables.Rows(table)) purse += GiftsOf(row.Text(column));
    return purse;
}

void Count(const SourceTree& sources, int levels)
{
    Tables tables(sources, false);
    Names names(sources, Output("."), false);
    std::vector<Chapter> chapters = FindChapters(tables, names);
    Purse won, tasks;
    size_t part = 0;
    int last = 0;
    for (int number = 1; number <= levels; ++number) {
        const Source* level = sources.Find("CandyLevels/" + std::to_string(number) + ".txt");
        // The first number without a file ends the count, so `last` can be smaller than `levels`.
        if (!level) break;
        last = number;
        won += WinningsOf(ReadLevel(*level), number, static_cast<int>(part));
        // Both sides are totals since level 1; nothing is subtracted from `won`. If two parts cost
        // 500 and 700, the second is paid once 1200 coins have been won. It is a loop because one
        // level may complete the price of several parts.
        while (part < chapters.size() && tasks.coins + CostOf(chapters[part]) <= won.coins) {
            // The index moves on here, before the message, which therefore counts parts from 1.
            tasks.coins += CostOf(chapters[part++]);
            std::printf("The tasks of part %zu are paid with level %d.\n", part, number);
        }
    }
    std::printf("\n%-28s %9s %9s %9s\n", "", "coins", "diamonds", "money");
    Print("Levels 1 to " + std::to_string(last) + " pay", won);
    Print("A whole season gives", AllGifts(tables, "PassReward", "FreeReward"));
    Print("All boxes of a streak give", AllGifts(tables, "StreakWinReward", "Rewards"));
    Print("All four collections give", AllGifts(tables, "CollectReward", "Reward"));
    // These are the parts that were paid for on the way, not those still open after the last
    // level.
    Print("Tasks cost", tasks);

    // Sums the prices by character; an id that is met for the first time starts with an empty
    // purse.
    std::map<int, Purse> wardrobes;
    for (const Row& item : tables.Rows("Wardrobe")) wardrobes[item.Number("CharacterID")] += PriceOf(item);
    for (const auto& [id, purse] : wardrobes) {
        // Clothes may name a character that the table lacks; their sum is still printed, under
        // "nobody".
        const Row* who = tables.Find("Characters", id);
        Print("All clothes of " + std::string(who ? who->Text("CharacDirSysName") : "nobody"), purse);
    }
    Purse rooms;
    for (const Row& room : tables.Rows("WardrobeBackground")) rooms += PriceOf(room);
    Print("All rooms of the wardrobe", rooms);
}

} // namespace

int main(int count, char** arguments)
{
    int levels = 0;
    if (count > 2 || (count == 2 && !engine::ReadNumber(arguments[1], levels))) {
        std::fputs(
            "usage: purse [LEVELS]\n"
            "Counts what the first levels pay against what tasks and clothes cost, from the sources in assets.\n",
            stderr);
        return 2;
    }
    try {
        engine::Preferences::OpenInMemory();
        SourceTree sources("assets");
        // WriteTasks reads the sources as they are so far, and what it returns is added to them,
        // so this has to come before Count.
        sources.Add(WriteTasks(sources));
        // Without an argument `levels` is still 0; that, and a number below 1, stands for 300.
        Count(sources, levels > 0 ? levels : 300);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "purse: %s\n", error.what());
        return 1;
    }
}
