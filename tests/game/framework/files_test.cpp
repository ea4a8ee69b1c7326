#include <gmock/gmock.h>

#include "engine/assets/assets.h"
#include "game/data/spare/asset_file_info.h"
#include "game/data/spare/table_files.h"
#include "game/framework/common/file_utils.h"
#include "game/framework/common/json_list_util.h"
#include "game/framework/spare/bit_array_converter.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using testing::ElementsAre;

struct Entry
{
    FIELDS(Entry, void, name, size)

    std::string name;
    int size = 0;
};

class FilesTest : public EngineTest
{
protected:
    TestFolder folder;
};

TEST_F(FilesTest, AWrittenTableIsReadBack)
{
    TextTable table{.columns = {"id", "name"}, .rows = {{"2", "b"}, {"1", ""}}};
    EXPECT_TRUE(CsvTableFile::WriteCsv(table, folder / "t.csv", "things", "id,name"));
    EXPECT_EQ(Files::Read(folder / "t.csv"), "\xEF\xBB\xBFthings\nid,name\n2,b\n1,\n");
    TextTable read{.columns = table.columns};
    EXPECT_EQ(CsvTableFile::ReadCsvRows(folder / "t.csv", 2, read).rows, table.rows);
    read.columns.pop_back();
    EXPECT_THROW(CsvTableFile::ReadCsvRows(folder / "t.csv", 2, read), Error);
    EXPECT_FALSE(CsvTableFile::WriteCsv(table, folder / "none/t.csv", "", ""));
}

TEST_F(FilesTest, ABarTableIsOrderedByItsFirstColumn)
{
    Files::Write(folder / "t.txt", "id|name\r\nb|x|more\r\na\r\n");
    TextTable table = CsvTableFile::ReadBarTable(folder / "t.txt");
    EXPECT_THAT(table.columns, ElementsAre("id", "name"));
    EXPECT_THAT(table.rows, ElementsAre(ElementsAre("b", "x"), ElementsAre("a", "")));
    EXPECT_THAT(table.view, ElementsAre(1, 0));
    Files::Write(folder / "t.txt", "id|id");
    EXPECT_THROW(CsvTableFile::ReadBarTable(folder / "t.txt"), Error);
}

TEST_F(FilesTest, TextFilesAreReadWithoutTheirLineBreaks)
{
    TextFileHelper::WriteText(folder.path, "a.txt", "ab");
    TextFileHelper::AppendText(folder.path, "a.txt", "cd");
    EXPECT_EQ(TextFileHelper::ReadText(folder.path, "a.txt"), "abcd");
    EXPECT_THROW(TextFileHelper::DeleteFile(folder.path, ""), Error); // the folder stays
    TextFileHelper::DeleteFile(folder.path, "a.txt");
    EXPECT_FALSE(TextFileHelper::FileExists(folder.path, "a.txt"));
    ExpectError("a.txt");
    EXPECT_EQ(TextFileHelper::ReadText(folder.path, "a.txt"), std::nullopt);
    Step();
}

TEST_F(FilesTest, ListsOfRecordsAreKeptInAnObject)
{
    EXPECT_EQ(JsonListUtil::ToJson(std::vector<Entry>()), R"({"Items":[]})");
    std::string json = JsonListUtil::ToJson(std::vector<Entry>{{"a", 1}, {"b", 2}});
    EXPECT_EQ(json, R"({"Items":[{"name":"a","size":1},{"name":"b","size":2}]})");
    auto list = JsonListUtil::FromJson<Entry>(json);
    ASSERT_EQ(list.size(), 2u);
    EXPECT_EQ(list[1].name, "b");
}

TEST_F(FilesTest, BitsMakeANumber)
{
    std::vector<bool> bits{true, false, true, false, false, false, false, true}, many(33);
    EXPECT_EQ(BitArrayConverter::ToInt32(&bits), 133);
    EXPECT_EQ(BitArrayConverter::ToInt32(bits, 6, 4), 2);
    ExpectError("must be at most 32 bits long.");
    EXPECT_EQ(BitArrayConverter::ToInt32(&many), 0);
    ExpectError("array is nothing.");
    EXPECT_EQ(BitArrayConverter::ToInt32(nullptr), 0);
    Step();
}

TEST_F(FilesTest, AContentFileIsKnownByItsPath)
{
    Files::SetAssetFolder("/project/content");
    AssetFileInfo item("\\project\\content\\GameMain\\ArtResources\\Item\\Bag\\Item#1204.PNG");
    EXPECT_EQ(item.Path(), "Assets/GameMain/ArtResources/Item/Bag/Item#1204.PNG");
    EXPECT_EQ(item.NameWithoutExtension(), "Item#1204");
    EXPECT_EQ(item.ExtensionName(), "PNG");
    EXPECT_EQ(item.Kind(), AssetExtension::png);
    EXPECT_EQ(item.HashNumber(), 1204);
    EXPECT_EQ(item.ResourceIdPrefix(), "Item_Bag");

    AssetFileInfo drawing("Assets/GameMain/ArtResources/drawing.psd");
    EXPECT_FALSE(drawing.IsInResources());
    EXPECT_EQ(drawing.Kind(), AssetExtension::none);
    EXPECT_EQ(drawing.HashNumber(), -1);
    EXPECT_EQ(drawing.ResourceIdPrefix(), "");
}

TEST_F(FilesTest, NumberedFilesFollowEachOther)
{
    Files::CreateFolder(folder / "Levels");
    for (const char* name : {"2", "10", "1", "a3"}) {
        Files::Write(folder / "Levels/" + name + ".json", Format(R"({{"name":"{0}"}})", name));
    }
    Assets::AddFolder(folder.path);
    EXPECT_THAT(FileUtils::SortDirFile("Levels"), ElementsAre("a3", "1", "2", "10"));
    EXPECT_EQ(FileUtils::GetLastFileInDir("Levels"), "10");
    EXPECT_EQ(FileUtils::GetNextFileInDir("Levels", "2"), "10");
    EXPECT_EQ(FileUtils::GetNextFileInDir("Levels", "10"), "10");
    EXPECT_EQ(FileUtils::GetNextFileInDir("Levels", "7"), "a3");
    EXPECT_EQ(FileUtils::GetLastFileNameInDir("Levels", "2"), "1");
    EXPECT_EQ(FileUtils::GetLastFileNameInDir("Levels", "a3"), "a3");

    EXPECT_TRUE(FileUtils::FileExists("Levels/10"));
    EXPECT_FALSE(FileUtils::FileExists("Levels/11"));
    EXPECT_EQ(FileUtils::LoadJsonFile<Entry>("Levels/10").name, "10");
    EXPECT_THROW(FileUtils::LoadJsonFile<Entry>("Levels/11"), Error);
    EXPECT_THROW(FileUtils::LoadJsonText<Entry>(R"({"size":"much"})"), Error);
}

} // namespace
} // namespace NerioGame
