/*
 * Reads one charm reward row from its text form and from its binary form and compares both with
 * the same expected values. A new column therefore has to go into both inputs, in the same place,
 * and into ExpectReward.
 */
#include <gmock/gmock.h>

#include "app/table_reader.h"
#include "app/table_writer.h"
#include "engine/core/error.h"
#include "game/data/rows/dr_charm_reward.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

struct CharmRewardRowTest : engine::EngineTest
{
    const app::RowClass& rowClass = *app::RowClass::Find("DRCharmReward");
    // Plain pointers that own nothing; the tests keep the result of each read in a local while
    // they use the rows.
    std::vector<app::DataRow*> rows;

    void ExpectReward()
    {
        auto& row = static_cast<const DRCharmReward&>(*rows.at(0));
        EXPECT_EQ(row.Id, 7);
        EXPECT_EQ(row.Charm, 300);
        EXPECT_EQ(row.Type, 2001);
        EXPECT_EQ(row.Level, 2);
        EXPECT_EQ(row.Coin, 50);
        EXPECT_EQ(row.Diamond, 0);
        EXPECT_EQ(row.SpriteName, "dress/gala-rose");
        EXPECT_THAT(row.Skin, testing::ElementsAre(5001, -1));
    }
};

TEST_F(CharmRewardRowTest, BothFormsHoldTheSame)
{
    auto text = app::TableReader::ReadText(rowClass, "|7|300|2001|2|50|0|dress/gala-rose|5001,-1", rows);
    ExpectReward();

    app::TableWriter writer;
    writer.BeginRow();
    // The binary form starts directly with the Id: the empty first column of the text line has no
    // counterpart here.
    for (int32_t number : {7, 300, 2001, 2, 50, 0}) writer.Whole(number);
    writer.Text("dress/gala-rose");
    for (int32_t number : {2, 5001, -1}) writer.Fixed(number); // how many, and which
    std::string file = writer.Finish();
    auto binary =
        app::TableReader::ReadBinary(rowClass, {reinterpret_cast<const uint8_t*>(file.data()), file.size()}, rows);
    ExpectReward();
}

TEST_F(CharmRewardRowTest, NoClothesAreWrittenAsMinusOne)
{
    // The sprite name and the skin list are both empty. Reading throws instead of giving an empty
    // list.
    EXPECT_THROW(app::TableReader::ReadText(rowClass, "|7|300|2001|2|50|0||", rows), engine::Error);
}

} // namespace
} // namespace NerioGame
