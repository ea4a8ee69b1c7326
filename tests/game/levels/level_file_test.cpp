/*
 * Feeds level texts to ReadLevel and checks what comes out: start values for what is left out, the
 * ways a kind can be written, and the refusal of levels that can't be played. Most texts describe
 * a board of two cells, numbered 0 and 1, so that a single detail decides the outcome. ReadLevel
 * raises an exception for a bad level, whereas LoadLevel reports the error and falls back to the
 * first level.
 */
#include "game/levels/records/level_file.h"

#include "tests/harness/engine_test.h"

namespace MatchGame::Tests {

using namespace engine;
using namespace MatchGame::Common;

// Reads and checks levels; nothing is drawn or played.
class LevelFileTest : public EngineTest
{
protected:
    // A level of 2 x 1 cells, and more members
    static std::string Level(std::string_view cells, std::string_view more = "")
    {
        // "more" goes straight behind the bracket that closes the tiles, so it has to begin with a
        // comma. The cells aren't counted here, and one test uses that to pass a single record for
        // two cells.
        return Format(R"({{"width": 2, "height": 1, "tiles": [{0}]{1}}})", cells, more);
    }
    // An empty answer means that the level was accepted. Only exceptions derived from
    // std::exception are caught; any other would end the test.
    static std::string MessageFor(std::string_view text)
    {
        try {
            ReadLevel(text);
            return {};
        } catch (const std::exception& reason) {
            return reason.what();
        }
    }
    // Casting to a reference throws std::bad_cast when the tile is of another kind, so a wrong
    // type fails the test at once. The pointer must not be null.
    template<class T> static const T& As(const std::shared_ptr<CandyLevelTile>& tile)
    {
        return dynamic_cast<const T&>(*tile);
    }
};

TEST_F(LevelFileTest, WhatAFileLeavesOutKeepsItsStartValue)
{
    auto level = ReadLevel(Level(R"({"$type": "MatchGame.Common.CandyTile"},
                                    {"$type": "MatchGame.Common.SpecialBlockTile"})",
                                 R"(, "bigObjects": [{"$type": "MatchGame.Common.CupboardData", "tiles": [0]}])"));
    EXPECT_EQ(As<CandyTile>(level->tiles[0]).type, CandyType::Blue);
    EXPECT_EQ(As<SpecialBlockTile>(level->tiles[1]).type, SpecialBlockType::Snow);
    EXPECT_TRUE(level->globalGenerateCollectable);
    EXPECT_EQ(level->limit, 0);
    EXPECT_TRUE(level->goals.empty());
    auto cupboard = std::dynamic_pointer_cast<CupboardData>(level->bigObjects.at(0));
    // Has to be an ASSERT: the lines below dereference the pointer, which is null if the object
    // was read as another kind.
    ASSERT_TRUE(cupboard);
    EXPECT_EQ(cupboard->plateNum, 10);
    EXPECT_EQ(cupboard->layer, MultiTileObject::Layer::Middle);
}

TEST_F(LevelFileTest, KindsAreReadByNameByNumberAndCombined)
{
    // Covers the spellings a file may use: a name, a plain number such as 2 for Vine2, two names
    // joined to a third value (Green and Orange give Purple), and a $type with or without its
    // namespace.
    auto level = ReadLevel(Level(R"({"$type": "MatchGame.Common.CandyTile", "type": "Green,Orange", "coverType": 2},
                                    {"$type": "MatchGame.Common.MovableBlockTile", "type": "Vase2"})",
                                 R"(, "bigObjects": [{"$type": "GarlandData", "tiles": [0, 1], "IconIndex": 3}])"));
    EXPECT_EQ(As<CandyTile>(level->tiles[0]).type, CandyType::Purple);
    EXPECT_EQ(level->tiles[0]->coverType, CoverType::Vine2);
    EXPECT_EQ(As<MovableBlockTile>(level->tiles[1]).type, MovableBlockType::Vase2);
    EXPECT_EQ(dynamic_cast<GarlandData&>(*level->bigObjects.at(0)).IconIndex, 3);
}

TEST_F(LevelFileTest, MissingCellsAndUnknownMembersPass)
{
    // A null cell stays a null pointer, so code that goes over the tiles has to check for it. A
    // record without $type still gives a tile, and the unknown "colour" is skipped without an
    // error.
    auto level = ReadLevel(Level(R"(null, {"colour": "Red", "coverBreaking": true})"));
    EXPECT_FALSE(level->tiles[0]);
    EXPECT_FALSE(level->tiles[1]->coverBreaking); // this changes in play, and isn't read from the file
}

TEST_F(LevelFileTest, WhatCantBePlayedIsRefused)
{
    // Two plain tiles that are fine by themselves, so whatever is refused must come from the
    // members added after them.
    constexpr std::string_view cells = "{}, {}";
    // Each text has one fault, paired with a part of the message it must raise. Cells 0 and 1 are
    // all there are, so an index of 2 or -1 lies off the board. Joined names are legal only if the
    // result exists: "Purple,Red" is no colour, unlike the pair above. For the bare "{" any
    // message will do.
    const std::pair<std::string, std::string_view> faults[] = {
        {R"({"width": 2, "height": 1, "tiles": [{"$type": "MatchGame.Common.CandyTile", "type": "Rde"}, {}]})",
         "Cannot find enum name "},
        {Level(cells, R"(, "goals": [{"amount": 3}])"), "CandyGoal"},
        {Level(cells, R"(, "goals": [{"$type": "MatchGame.Common.CandyTile"}])"), "CandyTile"},
        {Level(R"({"$type": "Pebble"}, {})"), "Pebble"},
        {"{", ""},
        {Level("{}"), "2 x 1 cells, but 1 records"},
        {Level(R"({}, {"teleportType": "TeleportFrom", "teleportIndex": 2})"), "cell 1: it leads off the board"},
        {Level(R"({"teleportType": "PassTo", "teleportIndex": -1}, {})"), "cell 0: it is fed from off the board"},
        {Level(cells, R"(, "curtainDatas": [{"curtainCollectCount": 3}])"), "curtain 0 isn't on the board"},
        {Level(cells, R"(, "bigObjects": [{"$type": "MatchGame.Common.BushData", "tiles": [0, 2]}])"),
         "big object 0 isn't on the board"},
        {Level(cells, R"(, "bigObjects": [{"$type": "MatchGame.Common.CupboardData", "tiles": [0], "plateNum": 0}])"),
         "big object 0 has no plates"},
        {Level(R"({"$type": "SpecialBlockTile", "type": "PerfumeCloset", "generatorPerfumeType": "LeftTop"},
                  {"$type": "SpecialBlockTile", "type": "PerfumeCloset", "generatorPerfumeType": "Normal"})"),
         "cell 0: a perfume closet needs three cells"},
        {Level(R"({}, {"$type": "SpecialBlockTile", "type": "PerfumeCloset"})"),
         "cell 1: a perfume closet needs three cells"},
        {Level(R"({}, {"$type": "MatchGame.Common.SpecialBlockTile", "type": "HairDryer"})"),
         "cell 1: there is no such piece"},
        {Level(R"({"coverType": "Lotion,Vine2"}, {})"), "cell 0: there is no such layer"},
        {Level(cells, R"(, "availableColors": ["Red", "Purple,Red"])"), "there is no such colour"},
        {Level(cells, R"(, "goals": [null])"), "a goal is missing"},
        {Level(cells, R"(, "goals": [{"$type": "CollectCandyGoal", "candyType": 6, "amount": 3}])"),
         "goal 0: there is no such thing to collect"},
        {Level(cells, R"(, "goals": [{"$type": "CollectCoverGoal", "amount": 3}])"),
         "goal 0: there is no such thing to collect"},
        {Level(cells, R"(, "goals": [{"$type": "CollectCollectableGoal", "amount": 2000000000}])"),
         "goal 0: no board can give so many"},
        {Level(cells, R"(, "curtainDatas": [{"curtainIndex": [0], "curtainColor": 6}])"),
         "curtain 0 has no such colour"},
        {Level(cells, R"(, "bigObjects": [{"$type": "WineCoolerData", "tiles": [0], "colors": ["Red", 6]}])"),
         "big object 0 has no such colour"},
        {Level(R"({}, {"isGenerator": true, "availableGeneratorTypes": [39, 40]})"), "cell 1: nothing ever falls in"},
        {Level(cells, R"(, "limit": -2147483648)"), "it can't have such a limit"},
    };
    for (auto& [text, message] : faults) {
        std::string raised = MessageFor(text);
        // This check is needed beside the search: an empty pattern is found in every string, even
        // an empty one, so the broken text "{" would pass although nothing was raised.
        EXPECT_FALSE(raised.empty()) << text;
        EXPECT_NE(raised.find(message), std::string::npos) << raised;
    }
}

TEST_F(LevelFileTest, TheFirstLevelTakesThePlaceOfOneThatCantBePlayed)
{
    // The error is announced before the call that causes it. The number is far beyond any level
    // there is, and the caller still gets a complete level, with one tile for each cell, and no
    // null.
    ExpectError("CandyLevels/Normal/999999");
    auto level = LoadLevel("CandyLevels/Normal/999999");
    EXPECT_EQ(level->id, 1);
    EXPECT_EQ(level->tiles.size(), static_cast<size_t>(level->width * level->height));
}

} // namespace MatchGame::Tests
