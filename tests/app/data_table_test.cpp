#include "app/data_table.h"
#include "engine/core/error.h"
#include "tests/harness/engine_test.h"

namespace app {

using namespace engine;

struct TestRow : DataRow
{
    FIELDS(TestRow, DataRow, Name, Price, IsNew, Scale)
    std::string Name;
    int32_t Price = 0;
    bool IsNew = false;
    float Scale = 0;
};
REGISTER_ROW(TestRow);

struct DataTableTest : EngineTest
{
    const RowClass& rowClass = *RowClass::Find("TestRow");
    std::vector<DataRow*> rows;
    const TestRow& Row(size_t i) { return static_cast<TestRow&>(*rows.at(i)); }
    std::string ErrorOf(std::string_view text)
    {
        try {
            TableReader::ReadText(rowClass, text, rows);
        } catch (const Error& error) {
            return error.what();
        }
        return "none";
    }
};

TEST_F(DataTableTest, TextAndBinaryFormHoldTheSameRows)
{
    std::vector<DataRow*> written;
    auto text =
        TableReader::ReadText(rowClass, "#|Id|Name\r\n\r|3|\"  Hat \"|-1|TRUE|1.5\n|7|Bag|300|false|2", written);
    auto binary = TableReader::ReadBinary(rowClass, TableReader::ToBinary(rowClass, written), rows);
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(Row(0).Id, 3);
    EXPECT_EQ(Row(0).Name, "  Hat ");
    EXPECT_EQ(Row(0).Price, -1);
    EXPECT_TRUE(Row(0).IsNew);
    EXPECT_EQ(Row(0).Scale, 1.5f);
    EXPECT_EQ(Row(1).Price, 300);
}

TEST_F(DataTableTest, ABadRowIsNamedWithItsColumn)
{
    EXPECT_EQ(ErrorOf("|1|Hat|5|True|1\n|2|Bag|much|True|1"), "row 2, column Price: \"much\" is no int");
    EXPECT_EQ(ErrorOf("|1|Hat|5|1|1"), "row 1, column IsNew: \"1\" is no bool");
    EXPECT_EQ(ErrorOf("|1|Hat"), "row 1, column Price: the column is missing");
}

TEST_F(DataTableTest, ATableWhoseRowsDontEndAtItsTextsIsRefused)
{
    std::vector<DataRow*> written;
    auto storage = TableReader::ReadText(rowClass, "|3|Hat|1|True|1", written);
    auto bytes = TableReader::ToBinary(rowClass, written);
    ++bytes[0];
    EXPECT_THROW(TableReader::ReadBinary(rowClass, bytes, rows), Error);
}

} // namespace app
