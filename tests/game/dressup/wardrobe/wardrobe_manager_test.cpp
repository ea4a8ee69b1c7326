/*
 * Exercises the rules of the wardrobe directly on WardrobeManager: rows go into the data tables,
 * the manager is called, and the outcome is read from its return values, from the live model of
 * the proxy and from the JSON saved under the key "WardrobeProxy". Tables have to be loaded before
 * the call that looks their rows up. The fixture writes the numbers of events 803 and 807 into one
 * string, so a test can check how many were sent and in what order. Taking that string empties it,
 * so the next expectation counts from there.
 */
#include "game/dressup/wardrobe/wardrobe_manager.h"

#include <gmock/gmock.h>

#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/data/rows/dr_wardrobe_background.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/framework/proxy_manager.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int32_t juna = 2002;

struct WardrobeManagerTest : DressingFixture
{
    WardrobeManagerTest()
    {
        // A space goes before the number, so two events read " 803 807" and the expected strings
        // begin with a space.
        for (int event : {803, 807})
            EventManager::Instance().AddEventListener(
                EventId<>{event}, Bind(this, [this, event] { events += " " + std::to_string(event); }));
        wardrobe.ShowCharcterId = juna;
    }
    static DRWardrobe Part(int32_t id, int32_t part, int32_t stars = 1, int32_t priceType = 3)
    {
        DRWardrobe row;
        row.Id = id, row.CharacterID = juna, row.Part = part, row.StarLevel = stars, row.PriceType = priceType;
        row.Charm = 10, row.Show = 1;
        // A slot 0 doesn't occur among these rows, so a part made here pushes no other off unless
        // the test sets its own list.
        row.ExclusivePart = {0};
        return row;
    }
    static DRWardrobeBackground Room(int32_t id, int32_t isFemale, int32_t price)
    {
        DRWardrobeBackground row;
        row.Id = id, row.IsFemale = isFemale, row.Price = price;
        row.BgPath = "room";
        return row;
    }
    static WardrobeData& Data() { return ProxyManager::WardrobeProxy()->Model(); }
    // Parses the saved text anew instead of looking at the live model, so an expectation on it
    // fails when a change was made but not saved.
    static WardrobeData Stored()
    {
        WardrobeData data;
        ReadJson(Preferences::GetText("WardrobeProxy"), data);
        return data;
    }
    std::string TakeEvents() { return std::exchange(events, {}); }
    template<class Rows> static std::vector<int32_t> Ids(const Rows& rows)
    {
        std::vector<int32_t> ids;
        for (auto& row : rows) ids.push_back(row->Id);
        return ids;
    }

    WardrobeManager& wardrobe = WardrobeManager::Instance();
    std::string events;
};

TEST_F(WardrobeManagerTest, ACharacterBringsHerBestPartsAndIsNews)
{
    // Only the first row comes with her. The second has price type -1, and the third has two stars
    // and price type 3.
    LoadTable<DRWardrobe>({Part(1, 101, 3, 1), Part(2, 102, 3, -1), Part(3, 103, 2)});
    wardrobe.UnlockCharacters(juna);
    EXPECT_EQ(TakeEvents(), " 803 803 803 807");
    ASSERT_EQ(Data().unlockWardrobeList.size(), 1u);
    EXPECT_EQ(Data().unlockWardrobeList[0].Id, 1);
    EXPECT_EQ(wardrobe.GetUnlockPartState(1), 0);
    // The key is the character's id as text, and the values are slots, not part ids: part 1 sits
    // in slot 101.
    EXPECT_THAT(Data().redDotSkinDict.Get("2002"), ElementsAre(101));
    EXPECT_TRUE(wardrobe.GetRedDotWardrobePart(juna, 101));
    EXPECT_EQ(WardrobeExperimentManager::Instance().PendingUnlockCharacterId, juna);

    wardrobe.UnlockCharacters(juna);
    EXPECT_EQ(TakeEvents(), "");

    wardrobe.UnlockPart({1}, UnlockPartState::Own);
    EXPECT_EQ(TakeEvents(), " 803 807");
    EXPECT_EQ(wardrobe.GetUnlockPartState(1), 1);
    wardrobe.UnlockPart({1, 99}, UnlockPartState::None); // she has the first, and the second doesn't exist
    EXPECT_EQ(wardrobe.GetUnlockPartState(1), 1);
    // Still one entry: unlocking part 1 again neither doubles it nor lowers its state from 1 to 0,
    // and the unknown 99 leaves no trace.
    EXPECT_EQ(Stored().unlockWardrobeList.size(), 1u);
}

TEST_F(WardrobeManagerTest, TheFirstCharacterIsNoNews)
{
    wardrobe.UnlockCharacters(2001);
    EXPECT_TRUE(wardrobe.IsUnlockCharacters(2001));
    EXPECT_FALSE(WardrobeExperimentManager::Instance().HasPendingCharacterUnlock);
}

TEST_F(WardrobeManagerTest, ListsWhatIsOfferedAndWithTheSwitchWhatIsOwned)
{
    auto hidden = Part(3, 101);
    hidden.Show = 0;
    LoadTable<DRWardrobe>({Part(1, 101), Part(2, 101), hidden, Part(4, 102)});
    wardrobe.UnlockPart({1, 3, 4}, UnlockPartState::None);
    wardrobe.UnlockPart({2}, UnlockPartState::Own);
    // Part 3 is unlocked as well, but its Show is 0, so it stays out of the list.
    EXPECT_THAT(Ids(wardrobe.GetPartByWardrobeType(juna, 101)), ElementsAre(1, 2));
    EXPECT_TRUE(wardrobe.GetUnlockPart(102));
    EXPECT_FALSE(wardrobe.GetUnlockPart(103));
    // From here on, being unlocked isn't enough. Slot 102 holds part 4 in state 0, so it counts as
    // empty until UpdatePartOwnState makes the part hers.
    wardrobe.Closet = true;
    EXPECT_THAT(Ids(wardrobe.GetPartByWardrobeType(juna, 101)), ElementsAre(2));
    EXPECT_FALSE(wardrobe.GetUnlockPart(102));

    wardrobe.UpdatePartOwnState(4);
    EXPECT_TRUE(wardrobe.GetUnlockPart(102));
    wardrobe.LockPart(4);
    EXPECT_FALSE(wardrobe.HasWardrobeId(4));
}

// A top takes the dress off. The dress keeps its slot, which is then empty.
TEST_F(WardrobeManagerTest, WhatDoesntGoTogetherIsTakenOff)
{
    auto dress = Part(1, 101);
    dress.ExclusivePart = {102, 103};
    LoadTable<DRWardrobe>({dress, Part(2, 102), Part(3, 105)});
    wardrobe.RecordCharacterSkin(juna, 101, 1);
    wardrobe.RecordCharacterSkin(juna, 105, 3);
    // The top's own row excludes nothing. The conflict is found from the side of the dress in slot
    // 101, which names 102.
    EXPECT_THAT(wardrobe.ExclusivePartBylock(juna, 102, 2), ElementsAre(101));
    EXPECT_THAT(wardrobe.ExclusivePartBylock(juna, 105, 3), IsEmpty());
    EXPECT_TRUE(wardrobe.ShowSelcet(1));

    wardrobe.RecordCharacterSkin(juna, 102, 2);
    // The values follow the order in which the slots were first recorded, 101, 105, 102, not the
    // order of their numbers.
    EXPECT_THAT(wardrobe.GetChartacterSkinList(juna), ElementsAre(0, 3, 2));
    EXPECT_EQ(Stored().characterSkinDict.Get("2002").Get("102"), 2);
    EXPECT_FALSE(wardrobe.ShowSelcet(1));
}

TEST_F(WardrobeManagerTest, RoomsAreOfferedToWhomTheySuit)
{
    DRCharacters her, him;
    her.Id = juna, her.IsFemale = 1, him.Id = 2005;
    LoadTable<DRCharacters>({her, him});
    LoadTable<DRWardrobeBackground>({Room(1, 0, 0), Room(2, 1, 0), Room(3, 1, 100)});
    EXPECT_EQ(wardrobe.GetWardrobeBgId(), 2);
    EXPECT_THAT(Ids(wardrobe.GetDRWardrobeBackgrounds()), ElementsAre(2, 3));
    EXPECT_TRUE(wardrobe.ShowBgRed(3));
    wardrobe.Closet = true;
    // Room 2 costs nothing and counts as owned, while room 3 has a price of 100 and hasn't been
    // bought yet.
    EXPECT_THAT(Ids(wardrobe.GetDRWardrobeBackgrounds()), ElementsAre(2));

    wardrobe.ClickBgItem(3);
    EXPECT_EQ(TakeEvents(), " 803");
    wardrobe.ClickBgItem(3);
    EXPECT_EQ(TakeEvents(), "");
    wardrobe.UpdateBgState(3);
    wardrobe.UpdateSelectBg(3);
    EXPECT_EQ(wardrobe.GetUnlockBgState(3), 1);
    EXPECT_EQ(wardrobe.GetWardrobeBgId(), 3);
    // The choice is kept apart for him and for her: room 3, just selected for her, leaves him with
    // room 1.
    wardrobe.ShowCharcterId = 2005;
    EXPECT_EQ(wardrobe.GetWardrobeBgId(), 1);
}

TEST_F(WardrobeManagerTest, RoomsOfAnUpdateJoinThoseOfThePlayer)
{
    Data().unlockWardrobeBg = {{.Id = 3, .State = 1, .IsFemale = 1, .isSelect = 1}};
    LoadTable<DRWardrobeBackground>({Room(3, 1, 100), Room(4, 1, 200)});
    // The result doesn't matter here. The call is made because it adds the rooms of the table that
    // the player's list lacks, and saves the list. Room 3 keeps its state 1, and room 4 comes in
    // with a mark.
    wardrobe.GetWardrobeBgId();
    EXPECT_EQ(wardrobe.GetUnlockBgState(3), 1);
    ASSERT_EQ(Stored().unlockWardrobeBg.size(), 2u);
    EXPECT_TRUE(wardrobe.ShowBgRed(4));
}

TEST_F(WardrobeManagerTest, MarksGoOneByOne)
{
    LoadTable<DRWardrobe>({Part(1, 101, 3, 1), Part(2, 102, 3, 1)});
    wardrobe.UnlockPart({1, 2}, UnlockPartState::None);
    TakeEvents();
    // Slots and parts carry separate marks: slot 101 loses its mark here, yet part 1 in that slot
    // still has its own further down.
    wardrobe.RemoveSkinRedData(101);
    EXPECT_THAT(Stored().redDotSkinDict.Get("2002"), ElementsAre(102));
    wardrobe.RemoveWardrobePartInfo(2);
    EXPECT_FALSE(wardrobe.GetRedDotWardrobeId(2));
    EXPECT_TRUE(wardrobe.GetRedDotWardrobeId(1));
    EXPECT_EQ(TakeEvents(), " 803 803");
    wardrobe.RemoveWardrobePartInfo(2);
    EXPECT_EQ(TakeEvents(), "");
}

} // namespace
} // namespace NerioGame
