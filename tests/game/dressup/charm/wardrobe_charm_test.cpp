/*
 * Checks how WardrobeManager counts charm and turns it into levels and rewards. Charm comes from
 * owned parts and from what AddTempCharm adds, a ladder of DRCharmReward rows sets the levels, and
 * the taken rewards are kept in the wardrobe's stored data. The tests load small tables, change
 * the wardrobe and sometimes swap a table, as an update of the game would.
 */
#include <gmock/gmock.h>

#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_charm_reward.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/framework/proxy_manager.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

// 0 is no character but the ladder and the sum of all of them together.
constexpr int32_t all = 0, mila = 2001, juna = 2002;

struct WardrobeCharmTest : DressingFixture
{
    static DRCharmReward Level(int32_t type, int32_t level, int32_t charm)
    {
        DRCharmReward row;
        // The id joins ladder and level, so rows of several ladders can share a table: level 3 of
        // 2001 becomes 200103.
        row.Id = type * 100 + level, row.Type = type, row.Level = level, row.Charm = charm;
        row.Skin = {-1};
        return row;
    }
    static DRWardrobe Part(int32_t id, int32_t character, int32_t charm, int32_t show = 1)
    {
        DRWardrobe row;
        row.Id = id, row.CharacterID = character, row.Part = 101, row.Charm = charm, row.Show = show;
        row.ExclusivePart = {0};
        return row;
    }
    // Replaces a table that is already loaded. The old rows have to be unloaded first, so that the
    // new ones take their place.
    template<class Row> void Update(const std::vector<Row>& rows)
    {
        GameEntry::DataTable()->Unload(typeid(Row), "");
        LoadTable(rows);
    }
    static WardrobeData& Data() { return ProxyManager::WardrobeProxy()->Model(); }
    static std::vector<DRCharmReward> Ladder(int32_t type)
    {
        return {Level(type, 0, 0), Level(type, 1, 10), Level(type, 2, 30), Level(type, 3, 60)};
    }

    WardrobeManager& wardrobe = WardrobeManager::Instance();
};

TEST_F(WardrobeCharmTest, TheLevelFollowsTheLadder)
{
    LoadTable(Ladder(mila));
    int32_t before = 0;
    for (auto [charm, level, value] :
         {std::tuple(0, 0, 10), {9, 0, 10}, {10, 1, 30}, {45, 2, 60}, {60, 3, 60}, {75, 3, 60}}) {
        // AddTempCharm adds to what is there, so only the step from the last value is passed on.
        // From 10 to 45 that is 35.
        wardrobe.AddTempCharm(mila, charm - std::exchange(before, charm));
        auto reached = wardrobe.CharmLevel(mila);
        EXPECT_EQ(reached.nowValue, charm);
        EXPECT_EQ(reached.level, level) << charm;
        // The value is the charm the next level needs: with 45 she is at level 2 and needs 60. On
        // the last level it stays at 60, even with 75.
        EXPECT_EQ(reached.value, value) << charm;
    }
    // A character without a ladder has level 0 and no goal.
    auto without = wardrobe.CharmLevel(juna);
    EXPECT_EQ(without.level, 0);
    EXPECT_EQ(without.value, 0);
}

TEST_F(WardrobeCharmTest, OwnedPartsThatShowBringWhatTheyBroughtWhenTheyCame)
{
    LoadTable<DRWardrobe>({Part(1, mila, 10), Part(2, mila, 20), Part(3, mila, 40, 0), Part(4, juna, 5)});
    wardrobe.UnlockPart({1, 3, 4}, UnlockPartState::Own);
    wardrobe.UnlockPart({2}, UnlockPartState::None);
    // The charm a part brings is fixed when it comes. The new table says 99 throughout, and the
    // sums below still use the old numbers.
    Update<DRWardrobe>({Part(1, mila, 99), Part(2, mila, 99), Part(3, mila, 99, 0), Part(4, juna, 99)});
    // Part 1 alone counts for her: part 2 is in the wardrobe but not owned, and part 3 doesn't
    // show. With part 4 of the other character, all have 10 + 5 = 15.
    EXPECT_EQ(wardrobe.GetCharacterCharm(mila), 10);
    EXPECT_EQ(wardrobe.GetCharacterCharm(all), 15);

    wardrobe.AddTempCharm(juna, 3);
    wardrobe.AddTempCharm(all, 100);
    wardrobe.AddTempCharm(1, 1000); // there is no such character
    EXPECT_EQ(wardrobe.GetCharacterCharm(juna), 8);
    // 15 from parts, 3 given to one character and 100 given to all make 118. The 1000 for the
    // unknown character count nowhere.
    EXPECT_EQ(wardrobe.GetCharacterCharm(all), 118);
}

TEST_F(WardrobeCharmTest, AReachedLevelHasARewardUntilItIsTaken)
{
    auto rows = Ladder(all);
    for (auto& row : Ladder(juna)) rows.push_back(row);
    LoadTable(rows);
    // The first level needs no charm, so its reward is ready from the start.
    EXPECT_TRUE(wardrobe.CheckHaveAnyCharmRewardCanGet(all));
    EXPECT_FALSE(wardrobe.CheckHaveAnyCharmRewardCanGet(juna)); // she isn't there yet
    Data().unlockCharactersList = {juna};
    EXPECT_TRUE(wardrobe.CheckHaveAnyCharmRewardCanGet(juna));

    wardrobe.RecordCharmReward(juna, 0);
    wardrobe.RecordCharmReward(juna, 7); // no such level
    EXPECT_TRUE(wardrobe.CheckCharmRewardIsHaveGot(juna, 0));
    EXPECT_FALSE(wardrobe.CheckHaveAnyCharmRewardCanGet(juna));
    // Each ladder keeps its own record, so taking hers leaves the reward of all untouched.
    EXPECT_TRUE(wardrobe.CheckHaveAnyCharmRewardCanGet(all));
    wardrobe.AddTempCharm(juna, 10);
    EXPECT_TRUE(wardrobe.CanGetCharmReward(Level(juna, 1, 10)));
    EXPECT_FALSE(wardrobe.CanGetCharmReward(Level(juna, 2, 30)));
}

TEST_F(WardrobeCharmTest, LevelsOfAnUpdateJoinThoseThatWereTaken)
{
    LoadTable<DRCharmReward>({Level(mila, 0, 0)});
    wardrobe.RecordCharmReward(mila, 0);
    Update(Ladder(mila));
    // The record began with one level and has to grow up to level 3, with the levels between left
    // at 0. RecordCharmReward doesn't ask whether the charm is enough: she has none here.
    wardrobe.RecordCharmReward(mila, 3);
    WardrobeData stored;
    ReadJson(Preferences::GetText("WardrobeProxy"), stored);
    // The data holds one entry for each id in CharmCharacterId, in that order. Hers is at index 2.
    ASSERT_EQ(stored.charmDataList.size(), WardrobeManager::CharmCharacterId.size());
    std::vector<int32_t> states;
    // The levels whose rewards were taken are marked with 1.
    for (auto& item : stored.charmDataList[2].charmItemStates) states.push_back(item.state);
    EXPECT_THAT(states, testing::ElementsAre(1, 0, 0, 1));
}

} // namespace
} // namespace NerioGame
