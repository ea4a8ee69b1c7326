/*
 * Checks a pooled list of cells and the reward row built on it. The list clones a template cell
 * into a row when more cells are needed, and hides surplus ones for later use. The second test
 * writes a small item table into a temporary folder and loads it, then follows rewards from their
 * ids through that table to the pictures and texts of the cells.
 */
#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/io/files.h"
#include "engine/ui/text.h"
#include "game/framework/game_entry.h"
#include "game/shop/rewards/horizontal_cell.h"
#include "tests/game/ui/widgets/widgets_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

// Holds a list that has been given its template and row but has no cells yet. Visible() reads the
// row's children in their order, so it shows both how many cells exist and which are switched on.
class ItemListTest : public WidgetsTest
{
protected:
    ItemListTest()
    {
        Object& page = Show(R"(<object><object name="cell" pos="40 0"><Image/></object><object name="row"/></object>)");
        row = page.Find("row");
        list.Init(page.Find("cell")->Get<Image>(), row, false);
    }
    std::string Visible() const
    {
        std::string visible;
        for (Object* cell : row->Children()) visible += cell->IsActiveItself() ? "x" : "-";
        return visible;
    }

    Ref<Object> row;
    PooledItemList<Image> list;
};

TEST_F(ItemListTest, CellsGrowOnDemandAndAreNeverLost)
{
    // A list without a template or row has to answer with null instead of failing.
    EXPECT_FALSE(PooledItemList<Image>().GetItem(0));
    list.ShowCount(3);
    auto first = list.GetItem(0);
    list.ShowCount(1);
    EXPECT_EQ(Visible(), "x--");
    EXPECT_EQ(list.ShownCount(), 1);
    // Hidden cells can still be reached: the index is checked against the three that exist, not
    // the one that is shown.
    EXPECT_TRUE(list.GetItem(2));
    EXPECT_FALSE(list.GetItem(3));
    EXPECT_FALSE(list.GetItem(-1));
    list.ShowCount(0);
    EXPECT_EQ(Visible(), "---");

    // The list's order and the order of the row's children have to change together. ShowCount()
    // shows cells from the front, so afterwards the moved cell is the one left hidden.
    list.MoveToEnd(first);
    EXPECT_EQ(list.IndexOf(first), 2);
    EXPECT_EQ(first->Owner().SiblingIndex(), 2);
    EXPECT_EQ(list.IndexOf(nullptr), -1);
    list.ShowCount(2);
    EXPECT_EQ(Visible(), "xx-");

    // The last argument makes the list adopt the row's children. The template is one of them here,
    // so DestroyAll() removes it as well.
    list.Init(first, row, true);
    EXPECT_EQ(list.IndexOf(first), 2) << "it takes over what is there";
    list.DestroyAll();
    EXPECT_EQ(row->ChildCount(), 0);
    EXPECT_TRUE(list.Shown().empty());
}

TEST_F(ItemListTest, ARowShowsItsRewards)
{
    TestFolder content;
    Files::Write(content / "Item.txt", "|3|coin|1|0|0|Icons/coin|2\n|102|endless|2|0|0|Icons/heart|4\n"
                                       "|9|unseen|1|0|0|Icons/nowhere|2\n");
    Assets::AddFolder(content.path);
    app::Framework::Add<app::Events>();
    app::Framework::Add<app::DataTables>()->Load(*app::RowClass::Find("DRItem"), "", "Assets/Item.txt");
    // The table is loaded in the background. It has to be complete before the first row is shown,
    // as the cells look up their items in it.
    Background::Finish();
    Step();

    Object& page = Show(R"(<object><object name="cell"><RewardItemCellV1/><object name="icon"><Image/></object>
                             <object name="num"><Text/></object><object name="infinite"/></object>
                             <object name="row"><HorizontalGroup/><HorizontalCell Group="."/></object></object>)");
    auto row = page.Find("row")->Get<HorizontalCell>();
    ServerItemStyle style{page.Find("cell")->Get<RewardItemCellV1>(), 12};
    // An empty list hides the row itself, not just its cells.
    row->ShowList(style, {}, false);
    EXPECT_FALSE(row->Owner().IsActive());

    auto shown = [&] {
        for (Object* cell : row->Owner().Children())
            if (cell->IsActiveItself())
                Note(cell->Find("icon")->Get<Image>()->GetSprite()->name + cell->Find("num")->Get<Text>()->GetText() +
                     (cell->Find("infinite")->IsActiveItself() ? "!" : ""));
        return TakeNotes();
    };
    auto rewards = [](std::initializer_list<std::pair<int, int>> list) {
        std::vector<RewardItem> rewards;
        for (auto [id, count] : list) rewards.push_back({id, "", count});
        return rewards;
    };
    // The count of item 102 is a time in seconds: 3600 reads 1h and 1800, further down, 30min.
    // Item 3 shows a plain amount.
    row->ShowList(style, rewards({{3, 50}, {102, 3600}}), false);
    EXPECT_EQ(shown(), "Icons/coin+50 Icons/heart1h");
    EXPECT_EQ(row->m_Group->Spacing(), 12);
    EXPECT_FALSE(row->Owner().IsActive()) << "its owner shows it again";

    // The table knows item 9 but its picture doesn't exist. The first cell is used again, so it
    // still has the coin from the list before, while its text changes.
    ExpectError("Cant find Icon ,Icon Path =Icons/nowhere ,id= 9");
    row->ShowList(style, rewards({{9, 2}}), false);
    EXPECT_EQ(shown(), "Icons/coinx2") << "it keeps the picture it had";

    // One slot can be refreshed without showing the list again, and from old item data it also
    // switches on the "infinite" mark.
    row->SlotRewards.GetItem(0)->Refresh(OldItemData(102, 1800), false);
    EXPECT_EQ(shown(), "Icons/heart30min!");
    row->ClearSlot();
    EXPECT_EQ(row->Owner().ChildCount(), 0);
}

} // namespace
} // namespace NerioGame
