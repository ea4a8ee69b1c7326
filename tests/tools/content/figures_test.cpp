/*
 * Checks how drawings, a figure file and the wardrobe's list become skeletons, painted pictures
 * and table rows. The fixture writes one small set of sources that compiles, and the tests look at
 * the results or spoil one thing at a time and expect the message. Much hangs on the layout of the
 * JSON texts, since messages carry the line of the fault. Ann has hair and clothes of her own,
 * while Bea has only what both share, which shows what must not pass from one to the other.
 */
#include "content_test.h"

#include <nlohmann/json.hpp>

#include "engine/core/text.h"
#include "figures/wardrobe_tables.h"

namespace {

using SortedJson = nlohmann::json;
using ::testing::AnyOf;
using ::testing::EndsWith;
using ::testing::StartsWith;

// Two figures with one body part each, and a wardrobe
class FiguresTest : public ContentTest
{
protected:
    FiguresTest()
    {
        WriteFigures("");
        // What a kind says reaches the rows of its things: tops get the type 3, and only dyed hair
        // gets 76, so hair/bob has 0 and hair/bob-honey 76.
        Write(
            "Wardrobe/kinds.json",
            R"({"top": {"Skins": {"Type": 3}, "Wardrobe": {"Part": 102}, "card": {"tab": "tee-red"}}, "hair": {"dyed": {"Type": 76}},
                  "suit": {"always": true}})");
        // A file's name begins with its slot. Thus mouth-smile is the slot mouth as "smile", and
        // skirt+hat is the slot skirt together with a hat.
        Write("People/Ann/mouth-smile.svg", Drawing("10 20 4 4"));
        Write("People/Ann/brows.svg", Drawing("0 0 4 4", "#112233"));
        // Hair and brows are drawn in 112233, the colour that Ann's dyes start from, so that both
        // can be dyed. The mouth stays black.
        Write("People/Ann/hair/bob/hair.svg", Drawing("0 0 4 4", "#112233"));
        Write("Wardrobe/top/tee/skirt.svg", Drawing("5 10 4 30", "#FF0000"));
        Write("Wardrobe/top/tee/skirt+hat.svg", Drawing("5 10 4 20", "#FF0000"));
        WriteList("FF0000", "0000FF", 2);
    }

    void WriteFigures(const std::string& more) const
    {
        Write("People/two.figure.json", R"({
            "figures": {"People/Ann": {"ids": 100, "character": 1, "comesIn": ["top/tee-red"],)" +
                                            more +
                                            R"( "dyes": {"from": "112233", "honey": "FFCC00"}},
                        "People/Bea": {"ids": 200}},
            "shared": "Wardrobe", "scale": 0.5, "alsoCalled": {"Top/Old": "top/tee-red"},
            "bones": {"body": {}, "hem": {"parent": "body"}},
            "slots": {"hair": {"bone": "body"}, "mouth": {"bone": "body", "density": 2}, "brows": {"bone": "body"},
                      "skirt": {"bone": "body", "soft": "hem 10"}, "hat": {"bone": "body"}}
        })");
    }
    static std::string Drawing(const std::string& box, const std::string& colour = "#000000")
    {
        // The rectangle reaches from -9 to 90 both ways and so fills each box used here. The pixel
        // in the middle always has the given colour.
        return R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox=")" + box +
               R"("><rect x="-9" y="-9" width="99" height="99" fill=")" + colour + R"("/></svg>)";
    }
    void WriteList(const std::string& from, const std::string& to, int id) const
    {
        Write("Wardrobe/wardrobe.json", R"({"top": {"tee": {"paint": ")" + from + R"(", "hides": ["hat"], "colours": {
                  "red": {"id": 1, "Ann": "2 30 coins 500"},
                  "blue": {"id": )" + std::to_string(id) +
                                            R"(, "paint": ")" + to + R"("}}}},
              "hair": {"bob": {"id": 5, "colours": {"honey": {"id": 6}}}},
              "suit": {"plain": {"id": 7, "brings": ["top"], "columns": {"MultiSkins": ["top/tee-blue", "hair/bob"]}}}})");
    }
    SortedJson Skeleton(const std::string& name) const
    {
        return SortedJson::parse(Read("People/" + name + ".skeleton.json"));
    }
    // The pixel in the middle of a sprite's drawing, as "RRGGBB"
    std::string ColourOf(const std::string& sprite) const
    {
        std::string file = content::ReadAll(m_root / "content-parts/pictures" / sprite);
        // The packed pixels begin after the first 16 bytes of such a file, and unpacking from the
        // start would fail.
        engine::Pixels pixels = engine::UnpackPixels(std::string_view(file).substr(16));
        const uint8_t* middle = pixels.Row(pixels.height / 2) + 4 * (pixels.width / 2);
        // Six digits and the closing zero.
        char text[7];
        snprintf(text, sizeof text, "%02X%02X%02X", middle[0], middle[1], middle[2]);
        return text;
    }
};

TEST_F(FiguresTest, DressesEveryFigureInAllThatItCanWear)
{
    Compile();
    SortedJson ann = Skeleton("Ann"), bea = Skeleton("Bea");
    // The order is that of the figure file. As an array it is compared in order, while the members
    // of objects are sorted and may come in any.
    EXPECT_EQ(ann["slots"], (SortedJson{"hair", "mouth", "brows", "skirt", "hat"}));
    EXPECT_EQ(ann["parts"]["default/mouth-smile"],
              SortedJson::parse(R"({"skin": "default", "slot": "mouth", "as": "smile",
        "bone": "body", "at": "10 20", "picture": "People/Ann/mouth-smile"})"));
    // The soft part ends where the drawing does: the box begins at 10 and is 30 high, so "to" is
    // 40.
    EXPECT_EQ(ann["parts"]["top/tee-blue/skirt"], SortedJson::parse(R"({"skin": "top/tee-blue", "slot": "skirt",
        "bone": "body", "at": "5 10", "soft": {"bone": "hem", "from": 10, "to": 40},
        "picture": "Wardrobe/top/tee-blue/skirt", "hides": ["hat"]})"));
    EXPECT_EQ(ann["parts"]["top/tee-red/skirt+hat"]["with"], "hat");
    EXPECT_TRUE(ann["parts"].contains("hair/bob-honey/brows")) << "they follow her hair";
    EXPECT_TRUE(bea["parts"].contains("top/tee-blue/skirt"));
    // A name from "alsoCalled" gets parts of its own that share the picture of the skin it stands
    // for.
    EXPECT_EQ(ann["parts"]["Top/Old/skirt"]["picture"], "Wardrobe/top/tee-red/skirt");
    // The suit brings a top without saying which, so the one from "comesIn" is taken, although the
    // suit's column names tee-blue.
    EXPECT_EQ(ann["parts"]["suit/plain/skirt"]["picture"], "Wardrobe/top/tee-red/skirt") << "she comes in it";
    // Neither Ann's face, nor her hair, nor the suit may turn up here.
    for (auto& [name, part] : bea["parts"].items())
        EXPECT_THAT(name, AnyOf(StartsWith("top/"), StartsWith("Top/"))) << "the hair is Ann's";
}

TEST_F(FiguresTest, PaintsEachColourAndDye)
{
    Compile();
    EXPECT_EQ(ColourOf("Wardrobe/top/tee-red/skirt"), "FF0000");
    EXPECT_EQ(ColourOf("Wardrobe/top/tee-blue/skirt"), "0000FF");
    EXPECT_EQ(ColourOf("People/Ann/hair/bob-honey/hair"), "FFCC00");
    // Brows aren't in the wardrobe's list, but have the colour of the dye and so get a dyed
    // picture as well.
    EXPECT_EQ(ColourOf("People/Ann/dyed-honey/brows"), "FFCC00");
    EXPECT_EQ(Sprite("GameMain/ArtResources/DressUp/top/tee-red").pixelsPerUnit, 3);
    // The card of tee-red, named by "tab" in kinds.json, also serves as the picture of the whole
    // tab.
    EXPECT_EQ(ColourOf("GameMain/ArtResources/DressUp/tab/top"), "FF0000") << "one stands for all";
}

// In both tables, a row's id is made of the figure's number and that of the thing.
TEST_F(FiguresTest, WritesTheRowsOfAllThatIsWorn)
{
    // The tables are made straight from the sources, without compiling.
    auto tables = content::WardrobeTables(content::SourceTree(m_root / "assets"));
    ASSERT_EQ(tables.size(), 2u);
    // The end of a row for a thing that sets none of these last columns.
    const std::string none = "|-1.0|-1.0|-1.0|false|-1|-1|-1|-1.0\n";
    // Matching from the last column's heading to the end shows that there are no other rows. Ann's
    // numbers start at 100 and Bea's at 200, so tee-blue with the id 2 has the rows 102 and 202.
    // Dyed hair has a second row 5000 further on, 5106 beside 106, which names hair/bob. Skins in
    // a column become row ids: tee-blue and bob turn into 102,105.
    EXPECT_THAT(tables[0].text, EndsWith("ConfirmSkinAfterAnimation bool|AssistId1 int|AssistId2 int|AssistId3 int|"
                                         "RemoveSkinPath text\n"
                                         "|101|0|top/tee-red|top/tee-red|-1.0|-1.0|0|3|false|0" +
                                         none + "|102|0|top/tee-blue|-1.0|-1.0|-1.0|0|3|false|0" + none +
                                         "|105|0|hair/bob|-1.0|-1.0|-1.0|0|0|false|0" + none +
                                         "|106|0|hair/bob-honey|-1.0|-1.0|-1.0|0|76|false|0" + none +
                                         "|5106|0|hair/bob-honey|-1.0|-1.0|-1.0|0|76|false|0"
                                         "|-1.0|-1.0|hair/bob|false|-1|-1|-1|-1.0\n" +
                                         "|107|0|suit/plain|-1.0|-1.0|-1.0|0|0|true|102,105" + none +
                                         "|201|0|top/tee-red|top/tee-red|-1.0|-1.0|0|3|false|0" + none +
                                         "|202|0|top/tee-blue|-1.0|-1.0|-1.0|0|3|false|0" + none));
    // Only what is offered to a figure has a row here. The list offers tee-red to Ann for "2 30
    // coins 500" and nothing to Bea, so there is one row.
    EXPECT_THAT(tables[1].text, EndsWith("ExclusivePart ints\n"
                                         "|101|0|1|1|102|30|2|2|500|top/tee-red|top/tee-red|top/tee-red|1|1|0|0\n"));
}

// The game couldn't read such a figure, and would show nobody.
TEST_F(FiguresTest, RefusesAFigureThatNamesBonesItDoesNotHave)
{
    std::string figures = content::ReadAll(m_root / "assets/People/two.figure.json");
    for (std::string mention : {R"("parent": "body")", R"("bone": "body")", R"("soft": "hem 10")"}) {
        // Each mention holds either body or hem, so one of the two replacements does the work:
        // "hem 10" becomes "bdy 10".
        std::string wrong = engine::Replace(engine::Replace(mention, "body", "bdy"), "hem", "bdy");
        // Every round starts from the sound text, so that the faults don't add up.
        Write("People/two.figure.json", engine::Replace(figures, mention, wrong));
        EXPECT_THAT(ErrorOfCompiling(), EndsWith("error: there is no bone \"bdy\"")) << mention;
    }
}

TEST_F(FiguresTest, RefusesAListThatDoesNotFit)
{
    // The tee is drawn in one colour and blue brings two.
    WriteList("FF0000", "0000FF 00FF00", 2);
    EXPECT_EQ(ErrorOfCompiling(), "Wardrobe/wardrobe.json:3: error: \"tee-blue\" needs as many colours as its drawing");
    WriteList("FF0000", "0000FF", 1);
    EXPECT_EQ(ErrorOfCompiling(), "Wardrobe/wardrobe.json:3: error: the id 1 stands twice");
    // Ids stop below 5000 because the second row of dyed hair lies 5000 above the first. A larger
    // id could run into those numbers.
    WriteList("FF0000", "0000FF", 5000);
    EXPECT_EQ(ErrorOfCompiling(), "Wardrobe/wardrobe.json:3: error: an id lies between 1 and 4999");
    WriteList("FF0000", "00FG00", 2);
    EXPECT_EQ(ErrorOfCompiling(), "Wardrobe/wardrobe.json:3: error: \"00FG00\" is no colour like \"FFC857\"");
    // The drawing has FF0000, so there is nothing to paint over. The fault belongs to the tee as a
    // whole and is reported at its line.
    WriteList("FE0000", "0000FF", 2);
    EXPECT_EQ(ErrorOfCompiling(), "Wardrobe/wardrobe.json:1: error: tee isn't drawn in #FE0000");
    WriteList("FF0000", "0000FF", 2);
    // With this member a figure has to come fully dressed, and Ann comes in a top alone.
    WriteFigures("\"wardrobe\": 7,");
    EXPECT_EQ(ErrorOfCompiling(),
              "People/two.figure.json:2: error: Ann must come in a top, trousers or a skirt, shoes and hair");
    WriteFigures("");
    Write("Wardrobe/kinds.json",
          R"({"top": {"Skins": {"SkinAnimationName": "twirl"}}, "hair": {}, "suit": {"always": true}})");
    EXPECT_EQ(ErrorOfCompiling(), "Wardrobe/kinds.json:1: error: there is no animation \"twirl\"");
    Write("Wardrobe/kinds.json", R"({"top": {}, "hair": {}, "suit": {"always": true}})");
    // The figure still names top/tee-red, which this list doesn't have, but the unknown slot is
    // found first.
    Write("Wardrobe/wardrobe.json", R"({"top": {"tee": {"id": 1, "hides": ["scarf"]}}})");
    EXPECT_EQ(ErrorOfCompiling(), "Wardrobe/wardrobe.json:1: error: there is no slot \"scarf\"");
    // Each form is a complete entry for the tee with a single fault: no id for something on offer,
    // a price below zero, and a column that names a skin nobody has.
    for (auto [form, fault] : {
             std::pair{R"("Ann": "2 30 coins 500")", "tee is offered, but has no id"},
             std::pair{R"("id": 1, "Ann": "2 30 coins -5")",
                       "this should read like \"1 10 money 250\": stars, charm, price"},
             std::pair{R"("id": 1, "columns": {"MultiSkins": ["top/vest"]})", "there is no skin \"top/vest\""},
         }) {
        WriteFigures("");
        // Without colours the skin is called top/tee, so the figure must name it like that.
        // Otherwise the missing tee-red would be a second fault.
        Write("People/two.figure.json",
              engine::Replace(content::ReadAll(m_root / "assets/People/two.figure.json"), "tee-red", "tee"));
        Write("Wardrobe/wardrobe.json",
              R"({"top": {"tee": {)" + std::string(form) + R"(}}, "hair": {"bob": {"id": 5}}})");
        EXPECT_EQ(ErrorOfCompiling(), "Wardrobe/wardrobe.json:1: error: " + std::string(fault));
    }
    // Both files are made whole again, so that only the new drawing can be at fault.
    WriteFigures("");
    WriteList("FF0000", "0000FF", 2);
    Write("Wardrobe/top/vest/skirt.svg", Drawing("0 0 4 4"));
    EXPECT_EQ(ErrorOfCompiling(), "Wardrobe/top/vest/skirt.svg:1: error: Wardrobe/wardrobe.json has no top/vest");
    // The vest has to go before the next drawing is tried, or it would be reported again.
    Remove("Wardrobe/top/vest/skirt.svg");
    Write("People/Ann/tail.svg", Drawing("0 0 4 4"));
    EXPECT_EQ(ErrorOfCompiling(), "People/Ann/tail.svg:1: error: no slot of People/two.figure.json begins its name");
}

} // namespace
