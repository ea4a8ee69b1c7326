/*
 * Checks what a single blast does to a cell and its neighbours: which layer it takes, what is
 * counted, whether the piece survives, and which kinds are spared. Most tests call Blast or
 * ExplodeTiles directly, without a tap, and read the result before anything moves. Where the next
 * blast is to act on the layer below, ApplyGravity and Settle come first, since they close the
 * move.
 */
#include "game/match3/pieces/special_candies.h"
#include "tests/game/match3/blast/blast_test.h"

namespace MatchGame::Tests {
namespace {

TEST_F(BlastTest, EachBlastTakesALayerAndCountsIt)
{
    struct Case
    {
        const char* cell;
        const char* rest; // the cell's cover and element after one blast
        const char* counts;
        bool pieceStays;
    };
    // Covers come first, then elements, and zero counts are left out. So a blast that frees
    // nothing gives an empty text, and the order within an expected text matters.
    auto countOf = [this] {
        std::string text;
        auto add = [&](auto& counts) {
            for (auto& [kind, count] : counts) {
                if (count > 0) text += Format("{0} {1} ", NameOf(kind), count);
            }
        };
        add(board->gameState.collectedCovers);
        add(board->gameState.collectedElements);
        return text;
    };
    // Ice counts for its own level and for those below it: one blast on Ice3 leaves Ice2, yet adds
    // one to each of the three. Lawn2 counts nothing until its last layer goes. Vine, adobe,
    // lotion and curtain save the piece, while a monster falls together with the piece and the ice
    // under it.
    for (const Case& c :
         {Case{"R+Ice3", "None Ice2", "Ice 1 Ice2 1 Ice3 1 ", false},
          Case{"R+Ice2", "None Ice", "Ice 1 Ice2 1 ", false}, Case{"R+Ice", "None None", "Ice 1 ", false},
          Case{"R+Lawn2", "None Lawn", "", false}, Case{"R+Lawn", "None None", "Lawn 1 ", false},
          Case{"R+Cotton", "None None", "Cotton 1 ", false}, Case{"R+Vine2", "Vine None", "Vine 1 ", true},
          Case{"R+Vine+Ice", "None Ice", "Vine 1 ", true}, Case{"R+Adobe", "None None", "Adobe 1 ", true},
          Case{"R+Lotion", "None None", "Lotion 1 ", true},
          Case{"R+Monster+Ice", "None None", "Monster 1 Ice 1 ", false}, Case{"R+Curtain+Ice", "None Ice", "", true}}) {
        SCOPED_TRACE(c.cell);
        Play({std::string(c.cell) + " G"});
        Blast({0, 0});
        EXPECT_EQ(countOf(), c.counts);
        EXPECT_EQ(At(0, 0) != nullptr, c.pieceStays);
        board->ApplyGravity();
        Settle();
        EXPECT_EQ(Format("{0} {1}", NameOf(CellAt(0, 0).coverType), NameOf(CellAt(0, 0).elementType)), c.rest);
    }
}

TEST_F(BlastTest, ACoverThatBreaksProtectsItsCellToTheEndOfTheMove)
{
    Play({"R+Vine+Ice G"});
    // The first blast breaks the vine and the other two do nothing, for the cell stays protected.
    // After the board has settled, one more blast takes both the R and the ice.
    for (int i = 0; i < 3; ++i) Blast({0, 0});
    EXPECT_EQ(Collected(CoverType::Vine), 1);
    EXPECT_EQ(Shown(), (Rows{"R G"}));
    board->ApplyGravity();
    Settle();
    Blast({0, 0});
    EXPECT_EQ(Shown(), (Rows{". G"}));
    EXPECT_EQ(Collected(ElementType::Ice), 1);
}

TEST_F(BlastTest, LotionFlowsOffBesideABlast)
{
    // The blast hits the R in the middle. The lotion above, left and right of it goes, and the
    // vine below stays.
    Play({"# Y+Lotion #", "G+Lotion R B+Lotion", "# P+Vine #"});
    Blast({1, 1});
    EXPECT_EQ(Collected(CoverType::Lotion), 3);
    EXPECT_EQ(Collected(CoverType::Vine), 0) << "only groups tear vines beside them";
    // The same vine beside a tapped pair does tear, as this is a group that bursts and not a bare
    // blast.
    Play({"R R P+Vine"});
    Tap(0, 0);
    EXPECT_EQ(Collected(CoverType::Vine), 1);
}

TEST_F(BlastTest, CoinsAreCollectedBesideEveryBlastBlocksMindItsKind)
{
    for (ExplosionType type : {ExplosionType::Match, ExplosionType::Color, ExplosionType::Bomb, ExplosionType::Fly}) {
        Play({"Coin R Snow"});
        Blast({1, 0}, type);
        // These two kinds leave the snow next to the blast alone, whereas a match or a colour
        // blast breaks it. The coin on the other side goes in all four.
        bool isGentle = type == ExplosionType::Bomb || type == ExplosionType::Fly;
        EXPECT_EQ(Shown(), (Rows{isGentle ? ". . Snow" : ". . ."})) << NameOf(type);
        EXPECT_EQ(Collected(DroppableBlockType::Coin), 1);
    }
}

TEST_F(BlastTest, WhatIsReplacedLeavesNoTrace)
{
    Play({"Coin R+Ice+Monster Snow"});
    // The piece goes without a count for itself, its ice or its monster, and without touching coin
    // and snow beside it. Listeners are still told of the cell once. Under a vine the piece stays,
    // as with other blasts.
    Blast({1, 0}, ExplosionType::Replace);
    EXPECT_EQ(Shown(), (Rows{"Coin . Snow"}));
    EXPECT_EQ(Collected(CandyColor::Red) + Collected(ElementType::Ice) + Collected(CoverType::Monster), 0);
    EXPECT_EQ(TakeExploded(), (std::vector<Cell>{{1, 0}}));
    Play({"R+Vine"});
    Blast({0, 0}, ExplosionType::Replace);
    EXPECT_EQ(Shown(), (Rows{"R"}));
    EXPECT_EQ(Collected(CoverType::Vine), 0);
}

TEST_F(BlastTest, SomeAreSpared)
{
    Play({"C C+Vine Gold Gold+Vine2 R"});
    board->ExplodeTiles({.explosionType = ExplosionType::Bomb, .tilesPos = {{0, 0}, {1, 0}, {2, 0}, {3, 0}}});
    EXPECT_EQ(Shown(), (Rows{"C C Gold Gold R"}));
    // One from the C and one from the Gold, whose second vine is left. That is why the Gold in
    // column 3 can still be hit afterwards, while the bare one in column 2 cannot.
    EXPECT_EQ(Collected(CoverType::Vine), 2);
    EXPECT_FALSE(board->CanExplodeTile(At(2, 0)));
    EXPECT_TRUE(board->CanExplodeTile(At(3, 0)));
    At(4, 0)->newCandyProtected = true;
    EXPECT_FALSE(board->CanExplodeTile(At(4, 0)));
}

TEST_F(BlastTest, ACellFlashesUnlessAGroupBursts)
{
    // Counts the active children of the flash pool, so a flash that has gone back is no longer
    // seen.
    auto flashes = [this] {
        int count = 0;
        for (Object* flash : board->tilePool->bgTileBoomNewPool->Owner().Children()) count += flash->IsActive();
        return count;
    };
    Play({"R R G Y+Vine #"});
    Tap(0, 0);
    EXPECT_EQ(flashes(), 0);
    // Three cells are named but two flash: the one with a vine does, the hole does not.
    board->ExplodeTiles({.explosionType = ExplosionType::Bomb, .tilesPos = {{2, 0}, {3, 0}, {4, 0}}});
    EXPECT_EQ(flashes(), 2);
    Run(1.6);
    EXPECT_EQ(flashes(), 0);
}

// The rocket's cell is hit first, and once more when the rocket sweeps its row.
TEST_F(BlastTest, ARocketThatIsHitStrikesWhatLiesUnderItTwice)
{
    Play({"# # # #", "# H+Ice3 # W", "# # # #", "# # # #"});
    Blast({1, 1});
    EXPECT_EQ(CellAt(1, 1).elementType, ElementType::Ice);
    // The first hit turns Ice3 into Ice2 and adds one to all three counts; the second turns Ice2
    // into Ice and adds one to the lower two. Hence 1, 2 and 2, with one layer left.
    EXPECT_EQ(Collected(ElementType::Ice3), 1);
    EXPECT_EQ(Collected(ElementType::Ice2), 2);
    EXPECT_EQ(Collected(ElementType::Ice), 2);
    // No time has passed since the blast, so the rocket is still under way and the W at the end of
    // the row has not been reported.
    EXPECT_EQ(TakeExploded(), std::vector<Cell>(4, {1, 1}));
    EXPECT_EQ(board->GetFlagCount(Flag::StripedBombExplode), 1);
    Settle();
}

TEST_F(BlastTest, InTheBonusPhaseEachCellPaysOnce)
{
    Play({"R+Ice H"});
    board->SetFlag(Flag::AwardBooster, true);
    for (int i = 0; i < 2; ++i)
        board->ExplodeTiles({.explosionType = ExplosionType::Bomb, .tilesPos = {{0, 0}, {1, 0}}});
    // Four hits on two cells leave two entries, so the second round has added nothing.
    EXPECT_EQ(board->extraCoinTileList, (std::vector<int>{0, 1000}));
}

} // namespace
} // namespace MatchGame::Tests
