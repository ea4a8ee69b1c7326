/*
 * Compiles small trees and checks what is made, what is left alone or deleted, and how faults are
 * reported. Compile returns how many jobs it did, so the counts show whether a run did more or
 * less than it had to. Tests on errors compare the text from ErrorOfCompiling, which is "none"
 * after a run without faults. The table at the end feeds one bad file at a time to the same test.
 */
#include "content_test.h"

namespace {

std::string Square(const std::string& colour)
{
    return R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><rect width="8" height="8" fill=")" + colour +
           "\"/></svg>";
}

TEST(Source, HasANameAndAnId)
{
    content::Source form = {"Forms/SettingUI#10001.xml", "", ""};
    EXPECT_EQ(form.Name(), "Forms/SettingUI#10001");
    EXPECT_EQ(form.Id(), 10001);
    // A name without # and a number has the id 0.
    EXPECT_EQ((content::Source{"UI/coin.svg", "", ""}.Id()), 0);
}

TEST_F(ContentTest, MakesOnlyWhatChanged)
{
    Write("UI/pictures.json", "{}");
    Write("UI/red.svg", Square("red"));
    Write("UI/blue.svg", Square("blue"));
    Write("Levels/1.json", "{}");
    EXPECT_EQ(Compile(), 5); // two drawings, their atlas, the index, the level
    EXPECT_EQ(Compile(), 0);

    Write("UI/red.svg", Square("pink"));
    // The red drawing, the atlas and the index. Blue and the level are left alone.
    EXPECT_EQ(Compile(), 3);

    // The source is unchanged, but its result is gone, so it is made again.
    std::filesystem::remove(File("Levels/1.json"));
    EXPECT_EQ(Compile(), 1);
    EXPECT_EQ(Read("Levels/1.json"), "{}");

    Remove("Levels/1.json");
    Remove("UI/red.svg");
    // The atlas and the index are made again without red. Deleting the level's result doesn't
    // count as a job.
    EXPECT_EQ(Compile(), 2);
    EXPECT_FALSE(std::filesystem::exists(File("Levels/1.json")));
    EXPECT_EQ(Index().sprites.size(), 1);
}

TEST_F(ContentTest, CheckoutsShareWhatTookLong)
{
    Write("UI/pictures.json", "{}");
    Write("UI/red.svg", Square("red"));
    Write("Levels/1.json", "{}");
    // The second path stands in for the tool. What was stored under one state of that folder isn't
    // used under another, as the end of the test shows.
    content::Cache cache(m_root / "cache", m_root / "assets/Levels");
    EXPECT_EQ(Compile(cache), 4);
    std::string picture = Read("Textures/UI-1.pixels");

    // With the results and the parts gone, the drawing and its atlas can come from nowhere but the
    // cache.
    std::filesystem::remove_all(m_root / "content");
    std::filesystem::remove_all(m_root / "content-parts");
    EXPECT_EQ(Compile(cache), 2); // the index and the level
    EXPECT_EQ(Read("Textures/UI-1.pixels"), picture);

    // This change makes the next Cache one of another tool. It finds nothing for the drawing and
    // the atlas, so all four jobs are done instead of two.
    Write("Levels/1.json", "[]");
    std::filesystem::remove_all(m_root / "content-parts");
    EXPECT_EQ(Compile(content::Cache(m_root / "cache", m_root / "assets/Levels")), 4) << "by another tool";
}

TEST_F(ContentTest, AFolderMayTakeAFilesPlace)
{
    Write("Levels/hat", "a file");
    Compile();
    Remove("Levels/hat");
    // The result of the earlier file has to go before a folder can be made in its place.
    Write("Levels/hat/straw", "another");
    Compile();
    EXPECT_EQ(Read("Levels/hat/straw"), "another");
}

// After an error, a source may go back to what it was. Its job must be done again all the same.
TEST_F(ContentTest, GoesOnAfterAnError)
{
    Write("UI/pictures.json", "{}");
    Write("UI/red.svg", Square("red"));
    Compile();
    Write("UI/red.svg", "<svg");
    EXPECT_NE(ErrorOfCompiling(), "none");
    Write("UI/red.svg", Square("red"));
    // One job, not three: the drawing comes out as it was, so the atlas and the index needn't be
    // made again.
    EXPECT_EQ(Compile(), 1);
    EXPECT_EQ(Compile(), 0);
}

TEST_F(ContentTest, NothingIsLeftOfWhatARunBeforeTheErrorMade)
{
    auto writeSound = [this](const std::string& steps) {
        Write("Sound/a.json", R"({"class": "touch", "parts": [{"voice": "pop"}], "steps": )" + steps + "}");
    };
    Write("Sound/voices.json", R"({"pop": [{"src": "noise", "env": [0, 0.1]}]})");
    writeSound("[0, 1]");
    Compile();
    EXPECT_TRUE(std::filesystem::exists(File("Sound/a-2.ogg")));
    // With one step instead of two, a-2.ogg is no longer wanted. The broken level makes this same
    // run fail, so the leftover must still be known to the next run, which deletes it.
    writeSound("[0]");
    Write("Levels/1.json", "{");
    EXPECT_NE(ErrorOfCompiling(), "none");
    Remove("Levels/1.json");
    Compile();
    EXPECT_FALSE(std::filesystem::exists(File("Sound/a-2.ogg")));
}

struct BadFile
{
    std::string path, text, error;
};

// GoogleTest finds this function through the namespace of the type and prints the expected error
// for a parameter, instead of the bytes of the struct.
void PrintTo(const BadFile& file, std::ostream* out)
{
    *out << file.error;
}

class BadContentTest : public ContentTest, public testing::WithParamInterface<BadFile>
{
};

TEST_P(BadContentTest, StopsWithFileLineAndReason)
{
    Write("Sound/voices.json", R"({"pop": [{"src": "noise", "env": [0, 0.1]}]})");
    Write("UI/pictures.json", "{}");
    // Written last, so that a bad UI/pictures.json replaces the good one from the line above.
    Write(GetParam().path, GetParam().text);
    // Just the beginning is compared, so an expected text may stop early, as the one about "Hallo"
    // does.
    EXPECT_THAT(ErrorOfCompiling(), testing::StartsWith(GetParam().error));
}

INSTANTIATE_TEST_SUITE_P(
    Content, BadContentTest,
    testing::Values(
        BadFile{"UI/a.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\"\nviewBox=\"0 0 8 8\">\n<rect width=8/></svg>",
                "UI/a.svg:3: error: Couldn't find end of Start Tag rect"},
        BadFile{"UI/a.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\">\n<use href=\"#b\"/></svg>",
                "UI/a.svg:2: error: nothing has the id \"b\""},
        BadFile{"UI/a.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\">\n<elipse rx=\"4\"/></svg>",
                "UI/a.svg:2: error: a drawing can't use <elipse>"},
        BadFile{"UI/a.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\"><rect width=\"8\" height=\"8\"/></svg>",
                "UI/a.svg:1: error: the drawing has no viewBox"},
        BadFile{"UI/a.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\"></svg>",
                "UI/a.svg:1: error: nothing is drawn"},
        BadFile{"Other/a.svg", Square("red"), "Other/a.svg:1: error: no pictures.json states the scale"},
        BadFile{"UI/pictures.json", "{\n\"shown\": 2,\n\"draw\": 1}",
                "UI/pictures.json:3: error: there is no setting \"draw\""},
        BadFile{"UI/pictures.json", "{\n\"shown\": \"big\"}",
                "UI/pictures.json:2: error: \"shown\" has a wrong value: \"big\""},
        BadFile{"UI/pictures.json", "{\"pictures\": {\n\"lost\": {}}}",
                "UI/pictures.json:2: error: there is no drawing lost.svg"},
        BadFile{"Levels/1.json", "{\n\"moves\": 12,\n\"goals\": [1, 2}", "Levels/1.json:3: error: syntax error"},
        BadFile{"Levels/1.json", "{\"hat\": {\"id\": 1},\n\"cap\": {\"id\": 2, \"is\": \"hat\"},\n\"hat\": {}}",
                "Levels/1.json:3: error: \"hat\" stands twice in one object"},
        BadFile{"Forms/a.xml", "<object>\n<Image>\n</object>", "Forms/a.xml:3: error: Start-end tags mismatch"},
        BadFile{"Sound/a.json", "{\"class\": \"touch\", \"parts\": [\n{\"voice\": \"pup\"}]}",
                "Sound/a.json:2: error: there is no voice \"pup\""},
        BadFile{"Sound/a.json", "{\"class\": \"touch\", \"parts\": [\n{\"voice\": \"pop\", \"note\": \"H4\"}]}",
                "Sound/a.json:2: error: \"note\" has a wrong value: \"H4\""},
        BadFile{"Sound/a.json",
                "{\"class\": \"touch\", \"parts\": [\n{\"voice\": \"pop\", \"at\": [0]},\n{\"voice\": \"pop\", \"at\": "
                "[\"0\"]}]}",
                "Sound/a.json:3: error: \"at\" has a wrong value"}, // not the line of the first "at"
        BadFile{"Sound/a.json", "{\"class\": \"touch\", \"parts\": [\n{\"src\": \"noise\", \"env\": [0, 0, 1, 1]}]}",
                "Sound/a.json:2: error: this part never ends"},
        BadFile{"Story/Films/a/film.json",
                "{\"seconds\": 1, \"frames\": 12, \"layers\": [\n{\"shows\": [[0, \"sky\"]]}]}",
                "Story/Films/a/film.json:2: error: there is no drawing sky.svg"},
        BadFile{"Tables/Unheard.txt", "#|Id int", "Tables/Unheard.txt:1: error: the game has no row class DRUnheard"},
        BadFile{"Tables/Item.txt", "#|Id int|Name word", "Tables/Item.txt:1: error: there is no type \"word\""},
        BadFile{"Tables/Item.txt", "#|Id int|Price int\n\n|1|2\n|2|x",
                "Tables/Item.txt:4: error: Price: \"x\" is no number"},
        BadFile{"Tables/Item.txt", "#|Id int|Price int\n|1|2|3", "Tables/Item.txt:2: error: the row has 3 columns"},
        BadFile{"Tables/Item.txt", "#|Id int\n|1\n|1", "Tables/Item.txt:3: error: the id 1 stands twice"},
        BadFile{"Tables/GlobalConfig.csv", "|Game.Id|1", "Tables/GlobalConfig.csv:1: error: a value has four columns"},
        BadFile{"Texts/a.csv", languages + "7|Hi {0}|Hallo|||||||||||||", "Texts/a.csv:2: error: \"Hallo\" has other"},
        BadFile{"Texts/a.csv", languages + "7||Hallo|||||||||||||",
                "Texts/a.csv:2: error: the English text is missing"},
        BadFile{"Texts/a.csv", languages + "07|Hi||||||||||||||", "Texts/a.csv:2: error: a key is a number above 0"},
        BadFile{"Texts/a.csv", languages + "7|a||||||||||||||\n7|b||||||||||||||",
                "Texts/a.csv:3: error: the key 7 stands in Texts/a.csv"}));

} // namespace
