/*
 * Checks how an old item record with several candidates settles on one real item, and how that
 * number leads to a row of the item table. The fixture loads a table with the items 7 and 8 before
 * each test.
 */
#include "game/data/old_item_data.h"

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/io/json.h"
#include "game/data/rows/dr_item.h"
#include "game/framework/game_entry.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

struct OldItemDataTest : EngineTest
{
    OldItemDataTest()
    {
        app::Framework::Add<app::Events>();
        app::Framework::Add<app::DataTables>();
        Files::Write(content / "Item.txt", "|7|Comb|1|0|0|comb|0\n|8|Ring|1|0|0|ring|0\n");
        Assets::AddFolder(content.path);
        GameEntry::DataTable()->Load(*app::RowClass::Find("DRItem"), "", "Assets/Item.txt");
        Background::Finish();
        Step();
    }

    TestFolder content;
};

TEST_F(OldItemDataTest, ADrawnItemStaysTheSameForAllCopiesOfTheGift)
{
    // Two independent, even draws would agree half of the time, so one round proves little; twenty
    // chance matches are about one in a million.
    for (int i = 0; i < 20; ++i) {
        OldItemData gift;
        ReadJson(R"({"id":999,"num":2,"random_ids":[7,8]})", gift);
        // Copied before the draw, so the copies must share the result and not just inherit it.
        OldItemData shown = gift;
        int drawn = gift.RealId();
        EXPECT_TRUE(drawn == 7 || drawn == 8);
        EXPECT_EQ(shown.RealId(), drawn);
        EXPECT_EQ(shown.DRItem()->Id, drawn);
    }
}

TEST_F(OldItemDataTest, WithoutCandidatesThereIsNoItem)
{
    OldItemData gift(OldItemData::RandomId, 2);
    // Without candidates the real number is -1, and the row is null.
    EXPECT_EQ(gift.RealId(), -1);
    EXPECT_FALSE(gift.DRItem());
    EXPECT_EQ(OldItemData(8, 1).DRItem()->Name, "Ring");
}

} // namespace
} // namespace NerioGame
