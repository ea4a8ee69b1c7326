/*
 * Plays small boards while a round of the tile collection is open and checks what it counts. Each
 * test stores the round and the level, goes from home into the level the way a player does, and
 * then puts its own board in place of the real one. Taps go through the camera to the screen, and
 * the results are read from the total and from the numbers that float over the board.
 */
#include "engine/core/clock.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/hud/events/match_floating_icon_manager.h"
#include "game/match3/pieces/special_candies.h"
#include "game/scenes/procedure_base.h"
#include "tests/game/match3/level_text.h"
#include "tests/harness/game/game_test.h"

namespace MatchGame::Tests {

using namespace NerioGame;
using namespace MatchGame::Common;
using namespace MatchGame::Scenes;

// What the tile collection counts while a level is played
struct TileCollectingTest : GameTest
{
    // The values are stored as the index of the round, so their order matters.
    enum Round
    {
        Hearts,
        Rockets,
        Clovers
    };

    static MatchGameScene& Level() { return *MatchGameScene::Instance(); }
    static int Collected() { return MatchFloatingIconManager::Collected(); }

    void StartInLevel(Round round, int level = 42)
    {
        // Opened a minute ago, so the round is running. It has to be stored before the game starts
        // at home.
        TileCollectData data{.phase = 1, .openTime = WallClock::UnixSeconds() - 60, .collectRoundIndex = round};
        Preferences::SetText("TileCollectKEY", WriteJson(data));
        Preferences::SetInt("next_level", level);
        StartAtHome();
        ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false,
                                              Constant::Config::DressUpScene, -1);
        // The instance is tested first because Level() dereferences it.
        RunUntil([] { return MatchGameScene::Instance() && Level().CheckProcedure(GameProcedure::Playing); });
        Run(4); // its goals come in
    }
    void Play(const Rows& rows)
    {
        // The goal is out of reach and the end is switched off, so the board stays however many
        // taps follow.
        Level().Test_NoEndGame = true;
        Level().ResetLevelData(LevelOf(rows, {.goals = "Blue 99"}));
        Step();
    }
    void TapCell(int x, int y) { TapAt(Level().mainCamera->ToScreen(Level().PositionOf(x, y))); }
    static std::vector<std::string> Floating()
    {
        std::vector<std::string> numbers;
        // Only icons that still exist are found, so an empty list means that they have all gone.
        for (auto* icon : MatchFloatingIconManager::Instance()->Owner().GetAllBelow<MatchFloatingIcon>())
            numbers.push_back(icon->GetBelow<Text>()->GetText());
        return numbers;
    }
};

TEST_F(TileCollectingTest, AGroupCountsAsOneAndWhatBurstsBesidesOneByOne)
{
    StartInLevel(Hearts);
    Play({"R R R B", "G G B R", "Y B Y G"});
    TapCell(0, 0);
    // The icon tells the size of the group, but the total grows by one.
    EXPECT_EQ(Floating(), std::vector<std::string>{"+3"});
    Run(1);
    EXPECT_EQ(Collected(), 1);
    // Of these three cells only (3, 1) holds a red candy; the others are yellow and green. The
    // total goes from 1 to 2.
    Level().ExplodeTiles({.explosionType = ExplosionType::Bomb, .tilesPos = {{3, 1}, {0, 2}, {3, 2}}});
    EXPECT_EQ(Collected(), 2);
    TapCell(0, 1); // clovers are for another time
    Run(1.6);
    EXPECT_EQ(Collected(), 2);
    EXPECT_TRUE(Floating().empty());
}

TEST_F(TileCollectingTest, ADiscoBallCountsEachOfItsTargetsOnce)
{
    StartInLevel(Clovers);
    Play({"C G Y G", "Y B R B", "B G Y R"});
    // The board has three green candies, two in the first row and one in the last. The ball itself
    // adds nothing.
    As<CandyColorBomb>(Level().GetTile(0, 0))->SetColor(CandyColor::Green);
    TapCell(0, 0);
    Run(3);
    EXPECT_EQ(Collected(), 3);
}

TEST_F(TileCollectingTest, RocketsCountWhenTheyAreMade)
{
    StartInLevel(Rockets);
    Play({"R R R R R", "B Y G B Y"});
    // Five of a colour leave a rocket, and that one counts, not the candies that went into it.
    TapCell(0, 0);
    Run(1);
    EXPECT_EQ(Collected(), 1);
}

TEST_F(TileCollectingTest, BelowItsLevelNothingIsCounted)
{
    // The same kind of tap as in the first test, but at level 31 the collection isn't active.
    StartInLevel(Hearts, 31);
    EXPECT_FALSE(MatchFloatingIconManager::IsActive());
    Play({"R R R B"});
    TapCell(0, 0);
    EXPECT_EQ(Collected(), 0);
}

} // namespace MatchGame::Tests
