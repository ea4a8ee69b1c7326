/*
 * Compiles small tables, texts and asset lists and compares the files made from them. Each test
 * writes its sources, compiles once and reads the results from the folders named by the two
 * constants.
 */
#include "content_test.h"

namespace {

const std::string tables = "GameMain/ArtResources/DataTables/", texts = "GameMain/ArtResources/Localization/";
using TablesTest = ContentTest;

TEST_F(TablesTest, BecomeBinary)
{
    Write("Tables/ABExp.txt",
          "#|Id int|Name text|Scale float|Places ints|IsNew bool\n# a note\nhat|3|\"Hat\"|0.5|1,2|true\n");
    Compile();
    // The length is given because the data holds zero bytes, and a string made from the literal
    // alone would end at the first one. Neither the note nor the leading cell "hat" is among the
    // 30 bytes.
    EXPECT_EQ(Read(tables + "ABExp.bytes"), std::string("\x19\0\0\0\x01"
                                                        "\x13\x03\0\0\0\0\x3f\x02\0\0\0\x01\0\0\0\x02\0\0\0\x01"
                                                        "\x01\x03Hat",
                                                        30));
}

TEST_F(TablesTest, TextsAreJoinedByLanguage)
{
    Write("Texts/a.csv", languages + "# a note\n90001|Hi {0}|Hallo {0}" + std::string(13, '|') + "\n");
    // The byte order mark and the spaces around "Bye" must both vanish. The rows keep the order of
    // the files, not of their keys: 90001 comes before 7.
    Write("Texts/b.csv", "\xEF\xBB\xBF" + languages + "7| Bye |Tschüss" + std::string(13, '|') + "\n");
    Compile();
    EXPECT_EQ(Read(texts + "uiText_English.csv"), "key|text\n90001|Hi {0}\n7|Bye\n");
    EXPECT_EQ(Read(texts + "uiText_German.csv"), "key|text\n90001|Hallo {0}\n7|Tschüss\n");
    // Neither row has a Thai text, so just the heading remains.
    EXPECT_EQ(Read(texts + "uiText_Thai.csv"), "key|text\n");
}

TEST_F(TablesTest, AssetsWithAnIdAreListed)
{
    Write("Forms/SettingUI#10001.xml", "<object/>");
    Write("UI/pictures.json", "{}");
    Write("UI/a.svg",
          "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\"><rect width=\"8\" height=\"8\"/></svg>");
    // A folder has no "#10001" in its name to carry an id, so this list gives it one.
    Write("Tables/asset-ids.json", R"({"40000": "UI"})");
    Compile();
    std::string table = Read(tables + "AssetTable.xml");
    EXPECT_THAT(table, testing::ContainsRegex("AID=\"10001\" NWE=\"SettingUI#10001\" GID=\"[0-9a-f]+\" BDN=\"Forms\" "
                                              "RPA=\"Assets/Forms\" EXT=\"prefab\""));
    EXPECT_THAT(table, testing::ContainsRegex("AID=\"40000\" NWE=\"UI\" .* RPA=\"Assets\" EXT=\"\""));
}

} // namespace
