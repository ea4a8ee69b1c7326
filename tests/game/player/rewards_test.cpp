/*
 * Checks how rewards reach the player: read from a text, granted item by item, or kept as a debt
 * until they are paid. The player starts with 100 coins and five lives, so the expected balances
 * include these. Stored shows what was saved, while Model shows the record in memory. The tests of
 * debts go through the owed proxy, whose Owe returns the number by which Pay finds a debt again.
 */
#include "engine/core/error.h"
#include "engine/io/preferences.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/item_manager.h"
#include "game/player/owed_proxy.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {

using namespace engine;
using MatchGame::Common::BoosterType;

struct RewardsTest : PlayerFixture
{
    ItemManager& items = ItemManager::Instance();
    static RewardItem Reward(int id, int count, std::string name = "") { return {id, std::move(name), count}; }
};

TEST_F(RewardsTest, ARewardTextIsGrantedInItsOrder)
{
    // The text lists item and count: 100 coins, then 5 diamonds. The events 400 and 404 come in
    // this order, and the callback runs once for the whole list.
    auto rewards = items.HandleRewardStr("3:100,2:5");
    int completions = 0;
    items.GetRewards(rewards, "test", false, Bind(this, [&completions] { ++completions; }));
    EXPECT_EQ(Stored().CoinCount, 200);
    EXPECT_EQ(Stored().DiamondCount, 5);
    EXPECT_EQ(TakeEvents(), "400 404");
    EXPECT_EQ(completions, 1);

    // An empty text gives null instead of an empty list. Granting null doesn't call back, so the
    // count stays at 1.
    EXPECT_FALSE(items.HandleRewardStr(""));
    items.GetRewards(items.HandleRewardStr(""), "test", true, Bind(this, [&completions] { ++completions; }));
    EXPECT_EQ(completions, 1);
    // A comma at the end, a missing count, a letter, a space or a number beyond 32 bits is
    // refused.
    for (auto text : {"3:100,", "3", "3:1o0", " 3:1", "3:99999999999"})
        EXPECT_THROW(items.HandleRewardStr(text), Error);
}

TEST_F(RewardsTest, EveryItemGoesWhereItBelongs)
{
    struct
    {
        int item, granted, owned;
    } cases[] = {{1, 2, 7},     {2, 3, 3},     {3, -30, 70},  {4, 2, 2},     {12, 3, 3},   {15, 9, 0}, {16, 9, 0},
                 {101, 60, 60}, {102, 90, 90}, {103, 90, 90}, {105, 90, 90}, {106, 90, 0}, {500, 1, 0}};
    // The amounts come on top of what is there: 5 + 2 lives, 100 - 30 coins. RewardNum gives 0 for
    // 15, 16 and 106 although they were granted, so these are checked below in their own places.
    for (auto [item, granted, owned] : cases) {
        items.GetReward(Reward(item, granted), "test", true);
        EXPECT_EQ(items.RewardNum(item), owned) << item;
    }
    EXPECT_EQ(Model().SliverCoinCount, 9);
    EXPECT_EQ(Model().CrystalCount, 9);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::Lollipop), 2);
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::Step5), 90);

    // As old item data, 16 adds nothing while 3 still adds its 5 coins.
    items.GetReward(OldItemData(16, 5), "test", true);
    items.GetReward(OldItemData(3, 5), "test", true);
    EXPECT_EQ(Model().CrystalCount, 9);
    EXPECT_EQ(Model().CoinCount, 75);
}

TEST_F(RewardsTest, WhatIsOwedIsGivenOnceAlsoAtTheNextStart)
{
    // Asked for anew each time, because StartGame sets up the proxies again.
    auto owed = [] { return ProxyManager::owedProxy(); };
    int32_t kept = owed()->Owe({"chest", {Reward(3, 50), Reward(2, 7)}});
    int32_t raised = owed()->Owe({"wheel", {Reward(4, 1)}});
    // Passing the number of an earlier debt replaces its reward: 3 lollipops are owed, not 1 + 3.
    owed()->Owe({"wheel", {Reward(4, 3)}, "", raised});
    // Pays only item 3 of this debt. The 7 diamonds stay owed, also after the restart.
    owed()->Pay(kept, 3);
    owed()->Pay(kept, 3);
    EXPECT_EQ(Model().CoinCount, 150);

    StartGame();
    EXPECT_EQ(Model().DiamondCount, 0);
    owed()->PayAll();
    owed()->PayAll();
    owed()->Owe({"wheel", {Reward(4, 9)}, "", raised}); // this debt was paid already: it can't be raised any more
    owed()->Pay(raised);
    EXPECT_EQ(Model().CoinCount, 150);
    EXPECT_EQ(Model().DiamondCount, 7);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::Lollipop), 3);
    EXPECT_NE(owed()->Owe({"chest", {Reward(3, 1)}}), raised);
}

TEST_F(RewardsTest, ARaisingListenerCostsNothingThatIsOwed)
{
    auto owed = ProxyManager::owedProxy();
    EventManager::Instance().AddEventListener(Constant::Event::UserDataCoinChangeNotify,
                                              Bind(this, [] { throw Error("broken"); }));
    owed->Owe({"chest", {Reward(3, 50), Reward(2, 7)}});
    // A reward of 0 must not keep its debt on the list either.
    owed->Owe({"chest", {Reward(4, 0)}});
    owed->Owe({"chest", {Reward(2, 1)}});
    ExpectError("broken");
    owed->PayAll();
    // The listener throws on the coins, yet the diamonds of the same debt and of the last one
    // arrive: 7 + 1.
    EXPECT_EQ(Stored().CoinCount, 150);
    EXPECT_EQ(Stored().DiamondCount, 8);
    EXPECT_TRUE(owed->Model().debts.empty());
}

TEST_F(RewardsTest, WhatALevelBroughtIsGivenThoughNobodyCanReadWhichLevelItWas)
{
    auto owed = ProxyManager::owedProxy();
    // The JSON breaks off after "level", so the level can't be read from it.
    owed->Owe({"level_success", {Reward(3, 50), Reward(2, 7)}, R"({"level":)"});
    TolerateError("winnings");
    owed->PayAll();
    EXPECT_EQ(Stored().CoinCount, 150);
    EXPECT_EQ(Stored().DiamondCount, 7);
}

TEST_F(RewardsTest, CountsReadAsTheirItemWantsIt)
{
    std::tuple<RewardItem, const char*> cases[] = {
        {Reward(3, 50), "+50"},       {Reward(4, 2), "x2"},      {Reward(101, 45), "0min"},
        {Reward(101, 3599), "59min"}, {Reward(101, 3600), "1h"}, {Reward(101, 7199), "1h59min"},
        {Reward(101, 7200), "2h"},    {Reward(77, 2), ""},       {Reward(77, 2, "lollipop"), "x2"},
    };
    // Times are cut down to whole minutes, so 45 s read as 0min and 7199 s as 1h59min. Item 77
    // isn't in the table, but a reward can also be found by its name.
    for (auto& [reward, text] : cases) EXPECT_EQ(reward.RewardString(), text);
    EXPECT_EQ(Reward(77, 2, "lollipop").RewardImg(), "Items/lollipop");
    EXPECT_EQ(Reward(77, 2).RewardType(), 1);
}

} // namespace NerioGame
