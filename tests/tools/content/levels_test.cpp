/*
 * Checks that a level drawn as text becomes the JSON record that the game loads, and that a level
 * which can't be played is refused with the line of its fault. Each test writes its text as level
 * 7 and compiles it. One text gives two records, in the folders Normal and Hard, which differ in
 * their moves. The first test follows one crowded board through all its parts, the second goes
 * through a list of small broken ones.
 */
#include "content_test.h"

namespace {

using content::Json;

class LevelsTest : public ContentTest
{
protected:
    Json Compiled(const std::string& text, const std::string& folder = "Normal") const
    {
        // The number in the file's name becomes the level's id.
        Write("CandyLevels/7.txt", text);
        Compile();
        return Json::parse(Read("CandyLevels/" + folder + "/7.json"));
    }
    std::string ErrorIn(const std::string& text) const
    {
        Write("CandyLevels/7.txt", text);
        return ErrorOfCompiling();
    }
};

TEST_F(LevelsTest, ADrawingBecomesTheGamesRecord)
{
    // Cells are numbered from 0, row by row, four to a row: the second row begins at 4 and the
    // last at 12. A letter defined above the board stands for the longer text wherever it is used.
    std::string text = "idea     All at once.\n"
                       "moves    20, hard 15\n"
                       "colours  R2 Y B\n"
                       "goals    Ice, Snow, Plate, Garland\n"
                       "super hard\n"
                       "new      Vase 10 in 2-3, Coin 5\n"
                       "i = ?+Ice3\n"
                       "S = Snow2\n"
                       "K = Cupboard:6\n"
                       "G = Garland:Right\n"
                       "\n"
                       "#  ?  i  R+Curtain:Red,5\n"
                       "?  K  K  S\n"
                       "?  K  K  S+Vine\n"
                       "G  G  G  ?+Collector\n";
    Json json = Compiled(text);
    EXPECT_EQ(json["id"], 7);
    EXPECT_EQ(json["limit"], 20);
    EXPECT_EQ(json["position"], 2);
    // The number after a colour is its weight, and 1 if there is none.
    EXPECT_EQ(json["availableColorsWeighting"], Json::parse("[2, 1, 1]"));
    // A goal without a number takes all that the board holds. One cell of Ice3 counts 3.
    EXPECT_EQ(json["goals"][0],
              Json::parse(R"({"$type": "MatchGame.Common.CollectElementGoal", "elementType": "Ice", "amount": 3})"));
    // Two cells of Snow2 make 4.
    EXPECT_EQ(json["goals"][1]["amount"], 4);
    // The cupboard counts once with its 6 plates, not once for each of the four cells that it
    // covers.
    EXPECT_EQ(json["goals"][2]["amount"], 6);
    // Four neighbouring K cells are one cupboard: 5 and 6 in the second row, 9 and 10 in the
    // third.
    EXPECT_EQ(json["bigObjects"][0], Json::parse(R"({"$type": "MatchGame.Common.CupboardData",
                                                     "tiles": [5, 6, 9, 10], "plateNum": 6})"));
    EXPECT_EQ(json["bigObjects"][1],
              Json::parse(R"({"$type": "GarlandData", "tiles": [12, 13, 14], "Direction": 3, "IconIndex": 12})"));
    EXPECT_EQ(json["curtainDatas"][0]["curtainIndex"], Json::parse("[3]"));
    EXPECT_EQ(json["tiles"][0], Json::parse(R"({"$type": "MatchGame.Common.SpecialBlockTile",
                                                "type": "UnbreakableHole"})"));
    // The cell i, in the top row, where pieces fall in. Vase has 10 and Coin 5 of a hundred, and
    // Random gets the remaining 85.
    EXPECT_EQ(json["tiles"][2], Json::parse(R"({"$type": "MatchGame.Common.CandyTile", "type": "Random",
                                                "elementType": "Ice3", "isGenerator": true,
                                                "availableGeneratorTypes": ["Vase", "Coin", "Random"],
                                                "availableGeneratorTypesWeighting": [10, 5, 85],
                                                "availableGeneratorTypesWeightingSpecial": [false, false, false]})"));
    EXPECT_EQ(Compiled(text, "Hard")["limit"], 15);
}

TEST_F(LevelsTest, WhatCantBePlayedIsRefusedWhereItStands)
{
    const std::string start = "moves 20, hard 15\ncolours R Y B\n";
    const std::pair<std::string, std::string> faults[] = {
        {start + "goals Red 9\nmusic loud\n\n? ?\n", "7.txt:4: error: a level has no \"music\""},
        {start + "goals Red 9\ncolours R Y\n\n? ?\n", "7.txt:4: error: \"colours\" stands twice"},
        {start + "goals Red 0\n\n? ?\n", "7.txt:3: error: a goal of 0 is reached before the level begins"},
        {start + "goals Red 9\n\n? ?\n? ? ?\n", "7.txt:6: error: the row has 3 cells, but the first one has 2"},
        {start + "goals Red 9\n\n? Sonw\n", "7.txt:5: error: there is no piece \"Sonw\""},
        {start + "goals Red 9\n\n? ?+Vien\n", "7.txt:5: error: a cell can't have \"Vien\""},
        {start + "goals Green 9\n\n? ?\n", "7.txt:3: error: the board has nothing for a goal"},
        {start + "goals Ice 3\n\n? ?+Ice2\n", "7.txt:3: error: the board gives no more than 2"},
        {start + "goals Red\n\n? ?\n", "7.txt:3: error: a goal that never runs out needs a number"},
        {start + "goals Red 9\n\n? ?\nCamera ?\n? Camera\n? ?\nCamera Camera\n? ?\n",
         "7.txt:10: error: nothing falls into cell 1 of this row"},
        {start + "goals SafeBox\n\n? SafeBox SafeBox\n? SafeBox ?\n", "7.txt:5: error: \"SafeBox\" covers two by two"},
        {start + "goals Red 9\n\n? ?+In:a\n", "7.txt:5: error: the passage \"a\" needs one way in and one out"},
        {start + "goals Red 9\n\n" + std::string("? ? ? ? ? ? ? ? ? ?\n"), "7.txt:5: error: a board has at most 9"},
        {start + "goals None 3\n\n? ?\n", "7.txt:3: error: there is no goal \"None\""},
        {start + "goals Gold 10000\n\n? ?\n", "7.txt:3: error: the board gives no more than 9999"},
        {start + "goals Red 31\n\n? ?\n", "7.txt:3: error: 15 moves bring no more than 30 of a goal's 31"},
        {start + "goals Red 9\nnew 39 10\n\n? ?\n", "7.txt:4: error: nothing falls in as \"39 10\""},
        {start + "goals Red 9\n\n? 30\n", "7.txt:5: error: there is no piece \"30\""},
        {"moves 20\ncolours R Y B\ngoals Red 9\n\n? ?\n", "7.txt:1: error: how many has the hard twin?"},
    };
    // Only the end of the path is given above, so the message is searched for it.
    for (auto& [text, message] : faults) EXPECT_THAT(ErrorIn(text), testing::HasSubstr(message)) << text;
}

} // namespace
