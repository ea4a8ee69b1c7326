/*
 * Checks obstacles that throw things onto candies: notes, purple candies and pearls. A spawn picks
 * its targets first and changes them when the flight ends, so several cases remove a target in
 * between and look at where the piece lands. Flags on the board stay set while something is under
 * way, and the end of a level has to wait for them. Amounts are written into the level's records
 * before Play, which makes the outcomes predictable.
 */
#include "game/match3/obstacles/phonograph.h"
#include "game/match3/obstacles/shoe_box.h"
#include "game/player/puzzle_match_manager.h"
#include "tests/game/match3/flow/flow_test.h"
#include "tests/game/match3/obstacles/obstacle_test.h"

namespace MatchGame::Tests {
namespace {

// Changes the given level in place and returns the same pointer, so that the call can be nested in
// Play. Cells of other kinds fail the cast and are left alone.
std::shared_ptr<CandyLevel> WithNotes(std::shared_ptr<CandyLevel> level, int notes)
{
    for (auto& cell : level->tiles) {
        if (auto block = std::dynamic_pointer_cast<SpecialBlockTile>(cell)) block->MusicalNoteNum = notes;
    }
    return level;
}

TEST_F(ObstacleTest, PhonographsSendNotesUntilTheLevelHasThemAll)
{
    Play(WithNotes(LevelOf({"Phonograph R G R G R", "Phonograph G R G R G"}, {.goals = "MusicalNote 5"}), 3));
    // A rest after each hit is needed, since a phonograph takes one bomb between two rests. Three
    // hits use up its three layers.
    auto runDown = [this](int y) {
        for (int i = 0; i < 3; ++i) {
            Strike(0, y);
            Rest();
        }
    };
    runDown(0);
    EXPECT_EQ(Count("MusicalNote"), 3);
    EXPECT_EQ(At<Phonograph>(0, 0)->currentLayer(), 3);
    runDown(1);
    // The second phonograph could send 3 notes as well, but the goal of 5 leaves room for 5 - 3 =
    // 2.
    EXPECT_EQ(Count("MusicalNote"), 5);
    EXPECT_EQ(Counts(), "Phonograph 6");
    for (int y : {0, 1}) {
        Run(0.2);
        Strike(0, y);
        // With five notes on the board there is nothing more to send, so a further hit stops the
        // phonograph and adds nothing to the six hits counted before.
        EXPECT_EQ(At<Phonograph>(0, y)->currentLayer(), Phonograph::stopped);
    }
    EXPECT_EQ(Counts(), "Phonograph 6");
}

TEST_F(ObstacleTest, BetweenTwoRestsAPhonographTakesOneHitAndThoseOfFlyCandies)
{
    Play(WithNotes(LevelOf({"Phonograph R"}, {.goals = "MusicalNote 5"}), 3));
    // The layer goes from 3 to 2 with the first bomb, stays there with the second, and goes to 1
    // with the fly hit.
    Strike(0, 0);
    Strike(0, 0);
    EXPECT_EQ(At<Phonograph>(0, 0)->currentLayer(), 2);
    Strike(0, 0, ExplosionType::Fly);
    EXPECT_EQ(At<Phonograph>(0, 0)->currentLayer(), 1);
}

TEST_F(ObstacleTest, TheEndOfTheLevelWaitsForNotesUnderWay)
{
    Play(WithNotes(LevelOf({"Phonograph R G"}, {.goals = "MusicalNote 5"}), 1));
    board->SpawnMusicalNotes(At<Phonograph>(0, 0), 1);
    Run(0.9);
    // At 0.9 seconds the note is still in the air and the flag holds; at 1.1 it has landed and the
    // flag is released.
    EXPECT_TRUE(board->GetFlag(Flag::StartFlyTile));
    EXPECT_EQ(Count("MusicalNote"), 0);
    Run(0.2);
    EXPECT_FALSE(board->GetFlag(Flag::StartFlyTile));
    EXPECT_EQ(Count("MusicalNote"), 1);
}

TEST_F(FlowTest, NotesThatTheLastMoveSendsLandBeforeMoreMovesAreOffered)
{
    Begin(3, WithNotes(LevelOf({"Phonograph R R G Y"}, {.goals = "MusicalNote 2", .limit = 1}), 2));
    // One layer is left, so the blast of the two reds beside it, which is the one move allowed,
    // sends both notes.
    At(0, 0)->SetCurrentLayer(1);
    Press(1, 0);
    SecondsUntil(Bind(this, [this] { return board->CheckProcedure(GameProcedure::End); }));
    // The reds' cells are empty and the notes have replaced G and Y, so they had landed before the
    // end procedure began.
    EXPECT_EQ(Shown(), Rows{"Phonograph . . MusicalNote MusicalNote"});
    // The notes are left over, so the level is lost.
    SecondsUntil(Bind(this, [] { return PuzzleMatchManager::FailTime() == 1; }));
}

TEST_F(ObstacleTest, ANoteWhoseCandyHasGoneLandsOnAnother)
{
    for (bool isStillFlyingAway : {false, true}) {
        Play(WithNotes(LevelOf({"Phonograph R", "# H"}, {.goals = "MusicalNote 1"}), 1));
        board->SpawnMusicalNotes(At<Phonograph>(0, 0), 1);
        // Either the candy leaves its cell but lives on, or it is taken off altogether. In both
        // cases the note has to turn to H, the one candy left.
        isStillFlyingAway ? board->RemoveFromTiles(At(1, 0)) : board->TakeOff(At(1, 0));
        Run(1.1);
        EXPECT_EQ(Shown(), (Rows{"Phonograph .", "# MusicalNote"}));
    }
}

TEST_F(ObstacleTest, ANoteLosesItsBubbleFirstAndCountsOnce)
{
    Play({"MusicalNote R"}, {.goals = "MusicalNote 1"});
    // The first hit takes the bubble and the second collects the note, with no rest needed in
    // between.
    Strike(0, 0);
    EXPECT_EQ(Counts(), "");
    Strike(0, 0);
    EXPECT_EQ(Counts(), "MusicalNote 1");
    EXPECT_EQ(At(0, 0), nullptr);
}

TEST_F(ObstacleTest, AFullShoeBoxThrowsPurpleCandies)
{
    auto level = LevelOf({"ShoesBox1 R G Y", "P P R G"});
    auto box = std::dynamic_pointer_cast<SpecialBlockTile>(level->tiles[0]);
    // Equal bounds leave no room for chance: the box throws exactly four.
    box->ShoeBoxCountMin = box->ShoeBoxCountMax = 4;
    Play(level);
    for (const char* filled : {"ShoesBox2", "ShoesBox3"}) {
        Strike(0, 0);
        Strike(0, 0); // the board hasn't rested
        EXPECT_EQ(TextOf(At(0, 0)), filled);
        Rest();
    }
    EXPECT_EQ(Count("P"), 2);
    Strike(0, 0);
    EXPECT_EQ(board->delayTime, 1);
    Rest();
    // Two purple candies were there from the start, and four of the other five have been changed:
    // 2 + 4 = 6. The box is then back at its first stage.
    EXPECT_EQ(Count("P"), 6);
    EXPECT_EQ(TextOf(At(0, 0)), "ShoesBox1");
    EXPECT_FALSE(At(0, 0)->IsSpawningShoes);
}

TEST_F(ObstacleTest, AShoeWhoseCandyHasGoneLandsOnNoOtherShoe)
{
    // R and G are the only candies that aren't purple yet. One is chosen and then removed, so the
    // other must take the shoe, making 6 + 1 = 7; landing on a purple one would leave 6.
    auto level = LevelOf({"ShoesBox1 R G P P P P P P"});
    auto box = std::dynamic_pointer_cast<SpecialBlockTile>(level->tiles[0]);
    box->ShoeBoxCountMin = box->ShoeBoxCountMax = 1;
    Play(level);
    board->SpawnMultiShoesAsync(At(0, 0));
    Run(0.3);
    ASSERT_EQ(board->allReplaceingList.size(), 1u);
    board->TakeOff(board->allReplaceingList.front());
    Run(0.5);
    EXPECT_EQ(Count("P"), 7);
}

TEST_F(ObstacleTest, PearlsTakeThePlaceOfUpToFiveCandies)
{
    // Four candies are fewer than the five that could be replaced, so all of them become pearls
    // and the callback still comes.
    Play({"Snow R G", "# Y B"}, {.goals = "MovableSnow 1"});
    bool done = false;
    board->SpawnMultiPearlAsync(At(0, 0), Bind(this, [&done] { done = true; }));
    Run(0.5);
    EXPECT_TRUE(done);
    EXPECT_EQ(Shown(), (Rows{"Snow MovableSnow MovableSnow", "# MovableSnow MovableSnow"}));
    EXPECT_FALSE(board->GetFlag(Flag::FlyShoe));
}

} // namespace
} // namespace MatchGame::Tests
