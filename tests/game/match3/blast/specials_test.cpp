/*
 * Fires special pieces on small boards and checks what is left at chosen moments. The first test
 * hands pairs of tiles straight to `ComboDetector`; the others build a level from text, tap a
 * cell, let some time pass and compare the pieces or the number of holes. Several checks fall
 * between two phases of one blast, so a change in timing breaks them even when the outcome stays
 * the same.
 */
#include "game/match3/blast/combos/color_bomb_combos.h"
#include "game/match3/blast/combos/fly_combos.h"
#include "game/match3/blast/combos/striped_combos.h"
#include "game/match3/blast/combos/two_color_bomb_combo.h"
#include "game/match3/blast/effects.h"
#include "tests/game/match3/blast/blast_test.h"

namespace MatchGame::Tests {
namespace {

// Time from the tap until two specials have merged, added to the later waits of a combination.
constexpr double melting = 0.35; // s

// --- Which two specials make which combination

template<class Combination> bool IsExactly(const Combo& combo)
{
    // On a reference to a polymorphic class `typeid` gives the type of the object itself, so a
    // class derived from `Combination` doesn't pass, as it would with `dynamic_cast`.
    return typeid(combo) == typeid(Combination);
}

TEST_F(BlastTest, TwoPiecesMakeOneCombinationInEitherOrder)
{
    using enum SwapPriority;
    struct Case
    {
        char one, other; // the neighbours in the row below; a blank stands for none
        // null: the pair makes no combination
        bool (*isRight)(const Combo&);
        SwapPriority priority;
    };
    Play({"C H V W F R Coin C H W F"});
    // The position of a letter in the string is its column, so V is found in column 2. C, W and F
    // have a second copy further right, which lets a pair such as W and W be two different tiles;
    // `o` is the coin.
    auto pieceOf = [this](char letter, bool second) -> Ref<Tile> {
        if (letter == ' ') return nullptr;
        if (letter == 'o') return At(6, 0);
        size_t at = std::string_view("CHVWFR").find(letter);
        return At(static_cast<int>(second && letter == 'C'   ? 7
                                   : second && letter == 'W' ? 9
                                   : second && letter == 'F' ? 10
                                                             : at),
                  0);
    };
    for (const Case& c : {Case{'C', 'C', IsExactly<TwoColorBombCombo>, DoubleBoosterSwap},
                          Case{'C', 'W', IsExactly<ColorBombWithWrappedCandyCombo>, DoubleBoosterSwap},
                          Case{'C', 'H', IsExactly<ColorBombWithStripedCandyCombo>, DoubleBoosterSwap},
                          Case{'C', 'F', IsExactly<ColorBombWithFlyCandyCombo>, DoubleBoosterSwap},
                          Case{'C', 'R', IsExactly<ColorBombWithCandyCombo>, SingleBoosterSwap},
                          Case{'C', 'o', nullptr, NormalSwap}, Case{'C', ' ', nullptr, NormalSwap},
                          Case{'W', 'H', IsExactly<WrappedWithStripedCandyCombo>, DoubleBoosterSwap},
                          Case{'F', 'V', IsExactly<FlyCandyWithStripedCandyCombo>, DoubleBoosterSwap},
                          Case{'F', 'W', IsExactly<FlyCandyWithWrappedCandyCombo>, DoubleBoosterSwap},
                          Case{'W', 'W', IsExactly<WrappedCandyCombo>, DoubleBoosterSwap},
                          Case{'W', 'R', IsExactly<WrappedCandyCombo>, SingleBoosterSwap},
                          Case{'W', ' ', IsExactly<WrappedCandyCombo>, SingleBoosterSwap},
                          Case{'H', 'V', IsExactly<StripedCandyCombo>, DoubleBoosterSwap},
                          Case{'H', 'o', IsExactly<StripedCandyCombo>, SingleBoosterSwap},
                          Case{'F', 'F', IsExactly<DoubleFlyCandyCombo>, DoubleBoosterSwap},
                          Case{'F', 'R', IsExactly<FlyCandyCombo>, SingleBoosterSwap},
                          Case{'R', 'R', nullptr, NormalSwap}, Case{' ', ' ', nullptr, NormalSwap}}) {
        SCOPED_TRACE(Format("{0} and {1}", std::string(1, c.one), std::string(1, c.other)));
        Ref<Tile> one = pieceOf(c.one, false), other = pieceOf(c.other, true);
        for (auto& [a, b] : {std::pair(one, other), std::pair(other, one)}) {
            // Not set here, and read before `combo` is looked at: `GetCombo` has to write it even
            // when it returns null.
            SwapPriority priority;
            auto combo = ComboDetector::GetCombo(blasts, a, b, priority);
            EXPECT_EQ(priority, c.priority);
            ASSERT_EQ(combo != nullptr, c.isRight != nullptr);
            if (!combo) continue;
            EXPECT_TRUE(c.isRight(*combo));
            EXPECT_EQ(combo->tileA, a);
            EXPECT_EQ(combo->tileB, b);
        }
    }
}

// --- The specials melt into the one that was tapped.

TEST_F(BlastTest, OfThreeSpecialsTheStrongestTwoCombineAndTheThirdIsAbsorbed)
{
    // All three touch in a row and the W in the middle is tapped, yet H and C are the two that
    // combine.
    Play({"H W C", "R G R", "Y P Y"});
    At<CandyColorBomb>(2, 0)->SetColor(CandyColor::Red);
    Lease<Tile> wrapped = At(1, 0);
    Tap(1, 0);
    EXPECT_EQ(board->usePerform, 1);
    // 0.25 s is within the melting, and the 0.15 s further down lead to 0.40 s, just past it. The
    // flag and the lease change in between.
    Run(0.25);
    EXPECT_TRUE(board->GetFlag(Flag::SwapTile));
    Blast({1, 0}); // a blast doesn't hit them on their way
    EXPECT_TRUE(wrapped);
    Run(0.15);
    EXPECT_FALSE(board->GetFlag(Flag::SwapTile));
    EXPECT_FALSE(wrapped);
    EXPECT_EQ(Shown(), (Rows{"H . C", "R G R", "Y P Y"}));
    Run(0.8);
    EXPECT_EQ(Count("R"), 0) << "reds have become rockets";
    // the two former reds and the H from the top row
    EXPECT_EQ(Count("H") + Count("V"), 3);
    Settle();
    EXPECT_EQ(Collected(CandyColor::Red), 2);
}

TEST_F(BlastTest, SpecialsStayWhereTheyAreWhileTheyMelt)
{
    Play({"W G", "W Y", "R R", "R R"});
    Tap(0, 3);
    Run(0.2); // the reds have left, and nothing has fallen yet
    Tap(0, 1);
    Run(0.3);
    // Column 1 has dropped by two rows while the W pair, 0.3 s into its melting, still hangs over
    // the hole at (0, 2).
    EXPECT_EQ(Shown(), (Rows{"W .", "W .", ". G", "F Y"}));
    Settle();
    EXPECT_EQ(Count("W"), 0);
}

TEST_F(BlastTest, ARocketOutsideOfTheCrossStaysAndCanBeFiredAfterwards)
{
    Play({"H F R", "G V Y", "R G P"}, {.refills = true});
    Tap(0, 0);
    Settle();
    EXPECT_EQ(TextOf(At(1, 1)), "V");
    EXPECT_EQ(At(1, 1)->Owner().Position(), board->PositionOf(1, 1));
    HoldPieces();
    Tap(1, 1);
    Run(0.2);
    // The refilled board had no holes, so these three are one full line of the 3 by 3 board.
    EXPECT_EQ(CountHoles(), 3);
    ReleasePieces();
    Settle();
}

TEST_F(BlastTest, UnderACoverASpecialSurvivesItsOwnBlastAndCanBeFiredAgain)
{
    for (std::string special : {"H", "W"}) {
        Play({"R " + special + "+Vine G"});
        Tap(1, 0);
        Settle();
        EXPECT_EQ(Shown(), (Rows{". " + special + " ."}));
        Tap(1, 0);
        Settle();
        EXPECT_EQ(Shown(), (Rows{". . ."}));
    }
}

// --- What each special does

TEST_F(BlastTest, ARocketSweepsOutwardsCellByCell)
{
    Play({"R G Y H G C Y R"});
    Tap(3, 0);
    EXPECT_EQ(Shown(), (Rows{"R G Y . G C Y R"}));
    Step();
    EXPECT_EQ(Shown(), (Rows{"R G . . . C Y R"}));
    // Now cells up to three away are hit on both sides, columns 0 and 6; column 7 is four away and
    // still waits.
    Step(4);
    EXPECT_EQ(Shown(), (Rows{". . . . . C . R"})) << "a colour bomb is passed by";
    Settle();
    EXPECT_EQ(Shown(), (Rows{". . . . . C . ."}));
}

TEST_F(BlastTest, FloorRunsAlongWithARocket)
{
    Play({"R G H Y P+Floor R Snow B"}, {.goals = "Floor 9"});
    Tap(2, 0);
    Settle();
    std::string floors;
    for (int x = 0; x < 8; ++x) floors += board->HasFloor(x, 0) ? 'x' : '.';
    // The floor begins at column 4 and is carried outwards from there: column 5 gets it, the snow
    // in 6 doesn't, and 7 does again. Column 3, passed before the floor was met, stays without.
    EXPECT_EQ(floors, "....xx.x");
}

TEST_F(BlastTest, APresentClearsTheCellsAroundIt)
{
    Play({"R G Y P", "B W B R", "G Y O P", "P O P O"});
    HoldPieces();
    Tap(1, 1);
    EXPECT_EQ(Shown(), (Rows{". . . P", ". . . R", ". . . P", "P O P O"}));
}

TEST_F(BlastTest, TwoPresentsBurstInThreeWavesAfterASecond)
{
    std::string row = "R G B Y P O R G B";
    Rows rows(9, row);
    for (int y = 1; y < 9; y += 2) rows[y] = "O P Y B G R O P Y";
    rows[4] = "R G B Y W W R G B";
    Play(rows);
    Tap(4, 4);
    Run(melting + 0.95);
    EXPECT_EQ(CountHoles(), 1) << "the other present";
    std::vector<int> waves;
    for (int i = 0; i < 8; ++i) {
        Step();
        int count = CountHoles();
        // A lone hole is the state before the blast, and a repeated count is the same wave seen
        // again, so one entry is left for each new size. 9 is as many cells as 3 by 3, 25 as 5 by
        // 5.
        if (count > 1 && (waves.empty() || count != waves.back())) waves.push_back(count);
    }
    EXPECT_EQ(waves, (std::vector<int>{9, 25, 45}));
    Settle();
}

TEST_F(BlastTest, ARocketAndAPresentSweepThreeRowsAndColumns)
{
    Rows rows(7, "R G B Y P O R");
    for (int y = 1; y < 7; y += 2) rows[y] = "O P Y B G R O";
    rows[3] = "R G W H P O R";
    Play(rows);
    // Otherwise rows 0 and 1 could fall into the cleared rows 2 to 4 before they are compared.
    HoldPieces();
    Tap(2, 3);
    Run(melting + 0.75);
    EXPECT_EQ(CountHoles(), 1);
    Run(0.4);
    Rows expected;
    // The cross is centred on the rocket at (3, 3), not on the tapped present at (2, 3). A cell
    // takes two characters, so `substr(0, 3)` keeps columns 0 and 1 and `substr(10)` keeps 5 and
    // 6.
    for (int y = 0; y < 7; ++y)
        expected.push_back(y >= 2 && y <= 4 ? ". . . . . . ." : rows[y].substr(0, 3) + " . . . " + rows[y].substr(10));
    EXPECT_EQ(Shown(), expected);
}

TEST_F(BlastTest, ARocketAndAPresentWhirlToWhereTheirBlastBegins)
{
    for (const Rows& rows : {Rows{"H W"}, Rows{"W H"}, Rows{"H", "W"}, Rows{"W", "H"}}) {
        Play(rows);
        auto first = board->tiles.front()->mainSprite->GetSprite(), last = board->tiles.back()->mainSprite->GetSprite();
        Tap(0, 0);
        Run(melting + 0.1);
        auto& pool = rows.size() == 1 ? board->fxPool->animPool : board->fxPool->animUpdownPool;
        auto whirl = pool->Owner().GetBelow<CombinationAni>();
        ASSERT_TRUE(whirl);
        EXPECT_EQ(whirl->left->GetSprite(), first);
        EXPECT_EQ(whirl->right->GetSprite(), last);
        Run(0.6);
        // The tap is at (0, 0) in all four boards, but the whirl has to end over the rocket,
        // whichever of the two it is.
        int rocket = rows[0][0] == 'H' ? 0 : 1;
        EXPECT_LT(glm::distance(whirl->Owner().Position(), board->PositionOf(rocket)), 0.01f);
        Settle();
    }
}

// --- Colour bombs

TEST_F(BlastTest, AColourBombClearsItsColour)
{
    auto level = LevelOf({"R C G R", "Y C H R+Vine", "R+Curtain G P R"}, {.refills = true});
    Play(level);
    At<CandyColorBomb>(1, 0)->SetColor(CandyColor::Red);
    At(1, 1)->Owner().Destroy(); // the other colour bomb goes, and a blue candy takes its place
    // Row 1, column 1 on a board four wide: 1 * 4 + 1. The slot is emptied before the new piece is
    // put in.
    board->tiles[5] = nullptr;
    board->OnCreateTile(board->tilePool->GetCandyPool(CandyColor::Blue)->GetObject().Get<Tile>(), 1, 1);
    HoldPieces();
    Tap(1, 0);
    Run(1.15);
    EXPECT_EQ(Shown()[0], "R C G R");
    Tap(2, 1);
    EXPECT_EQ(board->usePerform, 1) << "taps are refused meanwhile";
    Run(0.1);
    // Three of the five reds burst. The one under the vine at (3, 1) and the one under the curtain
    // at (0, 2) stay.
    EXPECT_EQ(Shown(), (Rows{". . G .", "Y B H R", "R G P ."}));
    EXPECT_EQ(Collected(CandyColor::Red), 3);
    ReleasePieces();
    Settle();
    EXPECT_EQ(Count("."), 0) << "its own cell is filled, too";
}

TEST_F(BlastTest, AnotherColourBombIsLeftStanding)
{
    Play({"C R R", "G G C"});
    // Both get the colour that is cleared, so the second would go if bombs counted as candies of
    // their colour.
    At<CandyColorBomb>(0, 0)->SetColor(CandyColor::Red);
    At<CandyColorBomb>(2, 1)->SetColor(CandyColor::Red);
    Tap(0, 0);
    Settle();
    EXPECT_EQ(Shown(), (Rows{". . .", "G G C"}));
}

TEST_F(BlastTest, AColourBombMakesSpecialsOfAColourAndFiresThem)
{
    struct Case
    {
        std::string partner, made;
    };
    for (const Case& c : {Case{"W", "W"}, Case{"H", "HV"}, Case{"F", "F"}}) {
        SCOPED_TRACE(c.partner);
        Play({"C " + c.partner + " G Y G Y G Y", "Y G Y G Y G Y G", "R P R P R+Vine P O P"}, {.goals = "Red 30"});
        At<CandyColorBomb>(0, 0)->SetColor(CandyColor::Red);
        Tap(0, 0);
        Run(melting + 0.75 + 0.2);
        // Characters 0 and 4 of the row are columns 0 and 2, the two uncovered reds. A rocket may
        // lie either way, hence `HV`.
        EXPECT_NE(c.made.find(Shown()[2][0]), c.made.npos);
        EXPECT_NE(c.made.find(Shown()[2][4]), c.made.npos);
        EXPECT_EQ(TextOf(At(4, 2)), "R") << "covered ones stay";
        EXPECT_EQ(Collected(CandyColor::Red), 2);
        EXPECT_TRUE(board->GetFlag(Flag::ExplodeColorBombWithBomb));
        Settle();
        if (c.partner != "F") {
            EXPECT_EQ(Collected(CoverType::Vine), 1);
        }
        EXPECT_EQ(Count("W") + Count("H") + Count("V") + Count("F"), 0);
    }
}

TEST_F(BlastTest, TwoColourBombsClearTheBoardInRings)
{
    Rows rows(9, "R G B Y P O R G B");
    for (int y = 1; y < 9; y += 2) rows[y] = "O P Y B G R O P Y";
    rows[8] = "C C B Y P O R G B";
    Play(rows, {.refills = true});
    Tap(0, 8);
    Run(melting + 1.9 + 0.2);
    EXPECT_FALSE(board->GetFlag(Flag::ExplodeColorBombWithBomb));
    EXPECT_EQ(CountHoles(), 4) << "the first ring that holds cells";
    Run(0.9);
    // All 9 times 9 cells are open at once although refills are on, so new pieces wait until the
    // last ring has burst.
    EXPECT_EQ(CountHoles(), 81);
    EXPECT_TRUE(board->GetFlag(Flag::TwoColorBombExplode));
    Settle();
    EXPECT_EQ(Count("."), 0);
}

} // namespace
} // namespace MatchGame::Tests
