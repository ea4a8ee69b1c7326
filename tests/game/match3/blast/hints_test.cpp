/*
 * Checks what the board does when the player waits: it points at a group or at specials, shuffles
 * if there is no move, and can also play a level by itself. Wait lets time pass in the playing
 * state, and PointedAt shows which pieces are moving as a hint. Groups are shown after about three
 * and a half seconds, specials and shuffles within the first, so the times in the tests matter as
 * much as the boards.
 */
#include <map>

#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "game/match3/blast/boosters.h"
#include "game/match3/pieces/special_candies.h"
#include "tests/game/match3/blast/blast_test.h"

namespace MatchGame::Tests {
namespace {

class HintsTest : public BlastTest
{
protected:
    // Puts the board back into the playing state before time runs. Waiting twice adds up: 3.4 s
    // and 0.2 s bring the hint that is due in between.
    void Wait(double seconds)
    {
        board->SwitchProcedure(GameProcedure::Playing);
        Run(seconds);
    }
    // The pieces that move as a hint, row by row
    std::string PointedAt() const
    {
        std::string text;
        for (auto& tile : board->tiles) {
            // Goes by the animation that is running, since a hinted piece differs in nothing else
            // that could be read here. A dot stands for a piece at rest as well as for a hole.
            bool isShown = tile && tile->animator && tile->animator->State().starts_with("SuggestedMatch");
            text += isShown ? TextOf(tile) : ".";
        }
        return text;
    }
};

TEST_F(HintsTest, AfterAWhileOneOfTheLargestGroupsIsShown)
{
    std::map<std::string, int> shown;
    for (int seed = 0; seed < 40; ++seed) {
        Random::Seed(seed);
        // One group of three and three pairs: the three must win with every seed.
        Play({"R R R Y Y", "G G P B B"});
        Wait(3.4);
        EXPECT_EQ(PointedAt(), "..........");
        Wait(0.2);
        ++shown[PointedAt()];
    }
    EXPECT_EQ(shown.size(), 1u);
    EXPECT_EQ(shown.begin()->first, "RRR.......");

    shown.clear();
    for (int seed = 0; seed < 40; ++seed) {
        Random::Seed(seed);
        Play({"R R G Y Y"});
        Wait(3.6);
        ++shown[PointedAt()];
    }
    // Two pairs are equally large, so both must turn up, each in at least nine of forty rounds.
    EXPECT_GT(shown["RR..."], 8);
    EXPECT_GT(shown["...YY"], 8);
}

TEST_F(HintsTest, TheyEndWithTheNextTouch)
{
    Play({"R R G"});
    Wait(3.6);
    EXPECT_EQ(PointedAt(), "RR.");
    Tap(2, 0);
    EXPECT_EQ(PointedAt(), "...");
    EXPECT_FALSE(board->GetFlag(Flag::HighlightingSuggestedMatch));
}

TEST_F(HintsTest, WithoutAGroupTheFirstSpecialOfEachRowIsShown)
{
    Play({"R H W", "G C F", "R+Vine V+Vine G"});
    Wait(1);
    // In the first row H comes before W, in the second C before F. The V in the third row is tied
    // down by a vine and cannot be tapped, so that row shows nothing.
    EXPECT_EQ(PointedAt(), ".H..C....");
    EXPECT_FALSE(board->GetFlag(Flag::RegeneratingBoard));
}

TEST_F(HintsTest, ABoardWithoutAMoveIsShuffledOnce)
{
    // No two neighbours match and the H is under a vine, so there is no move. The shuffle begins
    // between 0.7 and 0.9 s.
    Play({"R G R", "G R G", "R G H+Vine"});
    Wait(0.7);
    EXPECT_FALSE(board->GetFlag(Flag::RegeneratingBoard));
    Wait(0.2);
    EXPECT_TRUE(board->GetFlag(Flag::RegeneratingBoard));
    EXPECT_EQ(Count("W"), 0);
    Wait(1.2);
    EXPECT_FALSE(board->GetFlag(Flag::RegeneratingBoard));
    // The shuffle brings a W along, which gives the player a move for sure. H keeps its place
    // under the vine, and five more seconds must not bring a second W.
    EXPECT_EQ(Count("W"), 1);
    EXPECT_EQ(TextOf(At(2, 2)), "H");
    Wait(5);
    EXPECT_EQ(Count("W"), 1);
}

TEST_F(HintsTest, NothingIsShuffledWhileABoosterIsAtWork)
{
    for (BoosterType type : {BoosterType::Lollipop, BoosterType::Switch, BoosterType::Bomb, BoosterType::MagicWand}) {
        SCOPED_TRACE(NameOf(type));
        Play({"R G R G R", "G R G R G", "R G R G R", "G R G R G"});
        Wait(0.3);
        // The board has no move, and at 0.3 s the shuffle is not yet due. It would come during the
        // booster's work if nothing held it back.
        CandyBooster::Make(blasts, type)->Resolve(At(2, 2));
        // Ends as soon as nothing is changing any more, for then a shuffle is allowed, and after
        // two seconds at the latest.
        for (int i = 0; i < 20 && board->GetFlags(ChangingFlags); ++i) {
            Wait(0.1);
            EXPECT_FALSE(board->GetFlag(Flag::RegeneratingBoard));
        }
    }
}

TEST_F(HintsTest, WhatACurtainHidesIsNoMove)
{
    // The two reds would be a group if they could be tapped. Behind the curtain they do not count,
    // so the board is shuffled.
    Play({"R+Curtain R+Curtain G R G"});
    Wait(1);
    EXPECT_TRUE(board->GetFlag(Flag::RegeneratingBoard));
}

// --- A level plays itself.

TEST_F(HintsTest, OnceASecondEverythingBursts)
{
    Play({"R G Y", "H C B+Vine"}, {.refills = true});
    board->AutoMatchState = true;
    board->AutoReachLevel = 1;
    board->AutoMatch();
    EXPECT_FLOAT_EQ(Clock::Scale(), 5);
    // The R has no red neighbour, so it is burst without a group, and by the call itself before
    // any time has passed. The C is still there after this first round.
    EXPECT_EQ(Collected(CandyColor::Red), 1);
    EXPECT_EQ(TextOf(At(1, 1)), "C");
    int before = board->gameState.collectedCandies.Get(CandyColor::Red) + Collected(CandyColor::Green);
    Wait(2);
    EXPECT_GT(Collected(CandyColor::Red) + Collected(CandyColor::Green), before + 2);

    board->AutoReachLevel = 0; // the level after the last one
    board->AutoMatch();
    // Ending the automatic play must also give back the normal speed, or the game would go on five
    // times as fast.
    EXPECT_FLOAT_EQ(Clock::Scale(), 1);
    EXPECT_FALSE(board->AutoMatchState || board->GetFlag(Flag::AutoMatch));
}

TEST_F(HintsTest, JewelBoxesAreOpenedFirst)
{
    Play({"JewelBoxClose R"}, {.goals = "Jewel 1"});
    board->AutoMatchState = true;
    board->AutoReachLevel = 1;
    board->AutoMatch();
    // The first round leaves the R alone and is spent on the box. The jewel has been collected by
    // 1.1 s.
    EXPECT_EQ(Shown(), (Rows{"JewelBoxClose R"}));
    Run(1.1);
    EXPECT_EQ(Collected(CollectItemType::Jewel), 1);
}

} // namespace
} // namespace MatchGame::Tests
