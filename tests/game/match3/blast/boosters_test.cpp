/*
 * Checks what boosters do to small boards: which cells they clear, which special they leave, and
 * when one is spent or stays armed. Most tests go the player's way: Play lays the board, Arm
 * readies a booster, Tap uses it, and IsArmed and Spent tell what became of it. Two tests call
 * Resolve on a piece directly instead, so that they can time another event against the booster's
 * effect. Arm must come before Spent, which reads its type from the button that Arm creates.
 */
#include "engine/core/input.h"
#include "game/match3/blast/boosters.h"
#include "game/match3/hud/boosters/buy_booster_button.h"
#include "game/match3/obstacles/phonograph.h"
#include "game/player/booster_inventory.h"
#include "tests/game/match3/blast/blast_test.h"

namespace MatchGame::Tests {
namespace {

class BoostersTest : public BlastTest
{
protected:
    // Tops the stock up to three, whatever earlier rounds have left. If a round spent one, the
    // count is 2 and one is added, so that Spent, which takes the count from 3, speaks of the
    // latest Arm alone.
    void Arm(BoosterType type)
    {
        BoosterInventory::AddBooster(type, 3 - BoosterInventory::GetBoosterCount(type), "test", false, 0);
        button.emplace(type);
        board->SwitchProcedure(GameProcedure::Playing);
        board->EnableBoosterMode(Ref<UI::FakeBuyBoosterButton>(*button), false);
    }
    bool IsArmed() const { return board->GetFlag(Flag::OnBoosterMode); }
    int Spent() const { return 3 - BoosterInventory::GetBoosterCount(button->GetCandyBoosterType()); }

    std::optional<UI::FakeBuyBoosterButton> button;
};

// No two neighbours share a colour, so there is no group that could burst and blur what the
// booster cleared. The blues sit in column 2 of the even rows and column 3 of the odd ones, which
// gives the zigzag left by the colour bomb.
const Rows mixed = {"R G B Y P", "O P Y B G", "R G B Y P", "O P Y B G", "R G B Y P"};

TEST_F(BoostersTest, EachClearsCellsOfItsOwn)
{
    struct Case
    {
        BoosterType type;
        Cell cell;
        Rows left;
    };
    // The bomb goes into a corner to show its shape: two cells reach out along each side, but (2,
    // 2) stays, so the square lacks its corner there. The others are aimed at the B in (3, 1).
    for (const Case& c :
         {Case{BoosterType::Lollipop, {3, 1}, {"R G B Y P", ". . . . .", "R G B Y P", "O P Y B G", "R G B Y P"}},
          Case{BoosterType::Switch, {3, 1}, {"R G B . P", "O P Y . G", "R G B . P", "O P Y . G", "R G B . P"}},
          Case{BoosterType::Bomb, {0, 0}, {". . . Y P", ". . . B G", ". . B Y P", "O P Y B G", "R G B Y P"}},
          Case{BoosterType::MagicWand, {3, 1}, {"R G B Y P", "O P Y . G", "R G B Y P", "O P Y B G", "R G B Y P"}},
          Case{BoosterType::ColorBomb, {3, 1}, {"R G . Y P", "O P Y . G", "R G . Y P", "O P Y . G", "R G . Y P"}}}) {
        SCOPED_TRACE(NameOf(c.type));
        Play(mixed);
        Arm(c.type);
        Tap(c.cell.x, c.cell.y);
        EXPECT_FALSE(IsArmed());
        EXPECT_EQ(Spent(), 1);
        EXPECT_EQ(board->operaType, OperationType::Booster);
        // Held after the tap and before time runs, or else the columns would close up and the
        // holes could not be compared. The hold has to end before Settle, so that the pieces can
        // fall again.
        HoldPieces();
        Run(2.5);
        EXPECT_EQ(Shown(), c.left);
        EXPECT_EQ(board->currentLimit, 20);
        ReleasePieces();
        Settle();
    }
}

// The special takes the place of the R right with the tap, without a step in between. The booster
// is disarmed, yet the stock still stands at 3 at that moment.
TEST_F(BoostersTest, OthersMakeASpecialWhereTheyAreUsed)
{
    const std::pair<BoosterType, const char*> cases[] = {
        {BoosterType::BoardHorizontalBomb, "H"}, {BoosterType::BoardVerticalBomb, "V"},
        {BoosterType::BoardRoundBomb, "W"},      {BoosterType::BoardColorBomb, "C"},
        {BoosterType::BoardFlyBomb, "F"},        {BoosterType::Step5, "R"}};
    for (auto [type, made] : cases) {
        Play({"R G"});
        Arm(type);
        Tap(0, 0);
        EXPECT_EQ(TextOf(At(0, 0)), made) << NameOf(type);
        EXPECT_FALSE(IsArmed());
        EXPECT_EQ(Spent(), 0);
    }
}

TEST_F(BoostersTest, WhereNothingWouldHappenNothingIsSpent)
{
    using enum BoosterType;
    struct Case
    {
        const char* cell;
        BoosterType type;
        bool staysArmed;
    };
    // Two outcomes are told apart here. On a hole, or with a colour bomb on a candy under a vine,
    // the booster stays armed for another try; in the other cases it is put away, but not charged.
    for (auto [cell, type, staysArmed] :
         {Case{"#", Bomb, true}, Case{".", Bomb, false}, Case{"Gold", Bomb, false}, Case{"Unbreakable", Bomb, false},
          Case{"R+Curtain", Bomb, false}, Case{"H", ColorBomb, false}, Case{"C", ColorBomb, false},
          Case{"Coin", ColorBomb, false}, Case{"Snow", ColorBomb, false}, Case{"R+Vine", ColorBomb, true},
          Case{"C", MagicWand, false}, Case{"JewelBoxClose", MagicWand, false}, Case{"CloudCreater", MagicWand, false},
          Case{"Camera", MagicWand, false}, Case{"ToteBag", MagicWand, false}, Case{"BoneCans", MagicWand, false}}) {
        SCOPED_TRACE(Format("{0} on {1}", NameOf(type), cell));
        Play({std::string(cell) + " G Y"});
        Arm(type);
        Tap(0, 0);
        EXPECT_EQ(IsArmed(), staysArmed);
        EXPECT_EQ(Spent(), 0);
        EXPECT_TRUE(exploded.empty());
    }
    Play({"Phonograph:2 G Y"});
    At<Phonograph>(0, 0)->ChangeCurrenyLayer(Phonograph::stopped);
    Arm(MagicWand);
    Tap(0, 0);
    EXPECT_EQ(Spent(), 0);
    // The wand was refused on a bare C above. With a vine on top there is something to cut, so the
    // same piece now costs one booster.
    Play({"C+Vine G Y"});
    Arm(MagicWand);
    Tap(0, 0);
    EXPECT_EQ(Spent(), 1) << "the vine can be cut";
}

TEST_F(BoostersTest, ATapBesideTheBoardDisarms)
{
    Play({"R G"});
    Arm(BoosterType::Bomb);
    // The pointer goes down at a point off the board, and a single step is enough for the booster
    // to be put away.
    Input::PointerMoved({1, 1});
    Input::PointerChanged(0, true);
    Step();
    EXPECT_FALSE(IsArmed());
    EXPECT_EQ(Spent(), 0);
}

TEST_F(BoostersTest, TheWandFollowsItsPiece)
{
    // The wand is aimed at B, then the R below is blasted away, and B drops from row 0 to row 1
    // while the wand is still at work. B must vanish from row 1; a wand that remembered the cell
    // would strike the hole in row 0.
    Play({"B", "R", "G"});
    CandyBooster::Make(blasts, BoosterType::MagicWand)->Resolve(At(0, 0));
    Blast({0, 1});
    board->ApplyGravity();
    Run(0.5);
    EXPECT_EQ(Shown(), (Rows{".", "B", "G"}));
    Run(0.3);
    EXPECT_EQ(Shown(), (Rows{".", ".", "G"}));
}

// Nothing may fall before the first bomb has set off all that it has made.
TEST_F(BoostersTest, AColourBombWaitsForTheOneBeforeIt)
{
    for (const char* partner : {"W", "H", "F"}) {
        SCOPED_TRACE(partner);
        Play({std::string("C ") + partner + " G R Y R", "R G P R B R", "G R Y G R B", "P G R B R Y"});
        At<CandyColorBomb>(0, 0)->SetColor(CandyColor::Red);
        Tap(0, 0);
        // At 0.6 s the first bomb is still busy, and the second starts on the G in column 2. A
        // special left at the end would be one that was made but never set off.
        Run(0.6);
        CandyBooster::Make(blasts, BoosterType::ColorBomb)->Resolve(At(2, 0));
        Settle();
        for (const char* special : {"W", "H", "V", "F", "C"}) EXPECT_EQ(Count(special), 0) << special;
    }
}

TEST_F(BoostersTest, ARocketCarriesFloorAlong)
{
    Play({"R G Y+Floor P B"}, {.goals = "Floor 5"});
    Arm(BoosterType::Lollipop);
    Tap(4, 0);
    Settle();
    // The tap is at the right end, but the floor in column 2 spreads to columns 3 and 4 and not to
    // column 1. So it is carried to the right from where it lies.
    EXPECT_FALSE(board->HasFloor(1, 0));
    EXPECT_TRUE(board->HasFloor(3, 0) && board->HasFloor(4, 0));
}

} // namespace
} // namespace MatchGame::Tests
