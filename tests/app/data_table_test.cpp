/*
 * Checks the reading of table rows from text and from a packed binary form, and the writer that
 * makes the latter. Both readers fill the fixture's list of bare row pointers and hand back the
 * storage separately, so a test that looks at rows keeps that result in a local. The error helpers
 * turn a thrown Error into its message, or "none" when the reading went through.
 */
#include "app/table_reader.h"
#include "app/table_writer.h"
#include "tests/harness/engine_test.h"

namespace app {

using namespace engine;

struct TestRow : DataRow
{
    // The order here is the order of the columns, after the inherited Id. Text cells, binary
    // values and the writer calls in the tests all have to follow it.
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
    std::shared_ptr<void> ReadBinary(const std::string& file)
    {
        return TableReader::ReadBinary(rowClass, {reinterpret_cast<const uint8_t*>(file.data()), file.size()}, rows);
    }
    std::string ErrorOfBinary(const std::string& file)
    {
        try {
            ReadBinary(file);
        } catch (const Error& error) {
            return error.what();
        }
        return "none";
    }
};

TEST_F(DataTableTest, TextKeepsItsBlanksAndLosesItsQuotes)
{
    auto storage =
        TableReader::ReadText(rowClass, "#|Id|Name\r\n\r|3|\"  Hat \"|-1|TRUE|1.5|more\n|7|Bag|300|false|2", rows);
    // The line with # gives no row, and the sixth cell "more" has no field and is passed over.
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

TEST_F(DataTableTest, TheBinaryFormHoldsEachTextOnce)
{
    TableWriter writer;
    for (int32_t price : {300, -1}) {
        writer.BeginRow();
        writer.Whole(3);
        writer.Text("Hat");
        writer.Whole(price);
        writer.Fixed<uint8_t>(1);
        writer.Fixed(0.5f);
    }
    std::string file = writer.Finish();
    // The first four bytes, 0x1c, say that the texts begin at byte 28: 5 bytes of head, 10 for the
    // first row and 13 for the second. Each row starts with its length, 9 and 12. 300 is packed as
    // ac 02, seven bits a byte, while -1 takes five bytes. Both rows name text 0.
    EXPECT_EQ(file, std::string("\x1c\0\0\0\x02"
                                "\x09\x03\0\xac\x02\x01\0\0\0\x3f"
                                "\x0c\x03\0\xff\xff\xff\xff\x0f\x01\0\0\0\x3f"
                                "\x01\x03Hat",
                                33));
    auto storage = ReadBinary(file);
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(Row(0).Price, 300);
    EXPECT_EQ(Row(1).Price, -1);
    EXPECT_EQ(Row(1).Name, "Hat");
    EXPECT_TRUE(Row(1).IsNew);
    EXPECT_EQ(Row(1).Scale, 0.5f);

    // The start of the texts becomes 29, which is no longer where the rows end.
    ++file[0];
    EXPECT_EQ(ErrorOfBinary(file), "Verification failure.");
}

TEST_F(DataTableTest, BrokenBinaryFormsAreRefused)
{
    EXPECT_EQ(ErrorOfBinary(TableWriter().Finish()), "none"); // an empty table
    EXPECT_EQ(ErrorOfBinary(std::string("\x05\0\0\0", 4)), "the data ends too early");
    EXPECT_EQ(ErrorOfBinary(std::string("\x0a\0\0\0\xff\xff\xff\xff\xff\x01", 10)), "7 bit encoded int is invalid.");
    // The single row asks for text 5, but the list that starts at byte 8 holds one text.
    EXPECT_EQ(ErrorOfBinary(std::string("\x08\0\0\0\x01\x02\x03\x05\x01\0", 10)),
              "row 1, column Name: there is no text 5");
}

} // namespace app
